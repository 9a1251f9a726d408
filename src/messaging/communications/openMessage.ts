import { openRoute } from '../../main/navigation/NavigationService';
import type { Comment } from './comment';
import type { ReplyMode } from './compose/replyModes';
import type { Message } from './message';

/** A draft to go on with, or an answer: to a message, or a forward of these comments. */
type Writing = { messageId: number } | { replyMode: ReplyMode; replyToMessage: Message; comments: Comment[] };

declare module '../../main/navigation/routes' {
  interface RouteParams {
    messageThread: { messageId: number };
    /** Absent for a new message. */
    ComposeMessageModalNavigator: Writing | undefined;
    composeMessage: Writing | undefined;
  }
}

/** The one way into a thread, at once: it loads what isn't held. */
export const openMessage = (messageId: number) => openRoute('messageThread', { messageId }, { keepFirst: true });

/** Without anything it is a new message. */
export const writeMessage = (writing?: Writing) => openRoute('ComposeMessageModalNavigator', writing);
