/*
 * Serves the built preview from a folder, compressed where that helps and with tags for
 * revalidation. For each request `read` finds the file and keeps it in memory as a `PreviewFile`
 * until its time of change differs. The file in turn keeps its compressed forms, so a rebuilt file
 * drops them together with the old bytes.
 */
import { createHash } from 'node:crypto';
import { readFile, stat } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Elsewhere } from './server';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
};

/** The rest is compressed already. */
const compressible = new Set(['.html', '.js', '.css', '.json', '.map', '.svg', '.ttf', '.ico']);

const compressors = {
  // Quality 7 is below Brotli's default of 11: much quicker, at the cost of somewhat larger
  // results.
  br: (bytes: Buffer) => promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 7 } }),
  gzip: promisify(gzip),
};

class PreviewFile {
  readonly type: string;
  readonly tag: string;
  private readonly compressed = new Map<string, Promise<Buffer>>();

  constructor(
    readonly name: string,
    readonly changedAt: number,
    readonly bytes: Buffer,
  ) {
    this.type = types[extname(name)] ?? 'application/octet-stream';
    // The quotes belong to the tag, as HTTP wants them in `ETag`, and `If-None-Match` brings them
    // back.
    this.tag = `"${createHash('sha1').update(bytes).digest('base64url')}"`;
  }

  /** A name that holds the content's own hash never gets another content. */
  get lasting(): boolean {
    // `app-0123456789abcdef0123.js` fits, with 20 hex digits between a dash and a dot;
    // `index.html` doesn't.
    return /[.-][0-9a-f]{20,}\./.test(this.name);
  }

  /** Made at the first request and kept. */
  encoded(encoding: keyof typeof compressors): Promise<Buffer> {
    let bytes = this.compressed.get(encoding);
    if (!bytes) {
      bytes = compressors[encoding](this.bytes);
      // Keeps the promise and not the finished bytes, so requests that arrive during the
      // compression share it.
      this.compressed.set(encoding, bytes);
    }
    return bytes;
  }
}

/** Serves the folder of the built preview. The application finds its own way from any path that names no file. */
export function servePreview(folder: string): Elsewhere {
  const root = resolve(folder);
  const files = new Map<string, PreviewFile>();

  async function read(name: string): Promise<PreviewFile | undefined> {
    const path = join(root, name);
    // `join` has resolved every `..` by now. The separator matters: without it a neighbour such as
    // `preview-old` would pass for a part of `preview`.
    if (!path.startsWith(root + sep)) return undefined;
    const { mtimeMs } = await stat(path).catch(() => ({ mtimeMs: undefined }));
    if (mtimeMs === undefined) return undefined;
    let file = files.get(name);
    // Also true when the file hasn't been read yet, since `undefined` differs from any time.
    if (file?.changedAt !== mtimeMs) {
      file = new PreviewFile(name, mtimeMs, await readFile(path));
      files.set(name, file);
    }
    return file;
  }

  return async (request, response) => {
    const path = decodeURIComponent(new URL(`http://service${request.url}`).pathname);
    // The extension decides: `/calendars/all` gets the page, while `/missing.js` is looked up as
    // it stands and ends in 404.
    const file = await read(extname(path) ? path : '/index.html');
    if (!file) {
      const missing = extname(path) ? 'There is no such file.' : `The preview has not been built: ${root} is missing.`;
      response.writeHead(404, { 'Content-Type': 'text/plain; charset=utf-8' }).end(missing);
      return;
    }
    // Without the header this is the text `undefined`, which names neither encoding, so the bytes
    // go out as they are.
    const accepted = String(request.headers['accept-encoding']);
    const encoding = compressible.has(extname(file.name))
      ? (['br', 'gzip'] as const).find((name) => accepted.includes(name))
      : undefined;
    const headers = {
      'Cache-Control': file.lasting ? 'public, max-age=31536000, immutable' : 'no-cache',
      ETag: file.tag,
      Vary: 'Accept-Encoding',
    };
    // Answered before `encoded` is called, so an unchanged file costs no compression.
    if (request.headers['if-none-match'] === file.tag) {
      response.writeHead(304, headers).end();
      return;
    }
    const bytes = encoding ? await file.encoded(encoding) : file.bytes;
    response.writeHead(200, {
      ...headers,
      'Content-Type': file.type,
      'Content-Length': bytes.length,
      ...(encoding && { 'Content-Encoding': encoding }),
    });
    response.end(bytes);
  };
}
