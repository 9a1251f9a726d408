import type { Moment } from 'moment-timezone';
import { nowWithTimezone, toDayString } from '../i18n';
import { withoutAccents } from '../i18n/accents';
import { latest, shared } from '../main/rest/latest';
import { getUserToken } from '../main/session/authenticationState';
import type { AsyncAction } from '../main/store/action';
import { parseList } from '../models/record';
import { Requirement } from '../models/requirement';
import { HospitalDashboardAPI } from './HospitalDashboardAPI';
import { type HospitalDashboard, HospitalDashboardLayout } from './hospitalDashboard';
import { setSelectedMenuId } from './hospitalDashboardMenuState';
import {
  consoleChosen,
  getHospitalDashboard,
  getHospitalDashboardLayout,
  getHospitalDashboardSelectedGroup,
  getHospitalDashboards,
  layoutChosen,
  layoutsFailed,
  layoutsFetched,
  layoutsRequested,
  requirementFailed,
  requirementFetched,
  requirementRequested,
  rowsFailed,
  rowsFetched,
  rowsRequested,
} from './hospitalDashboardState';

const newLayoutsLoad = latest();
const newRowsLoad = latest();
const newRequirementLoad = latest();

export const fetchLayouts = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const isLatest = newLayoutsLoad();
  dispatch(layoutsRequested());
  try {
    const { hospitalDashboard } = getHospitalDashboard(getState());
    if (!hospitalDashboard) throw new Error('No console is open');
    const token = getUserToken(getState());
    const answer = await shared(`layouts ${token} ${hospitalDashboard.id}`, () =>
      HospitalDashboardAPI.fetchLayouts(token, hospitalDashboard),
    );
    if (!Array.isArray(answer.layouts)) throw new Error('Unreadable layouts');
    const layouts = parseList(answer.layouts, HospitalDashboardLayout.parse);
    const favoritesFirst = [true, false].flatMap((flag) => layouts.filter(({ isFavorite }) => isFavorite === flag));
    if (isLatest()) dispatch(layoutsFetched(favoritesFirst));
  } catch {
    if (isLatest()) dispatch(layoutsFailed());
  }
};

/** The rows of a day. Pages after the first follow those that are held. */
export const fetchConsoleLayoutRows =
  (date: Moment, page = 1, search = ''): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = newRowsLoad();
    dispatch(rowsRequested());
    try {
      const group = getHospitalDashboardSelectedGroup(getState());
      const layout = getHospitalDashboardLayout(getState());
      if (!group || !layout) throw new Error('No console is open');
      const day = toDayString(date);
      const params = {
        hospitalId: getHospitalDashboard(getState()).hospitalDashboard?.id,
        layoutId: layout.id,
        startTime: day,
        endTime: day,
        page,
        search: search !== '' && withoutAccents(search).toLowerCase(),
      };
      const answer = await HospitalDashboardAPI.fetchConsoleLayoutRows(getUserToken(getState()), params, group);
      if (isLatest()) dispatch(rowsFetched(answer, { day, search, page, time: nowWithTimezone() }));
    } catch {
      if (isLatest()) dispatch(rowsFailed(search));
    }
  };

/** With the numbers of its people, which the list doesn't know. */
export const fetchRequirement =
  (requirementId?: number, rowId?: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = newRequirementLoad();
    dispatch(requirementRequested());
    try {
      const group = getHospitalDashboardSelectedGroup(getState());
      if (!group) throw new Error('No console is open');
      const token = getUserToken(getState());
      const answer = await HospitalDashboardAPI.fetchRequirement(token, requirementId, group.id, rowId);
      if (isLatest()) dispatch(requirementFetched(Requirement.parse(answer, group.timeZone)));
    } catch {
      if (isLatest()) dispatch(requirementFailed());
    }
  };

/** Opens another console, with its layouts on their way. */
export const setHospitalDashboard =
  (console: HospitalDashboard): AsyncAction =>
  (dispatch, getState) => {
    if (console.isEqual(getHospitalDashboard(getState()).hospitalDashboard)) return;
    // An answer for the console before comes too late.
    newRowsLoad();
    dispatch(setSelectedMenuId(console.id ?? 0));
    dispatch(consoleChosen(console));
    dispatch(fetchLayouts());
  };

export const openFirstConsole = (): AsyncAction => (dispatch, getState) => {
  const [first] = getHospitalDashboards(getState());
  if (first) dispatch(setHospitalDashboard(first));
};

/** Whoever looks for who is on call has no time: by then the console knows what to ask for. */
export const prepareConsole = (): AsyncAction => (dispatch, getState) => {
  if (!getHospitalDashboard(getState()).hospitalDashboard) dispatch(openFirstConsole());
};

export const setLayout =
  (layout: HospitalDashboardLayout): AsyncAction =>
  (dispatch, getState) => {
    if (layout.isEqual(getHospitalDashboardLayout(getState()))) return;
    newRowsLoad();
    dispatch(layoutChosen(layout));
  };
