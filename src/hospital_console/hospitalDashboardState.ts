import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../app/store';
import { joinPages } from '../main/rest/latest';
import { getSessionConsoleGroups } from '../main/session/sessionState';
import { action } from '../main/store/action';
import type { Requirement } from '../models/requirement';
import type { ConsoleLayoutRow, HospitalDashboardSeparator } from './consoleLayoutRow';
import type { HospitalDashboard, HospitalDashboardLayout } from './hospitalDashboard';
import { getHospitalDashboardMenu } from './hospitalDashboardMenuState';

/** What rows were loaded for. */
export interface RowsLoad {
  /** Such as "2026-12-21". */
  day: string;
  search: string;
  page: number;
}

export interface HospitalDashboardState {
  /** The consoles that the user may open. */
  hospitalDashboards: HospitalDashboard[];
  /** The console shown; absent until one was opened. */
  hospitalDashboard?: HospitalDashboard;
  fetchingLayouts: boolean;
  layoutsFailed: boolean;
  /** The layouts of the console shown, the favourite ones first. */
  layouts: HospitalDashboardLayout[];
  /** Absent while the console's layouts aren't loaded, and when it has none. */
  layout?: HospitalDashboardLayout;
  fetchingConsoleLayoutRows: boolean;
  consoleLayoutRowsFailed: boolean;
  /** The rows of all pages loaded so far. */
  consoleLayoutRows: ConsoleLayoutRow[];
  separators: HospitalDashboardSeparator[];
  /** The latest load that the rows come from: they show nothing of any other day. */
  rowsLoad?: RowsLoad;
  /** A time of the day that the user has chosen. Absent is today, by the clock of the console's hospital. */
  selectedDate?: Moment;
  /** The requirement whose details are shown; absent until they have been loaded. */
  selectedRequirement?: Requirement;
  fetchingRequirement: boolean;
  /** How many pages of rows there are, as the last answer said. */
  totalPagesCount: number;
}

export const defaultHospitalDashboardState: HospitalDashboardState = {
  hospitalDashboards: [],
  hospitalDashboard: undefined,
  fetchingLayouts: false,
  layoutsFailed: false,
  layouts: [],
  layout: undefined,
  fetchingConsoleLayoutRows: false,
  consoleLayoutRowsFailed: false,
  consoleLayoutRows: [],
  separators: [],
  rowsLoad: undefined,
  selectedDate: undefined,
  selectedRequirement: undefined,
  fetchingRequirement: false,
  totalPagesCount: 0,
};

export const consolesLoaded = action('hospital/SET_HOSPITAL_DASHBOARDS', (hospitalDashboards: HospitalDashboard[]) => ({
  hospitalDashboards,
}));
export const consoleChosen = action('hospital/SET_HOSPITAL_DASHBOARD', (hospitalDashboard: HospitalDashboard) => ({
  hospitalDashboard,
}));

export const layoutsRequested = action('hospital/FETCH_LAYOUTS_REQUEST');
export const layoutsFetched = action('hospital/FETCH_LAYOUTS_SUCCESS', (layouts: HospitalDashboardLayout[]) => ({
  layouts,
}));
export const layoutsFailed = action('hospital/FETCH_LAYOUTS_FAILURE');
export const layoutChosen = action('hospital/SET_LAYOUT', (layout: HospitalDashboardLayout) => ({ layout }));

export const setSelectedDate = action('hospital/SET_SELECTED_DATE', (selectedDate?: Moment) => ({ selectedDate }));

interface RowsAnswer {
  consoleLayoutRows: ConsoleLayoutRow[];
  separators: HospitalDashboardSeparator[];
  totalPagesCount: number;
}
export const rowsRequested = action('hospital/FETCH_CONSOLE_LAYOUT_ROWS_REQUEST');
export const rowsFetched = action(
  'hospital/FETCH_CONSOLE_LAYOUT_ROWS_SUCCESS',
  (pages: RowsAnswer[], load: RowsLoad, from: number) => ({ pages, load, from }),
);
export const rowsFailed = action('hospital/FETCH_CONSOLE_LAYOUT_ROWS_FAILURE', (search: string) => ({ search }));

export const requirementRequested = action('hospitalDashboard/FETCH_REQUIREMENT_REQUEST', (requirementId?: number) => ({
  requirementId,
}));
export const requirementFetched = action(
  'hospitalDashboard/FETCH_REQUIREMENT_SUCCESS',
  (selectedRequirement: Requirement) => ({ selectedRequirement }),
);
export const requirementFailed = action('hospitalDashboard/FETCH_REQUIREMENT_FAILURE');

