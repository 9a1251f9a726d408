import type { Moment } from 'moment-timezone';
import { monthsBetween, t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import type { RequestFailure } from '../../main/rest/client';
import { getInvalidUserAgreement, getUserToken, userAgreementRefused } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { EventAPI } from './EventAPI';
import { Events } from './events';
import {
  eventsFailed,
  eventsFetched,
  eventsRequested,
  hasMonthFailed,
  monthsFetched,
  monthWindow,
  setSelectedDate,
  type Window,
} from './personalCalendarState';

type Load = (date: Moment) => AsyncAction<Promise<void>>;

export const selectDate =
  (date: Moment): AsyncAction =>
  (dispatch) => {
    dispatch(setSelectedDate(date.clone().startOf('day')));
  };

const fetchEventsBetween =
  (window: Window, wanted?: Window): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(eventsRequested(wanted));
    const request = getState().personalCalendar.requests;
    try {
      const answer = await EventAPI.fetchEvents(getUserToken(getState()), window.startDate, window.endDate);
      dispatch(eventsFetched(request, Events.parse(answer.events), window));
      dispatch(monthsFetched(monthsBetween(window.startDate, window.endDate)));
    } catch (failure) {
      if ((failure as Partial<RequestFailure>).status === 403) dispatch(userAgreementRefused());
      dispatch(eventsFailed(request));
    }
  };

/** Loads the month of that day for the calendar to show. What is held stays until the answer comes, or if it fails. */
export const fetchEvents: Load = (date) => fetchEventsBetween(monthWindow(date), monthWindow(date));

/** The same, and tells of a failure when there is nothing of that month to show. */
export const onChangeMonth: Load = (date) => async (dispatch, getState) => {
  await dispatch(fetchEvents(date));
  if (!hasMonthFailed(getState(), date) || getInvalidUserAgreement(getState())) return;
  Alert.alert(t('error.impossibleDisplayInformation'), [
    { text: t('ok') },
    { text: t('retry'), onPress: () => dispatch(onChangeMonth(date)) },
  ]);
};
export const fetchInitialEvents = onChangeMonth;

/** Opens the calendar on that day. */
export const resetCalendar =
  (date: Moment): AsyncAction =>
  (dispatch) => {
    dispatch(selectDate(date));
    dispatch(fetchInitialEvents(date));
  };

/** Loads a day again, as far as the calendar holds it. */
export const fetchDaysEvents: Load = (day) => {
  const startDate = day.clone().startOf('day');
  return fetchEventsBetween({ startDate, endDate: startDate.clone().add(1, 'day') });
};

/** The same for the month of that day. */
export const refreshMonth: Load = (date) => fetchEventsBetween(monthWindow(date));
