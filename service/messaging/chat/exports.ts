/*
 * Writes messages of one conversation into a PDF and posts it as a file in another. The lines are
 * gathered at once, so later messages don't get in; the file, the post and the event to the
 * exporter follow after a delay.
 */
import { fullName } from '../../contacts/people';
import { storeFile } from '../../files/files';
import { writePdf } from '../../files/pdf';
import { timeText } from '../../frame/time';
import type { Store } from '../../store';
import { type ConversationFacts, globalChannel } from './facts';
import { postMessage } from './messages';

/** How long the service takes to write a document. */
const effort = 2000;

interface Range {
  /** The two ends, which belong to it, in either order. */
  fromMessageId?: number;
  toMessageId?: number;
}

/** Sends a conversation, or a part of it, as a document into another one. */
export function exportConversation(
  store: Store,
  accountId: number,
  { messages }: ConversationFacts,
  { fromMessageId, toMessageId }: Range,
  open: () => { target: ConversationFacts; isNewConversation: boolean },
): void {
  // Ids 90 and 40 give the range 40 to 90; without ends it is the whole conversation.
  const ends = [fromMessageId, toMessageId].filter((id) => id !== undefined);
  const first = ends.length ? Math.min(...ends) : 0;
  const last = ends.length ? Math.max(...ends) : Number.POSITIVE_INFINITY;
  // Messages without text, such as mere files, get no line.
  const lines = messages
    .filter(({ id, text }) => id >= first && id <= last && text)
    .map(({ at, authorId, text }) => {
      const [day, time = ''] = timeText(at).split('T');
      return `${day} ${time.slice(0, 5)}  ${fullName(store.account(authorId))}: ${text}`;
    });
  store.clock.after(effort, () => {
    // The target is asked for only now, so a conversation that has to be opened for it doesn't
    // stand empty during the wait.
    const { target, isNewConversation } = open();
    const facts = { name: 'Conversation.pdf', contentType: 'application/pdf', uploadedById: accountId };
    const { id } = storeFile(store, { ...facts, bytes: () => writePdf(lines) });
    postMessage(store, target, accountId, { fileIds: [id] });
    const payload = { conversationId: target.id, isNewConversation };
    store.channels.send(globalChannel(accountId), 'list_export_completed', payload);
  });
}
