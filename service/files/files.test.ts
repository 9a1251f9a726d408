/*
 * Runs uploads, downloads and secure messages against one test service that the tests share, so
 * files and messages of an earlier test are still there in a later one. A hand-made multipart form
 * carries a tiny drawn picture into the upload route. The answers then show who can reach the
 * file: by its bare address, through an account's own route, or as an attachment of a message.
 */
import { startTestService, type TestService } from '../testing/client';
import { drawPicture } from './pictures';

let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
afterAll(() => service.close());

const picture = drawPicture(3, 2, () => [1, 2, 3]);

/**
 * Builds the multipart body by hand and returns it with its header, in the order in which `ask`
 * takes them, so that calls can spread the pair. The boundary "line" must match the "--line" in
 * the body.
 */
function form(name: string, type: string, bytes: Buffer): [Buffer, Record<string, string>] {
  const head = (disposition: string) => `--line\r\nContent-Disposition: form-data; ${disposition}\r\n`;
  const body = Buffer.concat([
    Buffer.from(`${head('name="preview"')}\r\ntrue\r\n`),
    Buffer.from(`${head(`name="file"; filename="${name}"`)}Content-Type: ${type}\r\n\r\n`),
    bytes,
    Buffer.from('\r\n--line--\r\n'),
  ]);
  return [body, { 'content-type': 'multipart/form-data; boundary=line' }];
}

test('keeps an uploaded picture, and opens it for whoever has its address', async () => {
  const ada = await service.as('ada.moreau');
  // A whole Windows path is sent as the file name; just its last part, "ward.png", may be kept.
  const upload = form('C:\\photos\\ward.png', 'image/png', picture);
  const { body: file } = await ada.ask('POST api/v2/accounts/101/attachments', ...upload);
  expect(file).toMatchObject({ name: 'ward.png', size: picture.length, width: 3, height: 2, previewUrl: file.url });

  const path = new URL(file.url).pathname;
  const whole = await service.ask(`GET ${path}`);
  expect([whole.status, whole.headers['content-length']]).toEqual([200, String(picture.length)]);
  // Both ends of a range count, so 1-3 is three bytes: the letters "PNG" that follow a PNG's first
  // byte.
  const part = await service.ask(`GET ${path}`, undefined, { range: 'bytes=1-3' });
  expect([part.status, part.body, part.headers['content-range']]).toEqual([206, 'PNG', `bytes 1-3/${picture.length}`]);
});

test('gives a fresh address to who may see the file, and to nobody else', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const { body: file } = await ada.ask('POST api/v2/accounts/101/attachments', ...form('a.txt', 'text/plain', picture));
  const fresh = await ada.ask(`GET api/v2/accounts/101/attachments/${file.id}`);
  expect(fresh.body).toMatchObject({ id: file.id, name: 'a.txt' });
  expect(fresh.body.url).not.toBe(file.url);
  expect((await luc.ask(`GET api/v2/accounts/102/attachments/${file.id}`)).status).toBe(404);
});

test('goes with a secure message only when its writer may open it', async () => {
  const [ada, luc, rosa] = [
    await service.as('ada.moreau'),
    await service.as('luc.gagnon'),
    await service.as('rosa.nilsen'),
  ];
  const { body: file } = await ada.ask('POST api/v2/accounts/101/attachments', ...form('a.txt', 'text/plain', picture));
  const send = (person: typeof ada, id: number) =>
    person.ask(`POST api/v2/accounts/${person.id}/messages`, {
      text: 'See there',
      attachment_ids: [file.id],
      recipients: [{ id, type: 'account' }],
    });
  // The order matters: Rosa is refused while she has not received the file, then it goes from Ada
  // to Luc and from Luc to her, and the same request succeeds.
  expect((await send(rosa, 102)).status).toBe(404);
  expect((await send(ada, 102)).status).toBe(200);
  // What one has received can be passed on.
  expect((await send(luc, 104)).status).toBe(200);
  expect((await send(rosa, 102)).status).toBe(200);
});
