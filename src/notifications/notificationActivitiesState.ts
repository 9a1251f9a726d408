import { createReducer } from '@reduxjs/toolkit';
import type { Notification } from './notification';

/** The notifications that only tell what has happened. */
export interface NotificationActivitiesState {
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

export const defaultNotificationActivitiesState: NotificationActivitiesState = {
  fetching: false,
  notifications: [],
  page: 1,
  itemPerPage: 20,
  hasReachedEnd: false,
  total: 0,
};

export const notificationActivitiesReducer = createReducer(defaultNotificationActivitiesState, () => {});
