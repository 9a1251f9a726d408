import { lazyScreen, severalOf } from '../../main/navigation/navigators';
import type { ParamsOf } from '../../main/navigation/routes';
import type { Account } from '../../models/account';
import type { ConversationMessage } from '../conversations/conversationMessage';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    messagingSearchConversations: {
      /** To open the conversation found, or to send messages of another one there. */
      scenePurpose: 'conversationSearch' | 'conversationExport';
      /** Where the messages come from, and their range: all of them without one. */
      conversationId?: number;
      messageIdStart?: number;
      messageIdEnd?: number;
      showSelfConversation?: boolean;
    };
    messagingSearch: {
      multipleSelection: boolean;
      /** Those who take part already. */
      accountIdsToExclude?: (number | undefined)[];
      currentAccountsCount?: number;
    };
    messagingSearchWords: { query: string };
    messagingSearchOccurrences: {
      query: string;
      conversationId: number;
      /** Opened from there, to type what is searched for. */
      conversationDetails?: boolean;
    };
    conversationThreadPreview: {
      conversationId: number;
      query: string;
      /** The message found, and the page of the thread that it is on. */
      resultId: number;
      page?: number;
      /** All that were found with it, the newest first, as far as they are known; and its place among them. */
      occurrences?: readonly ConversationMessage[];
      occurrencesCount?: number;
      occurrenceIndex?: number;
    };
  }
  interface RouteAnswers {
    /** A new conversation begins with the user, whom the answer then holds as well. */
    messagingSearch: Account[];
  }
}

export const messagingSearchScreens = {
  // A thread that was found here can be sent on from here.
  messagingSearchConversations: severalOf(
    lazyScreen(() => import('../screens'), 'MessagingSearchConversations'),
    ({ scenePurpose }: ParamsOf<'messagingSearchConversations'>) => scenePurpose,
  ),
  messagingSearchWords: lazyScreen(() => import('../screens'), 'MessagingSearchWords'),
  messagingSearchOccurrences: severalOf(
    lazyScreen(() => import('../screens'), 'MessagingSearchOccurrences'),
    ({ conversationId, query }: ParamsOf<'messagingSearchOccurrences'>) => `${conversationId} ${query}`,
  ),
  conversationThreadPreview: severalOf(
    lazyScreen(() => import('../screens'), 'ConversationThreadPreview'),
    ({ resultId }: ParamsOf<'conversationThreadPreview'>) => resultId,
  ),
  messagingSearch: lazyScreen(() => import('../screens'), 'MessagingSearch'),
};
