import { openRoute } from '../../main/navigation/NavigationService';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    conversationThread: { conversationId: number };
  }
}

/** The one way into a thread, at once: it selects the conversation and loads what isn't held. */
export const openConversation = (conversationId: number) =>
  openRoute('conversationThread', { conversationId }, { keepFirst: true });
