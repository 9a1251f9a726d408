import { createReducer } from '@reduxjs/toolkit';
import type { Message } from './message';

export interface MessagesState {
  sendingComment: boolean;
  /** The open message; absent without one. */
  message?: Message;
  loadingMoreParticipants: boolean;
  /** The messages listed so far, in the service's order. */
  messages: Message[];
  loadingMore: boolean;
  /** The first page of the list, or the open message, is being loaded. */
  fetching: boolean;
  itemPerPage: number;
  /** The last page loaded. */
  page: number;
  /** How many messages the list has in all, as the service counts them. */
  total: number;
  hasReachedEnd: boolean;
  /** The draft being deleted, and where it stood in the list; it goes back there if the deletion is undone. */
  pending?: Message;
  indexOfPendingObject?: number;
  /** The last load of one message failed. */
  hasError: boolean;
  /** What the messages changed last were before, as long as the change can be undone. */
  rollbackArchiveMessages: Message[];
  rollbackTrashMessages: Message[];
  rollbackDeleteMessages: Message[];
}

export const defaultMessagesState: MessagesState = {
  sendingComment: false,
  message: undefined,
  loadingMoreParticipants: false,
  messages: [],
  loadingMore: false,
  fetching: false,
  itemPerPage: 20,
  page: 1,
  total: 0,
  hasReachedEnd: false,
  pending: undefined,
  indexOfPendingObject: undefined,
  hasError: false,
  rollbackArchiveMessages: [],
  rollbackTrashMessages: [],
  rollbackDeleteMessages: [],
};

export const messagesReducer = createReducer(defaultMessagesState, () => {});
