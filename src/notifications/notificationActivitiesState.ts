/*
 * Keeps the activities in the store: the shared list cases load and page them, and a clearing
 * empties them at once.
 */
import { createReducer } from '@reduxjs/toolkit';
import { action } from '../main/store/action';
import { addListCases, defaultNotificationListState, listActions } from './notificationListState';

export const activities = listActions('ACTIVITIES');
export const activitiesCleared = action('notifications/CLEAR_ACTIVITIES_SUCCESS');

/** The notifications that only tell what has happened. */
export const notificationActivitiesReducer = createReducer(defaultNotificationListState, (builder) => {
  // An emptied list isn't waiting for anything, hence "loaded" over the default; the count must
  // outlive the reset, since running loads compare it.
  addListCases(builder, activities).addCase(activitiesCleared, ({ clearings }) => ({
    ...defaultNotificationListState,
    load: 'loaded',
    clearings: clearings + 1,
  }));
});
