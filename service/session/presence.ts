import type { AccountFacts } from '../contacts/people';
import type { Presence } from '../entities/people';
import type { Store } from '../store';

/** A client that changes the network is back within this time. */
const patience = 10_000;

/** How colleagues see somebody. Who hides looks as if they weren't there. */
export function shownPresence({ presence, present }: AccountFacts): Presence {
  return present && presence.type !== 'hidden' ? presence : { type: 'offline', custom: null };
}

export function changePresence(store: Store, account: AccountFacts, change: Partial<AccountFacts>): void {
  const before = JSON.stringify(shownPresence(account));
  Object.assign(account, change);
  const status = shownPresence(account);
  if (JSON.stringify(status) === before) return;
  store.channels.send(`presence-account_status-${account.id}`, 'status_update', { accountId: account.id, status });
}

export function connected(store: Store, accountId: number): void {
  changePresence(store, store.account(accountId), { present: true });
}

export function disconnected(store: Store, accountId: number): void {
  store.clock.after(patience, () => {
    if (!store.channels.hears(accountId)) changePresence(store, store.account(accountId), { present: false });
  });
}
