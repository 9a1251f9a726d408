import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../../app/store';
import { action } from '../../../main/store/action';

export interface GroupCalendarFavoritesState {
  fetchingFavorites: boolean;
  /** The names of the requirements that the user wants to see first in the group shown, in the user's order. */
  favoriteNames: string[];
}

export const defaultGroupCalendarFavoritesState: GroupCalendarFavoritesState = {
  fetchingFavorites: false,
  favoriteNames: [],
};

export const favoritesRequested = action('groupCalendarFavorites/FETCH_FAVORITES_REQUEST');
export const favoritesFetched = action('groupCalendarFavorites/FETCH_FAVORITES_SUCCESS', (favoriteNames: string[]) => ({
  favoriteNames,
}));
export const favoritesFailed = action('groupCalendarFavorites/FETCH_FAVORITES_FAILURE');
export const favoritesUpdated = action(
  'groupCalendarFavorites/UPDATE_FAVORITE_NAMES_SUCCESS',
  (updatedFavoriteNames: string[]) => ({ updatedFavoriteNames }),
);

export const groupCalendarFavoritesReducer = createReducer(defaultGroupCalendarFavoritesState, (builder) => {
  builder
    .addCase(favoritesRequested, (state) => {
      state.fetchingFavorites = true;
    })
    .addCase(favoritesFetched, (state, { favoriteNames }) => {
      state.fetchingFavorites = false;
      state.favoriteNames = favoriteNames;
    })
    .addCase(favoritesFailed, (state) => {
      state.fetchingFavorites = false;
    })
    .addCase(favoritesUpdated, (state, { updatedFavoriteNames }) => {
      state.favoriteNames = updatedFavoriteNames;
    });
});

export const getFavoriteNames = (state: RootState) => state.groupCalendarFavorites.favoriteNames;
