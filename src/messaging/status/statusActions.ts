import { sendChange } from '../../main/rest/changes';
import { updateAccountsStatus } from '../../main/session/accountsStatus';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { AccountStatus } from '../../models/accountStatus';
import { MessagingAPI } from '../conversations/MessagingAPI';
import { tellOfFailure } from '../conversations/tellOfFailure';

/** What the service holds, while newer choices are on their way there. */
let accepted: AccountStatus | undefined;
let underWay = 0;

/** Shows colleagues how the user is; gives whether the service has taken it. A refused status gives way to the former one. */
export const updateSessionAccountStatus =
  (type: string, custom?: string): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const id = getSessionAccount(getState())?.id ?? 0;
    const shown = () => getState().sharedMessaging.accountsStatus.accountsStatus[id];
    const status = new AccountStatus({ id, type, custom });
    if (underWay === 0) accepted = shown();
    underWay += 1;
    dispatch(updateAccountsStatus([status]));
    const token = getUserToken(getState());
    try {
      await sendChange(
        `account status: ${type} ${custom}`,
        () => MessagingAPI.updateSessionAccountStatus(token, type, custom),
        async () => {
          const now = (await MessagingAPI.fetchConversationSolo(token)).authorAccountInfo?.status;
          return (now?.type === 'hidden' ? 'offline' : now?.type) === type && (now?.custom ?? '') === (custom ?? '');
        },
      );
      accepted = status;
      return true;
    } catch (failure) {
      if (shown() === status) dispatch(updateAccountsStatus([accepted ?? new AccountStatus({ id })]));
      tellOfFailure(failure);
      return false;
    } finally {
      underWay -= 1;
    }
  };
