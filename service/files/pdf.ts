/**
 * Writes a PDF by hand: lines are wrapped and dealt out to pages, pages become numbered objects,
 * and a table of byte offsets closes the file. An object's number is its place in the array plus
 * one, so reordering the array breaks the references.
 */
const linesOnPage = 52;
const longestLine = 95;

/** A PDF document with these lines, broken where they are too long for the paper. */
export function writePdf(lines: string[]): Buffer {
  // Breaks after a space where possible, else cuts hard: 200 letters without a space give 95, 95
  // and 10. An empty line matches nothing and is kept as an empty text.
  const broken = lines.flatMap(
    (line) => line.match(new RegExp(`.{1,${longestLine}}(?:\\s|$)|.{${longestLine}}`, 'g')) ?? [''],
  );
  const pages = Array.from({ length: Math.max(1, Math.ceil(broken.length / linesOnPage)) }, (_, page) =>
    broken.slice(page * linesOnPage, (page + 1) * linesOnPage),
  );
  // The catalogue, the list of pages and the font come first, then two objects for each page.
  const pageId = (page: number) => 4 + 2 * page;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, page) => `${pageId(page)} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...pages.flatMap((texts, page) => {
      // Backslashes and parentheses would otherwise end or alter the PDF string.
      const shown = texts.map((text) => `(${text.replace(/[\\()]/g, '\\$&')}) Tj T*`).join('\n');
      const content = `BT /F1 10 Tf 14 TL 50 790 Td\n${shown}\nET`;
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 3 0 R >> >> /Contents ${pageId(page) + 1} 0 R >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];
  let text = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    // Lengths in characters serve as byte offsets because latin1 writes one byte for each.
    const place = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return Buffer.from(text + table + end, 'latin1');
}
