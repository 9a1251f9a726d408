import { type IncomingHttpHeaders, request } from 'node:http';
import { type Settings, startService } from '../service';

interface Answer {
  status: number;
  headers: IncomingHttpHeaders;
  // biome-ignore lint/suspicious/noExplicitAny: tests look into every kind of answer
  body: any;
}

/** Sends `'GET api/v2/ping'` with a JSON body, or with the very bytes and headers of something else. */
type Ask = (line: string, body?: unknown, headers?: Record<string, string>) => Promise<Answer>;

/** Somebody who is signed in, and acts by requests. */
export interface Colleague {
  id: number;
  token: string;
  ask: Ask;
}

export interface TestService {
  port: number;
  ask: Ask;
  as: (name: string) => Promise<Colleague>;
  close: () => Promise<void>;
}

const asker =
  (port: number, token?: string): Ask =>
  (line, body, headers = {}) => {
    const [method = '', path = ''] = line.split(' ');
    const content = Buffer.isBuffer(body) ? body : Buffer.from(JSON.stringify(body) ?? '');
    const usual: Record<string, string> = { 'content-length': String(content.length) };
    if (token !== undefined) usual.authorization = `Bearer ${token}`;
    return send(port, method, path, content, { ...usual, ...headers });
  };

/** Logs in by the name before "@example.org", or as anybody else by the whole address. */
export async function logIn(port: number, name: string): Promise<Colleague> {
  const { body } = await asker(port)('POST test/login', { email: name.includes('@') ? name : `${name}@example.org` });
  return { id: body.accountId, token: body.token, ask: asker(port, body.token) };
}

/** A service of its own for one test file. */
export async function startTestService(settings: Settings = {}): Promise<TestService> {
  const { port, close } = await startService(settings);
  return { port, ask: asker(port), as: (name) => logIn(port, name), close };
}

function send(
  port: number,
  method: string,
  path: string,
  content: Buffer,
  headers: Record<string, string>,
): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const asked = request({ port, host: '127.0.0.1', method, path: `/${path}`, headers }, async (response) => {
      const chunks: Buffer[] = [];
      for await (const chunk of response) chunks.push(chunk);
      const text = Buffer.concat(chunks).toString();
      const isJson = response.headers['content-type']?.startsWith('application/json');
      resolve({
        status: response.statusCode ?? 0,
        headers: response.headers,
        body: isJson ? JSON.parse(text) : text,
      });
    });
    asked.on('error', reject);
    asked.end(content);
  });
}
