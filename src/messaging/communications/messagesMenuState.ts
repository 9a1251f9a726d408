import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { Folder } from './folder';

/** In the order in which they are offered; the service knows them by the same names. */
export const messagesFilters = ['inbox', 'unread', 'urgent', 'draft', 'sent', 'all'] as const;
export type MessagesFilter = (typeof messagesFilters)[number];

/** Which secure messages are listed. Their label follows from it when it is drawn, in the language of that moment. */
export interface MessagesMenuState {
  /** The folders are being loaded. */
  fetching: boolean;
  selectedFilter: MessagesFilter;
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

/** A folder shows all that it holds. */
export const selectFilter = action('messageMenu/SET_SELECTED_FILTER', (filter: MessagesFilter, folder?: Folder) => ({
  filter,
  folder,
}));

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
    })
    .addCase(selectFilter, (state, { filter, folder }) => {
      state.selectedFilter = filter;
      state.selectedFolder = folder;
    });
});

export const getFolders = (state: RootState) => state.communications.menu.folders;
export const getSelectedFilter = (state: RootState) => state.communications.menu.selectedFilter;
export const getSelectedFolder = (state: RootState) => state.communications.menu.selectedFolder;
