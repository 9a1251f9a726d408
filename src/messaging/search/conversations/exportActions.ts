import { t } from '../../../i18n';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { ask } from '../../../main/navigation/ask';
import { getCurrentSceneState } from '../../../main/navigation/navigationState';
import { sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import type { AsyncAction } from '../../../main/store/action';
import type { Conversation } from '../../conversations/conversation';
import { fetchConversation } from '../../conversations/conversationsActions';
import { MessagingAPI } from '../../conversations/MessagingAPI';
import { openConversation } from '../../conversations/openConversation';
import { tellOfFailure } from '../../conversations/tellOfFailure';
import { cancelConversationRowsSelection } from '../../thread/conversationRowsState';

/** A conversation, or the range of its messages that is meant. */
interface Exported {
  conversationId?: number;
  messageIdStart?: number;
  messageIdEnd?: number;
}

/** Gives whether the service has accepted it. The file comes later. */
export const exportToConversation =
  (
    { conversationId: from = 0, messageIdStart, messageIdEnd }: Exported,
    { conversationId, accountId }: Conversation,
  ): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const range = [from, messageIdStart, messageIdEnd] as const;
    try {
      await sendChange(`conversation ${conversationId} export: ${range}`, () =>
        conversationId
          ? MessagingAPI.exportConversationToConversation(token, conversationId, ...range)
          : // Only the one with oneself is shown before it exists.
            MessagingAPI.exportConversationToAccounts(token, [accountId], ...range),
      );
    } catch (failure) {
      tellOfFailure(failure);
      return false;
    }
    dispatch(cancelConversationRowsSelection());
    return true;
  };

/** The same for people whom the user chooses. */
export const exportToNewConversation =
  ({ conversationId: from = 0, messageIdStart, messageIdEnd }: Exported): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const people = await ask('messagingSearch', { multipleSelection: true }, (accounts) => {
      const ids = accounts.map(({ id }) => id);
      const token = getUserToken(getState());
      return sendChange(`conversation with ${ids.join('+')} export: ${[from, messageIdStart, messageIdEnd]}`, () =>
        MessagingAPI.exportConversationToAccounts(token, ids, from, messageIdStart, messageIdEnd),
      );
    });
    if (!people) return false;
    dispatch(cancelConversationRowsSelection());
    return true;
  };

/** A file has arrived, and the user may be anywhere by then. Where it was sent from, the row says so. */
export const tellOfExport =
  (conversationId: number, isNew: boolean): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isNew && getCurrentSceneState(getState()) === 'messagingSearchConversations') return;
    await dispatch(fetchConversation(conversationId));
    SnackBar.show({
      text: t('messaging.snackBarExportFile.fileSentWithSuccess', { fileKind: 'Pdf' }),
      duration: SnackBar.durations.LONG,
      hasButton: true,
      buttonText: t('see'),
      buttonAction: () => openConversation(conversationId),
    });
  };
