import { Client } from '../../main/rest/client';
import { type Json, parseList } from '../../models/record';
import { DraftMessage } from './compose/draftMessage';
import { Folder } from './folder';
import { Message } from './message';
import { toBasicRecipients } from './recipient';

type Ids = (number | undefined)[];
type Id = number | undefined;

/** What a user does to a message, for themselves alone, in the service's words. */
export type MessageChange =
  'archive' | 'unarchived' | 'trashed' | 'untrashed' | 'undelete' | 'read' | 'unread' | 'acknowledged';

const messagesOf = (accountId: Id) => `api/v2/accounts/${accountId}/messages`;

/** A draft says the same when it is saved and when it is sent: only the flag tells one from the other. */
const draftBody = (message: DraftMessage, draft: boolean, text: string) => ({
  attachment_ids: message.attachments.map(({ id }) => id),
  draft,
  recipients: toBasicRecipients(message.recipients),
  state: 'draft',
  send_as_group: !!message.group,
  send_as_group_id: message.group?.id,
  subject: message.subject,
  text,
  urgent: message.urgent,
  ack_required: message.acknowledgementRequired,
  reply_only_to_sender: message.replyOnlyToSender,
});

const fetchJson = (token: string, accountId: Id, messageId: number, doNotMarkAsRead: boolean): Promise<Json> =>
  new Client({
    endpoint: `${messagesOf(accountId)}/${messageId}`,
    token,
    queryParams: { filtered_participants: true, do_not_mark_as_read: doNotMarkAsRead },
  }).get();

/** What is asked of the service about secure messages. Pages count from 1, and failures are the caller's. */
export const CommunicationsAPI = {
  /** The path is a filter, "archives" or "trash". */
  async fetchMessages(token: string, query: string, path: string, folderId: Id, page: number, perPage: number) {
    const { body, headers } = await new Client({
      endpoint: `api/v2/communication/${path === 'trash' ? 'trashed' : path}`,
      token,
      queryParams: { folderId, query, page, perPage },
      includeHeaders: true,
    }).get();
    if (!Array.isArray(body)) throw new Error('The messages came without their list');
    return { messages: parseList(body, Message.parseRow), total: Number(headers.get('x-total-count')) || 0 };
  },

  fetchFolders: async (token: string) =>
    parseList(await new Client({ endpoint: 'api/v2/messages/folders', token }).get(), Folder.parse),

  fetchMessage: async (token: string, accountId: Id, messageId: number, doNotMarkAsRead = false) =>
    Message.parse(await fetchJson(token, accountId, messageId, doNotMarkAsRead)),

  /** The message itself when it has been sent meanwhile. */
  async fetchDraft(token: string, accountId: Id, messageId: number) {
    const json = await fetchJson(token, accountId, messageId, false);
    return json.draft ? DraftMessage.parse(json) : Message.parse(json);
  },

  /** 50 a page, the author included. */
  fetchMessageParticipants: (token: string, discussionId: number, page = 1): Promise<Json> =>
    new Client({
      endpoint: `api/v2/messages/discussions/${discussionId}/participants`,
      token,
      queryParams: { page },
    }).get(),

  /** Whom one can write to, without those chosen already. */
  searchContacts: (
    token: string,
    query: string,
    perPage: number,
    page: number,
    excluded: { accounts: Ids; groups: Ids; lists: Ids },
  ): Promise<Json> =>
    new Client({
      endpoint: 'api/v2/search',
      token,
      queryParams: {
        per_page: perPage,
        page,
        query,
        show_groups: true,
        include_current_user: true,
        peoplebar_boosts: true,
        excluded_accounts: excluded.accounts.join(),
        excluded_groups: excluded.groups.join(),
        excluded_lists: excluded.lists.join(),
      },
    }).get(),

  /** Sends the draft as a message, whose text is HTML by now. */
  sendMessage(token: string, accountId: Id, draft: DraftMessage, text: string): Promise<Json> {
    const body = draftBody(draft, false, text);
    if (draft.id) return new Client({ endpoint: `${messagesOf(accountId)}/${draft.id}`, token, body }).put();
    return new Client({ endpoint: `${messagesOf(accountId)}/`, token, body }).post();
  },

  /** A draft that the service doesn't hold yet: from then on it has that id. */
  saveDraft: (token: string, accountId: Id, draft: DraftMessage): Promise<{ id: number }> =>
    new Client({
      endpoint: `${messagesOf(accountId)}/`,
      token,
      body: draftBody(draft, true, draft.text),
    }).post(),

  updateDraft: (token: string, accountId: Id, draft: DraftMessage): Promise<Json> =>
    new Client({
      endpoint: `${messagesOf(accountId)}/${draft.id}`,
      token,
      body: draftBody(draft, true, draft.text),
    }).put(),

  /** Begins a message between the user and the sender alone; gives its id. */
  sendReplyMessageFromComment: (
    token: string,
    {
      accountId,
      text,
      messageId,
      attachmentIds = [],
    }: { accountId: Id; text: string; messageId: Id; attachmentIds?: Ids },
  ): Promise<{ id?: number }> =>
    new Client({
      endpoint: messagesOf(accountId),
      token,
      body: { attachment_ids: attachmentIds, discussion_id: messageId, text },
    }).post(),

  change: (token: string, accountId: Id, messageId: Id, state: MessageChange): Promise<Json> =>
    new Client({ endpoint: `${messagesOf(accountId)}/${messageId}`, token, queryParams: { state } }).put(),

  /** The same for several, or for none when one is refused. */
  changeAll: (token: string, accountId: Id, ids: Ids, state: MessageChange | 'delete'): Promise<Json> =>
    new Client({ endpoint: `/api/v2.1/accounts/${accountId}/messages`, token, body: { ids, state } }).put(),

  /** A draft is gone for good, any other message can come back. */
  deleteMessage: (token: string, accountId: Id, messageId: Id): Promise<Json> =>
    new Client({ endpoint: `${messagesOf(accountId)}/${messageId}`, token }).delete(),

  deleteAllTrashedMessage: (token: string, accountId: Id): Promise<Json> =>
    new Client({ endpoint: `/${messagesOf(accountId)}/delete_all`, token }).put(),

  /** Who has opened the comment, or who hasn't; 50 a page. */
  fetchReadAccounts: (token: string, commentId: number, read: boolean, page: number): Promise<Json> =>
    new Client({
      endpoint: `/api/v2/messages/comments/${commentId}/read_accounts`,
      token,
      queryParams: { read, page },
      keepFalseValues: true,
    }).get(),

  /** One for each comment, the oldest first. */
  fetchCommentsReadCount: (token: string, discussionId: number): Promise<{ readCommentCount: number }[]> =>
    new Client({ endpoint: `/api/v2/messages/discussions/${discussionId}/comments_read`, token }).get(),
};
