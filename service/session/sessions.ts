import { randomBytes } from 'node:crypto';
import type { AccountFacts } from '../contacts/people';
import type { Store } from '../store';

/** One login. Renewed tokens belong to the session of the token they follow. */
export interface Session {
  accountId: number;
  tokens: string[];
}

export const newSecret = () => randomBytes(24).toString('base64url');

export const accountWith = (store: Store, email = ''): AccountFacts | undefined =>
  [...store.accounts.values()].find((account) => account.email === email.toLowerCase());

export function startSession(store: Store, accountId: number): string {
  const session: Session = { accountId, tokens: [] };
  return renewToken(store, session);
}

/** Earlier tokens stay valid: a running client goes on with the one it started with. */
export function renewToken(store: Store, session: Session): string {
  const token = newSecret();
  session.tokens.push(token);
  store.sessions.set(token, session);
  return token;
}

export function endSession(store: Store, session: Session): void {
  for (const token of session.tokens) store.sessions.delete(token);
  store.channels.closeSession(session);
}

export function endAllSessions(store: Store, accountId: number): void {
  for (const session of new Set(store.sessions.values())) {
    if (session.accountId === accountId) endSession(store, session);
  }
}
