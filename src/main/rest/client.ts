import type { Json } from '../../models/record';
import { getUserAgent } from '../platform/device';
import { warnMessage } from '../reporting/errorReporter';
import { getUserAgreementReminder } from '../storage/authStorage';
import { getRestBaseUrl } from './environment';
import { signals } from './events';
import { bracketQuery, plainQuery, type Query, readJson, readText, send } from './send';

interface ClientFields {
  /** Scheme, host and port; the service's own address when absent. */
  baseUrl?: string;
  endpoint: string;
  token?: string;
  body?: Json;
  queryParams?: Query;
  headers?: Record<string, string>;
  /** The body goes out as it is, and the answer is read as raw text. */
  withFile?: boolean;
  /** Entries of the query that are false, 0, empty or absent are sent too. */
  keepFalseValues?: boolean;
  /** When no answer comes in time, it is withdrawn like what only reads: sending it again does no harm. */
  endsWithLimit?: boolean;
  /** The result is `{ body, headers }`. */
  includeHeaders?: boolean;
  /** Each element of a list in the query becomes a pair of its own: `ids[]=3&ids[]=7`. */
  parseArrayAsMultipleParams?: boolean;
}

/** What a refused request fails with. */
export interface RequestFailure {
  status: number;
  /** The answer's body as JSON text. */
  message: string;
  /** The service's own code of the failure, such as "api.errors.forbidden". */
  detail?: string;
}

export const TERMS_REFUSED = 'api.errors.has_not_agreed';

let termsAcceptedAt = Number.NEGATIVE_INFINITY;
signals.on('agreement_accepted', () => {
  termsAcceptedAt = performance.now();
});

/** One request to the service: made, sent once and dropped. */
export class Client {
  private readonly baseUrl: string | undefined;

  constructor(private readonly fields: ClientFields) {
    this.baseUrl = fields.baseUrl ?? getRestBaseUrl();
  }

  get = () => this.request('GET');
  post = () => this.request('POST');
  put = () => this.request('PUT');
  delete = () => this.request('DELETE');
  patch = () => this.request('PATCH');
  head = () => this.request('HEAD');

  getEndpoint() {
    const { endpoint, queryParams = {}, parseArrayAsMultipleParams, keepFalseValues } = this.fields;
    const query = parseArrayAsMultipleParams ? bracketQuery(queryParams) : plainQuery(queryParams, keepFalseValues);
    return `${this.baseUrl}/${endpoint}?${query}`;
  }

  requestHeaders(): Record<string, string> {
    const { headers, token, body, withFile } = this.fields;
    return {
      Accept: 'application/json',
      'User-Agent': getUserAgent(),
      ...headers,
      ...(token && { Authorization: `Bearer ${token}` }),
      ...(body && !withFile && { 'Content-Type': 'application/json' }),
    };
  }

  /** Whether the new terms are due: no reminder is running any more. */
  async shouldOpenTermsOfUse() {
    const reminder = Date.parse((await getUserAgreementReminder()) ?? '');
    return Number.isNaN(reminder) || Math.floor(reminder / 1000) < Math.floor(Date.now() / 1000);
  }

  private async request(method: string) {
    const { body, withFile, includeHeaders, token, endsWithLimit } = this.fields;
    const address = this.getEndpoint();
    const askedAt = performance.now();
    const request = {
      method,
      headers: this.requestHeaders(),
      ...(body && { body: withFile ? body : JSON.stringify(body) }),
    };
    const lose = (failure: unknown) => {
      signals.emit('lost');
      throw failure;
    };
    const answer = await send(address, request, undefined, endsWithLimit).catch(lose);
    const result = await this.read(answer, method).catch(lose);
    const hasNewTerms = answer.headers.get('x-agree-terms-of-use') && askedAt > termsAcceptedAt;
    if (hasNewTerms && (await this.shouldOpenTermsOfUse())) {
      signals.emit('agreement_not_accepted', token);
    }
    if (answer.ok) return result;

    const answerBody = includeHeaders ? (result.body ?? {}) : result;
    const detail: string | undefined = answerBody?.error;
    if (answer.status === 403 && detail === TERMS_REFUSED) {
      signals.emit('user_invalid', token);
      return result;
    }
    warnMessage(`Client error : ${answer.status} ${address} - ${detail ?? null}`);
    const failure: RequestFailure = { status: answer.status, message: JSON.stringify(answerBody), detail };
    throw failure;
  }

  private async read(answer: Response, method: string): Promise<Json> {
    if (this.fields.withFile) return (await readText(answer)) ?? {};
    if (method === 'HEAD') return answer.headers;
    const body = await readJson(answer);
    if (body === undefined) return {};
    return this.fields.includeHeaders ? { body, headers: answer.headers } : body;
  }
}
