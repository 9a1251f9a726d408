/*
 * Runs the HTTP side of the service. `answer` takes a request through routing, the reading of its
 * body, planned faults and the access check, then calls the matching entry and sends what it
 * returns. Refusals are thrown from any of these steps and become JSON in `createServiceServer`.
 * What belongs to neither the service nor its tests goes to `elsewhere`.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { areas } from '../requests';
import type { Session } from '../session/sessions';
import type { Store } from '../store';
import { type Fault, takeFault, wait } from '../testing/faults';
import { logRequest } from '../testing/log';
import { Failure, forbidden, hasNotAgreed, invalid, notFound, unauthorized } from './failure';
import { readForm } from './multipart';
import { Content, ServiceRequest } from './request';
import { Router } from './router';

/** Answers what isn't a request to the service: it is for the application's own files. */
export type Elsewhere = (request: IncomingMessage, response: ServerResponse) => void | Promise<void>;

/**
 * Built while the module loads, so a key that is answered twice stops the program at its start and
 * not at a request.
 */
const router = new Router(areas);

/** The client may run at another address than the service. */
const forEveryOrigin = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE, HEAD',
  'Access-Control-Allow-Headers': 'Authorization, Content-Type, Accept, User-Agent',
  'Access-Control-Expose-Headers': 'x-agree-terms-of-use, x-total, x-total-count, x-total-pages, x-total-conversations',
  'Access-Control-Max-Age': '600',
};

/**
 * The store is asked for anew at each request, so a replaced one takes effect from the next
 * request on.
 */
export function createServiceServer(store: () => Store, elsewhere: Elsewhere) {
  return createServer(async (incoming, response) => {
    try {
      await answer(store(), incoming, response, elsewhere);
    } catch (error) {
      // The client has gone away in the middle.
      if (incoming.errored || response.headersSent) return;
      // A `URIError` comes from a malformed escape in the path, which is the client's mistake.
      // Other unexpected errors become 500.
      const failure = error instanceof Failure ? error : new Failure(error instanceof URIError ? 400 : 500);
      // Only unexpected errors are logged; a `Failure` is a planned answer, even with status 500.
      // The query is cut off from the logged address.
      if (failure !== error && failure.status === 500)
        console.error(`${incoming.method} ${incoming.url?.replace(/\?.*/, '')}`, error);
      sendJson(response, failure.status, { error: failure.error });
    }
  });
}

async function answer(
  store: Store,
  incoming: IncomingMessage,
  response: ServerResponse,
  elsewhere: Elsewhere,
): Promise<void> {
  const url = new URL(`http://service${(incoming.url ?? '/').replace(/^\/+/, '/')}`);
  // Brings the path into the form of the router's keys: `//api//v2/groups/` becomes
  // `api/v2/groups`.
  const path = url.pathname.replace(/\/+/g, '/').replace(/^\/|\/$/g, '');
  // Node leaves out the body when it answers HEAD, so the entries for GET serve both.
  const method = incoming.method === 'HEAD' ? 'GET' : (incoming.method ?? 'GET');
  const match = router.find(method, path, url.searchParams);
  const isTest = path.startsWith('test/');
  const isService = /^(api|files|support|maps)\//.test(path);
  // Must come before the body is read, because `elsewhere` gets the stream itself and may pipe it
  // on.
  if (!match && !isTest && !isService) return elsewhere(incoming, response);
  if (isTest && store.host.guarded) throw notFound();

  // Set before anything below can throw, so that refusals carry these headers too and a client at
  // another address can read them.
  if (isService) for (const [name, value] of Object.entries(forEveryOrigin)) response.setHeader(name, value);
  // Browsers send this preflight without the `Authorization` header, so it has to be answered
  // before access is checked.
  if (method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }

  const { headers } = incoming;
  const session = store.sessions.get(/^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1] ?? '');
  const bytes = await readBytes(incoming);
  // Parsed only when called, so a malformed body throws at the call and not here.
  const content = () => readContent(bytes, headers['content-type'] ?? '');

  const fault = isTest ? undefined : takeFault(store, method, path);
  if (isService) {
    const accountId = session?.accountId ?? null;
    logRequest(store, { method, path, query: url.searchParams, headers, accountId }, content, response);
  }
  if (fault?.delay) await wait(store, fault.delay);
  // Replaces `response.end` ahead of every later answer, so a refusal is cut in half as well.
  if (fault?.half) sendHalf(response, fault.half);
  // Nothing has been done yet at this point. With `answer` the connection breaks only after the
  // entry has run, so its changes stay although the client hears nothing of them.
  if (fault?.lose === 'request') return drop(response);
  if (fault?.status) throw new Failure(fault.status, fault.error);

  if (path.startsWith('api/')) checkAccess(store, session, path, response);
  if (!match) throw notFound();
  // `{me}` in a path has to be the account of the session; another account's number is refused
  // before the entry runs.
  if (match.parts.me !== undefined && Number(match.parts.me) !== session?.accountId) throw forbidden();
  const request = new ServiceRequest(store, session, match.parts, url.searchParams, headers, content());
  const result = await match.answer(request);
  if (fault?.lose === 'answer') return drop(response);
  // Read after the entry has run, since it fills these headers while answering.
  for (const [name, value] of Object.entries(request.answerHeaders)) response.setHeader(name, value);
  // Only `undefined` means 204; a returned `null` goes out as JSON.
  if (result === undefined) response.writeHead(204).end();
  else if (result instanceof Content) sendContent(response, result, headers.range);
  else sendJson(response, 200, result);
}

