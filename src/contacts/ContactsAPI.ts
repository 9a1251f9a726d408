import { Client } from '../main/rest/client';
import { Account } from '../models/account';
import { type Json, parseList } from '../models/record';

/** What is asked of the service about other people. */
export const ContactsAPI = {
  /** Pages count from 1. Without groups: everybody who shares one with the user. */
  fetchContacts: (
    token: string,
    page: number,
    itemPerPage: number,
    query = '',
    groupIds?: number[],
  ): Promise<{ accounts: Json[]; total: number }> =>
    new Client({
      endpoint: 'api/v2/contacts',
      token,
      queryParams: { page, itemPerPage, query, group_ids: groupIds },
      parseArrayAsMultipleParams: true,
    }).get(),

  fetchContact: async (token: string, id?: number) =>
    Account.parse(await new Client({ endpoint: `api/v2/contacts/${id}`, token }).get()),

  /** Pages count from 1. */
  fetchGroupMembers: async (token: string, groupId: number | undefined, page: number) => {
    const { body, headers } = await new Client({
      endpoint: `api/v2/communication/groups/${groupId}/members`,
      token,
      queryParams: { page },
      parseArrayAsMultipleParams: true,
      includeHeaders: true,
    }).get();
    return { members: parseList(body, Account.parse), count: Number(headers.get('x-total-count')) };
  },
};
