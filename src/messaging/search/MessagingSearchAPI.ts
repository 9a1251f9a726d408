import { Client } from '../../main/rest/client';
import type { Query } from '../../main/rest/send';
import { Account } from '../../models/account';
import { Group } from '../../models/group';
import { Institution } from '../../models/institution';
import { type Json, parseList } from '../../models/record';
import { Conversation } from '../conversations/conversation';
import { ConversationMessage } from '../conversations/conversationMessage';

/** A conversation in which words were found. */
export interface ConversationWithOccurrences {
  conversation: Conversation;
  /** Only with a single match. */
  message?: ConversationMessage;
  /** How many messages match. */
  count: number;
  /** How many matches they hold. */
  highlightCount: number;
}

const parseOccurrences = ({ conversation, message, count, highlightCount }: Json): ConversationWithOccurrences => ({
  conversation: Conversation.parse({ ...conversation, conversationAccounts: conversation.accounts }),
  message: message && ConversationMessage.parse(message),
  count,
  highlightCount,
});

/** One page, and how many there are on all of them. */
const find =
  <Row>(parse: (json: Json) => Row) =>
  async (path: string, token: string, queryParams: Query): Promise<{ rows: Row[]; total: number }> => {
    const { body, headers } = await new Client({
      endpoint: `api/v2/search/messaging/${path}`,
      token,
      queryParams,
      includeHeaders: true,
      parseArrayAsMultipleParams: true,
    }).get();
    if (!Array.isArray(body)) throw new Error('What was found came without its list');
    return { rows: parseList(body, parse), total: Number(headers.get('x-total-count')) };
  };

interface Search {
  query: string;
  page: number;
}

interface PeopleSearch extends Search {
  perPage: number;
  groupIds: (number | undefined)[];
  institutionIds: number[];
}

/** All searches of chat. Failures are the caller's. */
export const MessagingSearchAPI = {
  fetchAccounts: (token: string, search: PeopleSearch, excludedAccountIds: (number | undefined)[] = []) =>
    find(Account.parse)('accounts', token, { ...search, excludedAccountIds }),
  fetchGroups: (token: string, search: Search & { institutionIds: number[] }) =>
    find(Group.parse)('groups', token, { ...search }),
  fetchInstitutions: (token: string, search: Search) => find(Institution.parse)('institutions', token, { ...search }),
  fetchConversationsWithWordsOccurrences: (token: string, search: Search) =>
    find(parseOccurrences)('messages', token, { ...search }),
  fetchWordsOccurrencesInConversation: (token: string, conversationId: number, search: Search) =>
    find(ConversationMessage.parse)(`${conversationId}/messages`, token, { ...search }),
};
