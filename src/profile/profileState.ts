import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import { action } from '../main/store/action';
import type { AccountKind } from '../models/accountKind';
import type { Timezone } from '../models/timezone';
import type { Territory } from './territory';

/** What the user may choose from. Each list is empty until a screen needed it. */
export interface ProfileState {
  timezones: Timezone[];
  kinds: AccountKind[];
  territories: Territory[];
}

export const defaultProfileState: ProfileState = { timezones: [], kinds: [], territories: [] };

export const timezonesFetched = action('profile/FETCH_TIMEZONES_SUCCESS', (timezones: Timezone[]) => ({ timezones }));
export const kindsFetched = action('profile/FETCH_KINDS_SUCCESS', (kinds: AccountKind[]) => ({ kinds }));
export const territoriesFetched = action('profile/FETCH_TERRITORIES_SUCCESS', (territories: Territory[]) => ({
  territories,
}));

export const profileReducer = createReducer(defaultProfileState, (builder) => {
  builder
    .addCase(timezonesFetched, (state, { timezones }) => {
      state.timezones = timezones;
    })
    .addCase(kindsFetched, (state, { kinds }) => {
      state.kinds = kinds;
    })
    .addCase(territoriesFetched, (state, { territories }) => {
      state.territories = territories;
    });
});

export const getProfileTimezones = (state: RootState) => state.profile.timezones;
export const getProfileKinds = (state: RootState) => state.profile.kinds;
export const getProfileTerritories = (state: RootState) => state.profile.territories;
