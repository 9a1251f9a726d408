/*
 * Turns the stored facts into what clients receive, over HTTP and in socket events.
 * conversationView and messageView are made for one viewer, whose own membership gives the state,
 * muting and reading. The functions named and mention take no viewer, as their result goes to
 * everybody in a conversation alike. Nothing here changes the store.
 */
import { person } from '../../contacts/people';
import type { ChatMessage, Conversation, Member, Mention } from '../../entities/chat';
import { attachment, fileAddress, storedFile } from '../../files/files';
import type { Instant } from '../../frame/clock';
import { notFound } from '../../frame/failure';
import type { Store, Viewer } from '../../store';
import {
  type ConversationFacts,
  hasRead,
  isWritten,
  lastMessage,
  type MemberFacts,
  type MentionFacts,
  type MessageFacts,
  memberOf,
  readStatus,
  unreadMessages,
} from './facts';

const text = (instant: Instant) => new Date(instant).toISOString();

/** The short form in which sockets name somebody. */
export function named(store: Store, accountId: number) {
  const { firstName, lastName, pictureId } = store.account(accountId);
  // Compared with undefined, so only a missing picture gives null.
  const picture = pictureId === undefined ? null : fileAddress(store, storedFile(store, pictureId));
  return { accountId, firstName, lastName, profilePictureUrl: picture };
}

export const member = (viewer: Viewer, { accountId, admin }: Pick<MemberFacts, 'accountId' | 'admin'>): Member => ({
  ...person(viewer, viewer.store.account(accountId)),
  admin,
});

/** Everybody in the conversation reads the same text: it is written as for the person mentioned. */
export function mention(store: Store, facts: MentionFacts): Mention {
  const account = store.account(facts.accountId);
  // The person mentioned is passed as their own viewer, because there is no single reader to write
  // this for.
  const shown = person({ store, me: account }, account);
  // The order matters: the mention's facts, such as its text and indexes, win over fields of the
  // same name in the person.
  return { ...shown, ...facts, account: shown };
}

export function conversationView(viewer: Viewer, conversation: ConversationFacts): Conversation {
  const { store, me } = viewer;
  const { id, members, messages } = conversation;
  const own = memberOf(conversation, me.id);
  // This refusal holds for whoever builds a view, so lists have to leave out deleted conversations
  // beforehand, or one of them would fail the whole request.
  if (own.state === 'deleted') throw notFound();
  const last = lastMessage(conversation);
  const unread = unreadMessages(conversation, me.id);
  // A narrower count than the unread one: only unread messages that pass isWritten are notified.
  const notifying = unread.filter(isWritten);
  // The text, type, time, author and attachments are those of the last message, so createdAt is
  // not when the conversation began. The viewer is left out of conversationAccounts but counted in
  // accountsCount: with three members there are two accounts and a count of 3. The author is
  // looked up in the store and not among the members, so somebody who has left is still shown.
  return {
    conversationId: id,
    accountId: me.id,
    conversationAccounts: [...members.values()]
      .filter(({ accountId }) => accountId !== me.id)
      .map((other) => member(viewer, other)),
    accountsCount: members.size,
    private: conversation.private,
    admin: own.admin,
    conversationName: conversation.name,
    state: own.state,
    messageType: last.type,
    lastMessageType: last.type,
    text: last.text,
    lastMessageId: last.id,
    createdAt: text(last.at),
    lastMessageAuthor: person(viewer, store.account(last.authorId)),
    attachments: last.fileIds.map((fileId) => attachment(store, storedFile(store, fileId))),
    isLastMessageAttachment: last.fileIds.length > 0,
    messagesCount: messages.length,
    unreadMessagesCount: unread.length,
    notificationMessagesCount: notifying.length,
    unreadUrgent: unread.some(({ type }) => type === 'urgent'),
    read: unread.length === 0,
    readAt: own.readAt ? text(own.readAt) : null,
    readStatus: readStatus(conversation),
    mutedForever: own.mutedForever,
    mutedUntil: own.mutedUntil ? text(own.mutedUntil) : null,
  };
}

export function messageView(viewer: Viewer, conversation: ConversationFacts, message: MessageFacts): ChatMessage {
  const { store, me } = viewer;
  // A member has one reading time for the whole conversation, not one per message. Every message
  // they have read therefore shows the time of their latest reading.
  const { readAt } = memberOf(conversation, me.id);
  const read = hasRead(conversation, message, me.id);
  // An unread message gets null for readAt even if the viewer has read earlier ones. The handshake
  // is left out altogether when the message has none.
  return {
    messageId: message.id,
    conversationId: conversation.id,
    messageType: message.type,
    messageText: message.text,
    authorAccountInfo: person(viewer, store.account(message.authorId)),
    createdAt: text(message.at),
    read,
    readAt: read && readAt ? text(readAt) : null,
    messageMentions: message.mentions.map((entry) => mention(store, entry)),
    attachments: message.fileIds.map((fileId) => attachment(store, storedFile(store, fileId))),
    ...(message.handshake && { handshake: message.handshake }),
  };
}
