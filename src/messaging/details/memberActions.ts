import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import type { RequestFailure } from '../../main/rest/client';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { fetchConversationAccounts } from '../conversations/conversationsActions';
import { MessagingAPI } from '../conversations/MessagingAPI';
import { tellOfFailure } from '../conversations/tellOfFailure';

// What administrators do with the members of a group. Each action tells whether the service has accepted it; the members
// change when it tells of that.

const change =
  (
    send: (token: string, conversationId: number, accountId: number) => Promise<unknown>,
    onFailure: (failure: Partial<RequestFailure>) => void = tellOfFailure,
  ) =>
  (conversationId: number, accountId: number): AsyncAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    try {
      await send(getUserToken(getState()), conversationId, accountId);
      return true;
    } catch (failure) {
      onFailure(failure as Partial<RequestFailure>);
      return false;
    }
  };

export const sendActivationInvite = change(MessagingAPI.sendActivationInvite);
export const removeMember = change(MessagingAPI.removeConverser);

export const removeConversationAdmin = change(MessagingAPI.removeConversationAdmin, ({ status }) => {
  if (status === 400) Alert.alert(t('messaging.information.unableToLeaveAdminTitle'));
  else if (status === 403) Alert.alert(t('messaging.information.unableToRemoveAdminTitle'));
  else tellOfFailure();
});

const appoint = change(MessagingAPI.addConversationAdmin);

export const addConversationAdmin =
  (conversationId: number, accountId: number): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    const isAccepted = await dispatch(appoint(conversationId, accountId));
    if (isAccepted) await dispatch(fetchConversationAccounts(conversationId));
    return isAccepted;
  };
