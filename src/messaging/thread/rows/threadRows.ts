import type { ConversationMessage } from '../../conversations/conversationMessage';

/** A message among its neighbours, which decide how much of it is drawn. */
export interface ThreadRow {
  message: ConversationMessage;
  older?: ConversationMessage;
  /** The newer message continues it. */
  isContinued: boolean;
}

const known = new WeakMap<ConversationMessage, { row: ThreadRow; newer?: ConversationMessage }>();

function rowOf(message: ConversationMessage, older?: ConversationMessage, newer?: ConversationMessage) {
  const held = known.get(message);
  const isAfterSame = held?.row.older === older;
  if (held && isAfterSame && held.newer === newer) return held.row;
  const isContinued = message.nextTo(newer);
  const row = held && isAfterSame && held.row.isContinued === isContinued ? held.row : { message, older, isContinued };
  known.set(message, { row, newer });
  return row;
}

/**
 * The rows of a thread, the oldest first; the messages come with the newest first. A row stays the same object until
 * something in it changes, so that a new message redraws no other.
 */
export const threadRowsOf = (messages: readonly ConversationMessage[]): ThreadRow[] =>
  messages.map((message, index) => rowOf(message, messages[index + 1], messages[index - 1])).reverse();

/** The id of a row in its list; a message that is being sent has none of its own yet. */
export const keyOfRow = ({ message }: ThreadRow) => `${message.id ?? message.handshake}`;
