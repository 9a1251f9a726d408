import { Client } from '../main/rest/client';
import { Account } from '../models/account';
import type { Json } from '../models/record';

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
};
