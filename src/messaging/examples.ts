import type { ChatMessage, Conversation as ConversationJson } from '../../service/entities/chat';
import { anaJson, benJson, cleoJson, danJson } from '../models/examples';

// The conversations that tests are about, as the service sends them to Ana.

const member = { ...benJson, admin: false };

/** Ben has written "Bed 12 is free" to Ana; she has yet to read it. */
export const withBenJson: ConversationJson = {
  conversationId: 7005,
  accountId: anaJson.id,
  conversationAccounts: [member],
  accountsCount: 2,
  private: true,
  admin: false,
  conversationName: null,
  state: 'available',
  messageType: 'normal',
  lastMessageType: 'normal',
  text: 'Bed 12 is free',
  lastMessageId: 90417,
  createdAt: '2026-03-02T14:05:00.000Z',
  lastMessageAuthor: benJson,
  attachments: [],
  isLastMessageAttachment: false,
  messagesCount: 42,
  unreadMessagesCount: 2,
  notificationMessagesCount: 2,
  unreadUrgent: false,
  read: false,
  readAt: null,
  readStatus: 'unread',
  mutedForever: false,
  mutedUntil: null,
};

export const groupJson: ConversationJson = {
  ...withBenJson,
  conversationId: 7003,
  conversationAccounts: [
    member,
    { ...member, ...cleoJson, kind: benJson.kind },
    { ...member, ...danJson, admin: true },
  ],
  accountsCount: 4,
  private: false,
  admin: true,
};

export const messageJson: ChatMessage = {
  messageId: 90417,
  conversationId: withBenJson.conversationId,
  messageType: 'normal',
  messageText: 'Bed 12 is free',
  authorAccountInfo: benJson,
  createdAt: '2026-03-02T14:05:00.000Z',
  read: false,
  readAt: null,
  messageMentions: [],
  attachments: [],
};
