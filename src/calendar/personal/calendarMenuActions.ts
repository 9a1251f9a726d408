import { HospitalDashboard } from '../../hospital_console/hospitalDashboard';
import { consolesLoaded } from '../../hospital_console/hospitalDashboardState';
import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { RequestAPI } from '../../main/rest/requestApi';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import { loadCalendarId, loadCalendarRoute } from '../../main/storage/authStorage';
import type { AsyncAction } from '../../main/store/action';
import { parseList } from '../../models/record';
import { GroupCalendarMenuItem } from '../groups/groupCalendarMenuItem';
import { getGroups, groupCalendarsLoaded, setCurrentGroup } from '../groups/groupState';
import { menuFailed, menuFetched, menuRequested, setSelectedMenu } from './calendarMenuState';
import { PersonalCalendarMenuItem } from './personalCalendarMenuItem';
import { personalCalendarsLoaded } from './personalCalendarState';

export const CalendarMenuAPI = {
  fetchContextualMenu: (token: string, accountId?: number) =>
    RequestAPI.get(`api/v2/accounts/${accountId}/calendars`, {}, { Authorization: `Bearer ${token}` }),
};

/** The calendar that was chosen last stays chosen, as the menu now names it. */
const selectStoredCalendar = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const route = await loadCalendarRoute();
  if (route === 'groupCalendarRoot') {
    const id = await loadCalendarId();
    const groups = getGroups(getState());
    const group = groups.find((other) => other.id === id) ?? groups[0];
    dispatch(setCurrentGroup(group));
    dispatch(setSelectedMenu(group));
  }
  if (route === 'personalCalendarRoot') {
    dispatch(setCurrentGroup());
    dispatch(setSelectedMenu(getState().personalCalendar.ownCalendar));
  }
};

/** Loads the calendars and consoles that the user may open. What nobody has asked for comes or fails quietly. */
export const fetchContextualMenu =
  (isQuiet = false): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isQuiet) dispatch(menuRequested());
    try {
      const accountId = getSessionAccount(getState())?.id;
      const menu = await CalendarMenuAPI.fetchContextualMenu(getUserToken(getState()), accountId);
      dispatch(groupCalendarsLoaded(parseList(menu.schedule, GroupCalendarMenuItem.parse)));
      dispatch(personalCalendarsLoaded(parseList(menu.personal, PersonalCalendarMenuItem.parse)));
      dispatch(consolesLoaded(parseList(menu.hospital, HospitalDashboard.parse)));
      dispatch(menuFetched());
      dispatch(selectStoredCalendar());
    } catch {
      // It has failed before, and somebody may be asking again by now.
      if (!isQuiet) dispatch(menuFailed());
    }
  };

/** For screens that show nothing without the menu. */
export function alertCalendarMenuFetchingFailure(retry: () => void, ok = () => {}) {
  const buttons = [
    { text: t('ok'), onPress: ok },
    { text: t('retry'), onPress: retry },
  ];
  setTimeout(() => Alert.alert(t('calendar.calendarsNotLoaded'), buttons), 100);
}
