import { lazyScreen } from '../../main/navigation/navigators';
import type { Account } from '../../models/account';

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
    messagingSearchOccurrences: {
      query: string;
      conversationId: number;
      /** To search in one conversation, not to look through what was found there. */
      conversationDetails: boolean;
    };
    messagingSearch: {
      multipleSelection: boolean;
      /** Those who take part already. */
      accountIdsToExclude?: (number | undefined)[];
      currentAccountsCount?: number;
    };
  }
  interface RouteAnswers {
    /** A new conversation begins with the user, whom the answer then holds as well. */
    messagingSearch: Account[];
  }
}

export const messagingSearchScreens = {
  messagingSearchConversations: lazyScreen(() => import('../screens'), 'MessagingSearchConversations'),
  messagingSearchWords: lazyScreen(() => import('../screens'), 'MessagingSearchWords'),
  messagingSearchOccurrences: lazyScreen(() => import('../screens'), 'MessagingSearchOccurrences'),
  messagingSearch: lazyScreen(() => import('../screens'), 'MessagingSearch'),
};
