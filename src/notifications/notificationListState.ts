import type { ActionReducerMapBuilder, Draft } from '@reduxjs/toolkit';
import { joinPages } from '../main/rest/latest';
import { action } from '../main/store/action';
import type { Notification } from './notification';

/** What either list of the notification centre holds. */
export interface NotificationListState {
  /** Of the last request; "loading" only until something has come. What is held can be used while it is loaded again. */
  load: 'loading' | 'loaded' | 'failed';
  /** A further page is being loaded. */
  fetching: boolean;
  /** Those of all pages loaded so far, in the service's order. */
  notifications: Notification[];
  /** The last page that is held whole: each row removed moves the service's later rows up by one. */
  page: number;
  itemPerPage: number;
  hasReachedEnd: boolean;
  /** How many there are in all, as the service counted them, less those removed since. */
  total: number;
  /** The ids of those whose answer is on its way. */
  answering: (number | undefined)[];
  /** How often the list has been cleared: a page asked for before that doesn't count any more. */
  clearings: number;
}

export const defaultNotificationListState: NotificationListState = {
  load: 'loading',
  fetching: false,
  notifications: [],
  page: 1,
  itemPerPage: 20,
  hasReachedEnd: false,
  total: 0,
  answering: [],
  clearings: 0,
};

/** What happens to one list as its pages are loaded. */
export const listActions = <Name extends 'ACTIONS_REQUIRED' | 'ACTIVITIES'>(name: Name) => ({
  requested: action(`notifications/FETCH_${name}_REQUEST`),
  fetched: action(`notifications/FETCH_${name}_SUCCESS`, (notifications: Notification[], total: number) => ({
    notifications,
    total,
  })),
  failed: action(`notifications/FETCH_${name}_FAILURE`),
  pageRequested: action(`notifications/LOAD_MORE_${name}_REQUEST`),
  pageFetched: action(`notifications/LOAD_MORE_${name}_SUCCESS`, (notifications: Notification[], page: number) => ({
    notifications,
    page,
  })),
  pageFailed: action(`notifications/LOAD_MORE_${name}_FAILURE`),
});

export const notificationHidden = action('notifications/HIDE_NOTIFICATION_SUCCESS', (notification: Notification) => ({
  notification,
}));

export function removeRow(state: Draft<NotificationListState>, { notification }: { notification: Notification }) {
  const rows = state.notifications.filter((row) => !row.isSame(notification));
  if (rows.length === state.notifications.length) return;
  state.notifications = rows;
  state.total--;
  state.page = Math.min(state.page, Math.floor(rows.length / state.itemPerPage));
}

export const addListCases = (
  builder: ActionReducerMapBuilder<NotificationListState>,
  { requested, fetched, failed, pageRequested, pageFetched, pageFailed }: ReturnType<typeof listActions>,
) =>
  builder
    .addCase(requested, (state) => {
      if (state.load === 'failed') state.load = 'loading';
    })
    .addCase(fetched, (state, { notifications, total }) => {
      const page = Math.floor(notifications.length / state.itemPerPage);
      const hasReachedEnd = notifications.length >= total;
      Object.assign(state, { load: 'loaded', notifications, total, page, hasReachedEnd });
    })
    .addCase(failed, (state) => {
      state.load = 'failed';
    })
    .addCase(pageRequested, (state) => {
      state.load = 'loaded';
      state.fetching = true;
    })
    .addCase(pageFetched, (state, { notifications, page }) => {
      state.fetching = false;
      // Rows were removed, or the list loaded afresh, while this page was on its way: another one is next now.
      if (page !== state.page + 1) return;
      state.page = page;
      state.notifications = joinPages(state.notifications, notifications, ({ id }) => id);
      state.hasReachedEnd = notifications.length === 0 || state.notifications.length >= state.total;
    })
    .addCase(pageFailed, (state) => {
      state.load = 'failed';
      state.fetching = false;
    })
    .addCase(notificationHidden, removeRow);
