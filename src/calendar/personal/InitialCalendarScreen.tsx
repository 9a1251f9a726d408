import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { nowWithTimezone } from '../../i18n';
import { openRoute } from '../../main/navigation/NavigationService';
import { loadCalendarRoute } from '../../main/storage/authStorage';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch } from '../../main/store/hooks';
import { getCurrentGroup } from '../groups/groupState';
import { CalendarNavBar } from './CalendarNavBar';
import { setSelectedMenu } from './calendarMenuState';
import { resetCalendar } from './personalCalendarActions';

/** Goes on to the calendar that was chosen last, unless a link or a notification has led elsewhere meanwhile. */
const reopenCalendar =
  (isInFront: () => boolean): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const route = await loadCalendarRoute();
    if (!isInFront()) return;
    const isOther = route === 'groupCalendarRoot' || route === 'ShiftTradesNavigator';
    if (route === 'groupCalendarRoot') dispatch(setSelectedMenu(getCurrentGroup(getState())));
    if (route === 'ShiftTradesNavigator') dispatch(setSelectedMenu(route));
    // The own calendar asks for its items once it has been drawn: by then they are on their way.
    if (!isOther) dispatch(resetCalendar(nowWithTimezone()));
    openRoute(isOther ? route : 'personalCalendarRoot');
  };

/** Shows nothing by itself: whoever comes back to it is led on as well. */
export function InitialCalendarScreen() {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  useEffect(() => {
    let isInFront = isFocused;
    if (isFocused) dispatch(reopenCalendar(() => isInFront));
    return () => {
      isInFront = false;
    };
  }, [isFocused, dispatch]);
  return <CalendarNavBar />;
}
