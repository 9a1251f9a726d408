import { createReducer } from '@reduxjs/toolkit';
import { action } from '../../main/store/action';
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

export const conversersRequested = action('messaging/FETCH_CONVERSERS_REQUEST');
export const conversersFetched = action(
  'messaging/FETCH_CONVERSERS_SUCCESS',
  (found: { queriedConversers: Account[]; excludedIds: number[]; relatedConversations: Conversation[] }) => found,
);
export const conversersFailed = action('messaging/FETCH_CONVERSERS_FAILURE');
/** Each person once. */
export const setConversersSelectedAccounts = action(
  'messaging/SET_CONVERSERS_SELECTED_ACCOUNTS',
  (accounts: Account[] = []) => ({
    selectedAccounts: accounts.filter(({ id }, index) => accounts.findIndex((other) => other.id === id) === index),
  }),
);
export const setMultipleSelection = action('messaging/SET_MULTIPLE_SELECTION', (multipleSelection: boolean) => ({
  multipleSelection,
}));
export const resetConversers = action('messaging/RESET_CONVERSERS');

export const conversersReducer = createReducer(defaultConversersState, (builder) => {
  builder
    .addCase(conversersRequested, (state) => {
      state.fetching = true;
    })
    .addCase(conversersFetched, (state, { queriedConversers, excludedIds, relatedConversations }) => {
      Object.assign(state, { fetching: false, queriedConversers, excludedIds, relatedConversations });
    })
    .addCase(conversersFailed, (state) => {
      state.fetching = false;
    })
    .addCase(setConversersSelectedAccounts, (state, { selectedAccounts }) => {
      state.selectedAccounts = selectedAccounts;
    })
    .addCase(setMultipleSelection, (state, { multipleSelection }) => {
      state.multipleSelection = multipleSelection;
    })
    .addCase(resetConversers, () => defaultConversersState);
});
