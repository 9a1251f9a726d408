import { Client } from '../../main/rest/client';
import type { Json } from '../../models/record';

type Ids = (number | undefined)[];

/** What is asked of the service about secure messages. */
export const CommunicationsAPI = {
  /** Whom one can write to, without those chosen already. Pages count from 1. */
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
};
