import { createReducer } from '@reduxjs/toolkit';

export interface GroupCalendarFavoritesState {
  fetchingFavorites: boolean;
  /** The names of the requirements that the user wants to see first in the group shown, in the user's order. */
  favoriteNames: string[];
  /** The same as the user has rearranged them on the screen for it, not saved yet. */
  favoritesOrder: string[];
}

export const defaultGroupCalendarFavoritesState: GroupCalendarFavoritesState = {
  fetchingFavorites: false,
  favoriteNames: [],
  favoritesOrder: [],
};

export const groupCalendarFavoritesReducer = createReducer(defaultGroupCalendarFavoritesState, () => {});
