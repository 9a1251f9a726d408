import { Client } from '../main/rest/client';
import type { Json } from '../models/record';

interface ListMembers {
  list: { allHasMessaging?: boolean };
  accounts: Json[];
  /** A list may reach only some members of a group. */
  groups: Json[];
  /** Distinct people. */
  total: number;
}

export const DistributionListsAPI = {
  fetchDistributionLists: (token: string): Promise<{ lists: Json[] }> =>
    new Client({ endpoint: 'api/v2/distribution_lists', token }).get(),

  fetchDistributionList: (token: string, listId: number | undefined): Promise<ListMembers> =>
    new Client({ endpoint: `api/v2/distribution_lists/${listId}`, token }).get(),

  /** Everybody in the groups. */
  fetchGroupsAccounts: (token: string, groupIds: number[]): Promise<Json[]> =>
    new Client({
      endpoint: 'api/v2/distribution_lists/accounts',
      token,
      queryParams: { group_ids: groupIds },
      parseArrayAsMultipleParams: true,
    }).get(),

  /** The members of the group whom the list reaches. */
  fetchSelectedGroupMembers: (
    token: string,
    listId: number | undefined,
    groupId: number | undefined,
    page: number,
  ): Promise<Json[]> =>
    new Client({
      endpoint: `api/v2/distribution_lists/${listId}/group_accounts`,
      token,
      queryParams: { group_id: groupId, page },
      parseArrayAsMultipleParams: true,
    }).get(),
};
