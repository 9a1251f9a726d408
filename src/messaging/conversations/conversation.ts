import type { Moment } from 'moment-timezone';
import { displayDate, nowWithTimezone, t } from '../../i18n';
import { Account } from '../../models/account';
import { type Json, parseList, parseTime, recordOf } from '../../models/record';
import { MESSAGE_TYPES, type MessageType } from './conversationMessage';

export type ConversationState = 'available' | 'archived' | 'trashed' | 'deleted' | 'exited';
export type ReadStatus = 'unread' | 'partial' | 'complete';

interface ConversationFields {
  /** With the user. */
  accountsCount?: number;
  /** The user, for whom the record describes the conversation. */
  accountId?: number;
  /** The user is an administrator. */
  admin?: boolean;
  /** Who wrote the last message. */
  authorAccountInfo?: Account;
  /** The key of a conversation; `id` is mostly absent. */
  conversationId: number;
  /** Of the last message, like the text and the files. */
  messageType?: MessageType;
  text?: string;
  /** The members without the user. */
  conversationAccounts: Account[];
  conversationName?: string;
  /** When the last message came. */
  createdAt?: Moment;
  id?: number;
  messageId?: number;
  messagesCount?: number;
  mutedForever?: boolean;
  /** May have passed since the record came. */
  mutedUntil?: Moment;
  read?: boolean;
  readAt?: Moment;
  /** How many of the others have read the last message. */
  readStatus?: ReadStatus;
  unreadMessagesCount?: number;
  /** The normal and urgent ones of the unread. */
  notificationMessagesCount?: number;
  /** "deleted" and "exited" are the application's own: neither is shown anywhere. */
  state?: ConversationState;
  /** An urgent message is among the unread ones. */
  unreadUrgent?: boolean;
  attachments?: Json[];
  messageMentions?: Json[];
  /** Between the user and one other person, or with nobody else. */
  private?: boolean;
  lastMessageId?: number;
  /** What the user has typed and not yet sent. */
  draft?: string;
  isLastMessageAttachment: boolean;
}

const nameOf = (account?: Account) => account?.displayName() ?? '';

