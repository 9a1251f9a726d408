/*
 * Answers for the badges and notices of the signed-in account. A listing takes filter and order
 * from noticesOf and builds entries from the notices found, while a removal replaces the store's
 * shared list directly.
 */
import type { Badges, NotificationEntry } from '../entities/notifications';
import type { Requests } from '../frame/request';
import { badges } from './badges';
import { noticesOf, notificationEntry } from './notifications';

interface Notifications {
  data: { notifications: NotificationEntry[] };
  metadata: { itemCount: number };
}

export const notificationsRequests: Requests = {
  'GET api/v2/badges': ({ store, me }): Badges => badges(store, me.id),

  'GET api/v2/notifications': (request): Notifications => {
    const notices = noticesOf(request.store, request.me.id, request.flag('logs'));
    // The count is taken before paging: 20 entries shown out of 45 still report 45. Content is
    // made only for the page's notices.
    return {
      data: { notifications: request.page(notices).map((notice) => notificationEntry(request, notice)) },
      metadata: { itemCount: notices.length },
    };
  },

  'PATCH api/v2/notifications': (request) => {
    const { store, me } = request;
    const { id, kind } = request.body<{ id: number; kind: 'log'; hidden: true }>();
    // Other accounts' notices stay, whatever id is sent. Kind 'log' clears all of this account's
    // activities and ignores the id.
    store.notices = store.notices.filter(
      (notice) => notice.accountId !== me.id || (kind === 'log' ? !notice.log : notice.id !== id),
    );
  },
};
