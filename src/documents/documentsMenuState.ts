/*
 * Keeps which documents are shown as a single value in the store. The drawer dispatches selectMenu
 * or selectGroup, the reducer stores the key, and getDocumentsChoice hands it to the drawer and
 * the listing.
 */
import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import { action } from '../main/store/action';
import type { Group } from '../models/group';

export const ALL_DOCUMENTS_KEY = 'all';
export const DELETED_DOCUMENTS_KEY = 'deleted';

/** A number is the id of a group: two may have the same acronym. */
export type DocumentsChoice = typeof ALL_DOCUMENTS_KEY | typeof DELETED_DOCUMENTS_KEY | number;

export interface DocumentsMenuState {
  /** Whose documents are shown. */
  selected: DocumentsChoice;
}

export const defaultDocumentsMenuState: DocumentsMenuState = { selected: ALL_DOCUMENTS_KEY };

export const selectMenu = action('documentMenu/SET_SELECTED_MENU', (key: DocumentsChoice) => ({ key }));
/**
 * Reuses the action of the menu, so the reducer needs one case; a group without an id selects all
 * documents.
 */
export const selectGroup = ({ id }: Group) => selectMenu(id ?? ALL_DOCUMENTS_KEY);

export const documentsMenuReducer = createReducer(defaultDocumentsMenuState, (builder) => {
  // Assigning to state is allowed here: createReducer passes an Immer draft.
  builder.addCase(selectMenu, (state, { key }) => {
    state.selected = key;
  });
});

export const getDocumentsChoice = (state: RootState) => state.documentsMenu.selected;
