import type { Moment } from 'moment-timezone';
import { toDayString } from '../i18n';
import { withoutAccents } from '../i18n/accents';
import { fetchPages, latest, shared } from '../main/rest/latest';
import { getUserToken } from '../main/session/authenticationState';
import { setConsoleGroups } from '../main/session/sessionState';
import { UserAPI } from '../main/session/UserAPI';
import type { AsyncAction } from '../main/store/action';
import { Group } from '../models/group';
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

// A quiet load, which nobody has asked for, leaves all as it is when it fails.

export const fetchLayouts =
  (isQuiet = false): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (isQuiet && getHospitalDashboard(getState()).fetchingLayouts) return;
    const isLatest = newLayoutsLoad();
    if (!isQuiet) dispatch(layoutsRequested());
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
      if (isLatest() && !isQuiet) dispatch(layoutsFailed());
    }
  };

/** The group of the console shown. One that its user was given after the start is missing in the session. */
const findHospital = (): AsyncAction<Promise<Group>> => async (dispatch, getState) => {
  const find = () => getHospitalDashboardSelectedGroup(getState());
  if (!find()) {
    const { consoleGroups } = await UserAPI.authenticate(getUserToken(getState()));
    if (consoleGroups) dispatch(setConsoleGroups(parseList(consoleGroups, Group.parse)));
  }
  const group = find();
  if (!group) throw new Error('The session lacks the hospital of the console');
  return group;
};

/** The rows of a day, from one page to another. Pages after the first follow those that are held. */
const load =
  (date: Moment, from: number, page: number, search: string, isQuiet = false): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (isQuiet && getHospitalDashboard(getState()).fetchingConsoleLayoutRows) return;
    const isLatest = newRowsLoad();
    if (!isQuiet) dispatch(rowsRequested());
    try {
      const layout = getHospitalDashboardLayout(getState());
      if (!layout) throw new Error('No console is open');
      const group = await dispatch(findHospital());
      const day = toDayString(date);
      const params = {
        hospitalId: getHospitalDashboard(getState()).hospitalDashboard?.id,
        layoutId: layout.id,
        startTime: day,
        endTime: day,
        search: search !== '' && withoutAccents(search).toLowerCase(),
      };
      const token = getUserToken(getState());
      const pages = await shared(`rows ${token} ${JSON.stringify(params)} ${from} ${page}`, () =>
        fetchPages(from, page, (number) =>
          HospitalDashboardAPI.fetchConsoleLayoutRows(token, { ...params, page: number }, group),
        ),
      );
      if (isLatest()) dispatch(rowsFetched(pages, { day, search, page }, from));
    } catch {
      if (isLatest() && !isQuiet) dispatch(rowsFailed(search));
    }
  };

export const fetchConsoleLayoutRows = (date: Moment, page = 1, search = '') => load(date, page, page, search);

/** All pages held, in one step: nobody who has scrolled down loses their place. */
export const refreshConsoleLayoutRows =
  (date: Moment, search: string, isQuiet: boolean): AsyncAction<Promise<void>> =>
  (dispatch, getState) => {
    const { rowsLoad } = getHospitalDashboard(getState());
    const isHeld = rowsLoad?.day === toDayString(date) && rowsLoad.search === search;
    return dispatch(load(date, 1, isHeld ? rowsLoad.page : 1, search, isQuiet));
  };

/** With the numbers of its people, which the list doesn't know. Gives whether it has come. */
export const fetchRequirement =
  (requirementId?: number, rowId?: number): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLatest = newRequirementLoad();
    dispatch(requirementRequested(requirementId));
    try {
      const group = await dispatch(findHospital());
      const token = getUserToken(getState());
      const answer = await HospitalDashboardAPI.fetchRequirement(token, requirementId, group.id, rowId);
      if (isLatest()) dispatch(requirementFetched(Requirement.parse(answer, group.timeZone)));
      return true;
    } catch {
      if (isLatest()) dispatch(requirementFailed());
      return false;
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

/**
 * Opens the first console, unless one is open. Whoever looks for who is on call has no time: by then the console knows
 * what to ask for.
 */
export const prepareConsole = (): AsyncAction => (dispatch, getState) => {
  const [first] = getHospitalDashboards(getState());
  if (first && !getHospitalDashboard(getState()).hospitalDashboard) dispatch(setHospitalDashboard(first));
};

export const setLayout =
  (layout: HospitalDashboardLayout): AsyncAction =>
  (dispatch, getState) => {
    if (layout.isEqual(getHospitalDashboardLayout(getState()))) return;
    newRowsLoad();
    dispatch(layoutChosen(layout));
  };
