import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import { type ConversationChange, changeConversation } from '../conversations/conversationActions';
import { fetchConversationAccounts } from '../conversations/conversationsActions';
import { MessagingAPI } from '../conversations/MessagingAPI';
import { tellOfFailure } from '../conversations/tellOfFailure';

// What administrators do with the members of a group. Each action tells whether the service has accepted it; the members
// change when it tells of that.

const change =
  (
    name: string,
    send: (token: string, conversationId: number, accountId: number) => Promise<unknown>,
    /** Of the member as they are now, who may have gone. */
    isMade?: (member?: Account) => boolean,
    onFailure?: ConversationChange['onFailure'],
  ) =>
  (conversationId: number, accountId: number) =>
    changeConversation(conversationId, {
      name: `member ${accountId}: ${name}`,
      send: (token) => send(token, conversationId, accountId),
      isMade:
        isMade &&
        (async (token) => {
          const members = await MessagingAPI.fetchConversationAccounts(token, conversationId);
          return isMade(members.find(({ id }) => id === accountId));
        }),
      onFailure,
    });

export const sendActivationInvite = change('remind', MessagingAPI.sendActivationInvite);
export const removeMember = change('remove', MessagingAPI.removeConverser, (member) => !member);

export const removeConversationAdmin = change(
  'dismiss',
  MessagingAPI.removeConversationAdmin,
  (member) => !member?.hasAdmin(),
  (failure) => {
    if (failure.status === 400) Alert.alert(t('messaging.information.unableToLeaveAdminTitle'));
    else if (failure.status === 403) Alert.alert(t('messaging.information.unableToRemoveAdminTitle'));
    else tellOfFailure(failure);
  },
);

const appoint = change('appoint', MessagingAPI.addConversationAdmin, (member) => !!member?.hasAdmin());

export const addConversationAdmin =
  (conversationId: number, accountId: number): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    const isAccepted = await dispatch(appoint(conversationId, accountId));
    if (isAccepted) await dispatch(fetchConversationAccounts(conversationId));
    return isAccepted;
  };
