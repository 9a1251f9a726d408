import { EventAPI } from '../../calendar/personal/EventAPI';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { CommunicationsAPI } from '../../messaging/communications/CommunicationsAPI';
import { Account } from '../../models/account';
import { Group } from '../../models/group';
import { List } from '../../models/list';
import { parseList } from '../../models/record';
import { byKind, type Recipient } from './choice';

const PER_PAGE = 20;

interface Search {
  /** For guests of a meeting, not for recipients of a secure message. */
  useEventAPI?: boolean;
  isConvocation?: boolean;
}

/** Who can still be chosen. Without a query: those whom the user is likely to want. */
export const searchRecipients =
  (
    query: string,
    page: number,
    chosen: Recipient[],
    { useEventAPI, isConvocation = false }: Search,
  ): AsyncAction<Promise<{ rows: Recipient[]; total: number }>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    const { accounts, groups, lists } = byKind(chosen);
    const ids = (recipients: Recipient[]) => recipients.map(({ id }) => id);
    const excluded = { accounts: ids(accounts), groups: ids(groups), lists: ids(lists) };
    const answer = await (useEventAPI
      ? EventAPI.fetchAvailableAttendeesForEventOrConvocation(token, query, PER_PAGE, page, isConvocation, excluded)
      : CommunicationsAPI.searchContacts(token, query, PER_PAGE, page, excluded));
    // Only people come in pages: every answer has all groups and lists.
    const others = [
      ...parseList(answer.groups, Group.parse),
      ...parseList(answer.distributionLists ?? answer.distribution_lists, List.parse),
    ];
    return {
      rows: [...parseList(answer.accounts, Account.parse), ...others],
      total: answer.totalAccounts + others.length,
    };
  };
