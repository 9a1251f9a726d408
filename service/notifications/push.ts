import type { PushNotification } from '../entities/notifications';
import type { Store } from '../store';

/** Browsers have no push service here: their socket brings the same text. */
export function sendPush(store: Store, accountId: number, notification: PushNotification): void {
  store.channels.send(`presence-badges-${accountId}`, 'push', { custom_notification: JSON.stringify(notification) });
}
