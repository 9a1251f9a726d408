import { createReducer } from '@reduxjs/toolkit';
import type { Conversation } from './conversation';

export interface ConversationsState {
  fetching: boolean;
  /** The last load of the list, or of one conversation, failed. */
  hasError: boolean;
  /** All conversations loaded so far, archived and trashed ones included. */
  conversations: Conversation[];
  /** How many conversations the list has in all, as the service counts them. */
  count: number;
  /** The last page loaded. */
  page: number;
  hasReachedEnd: boolean;
  /** Of these three, one at most holds a conversation: what it was before the change that can still be undone. */
  rollbackArchiveConversations: Conversation[];
  rollbackTrashConversations: Conversation[];
  rollbackDeleteConversations: Conversation[];
  /** The conversation of a search result; it needn't be in the list. */
  previewConversation?: Conversation;
}

export const defaultConversationsState: ConversationsState = {
  fetching: false,
  hasError: false,
  conversations: [],
  count: 0,
  page: 1,
  hasReachedEnd: false,
  rollbackArchiveConversations: [],
  rollbackTrashConversations: [],
  rollbackDeleteConversations: [],
  previewConversation: undefined,
};

export const conversationsReducer = createReducer(defaultConversationsState, () => {});
