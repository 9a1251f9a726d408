import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../i18n';
import { Account } from '../../models/account';
import { Attachment } from '../../models/attachment';
import { type Json, parseList, parseTime, recordOf } from '../../models/record';

export const MESSAGE_TYPES = {
  NORMAL: 'normal',
  URGENT: 'urgent',
  /** Carries the subject of a conversation that was brought over from the older messaging. */
  ANCHOR: 'anchor',
  JOINED: 'joined',
  LEFT: 'left',
  /** The first row of every conversation. */
  CREATED: 'created',
  /** Tells of the move to the new messaging. */
  MIGRATED: 'migrated',
} as const;

export type MessageType = (typeof MESSAGE_TYPES)[keyof typeof MESSAGE_TYPES];

/** Positions count UTF-16 units, the end exclusive. The service adds who the person is. */
export interface MessageMention {
  accountId: number;
  firstIndex: number;
  lastIndex: number;
  text: string;
}

interface ConversationMessageFields {
  accountsCount?: number;
  /** The user. */
  accountId?: number;
  admin?: boolean;
  authorAccountInfo?: Account;
  conversationId?: number;
  messageType?: MessageType;
  text?: string;
  createdAt?: Moment;
  /** Grows with time. Absent until the service has taken the message. */
  id?: number;
  messageMentions: (MessageMention & Json)[];
  /** By the user. */
  read?: boolean;
  readAt?: Moment;
  state?: string;
  attachments: Attachment[];
  /** Made on the device that sent the message. */
  handshake?: string;
  /** The page of the thread on which a search has found the message. */
  page?: number;
}

/** One message of a chat conversation. Its neighbours in the thread decide how much of it is drawn. */
export class ConversationMessage extends recordOf<ConversationMessageFields>({
  accountsCount: undefined,
  accountId: undefined,
  admin: undefined,
  authorAccountInfo: undefined,
  conversationId: undefined,
  messageType: undefined,
  text: undefined,
  createdAt: undefined,
  id: undefined,
  messageMentions: [],
  read: undefined,
  readAt: undefined,
  state: undefined,
  attachments: [],
  handshake: undefined,
  page: undefined,
}) {
  isOwner() {
    return !!this.accountId && this.accountId === this.authorAccountInfo?.id;
  }

  isNormal() {
    return this.messageType === MESSAGE_TYPES.NORMAL;
  }

  isUrgent() {
    return this.messageType === MESSAGE_TYPES.URGENT;
  }

  anchor() {
    return this.messageType === MESSAGE_TYPES.ANCHOR;
  }

  migration() {
    return this.messageType === MESSAGE_TYPES.MIGRATED;
  }

  isCreatedType() {
    return this.messageType === MESSAGE_TYPES.CREATED;
  }

  setRead(flag = true) {
    return this.set('read', flag);
  }

  system() {
    return ['joined', 'left', 'anchor'].includes(this.messageType ?? '');
  }

  isSelectable() {
    return (this.isNormal() || this.isUrgent()) && !!this.text;
  }

  displayAuthorName(isPrivateConversation: boolean, older?: ConversationMessage) {
    return !isPrivateConversation && !this.previousTo(older) && !this.isOwner();
  }

  displayAvatar(older?: ConversationMessage) {
    return !!this.authorAccountInfo && !this.isOwner() && !this.previousTo(older);
  }

  displayNewMessageLabel(older: ConversationMessage | undefined, showLabels: boolean) {
    return showLabels && this.firstUnread(older);
  }

  displayTime(older?: ConversationMessage) {
    return this.isCreatedType() || (!!older && !older.hasSameTimeFrame(this));
  }

  /** From less than four hours before the other message to less than a minute after it. */
  hasSameTimeFrame(other?: ConversationMessage) {
    if (!other?.createdAt || !this.createdAt) return false;
    const { createdAt } = other;
    return this.createdAt.isBetween(createdAt.clone().subtract(4, 'hours'), createdAt.clone().add(1, 'minute'));
  }

  hasSameUser(other?: ConversationMessage) {
    const { id } = this.authorAccountInfo ?? {};
    return id !== undefined && id === other?.authorAccountInfo?.id;
  }

  /** Continues the older message. */
  previousTo(older?: ConversationMessage) {
    return !!older && this.hasSameUser(older) && !older.isCreatedType() && older.hasSameTimeFrame(this);
  }

  /** The newer message continues this one. */
  nextTo(newer?: ConversationMessage) {
    return !!newer && this.hasSameUser(newer) && this.hasSameTimeFrame(newer);
  }

  firstUnread(older?: ConversationMessage) {
    return !!older?.read && !this.read && !this.isCreatedType();
  }

  getAuthorName() {
    return this.authorAccountInfo?.displayName();
  }

  setMessageBySender(account: Account) {
    return this.merge({ accountId: account.id, authorAccountInfo: account });
  }

  static parse(json: Json) {
    return new ConversationMessage({
      accountsCount: json.accountsCount,
      accountId: json.accountId,
      admin: json.admin,
      authorAccountInfo: json.authorAccountInfo ? Account.parse(json.authorAccountInfo) : undefined,
      conversationId: json.conversationId,
      messageType: json.messageType,
      text: json.text || json.messageText,
      createdAt: parseTime(json.createdAt) ?? nowWithTimezone(),
      id: json.messageId || json.id,
      messageMentions: parseList(json.messageMentions, (mention) => mention),
      read: json.read,
      readAt: parseTime(json.readAt),
      state: json.state,
      attachments: parseList(json.attachments, Attachment.parse),
      handshake: json.handshake,
      page: json.page,
    });
  }
}
