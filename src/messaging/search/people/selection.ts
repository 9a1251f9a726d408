import type { Account } from '../../../models/account';

/** How many members a conversation can have, the user included. */
export const MOST_MEMBERS = 150;

const isIn = (accounts: readonly Account[], { id }: Account) => accounts.some((other) => other.id === id);
const canBeWrittenTo = ({ hasMessaging, hasSecureMessaging }: Account) => !!hasMessaging && !hasSecureMessaging;

/** Adds somebody unless there is no room left; takes away who was there. */
export function updateSelectedAccounts(account: Account, selection: Account[], max: number) {
  if (isIn(selection, account)) return selection.filter(({ id }) => id !== account.id);
  return selection.length < max ? [...selection, account] : selection;
}

/** Whether everybody is selected who was found and can be. */
export const areAllSelected = (found: readonly Account[], selection: Account[]) =>
  found.some(canBeWrittenTo) && found.filter(canBeWrittenTo).every((account) => isIn(selection, account));

/** Selects all who were found, or none of them. Others who were chosen before stay. */
export function toggleAll(found: readonly Account[], selection: Account[]) {
  const others = selection.filter((account) => !isIn(found, account));
  return areAllSelected(found, selection)
    ? others
    : [...selection, ...found.filter((account) => canBeWrittenTo(account) && !isIn(selection, account))];
}
