/*
 * Posts messages into a conversation and tells its members about messages, reading and typing. A
 * post goes through postMessage, which checks it, stores it with addMessage, brings the
 * conversation back for those who had put it away, and then sends socket events, badges and
 * pushes. System rows skip the checks and the pushes. Events go out on the conversation's channel
 * and again on the members' global channels, which feed their lists. Typing is kept apart from the
 * messages, in store.typists.
 */
import { attachment, storedFile } from '../../files/files';
import { invalid } from '../../frame/failure';
import { sendBadges } from '../../notifications/badges';
import type { Store } from '../../store';
import {
  type ConversationFacts,
  conversationChannel,
  globalChannel,
  lastMessage,
  type MessageFacts,
  memberOf,
  readStatus,
} from './facts';
import { pushMessage } from './push';
import { changeState } from './states';
import { mention, named } from './views';

type NewMessage = Partial<Omit<MessageFacts, 'id' | 'authorId' | 'at'>>;

const longestText = 500;

/** The message as a mere fact: nobody is told. */
export function addMessage(
  store: Store,
  conversation: ConversationFacts,
  authorId: number,
  { type = 'normal', text = '', mentions = [], fileIds = [], handshake }: NewMessage,
): MessageFacts {
  const id = store.newId('message');
  const message = { id, authorId, type, text, mentions, fileIds, handshake, at: store.clock.now() };
  conversation.messages.push(message);
  return message;
}

export function postMessage(store: Store, conversation: ConversationFacts, authorId: number, content: NewMessage) {
  const author = memberOf(conversation, authorId);
  const text = content.text?.trim() ?? '';
  // Trimming comes first, so blanks alone count as no text and pass only along with a file. 500
  // characters are still accepted, 501 are not.
  if (text.length > longestText || (!text && !content.fileIds?.length)) throw invalid();
  const { handshake } = content;
  // A client that repeats a post with the same handshake gets no second row, no events and no
  // error. A missing or empty handshake skips this lookup.
  const known = handshake && conversation.messages.find((message) => message.handshake === handshake);
  if (known) return;
  // All that it names has to exist before it is kept: everybody reads it.
  for (const entry of content.mentions ?? []) store.account(entry.accountId);
  for (const id of content.fileIds ?? []) storedFile(store, id);
  stopTyping(store, authorId);
  const message = addMessage(store, conversation, authorId, { ...content, text });
  // Posting takes the conversation out of the author's own archive; other members' archives stay
  // as they are. These changes come before tellOfMessage, so list_state is sent ahead of list_new.
  if (author.state === 'archived') changeState(store, conversation, authorId, 'available');
  for (const member of conversation.members.values()) {
    // What somebody has deleted begins again with the next message.
    if (member.state === 'deleted') changeState(store, conversation, member.accountId, 'available');
  }
  tellOfMessage(store, conversation, message);
  for (const accountId of conversation.members.keys()) {
    if (accountId !== authorId) pushMessage(store, conversation, message, accountId);
  }
}

export function postSystemRow(
  store: Store,
  conversation: ConversationFacts,
  accountId: number,
  type: 'joined' | 'left',
): void {
  // An empty text is fine here, because the check for text or files sits in postMessage and not in
  // addMessage.
  tellOfMessage(store, conversation, addMessage(store, conversation, accountId, { type }));
}

function tellOfMessage(store: Store, conversation: ConversationFacts, message: MessageFacts): void {
  const payload = {
    ...named(store, message.authorId),
    conversationId: conversation.id,
    messageType: message.type,
    messageText: message.text,
    messageMentions: message.mentions.map((entry) => mention(store, entry)),
    attachments: message.fileIds.map((id) => attachment(store, storedFile(store, id))),
    createdAt: new Date(message.at).toISOString(),
  };
  // The handshake goes out in this event alone, and only if the message has one.
  store.channels.send(conversationChannel(conversation.id), 'mess_new', {
    ...payload,
    messageId: message.id,
    ...(message.handshake && { handshake: message.handshake }),
  });
  for (const accountId of conversation.members.keys()) {
    store.channels.send(globalChannel(accountId), 'list_new', {
      ...payload,
      lastMessageId: message.id,
      isLastMessageAttachment: message.fileIds.length > 0,
    });
    // The author's own list gets the event too, but their badges are left alone.
    if (accountId !== message.authorId) sendBadges(store, accountId);
  }
}

export function markAsRead(store: Store, conversation: ConversationFacts, accountId: number): void {
  // Has to be taken before the member's readId moves, or the comparison at the end would find no
  // change and nobody would be told.
  const before = readStatus(conversation);
  const member = memberOf(conversation, accountId);
  member.readId = lastMessage(conversation).id;
  member.readAt = store.clock.now();
  sendBadges(store, accountId);
  if (readStatus(conversation) !== before) tellReadStatus(store, conversation, accountId);
}

/** To all but the one who has just read. */
export function tellReadStatus(store: Store, conversation: ConversationFacts, readerId?: number): void {
  const payload = { conversationId: conversation.id, readStatus: readStatus(conversation) };
  store.channels.send(conversationChannel(conversation.id), 'mess_read', payload);
  // Without a readerId the lists of all members are told.
  for (const id of conversation.members.keys()) {
    if (id !== readerId) store.channels.send(globalChannel(id), 'list_read', payload);
  }
}

export function setTyping(store: Store, conversation: ConversationFacts, accountId: number, active: boolean): void {
  // There is one entry per account, so typing in another conversation replaces the former one.
  if (active) store.typists.set(accountId, conversation.id);
  else store.typists.delete(accountId);
  const payload = { ...named(store, accountId), active };
  store.channels.send(conversationChannel(conversation.id), 'mess_typing', payload);
}

/** Who posts or goes away types no longer, whether their client says so or not. */
export function stopTyping(store: Store, accountId: number): void {
  // An account that isn't typing falls back to key 0; where no conversation is found, no event
  // goes out.
  const conversation = store.conversations.get(store.typists.get(accountId) ?? 0);
  if (conversation) setTyping(store, conversation, accountId, false);
}
