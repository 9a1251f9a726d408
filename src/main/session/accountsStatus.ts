import type { RootState } from '../../app/store';
import type { Account } from '../../models/account';
import type { AccountStatus } from '../../models/accountStatus';
import { action } from '../store/action';

// Who is present, as far as it is known: a table that grows with the people who were loaded.

/** Takes over the presence that came with these people; who came without one keeps what is known of them. */
export const addOrUpdateAccountsStatusToStatusList = action(
  'accountsStatus/UPDATE_ACCOUNTS_STATUS_FROM_ACCOUNTS',
  (accounts: Account[]) => ({ uniqueAccounts: accounts.filter((account) => account.status) }),
);
export const updateAccountsStatus = action(
  'accountsStatus/UPDATE_ACCOUNTS_STATUS',
  (accountsStatus: AccountStatus[]) => ({ accountsStatus }),
);

/** Absent for somebody whose presence isn't known. */
export const getAccountStatusById = (state: RootState, id: number) =>
  state.sharedMessaging.accountsStatus.accountsStatus[id];
