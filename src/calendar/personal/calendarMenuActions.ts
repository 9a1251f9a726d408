import { HospitalDashboard } from '../../hospital_console/hospitalDashboard';
import { consolesLoaded } from '../../hospital_console/hospitalDashboardState';
import { RequestAPI } from '../../main/rest/requestApi';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { parseList } from '../../models/record';
import { GroupCalendarMenuItem } from '../groups/groupCalendarMenuItem';
import { groupCalendarsLoaded } from '../groups/groupState';
import { menuFailed, menuFetched, menuRequested } from './calendarMenuState';
import { PersonalCalendarMenuItem } from './personalCalendarMenuItem';
import { personalCalendarsLoaded } from './personalCalendarState';

export const CalendarMenuAPI = {
  fetchContextualMenu: (token: string, accountId?: number) =>
    RequestAPI.get(`api/v2/accounts/${accountId}/calendars`, {}, { Authorization: `Bearer ${token}` }),
};

/** Loads the calendars and consoles that the user may open. */
export const fetchContextualMenu =
  (onFailure = () => {}): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(menuRequested());
    try {
      const accountId = getSessionAccount(getState())?.id;
      const menu = await CalendarMenuAPI.fetchContextualMenu(getUserToken(getState()), accountId);
      dispatch(groupCalendarsLoaded(parseList(menu.schedule, (json) => new GroupCalendarMenuItem(json))));
      dispatch(personalCalendarsLoaded(parseList(menu.personal, PersonalCalendarMenuItem.parse)));
      dispatch(consolesLoaded(parseList(menu.hospital, (json) => new HospitalDashboard(json))));
      dispatch(menuFetched());
    } catch {
      dispatch(menuFailed());
      onFailure();
    }
  };
