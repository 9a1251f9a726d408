import { Client } from '../main/rest/client';
import { type Json, parseList } from '../models/record';
import { Notification } from './notification';

async function fetchNotifications(token: string, page: number, perPage: number, logs?: true) {
  const queryParams = { page, per_page: perPage, logs };
  const { data, metadata } = await new Client({ endpoint: 'api/v2/notifications', token, queryParams }).get();
  return { notifications: parseList(data.notifications, Notification.parse), total: metadata.itemCount as number };
}

const hide = (token: string, which: Json) =>
  new Client({ endpoint: 'api/v2/notifications', token, body: { ...which, hidden: true } }).patch();

export const NotificationAPI = {
  fetchBadges: (token: string) => new Client({ endpoint: 'api/v2/badges', token }).get(),
  fetchActionsRequired: (token: string, page: number, perPage: number) => fetchNotifications(token, page, perPage),
  fetchActivities: (token: string, page: number, perPage: number) => fetchNotifications(token, page, perPage, true),
  hideNotification: (token: string, id?: number) => hide(token, { id }),
  /** Hides every activity with the kind "log". */
  clearNotifications: (token: string, kind: 'log') => hide(token, { kind }),
};
