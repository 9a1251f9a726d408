import { recordOf } from '../../models/record';

/** One message of a chat conversation. */
export class ConversationMessage extends recordOf<{ id?: number }>({ id: undefined }) {}
