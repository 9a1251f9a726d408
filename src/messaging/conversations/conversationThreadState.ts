import { createReducer } from '@reduxjs/toolkit';
import type { Account } from '../../models/account';
import type { ConversationMessage } from './conversationMessage';
import type { ConversationPendingAction } from './conversationPendingAction';

export interface ConversationThreadState {
  /** A page of messages is being loaded. */
  fetching: boolean;
  /** The messages of the open conversation that were loaded or received, the newest first. */
  messages: ConversationMessage[];
  /** The open conversation; absent without one. */
  conversationId?: number;
  /** Who is writing at the moment, whoever gave a sign last at the end. */
  typingAccounts: Account[];
  /** The members who can be mentioned are shown. */
  mentionning: boolean;
  /** What narrows those members: the word being typed, and who is mentioned already. */
  mentionFilter: { queryWord: string; accounts: { accountId?: number }[] };
  /** The member just chosen, until the mention stands in the text. */
  selectedAccountFromMentionsList?: Account;
  /** Those of all conversations, the newest first. */
  pendingActions: { addMessage: ConversationPendingAction[] };
}

export const defaultConversationThreadState: ConversationThreadState = {
  fetching: false,
  messages: [],
  conversationId: undefined,
  typingAccounts: [],
  mentionning: false,
  mentionFilter: { queryWord: '', accounts: [] },
  selectedAccountFromMentionsList: undefined,
  pendingActions: { addMessage: [] },
};

export const conversationThreadReducer = createReducer(defaultConversationThreadState, () => {});
