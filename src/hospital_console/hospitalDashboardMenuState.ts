import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../app/store';
import { action } from '../main/store/action';

export interface HospitalDashboardMenuState {
  /** The id of the console chosen in the drawer, 0 for none. */
  selectedId: number;
}

export const defaultHospitalDashboardMenuState: HospitalDashboardMenuState = { selectedId: 0 };

export const setSelectedMenuId = action('hospitalDashboardMenu/SET_SELECTED_MENU', (selectedId: number) => ({
  selectedId,
}));

export const hospitalDashboardMenuReducer = createReducer(defaultHospitalDashboardMenuState, (builder) => {
  builder.addCase(setSelectedMenuId, (state, { selectedId }) => {
    state.selectedId = selectedId;
  });
});

export const getHospitalDashboardMenu = (state: RootState) => state.hospitalDashboardMenu;
