import { removeNotificationsByTargetId } from '../../main/push/pushMessages';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { MessagingAPI } from '../conversations/MessagingAPI';
import {
  conversationSelected,
  getConversationId,
  getConversationMessages,
  threadFailed,
  threadFetched,
  threadRequested,
} from './conversationThreadState';

export const MESSAGES_PER_PAGE = 50;

/** Opens a conversation in the store; what is held of the one that is open already stays. */
export const selectConversation =
  (conversationId: number): AsyncAction =>
  (dispatch) => {
    removeNotificationsByTargetId('conversation', conversationId);
    dispatch(conversationSelected(conversationId));
  };

/** A page of a thread for the user, the newest message first. `preview` asks for the surroundings of a search result. */
export const loadMessages =
  (
    conversationId: number,
    page: number,
    perPage = MESSAGES_PER_PAGE,
    preview = false,
  ): AsyncAction<Promise<ConversationMessage[]>> =>
  async (_dispatch, getState) => {
    const viewerId = getSessionAccount(getState())?.id;
    const token = getUserToken(getState());
    const messages = await MessagingAPI.fetchConversationMessages(token, conversationId, page, perPage, preview);
    return messages.map((message) => message.set('accountId', viewerId));
  };

/** A page of messages. Gives how many of them weren't held, and whether older ones follow; nothing when they didn't come. */
export const fetchConversationMessages =
  (
    conversationId: number,
    page = 1,
    perPage = MESSAGES_PER_PAGE,
  ): AsyncAction<Promise<{ added: number; hasMore: boolean } | undefined>> =>
  async (dispatch, getState) => {
    dispatch(threadRequested());
    try {
      const messages = await dispatch(loadMessages(conversationId, page, perPage));
      const held = new Set(getConversationMessages(getState()).map(({ id }) => id));
      dispatch(threadFetched(conversationId, messages));
      return { added: messages.filter(({ id }) => !held.has(id)).length, hasMore: messages.length === perPage };
    } catch {
      dispatch(threadFailed());
    }
  };

/** In one step: pages from the newest on, until one meets what was held. Gives whether they came. */
const fetchMessagesSince =
  (conversationId: number, newest: number): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    const missed: ConversationMessage[] = [];
    dispatch(threadRequested());
    try {
      for (let page = 1, isComplete = false; !isComplete; page++) {
        const messages = await dispatch(loadMessages(conversationId, page));
        missed.push(...messages);
        isComplete = messages.length < MESSAGES_PER_PAGE || newest === 0 || (messages.at(-1)?.id ?? 0) <= newest;
      }
    } catch {
      dispatch(threadFailed());
      return false;
    }
    dispatch(threadFetched(conversationId, missed));
    return true;
  };

const PAUSE = 5000;

/**
 * All that was written while nobody told of it. Nobody will tell of it later either: so it is asked for until it has come
 * or the thread has closed, from what was the newest message before on, whatever comes meanwhile.
 */
export const fetchMissedMessages =
  (conversationId: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const newest = getConversationMessages(getState())[0]?.id ?? 0;
    while (getConversationId(getState()) === conversationId) {
      if (await dispatch(fetchMessagesSince(conversationId, newest))) return;
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
  };