function checkAccess(store: Store, session: Session | undefined, path: string, response: ServerResponse): void {
  // Comes after the session has ended.
  if (path === 'api/v2/account/logout') return;
  if (!session) throw unauthorized();
  const { terms } = store.account(session.accountId);
  // Set before the refusal below, so that the 403 carries it too. Terms that are neither accepted
  // nor refused give the header alone, and the request goes on.
  if (terms !== 'accepted') response.setHeader('x-agree-terms-of-use', '1');
  if (terms === 'refused') throw hasNotAgreed();
}

async function readBytes(incoming: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  for await (const chunk of incoming) chunks.push(chunk);
  return Buffer.concat(chunks);
}

function readContent(bytes: Buffer, type: string): unknown {
  // An empty body counts as an empty object, so entries that read optional fields work without
  // one.
  if (bytes.length === 0) return {};
  if (type.startsWith('multipart/')) return readForm(bytes, type);
  try {
    return JSON.parse(bytes.toString());
  } catch {
    throw invalid();
  }
}

function sendContent(response: ServerResponse, { type, bytes, headers }: Content, range: string | undefined): void {
  const content = Buffer.from(bytes);
  // A missing header, or one in another form such as `bytes=0-1,5-6`, leaves both texts empty, and
  // the whole content goes out.
  const [, first = '', last = ''] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  const usual = { 'Content-Type': type, 'Accept-Ranges': 'bytes', ...headers };
  if (first === '' && last === '') {
    response.writeHead(200, { ...usual, 'Content-Length': content.length }).end(content);
    return;
  }
  // "-500" are the last 500 bytes.
  const start = first === '' ? Math.max(0, content.length - Number(last)) : Number(first);
  // `end` is the last byte itself. Of 1000 bytes, `bytes=0-99` gives 0 to 99, `bytes=900-` gives
  // 900 to 999, and `bytes=900-5000` is cut to the same.
  const end = first === '' || last === '' ? content.length - 1 : Math.min(Number(last), content.length - 1);
  // Happens when the start lies behind the content: `bytes=2000-` of 1000 bytes gives 2000 > 999.
  if (start > end) {
    response.writeHead(416, { 'Content-Range': `bytes */${content.length}` }).end();
    return;
  }
  response.writeHead(206, {
    ...usual,
    'Content-Length': end - start + 1,
    'Content-Range': `bytes ${start}-${end}/${content.length}`,
  });
  response.end(content.subarray(start, end + 1));
}

function sendJson(response: ServerResponse, status: number, answer: unknown): void {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(answer));
}

/** Whatever the answer will be. */
function sendHalf(response: ServerResponse, then: Fault['half']): void {
  // The senders call `end` with the whole body; this writes its first half and never finishes the
  // answer. Unless the fault says `ends`, the connection stays open and the client goes on
  // waiting.
  response.end = ((body: string | Buffer) => {
    const bytes = Buffer.from(body);
    response.write(bytes.subarray(0, bytes.length / 2));
    if (then === 'ends') response.socket?.destroySoon();
    return response;
  }) as ServerResponse['end'];
}

/** Breaks off the connection. Browsers silently repeat a request that got no byte back at all, so one goes out. */
function drop(response: ServerResponse): void {
  response.socket?.write('-');
  // Unlike `destroy`, this lets the byte written above go out before the socket closes.
  response.socket?.destroySoon();
}
