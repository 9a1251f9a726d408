import type { Attachment } from './files';
import type { Person } from './people';

export type ConversationState = 'available' | 'archived' | 'trashed';
export type ReadStatus = 'unread' | 'partial' | 'complete';

export type MessageType = 'normal' | 'urgent' | 'created' | 'joined' | 'left' | 'anchor' | 'migrated';

export type Member = Person & { admin: boolean };

/** A conversation as one viewer sees it. */
export interface Conversation {
  conversationId: number;
  /** The viewer, not the author. */
  accountId: number;
  conversationAccounts: Member[];
  /** With the viewer; 1 is the conversation with oneself. */
  accountsCount: number;
  private: boolean;
  /** The viewer is an administrator. */
  admin: boolean;
  conversationName: string | null;
  state: ConversationState;
  /** Of the last message: lists read the first key, the single answer the second. */
  messageType: MessageType;
  lastMessageType: MessageType;
  text: string;
  lastMessageId: number;
  createdAt: string;
  lastMessageAuthor: Person;
  attachments: Attachment[];
  isLastMessageAttachment: boolean;
  /** System rows included. */
  messagesCount: number;
  unreadMessagesCount: number;
  /** The normal and urgent ones of the unread. */
  notificationMessagesCount: number;
  unreadUrgent: boolean;
  read: boolean;
  readAt: string | null;
  /** How many others have read the last message. */
  readStatus: ReadStatus;
  mutedForever: boolean;
  mutedUntil: string | null;
}

/** Positions count UTF-16 units, the end exclusive; the mentioned person stands in it twice. */
export type Mention = Partial<Person> & {
  accountId: number;
  firstIndex: number;
  lastIndex: number;
  text: string;
  account?: Person;
};

export interface ChatMessage {
  /** Grows with time. */
  messageId: number;
  conversationId: number;
  messageType: MessageType;
  messageText: string;
  authorAccountInfo: Person;
  createdAt: string;
  read: boolean;
  readAt: string | null;
  messageMentions: Mention[];
  attachments: Attachment[];
  /** The client's own id of the message. */
  handshake?: string;
  /** Of the thread, on which a search result lies. */
  page?: number;
}

/** Of the chat and of secure messages alike. */
export interface MessagingSettings {
  mode: 'mobile_all_messages' | 'mobile_urgent_and_mention';
  normalSoundName: string;
  specialSoundName: string;
  vibrationNormalActivated: boolean;
  vibrationSpecialActivated: boolean;
}