/** One chat conversation as the user sees it. */
export class Conversation extends recordOf<ConversationFields>({
  accountsCount: undefined,
  accountId: undefined,
  admin: undefined,
  authorAccountInfo: undefined,
  conversationId: 0,
  messageType: undefined,
  text: undefined,
  conversationAccounts: [],
  conversationName: undefined,
  createdAt: undefined,
  id: undefined,
  messageId: undefined,
  messagesCount: undefined,
  mutedForever: undefined,
  mutedUntil: undefined,
  read: undefined,
  readAt: undefined,
  readStatus: undefined,
  unreadMessagesCount: undefined,
  notificationMessagesCount: undefined,
  state: undefined,
  unreadUrgent: undefined,
  attachments: undefined,
  messageMentions: undefined,
  private: undefined,
  lastMessageId: undefined,
  draft: undefined,
  isLastMessageAttachment: false,
}) {
  available() {
    return this.state === 'available';
  }

  archived() {
    return this.state === 'archived';
  }

  trashed() {
    return this.state === 'trashed';
  }

  displayConversationTitle(): string {
    const { accountsCount = 0, conversationAccounts } = this;
    if (this.conversationName?.trim()) return this.conversationName;
    if (accountsCount === 1) {
      return this.private
        ? `${nameOf(this.authorAccountInfo)} (${t('messaging.conversations.you')})`
        : t('messaging.thread.justYou');
    }
    if (conversationAccounts.length === 0) return '';
    const named = accountsCount > 3 ? conversationAccounts.slice(0, 3) : conversationAccounts;
    const names = named.map(nameOf).join(', ');
    if (accountsCount > 4) return `${names} ${t('messaging.thread.moreConversers', { count: accountsCount - 3 })}`;
    return this.private ? names : `${names} ${t('messaging.thread.andYou')}`;
  }

  /** With whatever the other record tells. */
  update(other?: Conversation) {
    const told = Object.entries(other ?? {}).filter(([, value]) => value !== undefined);
    return this.merge(Object.fromEntries(told));
  }

  markAsRead() {
    return this.merge({ read: true, notificationMessagesCount: 0, unreadUrgent: false, unreadMessagesCount: 0 });
  }

  /** Callers who know the number of members set it afterwards. */
  setAccounts(accounts: Account[]) {
    const conversationAccounts = accounts.filter(({ id }) => id !== this.accountId);
    return this.merge({ conversationAccounts, accountsCount: accounts.length + 1 });
  }

  setAuthorAccountInfo(account?: Account) {
    return this.set('authorAccountInfo', account);
  }

  setMessageType(type?: MessageType) {
    return this.set('messageType', type);
  }

  getConverser(accountId?: number) {
    return this.conversationAccounts.find(({ id }) => id === accountId);
  }

  removeConverser(accountId?: number) {
    if (!this.getConverser(accountId)) return this;
    const conversationAccounts = this.conversationAccounts.filter(({ id }) => id !== accountId);
    return this.merge({ conversationAccounts, accountsCount: (this.accountsCount ?? 0) - 1 });
  }

  addConverser(account: Account) {
    if (account.id === this.accountId || this.getConverser(account.id)) return this;
    const conversationAccounts = [...this.conversationAccounts, account];
    return this.merge({ conversationAccounts, accountsCount: (this.accountsCount ?? 0) + 1 });
  }

  updateConverserAdminRight(accountId: number | undefined, admin: boolean) {
    if (accountId === this.accountId) return this.setAdmin(admin);
    const member = this.getConverser(accountId);
    return member ? this.removeConverser(accountId).addConverser(member.setAdmin(admin)) : this;
  }

  setAccountsCount(count: number) {
    return this.set('accountsCount', count);
  }

  setConversationName(name?: string) {
    return this.set('conversationName', name);
  }

  setReadStatus(status?: ReadStatus) {
    return this.set('readStatus', status);
  }

  setAdmin(flag: boolean) {
    return this.set('admin', flag);
  }

  setLastMessageId(id?: number) {
    return this.set('lastMessageId', id);
  }

  setConversationState(state?: ConversationState) {
    return this.set('state', state);
  }

  setNotificationMessagesCount(count: number) {
    return this.set('notificationMessagesCount', count);
  }

  setUnreadMessagesCount(count: number) {
    return this.set('unreadMessagesCount', count);
  }

  setUnreadUrgent(flag: boolean) {
    return this.set('unreadUrgent', flag);
  }

  setMessagesCount(count: number) {
    return this.set('messagesCount', count);
  }

  setNotificationsMuting(forever?: boolean, until?: Moment) {
    return this.merge({ mutedForever: forever, mutedUntil: forever ? undefined : until });
  }

  get admins() {
    return this.conversationAccounts.filter((account) => account.hasAdmin());
  }

  get adminsCount() {
    return this.admins.length + (this.admin ? 1 : 0);
  }

  isLastAdmin() {
    return !!this.admin && this.adminsCount === 1;
  }

  isUnreadUrgent() {
    return !!this.unreadUrgent || this.messageType === MESSAGE_TYPES.URGENT;
  }

  lastMessageIsSystem() {
    return ['joined', 'left', 'anchor', 'created'].includes(this.messageType ?? '');
  }

  /** The last message on one line. */
  get textPreview(): string {
    const { authorAccountInfo: author, messageType: type } = this;
    if (type === 'joined' || type === 'left') return t(`messaging.conversations.${type}`, { name: nameOf(author) });
    if (type === 'created') return t('messaging.conversations.created');
    if (type === 'anchor') return t('messaging.thread.migrated');
    if (type !== 'normal' && type !== 'urgent') return t('messaging.conversations.noMessage');
    const other = author?.id !== undefined && author.id !== this.accountId ? author : undefined;
    const text = this.text ?? '';
    if (this.isLastMessageAttachment || this.attachments?.length) {
      return other
        ? t('messaging.conversations.fileSentUser', { name: other.shortName() })
        : t('messaging.conversations.fileSentYou');
    }
    if (other) return this.private ? text : `${other.shortName()}: ${text}`;
    return `${t('messaging.conversations.you')}: ${text}`;
  }

  /** Until when no notifications come; absent while they do. */
  get mutedText(): string | undefined {
    if (this.notificationsOn) return undefined;
    const { mutedUntil } = this;
    if (this.mutedForever || !mutedUntil) return t('messaging.thread.notification.desactivatedForever');
    const hour = displayDate('hour_minute', mutedUntil);
    const isToday = mutedUntil.isSame(nowWithTimezone(), 'day');
    const time = isToday ? hour : `${t('messaging.thread.notification.tomorrow')} ${hour}`;
    return t('messaging.thread.notification.desactivatedUntil', { time });
  }

  get notificationsOn() {
    return !this.mutedForever && !this.mutedUntil?.isAfter();
  }

  static parse(json: Json) {
    const author = json.lastMessageAuthor ?? json.authorAccountInfo;
    const mutedUntil = parseTime(json.mutedUntil);
    return new Conversation({
      accountsCount: json.accountsCount,
      accountId: json.accountId || undefined,
      admin: json.admin,
      authorAccountInfo: author ? Account.parse(author) : undefined,
      conversationId: json.conversationId || 0,
      messageType: json.messageType,
      text: json.text || json.messageText || json.lastMessageText,
      conversationAccounts: parseList(json.conversationAccounts, Account.parse).filter(
        ({ id }) => id !== json.accountId,
      ),
      conversationName: json.conversationName,
      createdAt: parseTime(json.createdAt) ?? nowWithTimezone(),
      id: json.id,
      messageId: json.messageId,
      messagesCount: json.messagesCount,
      mutedForever: json.mutedForever,
      mutedUntil: mutedUntil?.isAfter() ? mutedUntil : undefined,
      read: json.read === true || json.unreadMessagesCount === 0,
      readAt: parseTime(json.readAt),
      readStatus: json.readStatus || 'unread',
      unreadMessagesCount: json.unreadMessagesCount || 0,
      notificationMessagesCount: json.notificationMessagesCount || 0,
      state: json.state,
      unreadUrgent: json.unreadUrgent,
      attachments: json.attachments,
      messageMentions: json.messageMentions,
      private: json.private,
      lastMessageId: json.lastMessageId,
      draft: json.draft || undefined,
      isLastMessageAttachment: json.isLastMessageAttachment || false,
    });
  }
}
