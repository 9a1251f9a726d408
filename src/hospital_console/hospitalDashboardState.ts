import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import { action } from '../main/store/action';
import type { Requirement } from '../models/requirement';
import type { ConsoleLayoutRow, HospitalDashboardSeparator } from './consoleLayoutRow';
import type { HospitalDashboard, HospitalDashboardLayout } from './hospitalDashboard';

export interface HospitalDashboardState {
  /** The consoles that the user may open. */
  hospitalDashboards: HospitalDashboard[];
  /** The console shown; absent until one was opened. */
  hospitalDashboard?: HospitalDashboard;
  fetchingLayouts: boolean;
  /** The layouts of the console shown, the favourite ones first. */
  layouts: HospitalDashboardLayout[];
  /** Absent while the console's layouts aren't loaded, and when it has none. */
  layout?: HospitalDashboardLayout;
  fetchingConsoleLayoutRows: boolean;
  /** The rows of all pages loaded so far. */
  consoleLayoutRows: ConsoleLayoutRow[];
  separators: HospitalDashboardSeparator[];
  /** A time of the day shown; absent until the console was first opened. */
  selectedDate?: Moment;
  /** The requirement whose details are shown. */
  selectedRequirement?: Requirement;
  fetchingRequirement: boolean;
  /** How many pages of rows there are, as the last answer said. */
  totalPagesCount: number;
}

export const defaultHospitalDashboardState: HospitalDashboardState = {
  hospitalDashboards: [],
  hospitalDashboard: undefined,
  fetchingLayouts: false,
  layouts: [],
  layout: undefined,
  fetchingConsoleLayoutRows: false,
  consoleLayoutRows: [],
  separators: [],
  selectedDate: undefined,
  selectedRequirement: undefined,
  fetchingRequirement: false,
  totalPagesCount: 0,
};

export const resetConsoleLayoutRows = action('hospital/RESET_CONSOLE_LAYOUT_ROWS');
export const consolesLoaded = action('hospital/SET_HOSPITAL_DASHBOARDS', (hospitalDashboards: HospitalDashboard[]) => ({
  hospitalDashboards,
}));

export const hospitalDashboardReducer = createReducer(defaultHospitalDashboardState, (builder) => {
  builder
    .addCase(resetConsoleLayoutRows, (state) => {
      state.consoleLayoutRows = [];
      state.separators = [];
    })
    .addCase(consolesLoaded, (state, { hospitalDashboards }) => {
      state.hospitalDashboards = hospitalDashboards;
    });
});
