/*
 * Splits a multipart body into text fields and a file. It searches bytes and not text, so binary
 * content stays intact. Each part lies between two separators, and its headers end at the first
 * blank line.
 */
import { invalid } from './failure';

export interface UploadedFile {
  name: string;
  contentType: string;
  bytes: Buffer;
}

export interface UploadedForm {
  fields: Record<string, string>;
  file?: UploadedFile;
}

const blankLine = Buffer.from('\r\n\r\n');

/** Reads a multipart body, which carries at most one file here. */
export function readForm(body: Buffer, contentType: string): UploadedForm {
  const boundary = /boundary="?([^";]+)"?/i.exec(contentType)?.[1];
  if (!boundary) throw invalid();
  const form: UploadedForm = { fields: {} };
  const separator = Buffer.from(`\r\n--${boundary}`);
  // The first separator has no line before it.
  const content = Buffer.concat([Buffer.from('\r\n'), body]);
  let start = content.indexOf(separator);
  while (start >= 0) {
    const end = content.indexOf(separator, start + separator.length);
    // The closing separator has no other after it, which ends the loop.
    if (end < 0) break;
    const part = content.subarray(start + separator.length, end);
    const headersEnd = part.indexOf(blankLine);
    if (headersEnd < 0) throw invalid();
    const headers = part.subarray(0, headersEnd).toString();
    const bytes = part.subarray(headersEnd + blankLine.length);
    // The space or semicolon before `name` keeps `filename="a.png"` from being taken for the
    // field's name.
    const name = /[; ]name="([^"]*)"/i.exec(headers)?.[1];
    const fileName = /filename="([^"]*)"/i.exec(headers)?.[1];
    if (fileName !== undefined) {
      const type = /^content-type: *(.+)$/im.exec(headers)?.[1]?.trim();
      // If more files come, the last one stays.
      form.file = { name: fileName, contentType: type ?? 'application/octet-stream', bytes };
    } else if (name !== undefined) {
      form.fields[name] = bytes.toString();
    }
    start = end;
  }
  return form;
}
