/*
 * Recognises pictures by their first bytes, reads width and height from the header without
 * decoding the rest, and draws new PNG pictures from a colour function. The recognised type picks
 * the way the size is read; JPEG and WebP need helpers because their size has no single fixed
 * place. Drawing goes the other way: raw rows are compressed and wrapped in chunks.
 */
import { crc32, deflateSync } from 'node:zlib';

interface Size {
  width: number;
  height: number;
}

const beginnings = {
  'image/png': /^\x89PNG/,
  'image/gif': /^GIF8[79]a/,
  'image/jpeg': /^\xff\xd8\xff/,
  'image/webp': /^RIFF.{4}WEBP/s,
};

/** The kind of a picture by its first bytes, whatever it is called; nothing for any other file. */
export function pictureType(bytes: Buffer) {
  // Latin1 turns each byte into one character, so the patterns can test byte values; twelve reach
  // to the end of "WEBP".
  const beginning = bytes.toString('latin1', 0, 12);
  const types = Object.keys(beginnings) as (keyof typeof beginnings)[];
  return types.find((type) => beginnings[type].test(beginning));
}

/** Nothing for a file that isn't a picture. */
export function pictureSize(bytes: Buffer): Partial<Size> {
  // The furthest fixed read, in a WebP, ends at byte 29, so shorter files would make it throw.
  if (bytes.length < 30) return {};
  switch (pictureType(bytes)) {
    case 'image/png':
      return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
    case 'image/gif':
      return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
    case 'image/jpeg':
      return jpegSize(bytes);
    case 'image/webp':
      return webpSize(bytes);
    default:
      return {};
  }
}

function jpegSize(bytes: Buffer): Partial<Size> {
  let position = 2;
  while (position + 9 < bytes.length) {
    const marker = bytes.readUInt16BE(position);
    // The start of the frame, of whichever coding; three markers between them mean something else.
    if (marker >= 0xffc0 && marker <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(marker)) {
      return { height: bytes.readUInt16BE(position + 5), width: bytes.readUInt16BE(position + 7) };
    }
    // The stored length counts its own two bytes but not the marker's: a length of 16 moves on by
    // 18.
    position += 2 + bytes.readUInt16BE(position + 2);
  }
  return {};
}

function webpSize(bytes: Buffer): Partial<Size> {
  const form = bytes.toString('latin1', 12, 16);
  // This form stores each side less one, in three bytes.
  if (form === 'VP8X') return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
  if (form === 'VP8L') {
    const bits = bytes.readUInt32LE(21);
    // Two 14-bit numbers lie side by side, each one less than the side; the mask also drops the
    // sign bits that `>>` may bring in.
    return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 };
  }
  return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
}

export type Colour = [red: number, green: number, blue: number];

/** A PNG picture, each point asked for its colour. */
export function drawPicture(width: number, height: number, colourAt: (x: number, y: number) => Colour): Buffer {
  // A row is one filter byte and three bytes a point: 3 by 2 points take 2 × (1 + 9) = 20.
  const lines = Buffer.alloc(height * (1 + width * 3));
  let position = 0;
  for (let y = 0; y < height; y++) {
    // Leaves the row's filter byte at 0, which means unfiltered.
    position++;
    for (let x = 0; x < width; x++) for (const part of colourAt(x, y)) lines[position++] = part;
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // 8 bits for each of three colours.
  header.set([8, 2], 8);
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
  return Buffer.concat([
    signature,
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(lines)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function chunk(name: string, content: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(name), content]);
  const size = Buffer.alloc(4);
  const check = Buffer.alloc(4);
  size.writeUInt32BE(content.length);
  // The checksum covers name and content, while the size above counts the content alone.
  check.writeUInt32BE(crc32(body));
  return Buffer.concat([size, body, check]);
}
