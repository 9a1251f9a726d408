/*
 * Requests are recorded as they come in, before their outcome is known: the entry joins the
 * store's list with a null status, and the response's finish event fills it in on the same object.
 * Tokens after the scheme in the authorization header, Buffers and password strings are replaced
 * before the entry is stored.
 */
import type { IncomingHttpHeaders, ServerResponse } from 'node:http';
import type { Store } from '../store';

/** One request as `GET test/requests` tells of it. */
export interface LoggedRequest {
  method: string;
  path: string;
  query: Record<string, string | string[]>;
  headers: IncomingHttpHeaders;
  body: unknown;
  accountId: number | null;
  /** Null until it is answered, and when the answer got lost. */
  status: number | null;
}

const longest = 10_000;

export function logRequest(
  store: Store,
  request: Pick<LoggedRequest, 'method' | 'path' | 'headers' | 'accountId'> & { query: URLSearchParams },
  readBody: () => unknown,
  response: ServerResponse,
): void {
  const { authorization, ...headers } = request.headers;
  const entry: LoggedRequest = {
    ...request,
    query: readQuery(request.query),
    headers: authorization ? { ...headers, authorization: authorization.replace(/(?<=^\w+ ).+/, '***') } : headers,
    body: describe(readBody),
    status: null,
  };
  store.requests.push(entry);
  // One entry comes in per call, so dropping one from the front is enough to hold the list at
  // 10,000.
  if (store.requests.length > longest) store.requests.shift();
  response.on('finish', () => {
    entry.status = response.statusCode;
  });
}

/** `ids[]=3&ids[]=7` becomes `ids: ['3', '7']`. */
function readQuery(query: URLSearchParams): LoggedRequest['query'] {
  return Object.fromEntries(
    [...new Set(query.keys())].map((name) =>
      name.endsWith('[]') ? [name.slice(0, -2), query.getAll(name)] : [name, query.get(name) ?? ''],
    ),
  );
}

const secrets = new Set(['password', 'current', 'new', 'confirmation']);

/** Without the bytes of files and without passwords. */
function describe(readBody: () => unknown): unknown {
  try {
    return JSON.parse(
      JSON.stringify(readBody(), (key, value) => {
        // A Buffer turns itself into { type: 'Buffer', data: [...] } before the replacer sees it,
        // hence this test.
        if (value?.type === 'Buffer') return `${value.data.length} bytes`;
        return secrets.has(key) && typeof value === 'string' ? '***' : value;
      }),
    );
  } catch {
    // An undefined body ends here too, since JSON.parse can't read the undefined that
    // JSON.stringify returns.
    return 'unreadable';
  }
}
