import type { Json } from '../../models/record';
import { getUserAgent } from '../platform/device';
import { getRestBaseUrl } from './environment';
import { plainQuery, type Query, readJson, send } from './send';

type Headers = Record<string, string>;

/** The full address of a request; the "?" is there only with a query. */
export function getEndpoint(endpoint: string, query: Query = {}) {
  const text = plainQuery(query);
  return `${getRestBaseUrl()}/${endpoint}${text && `?${text}`}`;
}

export function getRequestHeaders(headers: Headers = {}, body?: Json): Headers {
  return {
    Accept: 'application/json',
    'User-Agent': getUserAgent(),
    ...(body && { 'Content-Type': 'application/json' }),
    ...headers,
  };
}

async function request(method: string, endpoint: string, query?: Query, headers?: Headers, body?: Json): Promise<Json> {
  const answer = await send(getEndpoint(endpoint, query), {
    method,
    headers: getRequestHeaders(headers, body),
    ...(body && { body: JSON.stringify(body) }),
  });
  const result = (await readJson(answer)) ?? {};
  if (!answer.ok) throw { status: answer.status, error: result };
  return result;
}

/** The lighter way to ask the service: the caller gives every header, and no failure is reported. */
export const RequestAPI = {
  getEndpoint,
  getRequestHeaders,
  get: (endpoint: string, query?: Query, headers?: Headers) => request('GET', endpoint, query, headers),
  post: (endpoint: string, query?: Query, headers?: Headers, body?: Json) =>
    request('POST', endpoint, query, headers, body),
  put: (endpoint: string, query?: Query, headers?: Headers, body?: Json) =>
    request('PUT', endpoint, query, headers, body),
  patch: (endpoint: string, query?: Query, headers?: Headers, body?: Json) =>
    request('PATCH', endpoint, query, headers, body),
  doDelete: (endpoint: string, query?: Query, headers?: Headers, body?: Json) =>
    request('DELETE', endpoint, query, headers, body),
  async head(endpoint: string, query?: Query, headers?: Headers) {
    const answer = await fetch(getEndpoint(endpoint, query), { method: 'HEAD', headers });
    if (!answer.ok) throw { status: answer.status, error: {} };
    return answer.headers;
  },
};
