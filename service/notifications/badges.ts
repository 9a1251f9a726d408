import type { Badges } from '../entities/notifications';
import type { Store } from '../store';

export function badges(_store: Store, _accountId: number): Badges {
  return { messaging: { chat: { total: 0 }, communication: { total: 0 } } };
}

/** To be called after whatever changes one of the counts. */
export function sendBadges(store: Store, accountId: number): void {
  store.channels.send(`presence-badges-${accountId}`, 'badges', badges(store, accountId));
}
