import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { areas } from '../requests';
import type { Session } from '../session/sessions';
import type { Store } from '../store';
import { Failure, hasNotAgreed, invalid, notFound, unauthorized } from './failure';
import { readForm } from './multipart';
import { Content, ServiceRequest } from './request';
import { Router } from './router';

/** Answers what isn't a request to the service: the files of the application. */
export type Elsewhere = (request: IncomingMessage, response: ServerResponse) => void;

const router = new Router(areas);

const forEveryOrigin = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE, HEAD',
  'Access-Control-Allow-Headers': 'Authorization, Content-Type, Accept, User-Agent',
  'Access-Control-Expose-Headers': 'x-agree-terms-of-use, x-total, x-total-count, x-total-pages, x-total-conversations',
  'Access-Control-Max-Age': '600',
};

export function createServiceServer(store: () => Store, elsewhere: Elsewhere) {
  return createServer(async (incoming, response) => {
    const url = new URL(`http://service${(incoming.url ?? '/').replace(/^\/+/, '/')}`);
    const path = url.pathname.replace(/\/+/g, '/').replace(/^\/|\/$/g, '');
    const isService = /^(api|files|support|maps)\//.test(path);
    if (isService) for (const [name, value] of Object.entries(forEveryOrigin)) response.setHeader(name, value);
    if (isService && incoming.method === 'OPTIONS') return response.writeHead(204).end();

    try {
      const match = router.find(incoming.method ?? '', path, url.searchParams);
      if (!match && !isService && !path.startsWith('test/')) return elsewhere(incoming, response);

      const session = store().sessions.get(/^Bearer (.+)$/.exec(incoming.headers.authorization ?? '')?.[1] ?? '');
      if (path.startsWith('api/')) checkAccess(store(), session, path, response);
      if (!match) throw notFound();
      if (match.parts.me !== undefined && Number(match.parts.me) !== session?.accountId) throw new Failure(403);

      const content = await readContent(incoming);
      const request = new ServiceRequest(store(), session, match.parts, url.searchParams, incoming.headers, content);
      const answer = await match.answer(request);
      for (const [name, value] of Object.entries(request.answerHeaders)) response.setHeader(name, value);
      send(response, answer);
    } catch (error) {
      const failure = error instanceof Failure ? error : new Failure(500);
      if (failure !== error) console.error(`${incoming.method} ${path}`, error);
      sendJson(response, failure.status, { error: failure.error });
    }
  });
}

function checkAccess(store: Store, session: Session | undefined, path: string, response: ServerResponse): void {
  if (path === 'api/v2/account/logout') return;
  if (!session) throw unauthorized();
  const { terms } = store.account(session.accountId);
  if (terms !== 'accepted') response.setHeader('x-agree-terms-of-use', '1');
  if (terms === 'refused') throw hasNotAgreed();
}

async function readContent(incoming: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of incoming) chunks.push(chunk);
  const bytes = Buffer.concat(chunks);
  if (bytes.length === 0) return {};
  const type = incoming.headers['content-type'] ?? '';
  if (type.startsWith('multipart/')) return readForm(bytes, type);
  try {
    return JSON.parse(bytes.toString());
  } catch {
    throw invalid();
  }
}

function send(response: ServerResponse, answer: unknown): void {
  if (answer === undefined) response.writeHead(204).end();
  else if (answer instanceof Content) {
    response.writeHead(200, { 'Content-Type': answer.type, ...answer.headers }).end(answer.bytes);
  } else sendJson(response, 200, answer);
}

function sendJson(response: ServerResponse, status: number, answer: unknown): void {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(answer));
}
