import type { ConversationMessage } from '../conversations/conversationMessage';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    conversationThreadMessageInfo: {
      message: ConversationMessage;
      /** Opened from the menu of a message, or from the mark that says how many have seen the last one. */
      context: 'readStatus' | 'lastReadStatus';
      isConversationPrivate?: boolean;
    };
  }
}

export { ComingScreen as default } from '../../main/navigation/navigators';
