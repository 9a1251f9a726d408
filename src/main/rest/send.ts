import { signals } from './events';

export const TIME_LIMIT = 20000;
const SILENCE = 'The service did not answer in time';

/** Whether a request came to nothing because its connection was lost: neither was it refused nor did its time run out. */
export const isLost = (failure: unknown) => failure instanceof Error && failure.message !== SILENCE;

/** Sends a request; the limit covers the wait for the answer's status and headers, not the reading of its body. */
export async function send(address: string, init: RequestInit, limitTime = TIME_LIMIT): Promise<Response> {
  // Browsers would send it to wherever the page comes from.
  if (!address.startsWith('http')) throw new Error('There is no service to ask');
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(SILENCE)), limitTime);
  });
  const answer = fetch(address, init).then((response) => {
    signals.emit('answered');
    return response;
  });
  try {
    return await Promise.race([answer, limit]);
  } finally {
    clearTimeout(timer);
  }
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
