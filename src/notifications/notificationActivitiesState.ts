import { createReducer } from '@reduxjs/toolkit';
import { defaultNotificationListState } from './notificationListState';

/** The notifications that only tell what has happened. */
export const notificationActivitiesReducer = createReducer(defaultNotificationListState, () => {});
