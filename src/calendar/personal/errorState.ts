import { createReducer } from '@reduxjs/toolkit';

export interface ErrorState {
  /** Why the last answer to an invitation, or the last removal of a task, failed; absent once the user has seen it. */
  event?: unknown;
}

export const defaultErrorState: ErrorState = { event: undefined };

export const errorReducer = createReducer(defaultErrorState, () => {});
