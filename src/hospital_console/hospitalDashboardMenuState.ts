import { createReducer } from '@reduxjs/toolkit';

export interface HospitalDashboardMenuState {
  /** The id of the console chosen in the drawer, 0 for none. */
  selectedId: number;
}

export const defaultHospitalDashboardMenuState: HospitalDashboardMenuState = { selectedId: 0 };

export const hospitalDashboardMenuReducer = createReducer(defaultHospitalDashboardMenuState, () => {});
