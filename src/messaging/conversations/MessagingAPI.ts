import { files } from '../../main/platform/files';
import { Client, TERMS_REFUSED } from '../../main/rest/client';
import { getEndpoint } from '../../main/rest/requestApi';
import { Account } from '../../models/account';
import { type Json, parseList } from '../../models/record';
import { Conversation } from './conversation';
import { ConversationMessage, type MessageMention, type MessageType } from './conversationMessage';

interface NewMessage {
  messageText: string;
  messageType?: MessageType | null;
  mentions: MessageMention[];
  attachmentIds?: number[];
  handshake?: string;
}

interface Recording {
  fileName: string;
  uri: string;
}

/** New terms of use end the session. The client takes their refusal for an answer, but the message wasn't accepted. */
const sessionEnded = { status: 401 };

const change =
  (action: string) =>
  (token: string, conversationId: number, body?: Json): Promise<Json> =>
    new Client({ endpoint: `api/v2/conversations/${conversationId}/${action}`, token, body }).patch();

const changeMember = (action: string) => {
  const send = change(`conversers/${action}`);
  return (token: string, conversationId: number, accountId: number) => send(token, conversationId, { accountId });
};

/** All that chat asks of the service. Failures are the caller's. */
export const MessagingAPI = {
  async fetchConversations(token: string, page: number, archived = false, trashed = false, searchQuery?: string) {
    const queryParams = { page, archived, trashed, searchQuery };
    const { body, headers } = await new Client({
      endpoint: 'api/v2/conversations',
      token,
      queryParams,
      includeHeaders: true,
    }).get();
    if (!Array.isArray(body)) throw new Error('The conversations came without their list');
    const count = Number(headers.get('x-total-conversations')) || 0;
    return { conversations: parseList(body, Conversation.parse), count };
  },

  /** The user's conversation with nobody else. It has no id until the first message. */
  async fetchConversationSolo(token: string) {
    const answer = await new Client({ endpoint: 'api/v2/conversations/solo', token }).get();
    return Conversation.parse({ ...answer, accountsCount: 1, accountId: answer.authorAccountInfo.id });
  },

  async fetchConversation(token: string, conversationId: number, viewerId?: number) {
    const answer = await new Client({ endpoint: `api/v2/conversations/${conversationId}`, token }).get();
    return Conversation.parse({ ...answer, accountId: viewerId }).setMessageType(answer.lastMessageType);
  },

  /** The newest first. `preview` asks for the surroundings of a search result. */
  async fetchConversationMessages(
    token: string,
    conversationId: number,
    page: number,
    perPage: number,
    preview = false,
  ) {
    const endpoint = `api/v2/conversations/${conversationId}/thread${preview ? '/preview' : ''}`;
    const answer = await new Client({ endpoint, token, queryParams: { page, perPage } }).get();
    if (!Array.isArray(answer)) throw new Error('The messages came without their list');
    return parseList(answer, ConversationMessage.parse);
  },

  async addConversationMessage(
    token: string,
    conversationId: number,
    { messageText, mentions, messageType = null, attachmentIds, handshake }: NewMessage,
  ) {
    const answer = await new Client({
      endpoint: `api/v2/conversations/${conversationId}`,
      token,
      body: { messageText: messageText.trim(), mentions, messageType, attachmentIds, handshake },
      endsWithLimit: true,
    }).post();
    if (answer?.error === TERMS_REFUSED) throw sessionEnded;
  },

  /** The duration is in milliseconds. */
  async addConversationAudioMessage(token: string, conversationId: number, duration: number, recording: Recording) {
    const { status, body } = await files.upload(
      getEndpoint('api/v2/messaging/upload/audio'),
      { Authorization: `Bearer ${token}` },
      { conversationId: `${conversationId}`, duration: `${duration}` },
      { ...recording, type: 'mp4' },
    );
    if (body.includes(TERMS_REFUSED)) throw sessionEnded;
    if (status < 200 || status > 299) throw { status };
  },

  sessionAccountSetTyping: (token: string, conversationId: number, active = false): Promise<Json> =>
    new Client({
      endpoint: `api/v2/conversations/${conversationId}/typing`,
      token,
      body: { active },
      endsWithLimit: true,
    }).post(),

  /** In seconds; without a duration until the user wants notifications again. */
  muteNotifications: (token: string, conversationId: number, duration?: number) =>
    change('mute')(token, conversationId, { duration }),
  unmuteNotifications: change('unmute'),

  fetchConversers: (
    token: string,
    query: { excludedIds: number[]; searchQuery?: string; isPrivateConversation?: boolean },
  ): Promise<Json> =>
    new Client({
      endpoint: 'api/v2/conversers',
      token,
      queryParams: query,
      parseArrayAsMultipleParams: true,
    }).get(),

  /** Gives the id of the conversation, which may have been there before. */
  createConversation: (
    token: string,
    accountIds: (number | undefined)[],
    conversationName?: string,
  ): Promise<{ id: number }> =>
    new Client({ endpoint: 'api/v2/conversations', token, body: { accountIds, conversationName } }).post(),

  async fetchConversationAccounts(token: string, conversationId: number) {
    const answer = await new Client({ endpoint: `api/v2/conversations/${conversationId}/accounts`, token }).get();
    return parseList(answer, Account.parse);
  },

  addConversers: (token: string, conversationId: number, accountIds: (number | undefined)[]) =>
    change('conversers/add')(token, conversationId, { accountIds }),
  removeConverser: changeMember('remove'),
  addConversationAdmin: changeMember('admin/add'),
  removeConversationAdmin: changeMember('admin/remove'),

  editConversationGroupName: (token: string, conversationId: number, name: string): Promise<Json> =>
    new Client({
      endpoint: `api/v2/conversations/${conversationId}`,
      token,
      body: { conversation_name: name },
    }).patch(),

  sendActivationInvite: (token: string, conversationId: number, accountId: number): Promise<Json> =>
    new Client({
      endpoint: `api/v2/conversations/${conversationId}/conversers/admin/send_invite`,
      token,
      body: { accountId },
    }).post(),

  archiveConversation: change('archive'),
  trashConversation: change('trash'),
  /** Out of the archive and out of the trash alike. */
  recover: (conversationId: number, token: string) => change('recover')(token, conversationId),
  unarchiveConversation: (token: string, conversationId: number) => MessagingAPI.recover(conversationId, token),
  untrashConversation: (token: string, conversationId: number) => MessagingAPI.recover(conversationId, token),

  deleteTrashedConversation: (token: string, conversationId: number): Promise<Json> =>
    new Client({ endpoint: `api/v2/conversations/${conversationId}`, token }).delete(),
  deleteAllTrashedConversations: (token: string): Promise<Json> =>
    new Client({ endpoint: 'api/v2/conversers', token }).delete(),
  quitConversation: (token: string, conversationId: number): Promise<Json> =>
    new Client({ endpoint: `api/v2/conversations/${conversationId}/conversers/left`, token }).delete(),

  markAsRead: change('read'),

  /** By the ids of the members. */
  fetchLastReadStatus: ({
    token,
    conversationId,
    messageId,
  }: MessageOf): Promise<{
    readAccounts: number[];
    unreadAccounts: number[];
  }> =>
    new Client({ endpoint: `api/v2/conversations/${conversationId}/read`, token, queryParams: { messageId } }).get(),

  fetchReadStatus: ({ token, conversationId, messageId }: MessageOf): Promise<{ read: Json[]; unread: Json[] }> =>
    new Client({
      endpoint: `api/v2/conversations/${conversationId}/thread/read_count`,
      token,
      queryParams: { conversationId, messageId },
    }).get(),

  /** Accepted at once; the document comes later. Without ends the whole conversation is meant. */
  exportConversationToConversation: (
    token: string,
    toConversationId: number,
    fromConversationId: number,
    fromMessageId?: number,
    toMessageId?: number,
  ): Promise<Json> =>
    new Client({
      endpoint: `api/v2/conversations/${fromConversationId}/export/to_conversation`,
      token,
      body: { toConversationId, fromMessageId, toMessageId },
    }).post(),

  exportConversationToAccounts: (
    token: string,
    toAccountIds: (number | undefined)[],
    fromConversationId: number,
    fromMessageId?: number,
    toMessageId?: number,
  ): Promise<Json> =>
    new Client({
      endpoint: `api/v2/conversations/${fromConversationId}/export/to_accounts`,
      token,
      body: { toAccountIds, fromMessageId, toMessageId },
    }).post(),

  /** The service calls "hidden" what the user calls offline. */
  updateSessionAccountStatus: (token: string, status: string, customStatus?: string): Promise<Json> =>
    new Client({
      endpoint: `api/v2/messaging/user_status/${status === 'offline' ? 'hidden' : status}`,
      token,
      queryParams: { customStatus },
    }).patch(),

  getSessionAccountPreviouslyUsedEditTexts: (token: string): Promise<{ recentCustomStatus?: string[] }> =>
    new Client({ endpoint: 'api/v2/messaging/user_status/recent_custom_status', token }).get(),
};

interface MessageOf {
  token: string;
  conversationId: number;
  messageId: number;
}

/** Whether the user isn't in the conversation any more: only members may see it. */
export const hasLeft = (token: string, conversationId: number) =>
  MessagingAPI.fetchConversation(token, conversationId).then(
    () => false,
    (failure) => {
      if (failure.status === 403 || failure.status === 404) return true;
      throw failure;
    },
  );
