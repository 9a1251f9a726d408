import { removeNotificationsByTargetId } from '../../main/push/pushMessages';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import { removeFailedMessagesFromStorage } from '../../main/storage/failedMessages';
import type { AsyncAction } from '../../main/store/action';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { MessagingAPI } from '../conversations/MessagingAPI';
import {
  conversationSelected,
  getConversationMessages,
  messageAdded,
  messagesFailed,
  messagesFetched,
  messagesRequested,
} from './conversationThreadState';

export const MESSAGES_PER_PAGE = 50;

/** Opens a conversation in the store; what is held of the one that is open already stays. */
export const selectConversation =
  (conversationId: number): AsyncAction =>
  (dispatch) => {
    removeNotificationsByTargetId('conversation', conversationId);
    dispatch(conversationSelected(conversationId));
  };

/** What has come back from the service needn't be sent again, whatever became of its request. */
function endSending(messages: ConversationMessage[]) {
  const handshakes = messages.flatMap(({ handshake }) => handshake ?? []);
  if (handshakes.length > 0) removeFailedMessagesFromStorage(handshakes);
}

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

/** A page of messages. Gives them, or nothing when they didn't come. */
export const fetchConversationMessages =
  (
    conversationId: number,
    page = 1,
    perPage = MESSAGES_PER_PAGE,
  ): AsyncAction<Promise<ConversationMessage[] | undefined>> =>
  async (dispatch) => {
    dispatch(messagesRequested());
    try {
      const messages = await dispatch(loadMessages(conversationId, page, perPage));
      dispatch(messagesFetched(conversationId, messages));
      endSending(messages);
      return messages;
    } catch {
      dispatch(messagesFailed());
    }
  };

/**
 * All that was written while nobody told of it, in one step: pages from the newest on, until one meets what is held.
 * Gives whether they came.
 */
export const fetchMissedMessages =
  (conversationId: number): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const newest = getConversationMessages(getState())[0]?.id ?? 0;
    const missed: ConversationMessage[] = [];
    dispatch(messagesRequested());
    try {
      for (let page = 1, isComplete = false; !isComplete; page++) {
        const messages = await dispatch(loadMessages(conversationId, page));
        missed.push(...messages);
        isComplete = messages.length < MESSAGES_PER_PAGE || newest === 0 || (messages.at(-1)?.id ?? 0) <= newest;
      }
    } catch {
      dispatch(messagesFailed());
      return false;
    }
    dispatch(messagesFetched(conversationId, missed));
    endSending(missed);
    return true;
  };

/** A message that has just come; the echo of an own one ends its sending. */
export const addConversationMessage =
  (message: ConversationMessage): AsyncAction =>
  (dispatch) => {
    dispatch(messageAdded(message));
    endSending([message]);
  };
