import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { Account } from '../../models/account';
import { parseList } from '../../models/record';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { MessagingAPI } from '../conversations/MessagingAPI';
import { getShownConversation } from '../thread/conversationThreadState';

/** Of any message, or of the last one that the user has written. */
export type MessageInfoContext = 'readStatus' | 'lastReadStatus';

/** Who has seen a message, its author among them, and who hasn't. */
export interface Readers {
  read: Account[];
  unread: Account[];
}

export const fetchReaders =
  ({ id: messageId = 0 }: ConversationMessage, context: MessageInfoContext): AsyncAction<Promise<Readers>> =>
  async (_dispatch, getState) => {
    const { conversationId = 0, conversationAccounts = [] } = getShownConversation(getState()) ?? {};
    const message = { token: getUserToken(getState()), conversationId, messageId };
    if (context === 'readStatus') {
      const { read, unread } = await MessagingAPI.fetchReadStatus(message);
      return { read: parseList(read, Account.parse), unread: parseList(unread, Account.parse) };
    }
    const { readAccounts, unreadAccounts } = await MessagingAPI.fetchLastReadStatus(message);
    const viewer = getSessionAccount(getState());
    const members = viewer ? [...conversationAccounts, viewer] : conversationAccounts;
    // Who has left by now isn't known any more.
    const membersOf = (ids: number[]) => members.filter(({ id = 0 }) => ids.includes(id));
    return { read: membersOf(readAccounts), unread: membersOf(unreadAccounts) };
  };
