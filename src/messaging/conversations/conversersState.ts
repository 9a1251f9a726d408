import { createReducer } from '@reduxjs/toolkit';
import type { Account } from '../../models/account';
import type { Conversation } from './conversation';

/** Who is looked for and chosen for a conversation. */
export interface ConversersState {
  fetching: boolean;
  /** The people whom the last search found, and those whom it was told to leave out. */
  queriedConversers: Account[];
  excludedIds: number[];
  /** The conversations that the last search found. */
  relatedConversations: Conversation[];
  selectedAccounts: Account[];
  /** Several people may be chosen. */
  multipleSelection: boolean;
}

export const defaultConversersState: ConversersState = {
  fetching: false,
  queriedConversers: [],
  excludedIds: [],
  relatedConversations: [],
  selectedAccounts: [],
  multipleSelection: false,
};

export const conversersReducer = createReducer(defaultConversersState, () => {});
