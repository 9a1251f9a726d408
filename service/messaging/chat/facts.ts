import type { ConversationState, MessageType, ReadStatus } from '../../entities/chat';
import type { Instant } from '../../frame/clock';
import { forbidden, notFound } from '../../frame/failure';
import type { Store } from '../../store';

/** What a conversation is for one of its members. */
export interface MemberFacts {
  accountId: number;
  admin: boolean;
  state: ConversationState | 'deleted';
  deletedAt?: Instant;
  /** The last message before they came: they read what is older, but nobody waits for it. */
  joinedId: number;
  /** The last message that they have marked as read, with all before it. */
  readId: number;
  readAt: Instant | null;
  mutedForever: boolean;
  mutedUntil: Instant | null;
}

export interface MentionFacts {
  accountId: number;
  firstIndex: number;
  lastIndex: number;
  text: string;
}

export interface MessageFacts {
  /** Grows with time. */
  id: number;
  authorId: number;
  type: MessageType;
  text: string;
  mentions: MentionFacts[];
  fileIds: number[];
  at: Instant;
  /** The client's own id of the message: a second post with it is the same message. */
  handshake?: string;
}

export interface ConversationFacts {
  id: number;
  name: string | null;
  /** Between two people, or with oneself: there is only one of each. */
  private: boolean;
  members: Map<number, MemberFacts>;
  /** The oldest first; there is always one. */
  messages: MessageFacts[];
}

export const globalChannel = (accountId: number) => `presence-messaging_global-${accountId}`;
export const conversationChannel = (conversationId: number) => `presence-messaging_conversation-${conversationId}`;

export function conversationOf(store: Store, id: number): ConversationFacts {
  const conversation = store.conversations.get(id);
  if (!conversation) throw notFound();
  return conversation;
}

export function memberOf(conversation: ConversationFacts, accountId: number): MemberFacts {
  const member = conversation.members.get(accountId);
  if (!member) throw forbidden();
  return member;
}

/** Those that the account hasn't deleted. */
export const conversationsOf = (store: Store, accountId: number) =>
  [...store.conversations.values()].filter(({ members }) => (members.get(accountId)?.state ?? 'deleted') !== 'deleted');

export function privateConversation(store: Store, accountIds: Set<number>): ConversationFacts | undefined {
  return [...store.conversations.values()].find(
    ({ members, private: isPrivate }) =>
      isPrivate && members.size === accountIds.size && [...accountIds].every((id) => members.has(id)),
  );
}

export function lastMessage({ messages }: ConversationFacts): MessageFacts {
  const last = messages.at(-1);
  if (!last) throw new Error('A conversation begins with a message');
  return last;
}

export function hasRead({ members }: ConversationFacts, message: MessageFacts, accountId: number): boolean {
  return message.authorId === accountId || (members.get(accountId)?.readId ?? 0) >= message.id;
}

export function unreadMessages(conversation: ConversationFacts, accountId: number): MessageFacts[] {
  return conversation.messages.filter((message) => !hasRead(conversation, message, accountId));
}

/** What somebody has said, unlike the rows that tell of members. */
export const isWritten = ({ type }: MessageFacts) => type === 'normal' || type === 'urgent';

/** The members to whom a message was written. */
export const addressees = ({ members }: ConversationFacts, { id }: MessageFacts) =>
  [...members.values()].filter(({ joinedId }) => joinedId < id).map(({ accountId }) => accountId);

/** How many others have read the last message that somebody has written. */
export function readStatus(conversation: ConversationFacts): ReadStatus {
  const last = conversation.messages.findLast(isWritten) ?? lastMessage(conversation);
  const others = addressees(conversation, last).filter((id) => id !== last.authorId);
  const readers = others.filter((id) => hasRead(conversation, last, id));
  if (readers.length === others.length) return 'complete';
  return readers.length > 0 ? 'partial' : 'unread';
}
