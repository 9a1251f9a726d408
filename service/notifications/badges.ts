/*
 * Works out how many conversations and communications an account has yet to read, and sends those
 * totals over the account's presence channel.
 */
import type { Badges } from '../entities/notifications';
import { conversationsOf, memberOf, unreadMessages } from '../messaging/chat/facts';
import { unreadCount } from '../messaging/communications/facts';
import type { Store } from '../store';

export function badges(store: Store, accountId: number): Badges {
  // A conversation counts once, however many unread messages it holds, and only while the
  // account's own state in it is 'available'. Three such conversations with 5, 1 and 0 unread
  // messages give a total of 2.
  const unread = conversationsOf(store, accountId).filter(
    (conversation) =>
      memberOf(conversation, accountId).state === 'available' && unreadMessages(conversation, accountId).length > 0,
  );
  return { messaging: { chat: { total: unread.length }, communication: { total: unreadCount(store, accountId) } } };
}

/** To be called after whatever changes one of the counts. */
export function sendBadges(store: Store, accountId: number): void {
  store.channels.send(`presence-badges-${accountId}`, 'badges', badges(store, accountId));
}
