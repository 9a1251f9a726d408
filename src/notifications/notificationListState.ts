import type { Notification } from './notification';

/** What either list of the notification centre holds. */
export interface NotificationListState {
  /** A further page is being loaded. */
  fetching: boolean;
  /** Those of all pages loaded so far, in the service's order. */
  notifications: Notification[];
  /** The last page loaded. */
  page: number;
  itemPerPage: number;
  hasReachedEnd: boolean;
  /** How many there are in all, as the service counted them, less those removed since. */
  total: number;
}

export const defaultNotificationListState: NotificationListState = {
  fetching: false,
  notifications: [],
  page: 1,
  itemPerPage: 20,
  hasReachedEnd: false,
  total: 0,
};
