import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { CommunicationsAPI } from './CommunicationsAPI';
import { foldersFailed, foldersFetched, foldersRequested } from './messagesMenuState';

export const fetchMenuContextPane = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  dispatch(foldersRequested());
  try {
    dispatch(foldersFetched(await CommunicationsAPI.fetchFolders(getUserToken(getState()))));
  } catch {
    dispatch(foldersFailed());
  }
};
