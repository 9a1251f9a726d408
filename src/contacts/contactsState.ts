import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import { action } from '../main/store/action';
import type { List } from '../models/list';

export type MenuType = 'general' | 'schedule' | 'console' | 'list' | 'association';

export interface ContactsState {
  /** What was chosen in the drawer, by its type and its id: those of different types may be equal. */
  selectedMenuType: MenuType;
  selectedId?: number;
  /** The name of what was chosen; absent for all contacts. */
  title?: string;
  /** The user's distribution lists; absent until they have been loaded. */
  lists?: List[];
}

export const defaultContactsState: ContactsState = {
  selectedMenuType: 'general',
  selectedId: undefined,
  title: undefined,
  lists: undefined,
};

export const selectMenu = action(
  'contacts/SET_SELECTED_MENU',
  (selectedMenuType: MenuType, selectedId?: number, title?: string) => ({ selectedMenuType, selectedId, title }),
);
export const distributionListsFetched = action(
  'distributionLists/FETCH_DISTRIBUTION_LISTS_SUCCESS',
  (lists: List[]) => ({ lists }),
);

export const contactsReducer = createReducer(defaultContactsState, (builder) => {
  builder
    .addCase(selectMenu, (state, { selectedMenuType, selectedId, title }) => {
      Object.assign(state, { selectedMenuType, selectedId, title });
    })
    .addCase(distributionListsFetched, (state, { lists }) => {
      state.lists = lists;
    });
});

export const getSelectedMenuType = (state: RootState) => state.contacts.selectedMenuType;
export const getSelectedMenuItemId = (state: RootState) => state.contacts.selectedId;
export const getSelectedMenuTitle = (state: RootState) => state.contacts.title;
export const getDistributionLists = (state: RootState) => state.contacts.lists;
