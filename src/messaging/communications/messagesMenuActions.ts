import { Client } from '../../main/rest/client';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { parseList } from '../../models/record';
import { Folder } from './folder';
import { foldersFailed, foldersFetched, foldersRequested } from './messagesMenuState';

export const fetchMenuContextPane = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  dispatch(foldersRequested());
  try {
    const token = getUserToken(getState());
    const folders = await new Client({ endpoint: 'api/v2/messages/folders', token }).get();
    dispatch(foldersFetched(parseList(folders, Folder.parse)));
  } catch {
    dispatch(foldersFailed());
  }
};
