import { SocketService } from '../../main/sockets/SocketService';
import { Account } from '../../models/account';
import type { Json } from '../../models/record';
import { Conversation } from './conversation';
import { ConversationMessage } from './conversationMessage';

export const CONTEXTS = {
  GLOBAL_CONTEXT: 'MESSAGING_GLOBAL_CONTEXT',
  CONVERSATION_CONTEXT: 'MESSAGING_CONVERSATION_CONTEXT',
};

const LIST_STATUS = `${CONTEXTS.GLOBAL_CONTEXT}_STATUS`;
const contextOf = (conversationId: number) => `${CONTEXTS.CONVERSATION_CONTEXT}-${conversationId}`;
const statusContextOf = (conversationId: number) => `${contextOf(conversationId)}_STATUS`;

const globalChannel = (viewer: Account) => `presence-messaging_global-${viewer.id}`;
const conversationChannel = (conversationId: number) => `presence-messaging_conversation-${conversationId}`;
const statusChannel = (accountId?: number) => `presence-account_status-${accountId}`;

/** The author, who stands among the fields of the message itself. Whoever writes has activated the account. */
const authorOf = ({ accountId: id, firstName, lastName, profilePictureUrl, admin }: Json) =>
  Account.parse({ id, firstName, lastName, profilePictureUrl, isConversationAdmin: admin, is_confirmed: true });

const onGlobal = (event: string, handler: (payload: Json) => void) =>
  SocketService.onEvent(event, handler, CONTEXTS.GLOBAL_CONTEXT);

/** Some events of a conversation don't name it: their channel does. */
const onConversation = (event: string, conversationId: number, handler: (payload: Json) => void) =>
  SocketService.onEvent(
    event,
    (payload, channel) => {
      if (channel === conversationChannel(conversationId)) handler(payload);
    },
    contextOf(conversationId),
  );

/** The channels of chat and what they tell. Whoever connects a callback gets its removal. */
export const MessagingSocket = {
  joinChannelMessaging: (viewer: Account) => SocketService.joinChannel(globalChannel(viewer), CONTEXTS.GLOBAL_CONTEXT),
  leaveChannelMessaging: (viewer: Account) => SocketService.leaveChannel(globalChannel(viewer)),

  joinChannelConversation: (conversationId: number) =>
    SocketService.joinChannel(conversationChannel(conversationId), contextOf(conversationId)),
  leaveConversationChannels: (conversationId: number) =>
    SocketService.leaveAllChannelsOfContext(contextOf(conversationId)),

  /** Who is there, for the list. It keeps the channels: those that a thread has joined don't end with the thread. */
  joinMessagingStatusChannels(accountIds: (number | undefined)[]) {
    for (const name of new Set(accountIds.map(statusChannel))) {
      const joined = SocketService.channels.get(name);
      if (!joined) SocketService.joinChannel(name, LIST_STATUS);
      else if (joined.contextName.startsWith(CONTEXTS.CONVERSATION_CONTEXT))
        SocketService.channels.set(name, joined.setContext(LIST_STATUS));
    }
  },

  joinConversationStatusChannels(accountIds: (number | undefined)[], conversationId: number) {
    for (const name of new Set(accountIds.map(statusChannel)))
      if (!SocketService.channels.has(name)) SocketService.joinChannel(name, statusContextOf(conversationId));
  },
  leaveConversationStatusChannels: (conversationId: number) =>
    SocketService.leaveAllChannelsOfContext(statusContextOf(conversationId)),

  /** A new message, as the conversation that it was written in. Without counts, which follow from what is held. */
  connectConversationsListUpdate: (viewer: Account, callback: (conversation: Conversation) => void) =>
    onGlobal('list_new', (payload) => {
      if (!payload?.conversationId) return;
      const author = authorOf(payload);
      const isOwn = author.id === viewer.id;
      const unreadUrgent = payload.messageType === 'urgent' && !isOwn;
      const told = { ...payload, accountId: viewer.id, authorAccountInfo: author, read: isOwn, unreadUrgent };
      callback(Conversation.parse(told));
    }),

  connectConversationsListReadUpdate: (callback: (conversation: Conversation) => void) =>
    onGlobal('list_read', (payload) => callback(Conversation.parse(payload))),

  connectConversationsListMuteUpdate: (callback: (conversation: Conversation) => void) =>
    onGlobal('list_muted_status', (payload) => callback(Conversation.parse(payload))),

  connectConversationsListStateUpdate: (
    callback: (change: { conversationId: number; previousState: string; state: string }) => void,
  ) => onGlobal('list_state', callback),

  connectConversationsListMembersListsUpdate: (
    callback: (change: { conversationId: number; accountCount: number; listAccounts: Json[] }) => void,
  ) => onGlobal('list_update_member_list', callback),

  /** The user is no longer a member. */
  connectConversationsMembersListUpdate: (callback: (conversationId: number) => void) =>
    onGlobal('list_left', ({ conversationId }) => callback(conversationId)),

  connectConversationExportCompleted: (
    callback: (export_: { conversationId: number; isNewConversation: boolean }) => void,
  ) => onGlobal('list_export_completed', callback),

  /** A new message. The handshake is there when it was sent with one. */
  connectConversationUpdate: (
    viewer: Account,
    callback: (message: ConversationMessage, handshake?: string) => void,
    conversationId: number,
  ) =>
    onConversation('mess_new', conversationId, (payload) => {
      if (!payload?.conversationId) return;
      const author = authorOf(payload);
      const read = author.id === viewer.id;
      const told = { ...payload, accountId: viewer.id, authorAccountInfo: author, read };
      callback(ConversationMessage.parse(told), payload.handshake);
    }),

  connectConversationReadStatusUpdate: (callback: (conversation: Conversation) => void, conversationId: number) =>
    onConversation('mess_read', conversationId, (payload) => callback(Conversation.parse(payload))),

  connectConversationMembersListUpdate: (
    callback: (change: { conversationId: number; addedAccounts: Json[]; removedAccounts: Json[] }) => void,
    conversationId: number,
  ) => onConversation('mess_update_member_list', conversationId, callback),

  /** Somebody became an administrator or is none any more. */
  connectConversationAdminsListUpdate: (callback: (account: Account) => void, conversationId: number) =>
    onConversation('mess_admin', conversationId, (payload) => callback(authorOf(payload))),

  connectTypingUpdate: (callback: (account: Account, active: boolean) => void, conversationId: number) =>
    onConversation('mess_typing', conversationId, (payload) => callback(authorOf(payload), payload.active)),
};
