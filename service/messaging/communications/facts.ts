import { listMemberIds, listOf } from '../../contacts/groups';
import type { Recipient } from '../../entities/communications';
import type { Instant } from '../../frame/clock';
import { notFound } from '../../frame/failure';
import type { Store } from '../../store';

/** What a secure message is for one of its participants. All that they do to it changes only this. */
export interface ParticipantFacts {
  accountId: number;
  unread: boolean;
  /** Stays underneath while the message is in the trash: who takes it out finds it in the archive again. */
  archived: boolean;
  trashed: boolean;
  deleted: boolean;
  acknowledged: boolean;
  folderId: number | null;
  /** The last comment that they have opened, with all before it. */
  readId: number;
}

export interface CommentFacts {
  /** Grows with time. */
  id: number;
  authorId: number;
  text: string;
  fileIds: number[];
  at: Instant;
}

export interface Addressee {
  id: number;
  type: Recipient['type'];
}

export interface SecureMessageFacts {
  id: number;
  authorId: number;
  subject: string;
  draft: boolean;
  urgent: boolean;
  ackRequired: boolean;
  replyOnlyToSender: boolean;
  /** In whose name it was sent. */
  groupId?: number;
  addressees: Addressee[];
  participants: Map<number, ParticipantFacts>;
  /** The oldest first: the message's own text. There is always one. */
  comments: CommentFacts[];
}

export interface MessageFolderFacts {
  id: number;
  accountId: number;
  name: string;
  parentId: number | null;
}

export function messageOf(store: Store, id: number, accountId: number): SecureMessageFacts {
  const message = store.secureMessages.get(id);
  if (!message?.participants.has(accountId)) throw notFound();
  return message;
}

export function participantOf({ participants }: SecureMessageFacts, accountId: number): ParticipantFacts {
  const participant = participants.get(accountId);
  if (!participant) throw notFound();
  return participant;
}

export function lastComment({ comments }: SecureMessageFacts): CommentFacts {
  const last = comments.at(-1);
  if (!last) throw new Error('A message begins with its own text');
  return last;
}

/** Groups and lists reach their members, each person once. */
export function reachedBy(store: Store, addressees: Addressee[]): Set<number> {
  const reached = addressees.flatMap(({ id, type }) => {
    if (type === 'account') return [store.account(id).id];
    return [...(type === 'group' ? store.group(id).memberIds : listMemberIds(listOf(store, id)))];
  });
  return new Set(reached);
}

/** Everybody whom it concerns, or will when the draft is sent. */
export const concernedBy = (store: Store, { draft, authorId, addressees, participants }: SecureMessageFacts) =>
  draft ? reachedBy(store, addressees).add(authorId) : new Set(participants.keys());

/** Those that the account hasn't deleted. */
export const messagesOf = (store: Store, accountId: number) =>
  [...store.secureMessages.values()].filter(({ participants }) => participants.get(accountId)?.deleted === false);

export const inMailbox = ({ archived, trashed }: ParticipantFacts) => !archived && !trashed;

/** In the inbox stands what others have written: their messages, and their answers to one's own. */
export const isReceived = ({ draft, comments }: SecureMessageFacts, own: ParticipantFacts) =>
  !draft && inMailbox(own) && comments.some(({ authorId }) => authorId !== own.accountId);

export const unreadCount = (store: Store, accountId: number) =>
  messagesOf(store, accountId).filter((message) => {
    const own = participantOf(message, accountId);
    return own.unread && isReceived(message, own);
  }).length;
