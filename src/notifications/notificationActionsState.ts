import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import { action } from '../main/store/action';
import type { Notification } from './notification';
import { addListCases, defaultNotificationListState, listActions, removeRow } from './notificationListState';

export const actionsRequired = listActions('ACTIONS_REQUIRED');

/** Takes away what has been answered at the service already. */
export const removeNotification = action('notifications/REMOVE_NOTIFICATION', (notification: Notification) => ({
  notification,
}));

export const answerRequested = action('notifications/ANSWER_REQUEST', (notification: Notification) => ({
  notification,
}));
export const answerEnded = action('notifications/ANSWER_END', (notification: Notification) => ({ notification }));

/** The service has taken the user's answer, wherever it was given. */
export const matterAnswered = action('notifications/ANSWER_MATTER', (matter: 'meeting' | 'trade', id?: number) => ({
  matter,
  id,
}));

/** The notifications that ask the user for something. */
export const notificationActionsReducer = createReducer(defaultNotificationListState, (builder) => {
  addListCases(builder, actionsRequired)
    .addCase(removeNotification, removeRow)
    .addCase(answerRequested, (state, { notification }) => {
      state.answering.push(notification.id);
    })
    .addCase(answerEnded, (state, { notification }) => {
      state.answering = state.answering.filter((id) => id !== notification.id);
    })
    .addCase(matterAnswered, (state, { matter, id }) => {
      state.notifications = state.notifications.map((row) => {
        const isMeant =
          matter === 'trade' ? row.changeRequestId === id : !row.changeRequestId && row.task?.eventId === id;
        return isMeant ? row.set('isAnswered', true) : row;
      });
    });
});

/** An answer to the invitation, given on its notification, is on its way. */
export const isInvitationAnswering = ({ notificationActions }: RootState, meetingId?: number) =>
  notificationActions.notifications.some(
    (held) => held.isAMeeting() && held.task?.eventId === meetingId && notificationActions.answering.includes(held.id),
  );
