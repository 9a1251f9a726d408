import type { ErrorClient } from './errorClient';
import { withoutSecrets } from './withoutSecrets';

type Report = (client: ErrorClient) => void;

let client: ErrorClient | undefined;
/** What came before the client was loaded, the latest few. */
let waiting: Report[] = [];

function report(work: Report) {
  if (client) work(client);
  else waiting = [...waiting, work].slice(-50);
}

const send = (message: unknown, level: 'error' | 'warning') => {
  const text = withoutSecrets(message instanceof Error ? message.message : `${message}`);
  if (__DEV__) console.warn(text);
  report((to) => to.send(text, level));
};

/** Loads the client, which is large: call it once the first screen stands. */
export async function initSentry() {
  const { startErrorClient } = await import('./errorClient');
  client ??= startErrorClient();
  for (const work of waiting.splice(0)) work(client);
}

/** Later reports tell whose they are. */
export const setMoreInfo = (accountId: unknown, domainType: string) =>
  report((to) => to.setTags({ accountId: `${accountId}`, domainType }));

export const clearUser = () => report((to) => to.setTags({ accountId: '', domainType: '' }));

export const errorMessage = (message: unknown) => send(message, 'error');

/** Reports a failure that the user need not see. */
export const warnMessage = (message: unknown) => send(message, 'warning');
