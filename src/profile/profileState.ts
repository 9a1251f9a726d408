import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import { action } from '../main/store/action';
import type { AccountKind } from '../models/accountKind';
import type { Timezone } from '../models/timezone';

/** What the user may choose from. Each list is empty until a screen needed it. */
export interface ProfileState {
  timezones: Timezone[];
  kinds: AccountKind[];
}

export const defaultProfileState: ProfileState = { timezones: [], kinds: [] };

export const timezonesFetched = action('profile/FETCH_TIMEZONES_SUCCESS', (timezones: Timezone[]) => ({ timezones }));
export const kindsFetched = action('profile/FETCH_KINDS_SUCCESS', (kinds: AccountKind[]) => ({ kinds }));

export const profileReducer = createReducer(defaultProfileState, (builder) => {
  builder
    .addCase(timezonesFetched, (state, { timezones }) => {
      state.timezones = timezones;
    })
    .addCase(kindsFetched, (state, { kinds }) => {
      state.kinds = kinds;
    });
});

export const getProfileTimezones = (state: RootState) => state.profile.timezones;
export const getProfileKinds = (state: RootState) => state.profile.kinds;
