import type { Json } from '../../models/record';
import { endAtStandstill } from '../platform/standstill';
import { signals } from './events';

export const TIME_LIMIT = 20000;

/** What a request fails with that the service may still be at. */
export class Silence extends Error {
  /** Comes with its answer, or when it has been withdrawn. */
  constructor(readonly end?: Promise<unknown>) {
    super('The service did not answer in time');
  }
}

/** Whether a request came to nothing because its connection was lost: neither was it refused nor did its time run out. */
export const isLost = (failure: unknown) => failure instanceof Error && !(failure instanceof Silence);

/** What only reads isn't wanted any more when no answer has come in time. */
const isOnlyRead = ({ method = 'GET' }: RequestInit) => ['GET', 'HEAD'].includes(method);

/** Sends a request; the limit covers the wait for the answer's status and headers, not the reading of its body. */
export async function send(
  address: string,
  init: RequestInit,
  limitTime = TIME_LIMIT,
  endsWithLimit = isOnlyRead(init),
): Promise<Response> {
  // Browsers would send it to wherever the page comes from.
  if (!address.startsWith('http')) throw new Error('There is no service to ask');
  const withdrawal = new AbortController();
  const answer = fetch(address, { ...init, signal: withdrawal.signal }).then((response) => {
    signals.emit('answered');
    return response;
  });
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Silence(answer.catch(() => {})));
      // A change may still arrive. For longer it would keep one of the few connections from all that follows.
      setTimeout(() => withdrawal.abort(), endsWithLimit ? 0 : limitTime);
    }, limitTime);
  });
  try {
    return await Promise.race([answer, limit]);
  } finally {
    clearTimeout(timer);
  }
}

/**
 * The whole body of an answer: half of one fails like a lost answer. A refusal stays one, and then what can't be read is
 * absent.
 */
export async function readText(answer: Response): Promise<string | undefined> {
  try {
    return await endAtStandstill((signal, onProgress) => read(answer, signal, onProgress));
  } catch (failure) {
    if (answer.ok) throw failure;
  }
}

async function read(answer: Response, signal: AbortSignal, onProgress: () => void) {
  const reader = answer.body?.getReader();
  if (!reader) return answer.text();
  signal.addEventListener('abort', () => reader.cancel());
  const decoder = new TextDecoder();
  let text = '';
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    onProgress();
    text += decoder.decode(part.value, { stream: true });
  }
  return text + decoder.decode();
}

/** The same as JSON; an empty body, or one that is something else, is absent. */
export async function readJson(answer: Response): Promise<Json> {
  const text = await readText(answer);
  try {
    return JSON.parse(text ?? '');
  } catch {}
}

export type Query = Record<string, unknown>;

const pair = (name: string, value: unknown) => `${encodeURIComponent(name)}=${encodeURIComponent(`${value ?? ''}`)}`;

/** One pair for each entry, a list as one value joined by commas; entries that say nothing are left out. */
export function plainQuery(query: Query, keepFalseValues = false) {
  return Object.entries(query)
    .filter(([, value]) => keepFalseValues || value)
    .map(([name, value]) => pair(name, value))
    .join('&');
}

/** One pair for each element of a list, with "[]" behind the name. */
export function bracketQuery(query: Query) {
  return Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .flatMap(([name, value]) =>
      Array.isArray(value) ? value.map((element) => pair(`${name}[]`, element)) : [pair(name, value)],
    )
    .join('&');
}
