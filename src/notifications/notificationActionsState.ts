import { createReducer } from '@reduxjs/toolkit';
import { defaultNotificationListState } from './notificationListState';

/** The notifications that ask the user for something. */
export const notificationActionsReducer = createReducer(defaultNotificationListState, () => {});
