/*
 * Checks what parsing makes of the names, types and addresses in attachment JSON, and what is then
 * derived from them. The path and type tests go through Attachment.parse, since a path rests on
 * the cleaned name, the id and the chosen content type together. The icon, colour and size tests
 * call static helpers directly.
 */
import { Colors } from '../main/theme/colors';
import { Attachment } from './attachment';

// A dot in the name, as in "scan.final", keeps the content type from being appended. "folder/.."
// is cut to "..", which is refused, and "folder/" to an empty name.
test.each([
  [{ id: 7, name: 'scan.final', contentType: 'application/pdf' }, '7/scan.final'],
  [{ id: 7, name: 'report', contentType: 'application/pdf' }, '7/report.pdf'],
  [{ id: 7, name: 'report', contentType: 'pdf' }, '7/report.pdf'],
  [{ id: 7, attachmentId: 12, name: 'a.png' }, '12/a.png'],
  [{ id: 7, name: '../../settings.json' }, '7/settings.json'],
  [{ id: 7, name: '..\\..\\settings.json' }, '7/settings.json'],
  [{ id: '../x', name: 'a.png' }, undefined],
  [{ name: 'a.png' }, undefined],
  [{ id: 7, name: 'folder/..' }, undefined],
  [{ id: 7, name: 'folder/' }, undefined],
  [{ id: 7, name: 'report' }, undefined],
  [{ id: 7 }, undefined],
])('%j is kept at %s', (json, expected) => {
  expect(Attachment.parse(json).localPath).toBe(expected);
});

// "image" in the file name wins over the stated type. After that the presence of content_type
// decides, so even its null hides contentType.
test.each([
  [{ file: 'Scan-Image.pdf', content_type: 'application/pdf' }, 'image/jpeg'],
  [{ content_type: 'text/plain', contentType: 'application/pdf' }, 'text/plain'],
  [{ content_type: null, contentType: 'text/plain' }, undefined],
  [{ contentType: 'text/plain' }, 'text/plain'],
])('%j is of the type %s', (json, expected) => {
  expect(Attachment.parse(json).contentType).toBe(expected);
});

// U+202E reverses what follows, so this name would be displayed as "photokpa.jpg".
test('a name doesn’t end otherwise than it looks', () => {
  expect(Attachment.parse({ name: 'photo\u202egpj.apk' }).name).toBe('photogpj.apk');
});

test('one address serves as both', () => {
  expect(Attachment.parse({ uri: 'u' })).toMatchObject({ url: 'u', uri: 'u' });
  expect(Attachment.parse({ url: 'a', uri: 'b' })).toMatchObject({ url: 'a', uri: 'b' });
});

test.each([
  ['application/PDF', 'file_pdf', Colors.kiss],
  ['application/msword', 'file_doc', Colors.linkBlue],
  ['application/vnd.openxmlformats-officedocument.presentationml.presentation', 'file_picture', Colors.kiss],
  ['video/mp4', 'file_picture', Colors.wood],
  [undefined, 'file_picture', Colors.wood],
])('%s looks like %s', (contentType, icon, color) => {
  expect([Attachment.iconOf(contentType), Attachment.iconColorOf(contentType)]).toEqual([icon, color]);
});

// Thousands and millions round up, so 1,001 bytes give 2; "go" gives text with two decimals.
test.each([
  ['ko', 1_001, 2],
  ['mo', 1_500_000, 2],
  ['go', 1_234_567_890, '1.23'],
  ['', 100, 100],
])('sizes in "%s"', (unit, bytes, expected) => {
  expect(Attachment.getFileSize(unit, bytes)).toBe(expected);
});
