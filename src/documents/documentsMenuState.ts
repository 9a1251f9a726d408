import { createReducer } from '@reduxjs/toolkit';

export interface DocumentsMenuState {
  /** What the drawer shows as chosen: "all", "deleted" or the acronym of a group. */
  selected: string;
}

export const defaultDocumentsMenuState: DocumentsMenuState = { selected: 'all' };

export const documentsMenuReducer = createReducer(defaultDocumentsMenuState, () => {});
