import AsyncStorage from '@react-native-async-storage/async-storage';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { isGone } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { CommunicationsAPI } from '../CommunicationsAPI';
import { Message } from '../message';
import { removeDraft } from '../messageChanges';
import { refreshMessages } from '../messagesActions';

/** Where the phone keeps the id of the last draft that was made empty. */
const NEW_DRAFT = 'newDraft';

export const keepNewDraft = (id: number) => AsyncStorage.setItem(NEW_DRAFT, `${id}`).catch(warnMessage);

/** A new message that was open when the application ended has left its draft with the service: an empty one goes. */
export const removeLeftDraft = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const id = Number(await AsyncStorage.getItem(NEW_DRAFT));
  if (!id) return;
  const accountId = getSessionAccount(getState())?.id;
  const isWritten = await isGone(
    CommunicationsAPI.fetchDraft(getUserToken(getState()), accountId, id),
    (held) => held instanceof Message || !held.isEmpty(),
  );
  if (!isWritten) {
    await dispatch(removeDraft(id));
    dispatch(refreshMessages());
  }
  await AsyncStorage.removeItem(NEW_DRAFT);
};
