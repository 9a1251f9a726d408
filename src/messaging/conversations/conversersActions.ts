import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { Account } from '../../models/account';
import { parseList } from '../../models/record';
import { Conversation } from './conversation';
import { conversersFailed, conversersFetched, conversersRequested } from './conversersState';
import { MessagingAPI } from './MessagingAPI';

/** Looks for people to talk to, and conversations with them. */
export const fetchConversers =
  (excludedIds: number[] = [], searchQuery?: string, isPrivateConversation?: boolean): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(conversersRequested());
    try {
      const query = { excludedIds, searchQuery, isPrivateConversation };
      const answer = await MessagingAPI.fetchConversers(getUserToken(getState()), query);
      const queriedConversers = parseList(answer.accounts, Account.parse);
      const relatedConversations = parseList(answer.conversations, Conversation.parse);
      dispatch(conversersFetched({ queriedConversers, excludedIds, relatedConversations }));
    } catch {
      dispatch(conversersFailed());
    }
  };
