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

export interface TestService {
  port: number;
  ask: Ask;
  /** Logs in by the name before "@example.org", or as anybody else by the whole address. */
  as: (name: string) => Promise<{ id: number; token: string; ask: Ask }>;
  close: () => Promise<void>;
}

/** A service of its own for one test file. */
export async function startTestService(settings: Settings = {}): Promise<TestService> {
  const { port, close } = await startService(settings);
  const asker =
    (token?: string): Ask =>
    (line, body, headers = {}) => {
      const [method = '', path = ''] = line.split(' ');
      const content = Buffer.isBuffer(body) ? body : Buffer.from(JSON.stringify(body) ?? '');
      const usual: Record<string, string> = { 'content-length': String(content.length) };
      if (token !== undefined) usual.authorization = `Bearer ${token}`;
      return send(port, method, path, content, { ...usual, ...headers });
    };
  const as: TestService['as'] = async (name) => {
    const { body } = await asker()('POST test/login', { email: name.includes('@') ? name : `${name}@example.org` });
    return { id: body.accountId, token: body.token, ask: asker(body.token) };
  };
  return { port, ask: asker(), as, close };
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
