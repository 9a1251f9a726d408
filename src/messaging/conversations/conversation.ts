import { recordOf } from '../../models/record';

/** One chat conversation as the user sees it. */
export class Conversation extends recordOf<{ conversationId?: number }>({ conversationId: undefined }) {}