const noRows = {
  consoleLayoutRows: [],
  separators: [],
  rowsLoad: undefined,
  fetchingConsoleLayoutRows: false,
  consoleLayoutRowsFailed: false,
};

export const hospitalDashboardReducer = createReducer(defaultHospitalDashboardState, (builder) => {
  builder
    .addCase(consolesLoaded, (state, { hospitalDashboards }) => {
      state.hospitalDashboards = hospitalDashboards;
    })
    .addCase(consoleChosen, (state, { hospitalDashboard }) => {
      // Nothing of one hospital may stand below the name of another.
      Object.assign(state, { hospitalDashboard, layouts: [], layout: undefined, selectedDate: undefined }, noRows);
    })
    .addCase(layoutsRequested, (state) => {
      state.fetchingLayouts = true;
      state.layoutsFailed = false;
    })
    .addCase(layoutsFetched, (state, { layouts }) => {
      const kept = layouts.find((layout) => layout.isEqual(state.layout));
      if (!kept) Object.assign(state, noRows);
      Object.assign(state, { fetchingLayouts: false, layoutsFailed: false, layouts, layout: kept ?? layouts[0] });
    })
    .addCase(layoutsFailed, (state) => {
      state.fetchingLayouts = false;
      state.layoutsFailed = true;
    })
    .addCase(layoutChosen, (state, { layout }) => {
      Object.assign(state, { layout }, noRows);
    })
    .addCase(setSelectedDate, (state, { selectedDate }) => {
      Object.assign(state, { selectedDate, consoleLayoutRowsFailed: false });
    })
    .addCase(rowsRequested, (state) => {
      state.fetchingConsoleLayoutRows = true;
      state.consoleLayoutRowsFailed = false;
    })
    .addCase(rowsFetched, (state, { pages, load, from }) => {
      const held = from > 1 ? (state.consoleLayoutRows as ConsoleLayoutRow[]) : [];
      const rows = pages.flatMap(({ consoleLayoutRows }) => consoleLayoutRows);
      Object.assign(state, {
        fetchingConsoleLayoutRows: false,
        consoleLayoutRowsFailed: false,
        consoleLayoutRows: joinPages(held, rows, ({ id }) => id),
        separators: pages.at(-1)?.separators ?? [],
        totalPagesCount: pages.at(-1)?.totalPagesCount ?? 0,
        rowsLoad: load,
      });
    })
    .addCase(rowsFailed, (state, { search }) => {
      // The rows of another search don't answer this one.
      if (state.rowsLoad?.search !== search) Object.assign(state, noRows);
      state.fetchingConsoleLayoutRows = false;
      state.consoleLayoutRowsFailed = true;
    })
    .addCase(requirementRequested, (state, { requirementId }) => {
      state.fetchingRequirement = true;
      if (state.selectedRequirement?.id !== requirementId) state.selectedRequirement = undefined;
    })
    .addCase(requirementFetched, (state, { selectedRequirement }) => {
      Object.assign(state, { fetchingRequirement: false, selectedRequirement });
    })
    .addCase(requirementFailed, (state) => {
      state.fetchingRequirement = false;
    });
});

export const getHospitalDashboard = (state: RootState) => state.hospitalDashboard;
export const getHospitalDashboards = (state: RootState) => state.hospitalDashboard.hospitalDashboards;
export const getHospitalDashboardLayouts = (state: RootState) => state.hospitalDashboard.layouts;
export const getHospitalDashboardLayout = (state: RootState) => state.hospitalDashboard.layout;
const getHospitalDashboardConsoleLayoutRows = (state: RootState) => state.hospitalDashboard.consoleLayoutRows;
const getHospitalDashboardSeparators = (state: RootState) => state.hospitalDashboard.separators;
export const getSelectedDate = (state: RootState) => state.hospitalDashboard.selectedDate;

/** In the order of the layout; a separator stands before a row of the same place. */
export const getHospitalDashboardSortedListing = createSelector(
  getHospitalDashboardSeparators,
  getHospitalDashboardConsoleLayoutRows,
  (separators, rows) => [...separators, ...rows].sort((a, b) => (a.displaySequence ?? 0) - (b.displaySequence ?? 0)),
);

/** The hospital that the console shown belongs to: everything in it goes by that hospital's clock. */
export const getHospitalDashboardSelectedGroup = createSelector(
  getSessionConsoleGroups,
  getHospitalDashboardMenu,
  (groups, { selectedId }) => groups.find(({ id }) => id === selectedId),
);
