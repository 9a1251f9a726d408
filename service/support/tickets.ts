import type { Ticket, TicketComment } from '../entities/support';
import { fileAddress, storedFile } from '../files/files';
import type { Instant } from '../frame/clock';
import { timeText } from '../frame/time';
import type { Store } from '../store';

interface CommentFacts {
  id: number;
  at: Instant;
  body: string;
  fileIds: number[];
  /** Of the agent who wrote it; the user's own have none. */
  agent?: string;
}

/** A request for help. It belongs to an e-mail address, since the support service knows no accounts. */
export interface TicketFacts {
  id: number;
  email: string;
  subject: string;
  /** The oldest first: it describes the ticket. */
  comments: CommentFacts[];
}

export const ticket = ({ id, subject, comments: [first] }: TicketFacts): Ticket => ({
  id: `${id}`,
  subject,
  description: first?.body ?? '',
  createdAt: timeText(first?.at ?? 0),
});

export const ticketComment = (store: Store, name: string, comment: CommentFacts): TicketComment => ({
  id: `${comment.id}`,
  createdAt: timeText(comment.at),
  body: comment.body,
  attachments: comment.fileIds.map((fileId) => {
    const file = storedFile(store, fileId);
    const size = file.size ?? file.bytes().length;
    const contentUrl = fileAddress(store, file);
    return { id: `${fileId}`, name: file.name, contentType: file.contentType, size, contentUrl };
  }),
  author: { name: comment.agent ?? name, isUser: !comment.agent },
});

export function addTicket(store: Store, email: string, subject: string, first: Omit<CommentFacts, 'id'>): TicketFacts {
  const added = { id: store.newId('ticket'), email, subject, comments: [] };
  store.tickets.push(added);
  addComment(store, added, first);
  return added;
}

export function addComment(store: Store, { comments }: TicketFacts, comment: Omit<CommentFacts, 'id'>): void {
  comments.push({ ...comment, id: store.newId('ticket') });
}
