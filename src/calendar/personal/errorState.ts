import { createReducer } from '@reduxjs/toolkit';
import { action } from '../../main/store/action';

export interface ErrorState {
  /** Why the last answer to an invitation, or the last removal of a task, failed; absent once the user has seen it. */
  event?: unknown;
}

export const defaultErrorState: ErrorState = { event: undefined };

export const changeRequestFailed = action('event/CHANGE_REQUEST_FAILURE', (error: unknown) => ({ error }));
/** The user has been told of it. Who tells them says so here, or the notification centre tells them again. */
export const acknowledgeError = action('event/ACKNOWLEDGE_ERROR');

export const errorReducer = createReducer(defaultErrorState, (builder) => {
  builder
    .addCase(changeRequestFailed, (state, { error }) => {
      state.event = error;
    })
    .addCase(acknowledgeError, (state) => {
      state.event = undefined;
    });
});
