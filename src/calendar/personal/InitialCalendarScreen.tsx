import { useEffect } from 'react';
import { openRoute } from '../../main/navigation/NavigationService';
import { loadCalendarRoute } from '../../main/storage/authStorage';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch } from '../../main/store/hooks';
import { getCurrentGroup } from '../groups/groupState';
import { CalendarNavBar } from './CalendarNavBar';
import { setSelectedMenu } from './calendarMenuState';

/** Goes on to the calendar that was chosen last. */
const reopenCalendar = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const route = await loadCalendarRoute();
  if (route === 'groupCalendarRoot') dispatch(setSelectedMenu(getCurrentGroup(getState())));
  if (route === 'ShiftTradesNavigator') dispatch(setSelectedMenu(route));
  openRoute(route === 'groupCalendarRoot' || route === 'ShiftTradesNavigator' ? route : 'personalCalendarRoot');
};

export function InitialCalendarScreen() {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(reopenCalendar());
  }, [dispatch]);
  return <CalendarNavBar />;
}
