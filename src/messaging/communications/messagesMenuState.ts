import { createReducer } from '@reduxjs/toolkit';
import { action } from '../../main/store/action';
import type { Folder } from './folder';

/** Which secure messages are listed. Their label follows from it when it is drawn, in the language of that moment. */
export interface MessagesMenuState {
  /** The folders are being loaded. */
  fetching: boolean;
  selectedFilter: string;
  /** Absent when the filter isn't a folder. */
  selectedFolder?: Folder;
  /** The top folders; they hold the others. */
  folders: Folder[];
}

export const defaultMessagesMenuState: MessagesMenuState = {
  fetching: false,
  selectedFilter: 'all',
  selectedFolder: undefined,
  folders: [],
};

export const foldersRequested = action('messageMenu/FETCH_MENU_REQUEST');
export const foldersFetched = action('messageMenu/FETCH_MENU_SUCCESS', (folders: Folder[]) => ({ folders }));
export const foldersFailed = action('messageMenu/FETCH_MENU_FAILURE');

export const messagesMenuReducer = createReducer(defaultMessagesMenuState, (builder) => {
  builder
    .addCase(foldersRequested, (state) => {
      state.fetching = true;
    })
    .addCase(foldersFetched, (state, { folders }) => {
      state.fetching = false;
      state.folders = folders;
    })
    .addCase(foldersFailed, (state) => {
      state.fetching = false;
    });
});
