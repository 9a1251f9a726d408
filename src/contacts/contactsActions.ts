import { joinPages, shared } from '../main/rest/latest';
import { getUserToken } from '../main/session/authenticationState';
import type { AsyncAction } from '../main/store/action';
import { Account } from '../models/account';
import { Group } from '../models/group';
import { List } from '../models/list';
import { parseList } from '../models/record';
import { ContactsAPI } from './ContactsAPI';
import { distributionListsFetched, getSelectedMenuItemId, getSelectedMenuType } from './contactsState';
import { DistributionListsAPI } from './DistributionListsAPI';

const ITEMS_PER_PAGE = 20;

interface FoundContacts {
  rows: Account[];
  total: number;
  /** Of a distribution list: everybody on it can be written to. */
  allHasMessaging?: boolean;
}

/** A page of what was chosen in the drawer, or everybody on a distribution list. */
export const fetchContacts =
  (query: string, page: number): AsyncAction<Promise<FoundContacts>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    const id = getSelectedMenuItemId(getState());
    if (id && getSelectedMenuType(getState()) === 'list') {
      const { members, allHasMessaging } = await fetchListMembers(token, id);
      const rows = filterContactsByQuery(query, members);
      return { rows, total: rows.length, allHasMessaging };
    }
    const { accounts, total } = await ContactsAPI.fetchContacts(
      token,
      page,
      ITEMS_PER_PAGE,
      query,
      id ? [id] : undefined,
    );
    return { rows: parseList(accounts, Account.parse), total };
  };

/** The people of a list: its own and those whom it reaches in groups, each once. */
async function fetchListMembers(token: string, listId: number) {
  const answer = await DistributionListsAPI.fetchDistributionList(token, listId);
  const groups = parseList(answer.groups, Group.parse);
  const isWhole = ({ selectedAccountsCount, membersCount = 0 }: Group) =>
    selectedAccountsCount === undefined || selectedAccountsCount >= membersCount;
  const wholeIds = groups.filter(isWhole).flatMap(({ id }) => id ?? []);
  const reached = await Promise.all([
    wholeIds.length ? DistributionListsAPI.fetchGroupsAccounts(token, wholeIds) : [],
    ...groups.filter((group) => !isWhole(group)).map((group) => fetchReachedMembers(token, listId, group)),
  ]);
  const own = parseList(answer.accounts, Account.parse);
  return {
    members: joinPages(own, parseList(reached.flat(), Account.parse), ({ id }) => id),
    allHasMessaging: answer.list?.allHasMessaging,
  };
}

async function fetchReachedMembers(token: string, listId: number, { id = 0, selectedAccountsCount = 0 }: Group) {
  const members = [];
  for (let page = 1; members.length < selectedAccountsCount; page++) {
    const found = await DistributionListsAPI.fetchSelectedGroupMembers(token, listId, id, page);
    if (found.length === 0) break;
    members.push(...found);
  }
  return members;
}

/** Those whose names, in either order, hold the text as it was typed. Two letters would find almost everybody. */
export function filterContactsByQuery(query: string, accounts: Account[]) {
  if (query.length < 3) return accounts;
  const text = query.toLowerCase();
  return accounts.filter((account) => {
    const { firstName, lastName } = account;
    // "Ann Lee Ann" holds both. Shown may be "Ann M. Lee".
    return [account.displayName(), firstName, lastName, firstName].join(' ').toLowerCase().includes(text);
  });
}

export const fetchDistributionLists = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const token = getUserToken(getState());
  try {
    const { lists } = await shared(`lists ${token}`, () => DistributionListsAPI.fetchDistributionLists(token));
    dispatch(distributionListsFetched(parseList(lists, List.parse)));
  } catch {
    // Those held stay, and the drawer asks again when it is opened.
  }
};
