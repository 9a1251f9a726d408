import type { Moment } from 'moment-timezone';
import { t, toDayString } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import type { OverlayHandle } from '../../main/components/overlays/OverlayHost';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import type { RequestFailure } from '../../main/rest/client';
import { shared } from '../../main/rest/latest';
import { getInvalidUserAgreement, getUserToken, userAgreementRefused } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { EventAPI } from './EventAPI';
import { Events } from './events';
import {
  eventsFailed,
  eventsFetched,
  eventsRequested,
  getSelectedDate,
  hasMonthFailed,
  isMonthHeld,
  monthWindow,
  setSelectedDate,
  type Window,
  windowWanted,
} from './personalCalendarState';

type Load = (date: Moment) => AsyncAction<Promise<void>>;

export const selectDate =
  (date: Moment): AsyncAction =>
  (dispatch) => {
    dispatch(setSelectedDate(date.clone().startOf('day')));
  };

/** What says that a month can't be shown, until it can. */
let failureAlert: OverlayHandle | undefined;

const fetchEventsBetween =
  (window: Window): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(eventsRequested());
    const request = getState().personalCalendar.requests;
    try {
      const answer = await EventAPI.fetchEvents(getUserToken(getState()), window.startDate, window.endDate);
      dispatch(eventsFetched(request, Events.parse(answer.events), window));
      failureAlert?.close();
    } catch (failure) {
      if ((failure as Partial<RequestFailure>).status === 403) dispatch(userAgreementRefused());
      dispatch(eventsFailed(request, window));
    }
  };

const tellOfFailure =
  (date: Moment): AsyncAction =>
  (dispatch, getState) => {
    if (!hasMonthFailed(getState(), date) || getInvalidUserAgreement(getState())) return;
    failureAlert = Alert.alert(t('error.impossibleDisplayInformation'), [
      { text: t('ok') },
      { text: t('retry'), onPress: () => dispatch(onChangeMonth(date)) },
    ]);
  };

/** Turns the calendar to a month. What it holds stays until the answer comes, or if it fails. */
const showMonth =
  (date: Moment, tells: boolean): AsyncAction<Promise<void>> =>
  (dispatch, getState) => {
    const window = monthWindow(date);
    dispatch(windowWanted(window));
    // Several taps, or a tab and its screen, ask for the same; but after a change an earlier answer won't do.
    const firstDay = toDayString(window.startDate);
    const key = `events ${getUserToken(getState())} ${firstDay} ${getState().personalCalendar.heldDays[firstDay]}`;
    const load = () => shared(key, () => dispatch(fetchEventsBetween(window)));
    return tells ? shared(`${key} telling`, () => load().then(() => dispatch(tellOfFailure(date)))) : load();
  };

export const fetchEvents: Load = (date) => showMonth(date, false);

/** The same, and tells of a failure when there is nothing of that month to show. */
export const onChangeMonth: Load = (date) => showMonth(date, true);
export const fetchInitialEvents = onChangeMonth;

/** The month shown, once more. */
export const reloadCalendar = (): AsyncAction<Promise<void>> => (dispatch, getState) =>
  dispatch(fetchInitialEvents(getSelectedDate(getState())));

/** The same at the user's wish. Who goes on seeing the former items is told that they aren't new. */
export const refreshCalendar = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  await dispatch(reloadCalendar());
  const state = getState();
  const isOld = state.personalCalendar.failed && isMonthHeld(state, getSelectedDate(state));
  if (isOld && !getInvalidUserAgreement(state)) ToastMessage({ text: t('calendar.calendarsNotLoaded') });
};

/** Opens the calendar on that day. */
export const resetCalendar =
  (date: Moment): AsyncAction<Promise<void>> =>
  (dispatch) => {
    dispatch(selectDate(date));
    return dispatch(fetchInitialEvents(date));
  };

/** Loads a day again, as far as the calendar holds it. */
export const fetchDaysEvents: Load = (day) => {
  const startDate = day.clone().startOf('day');
  return fetchEventsBetween({ startDate, endDate: startDate.clone().add(1, 'day') });
};

/** The same for the month of that day. */
export const refreshMonth: Load = (date) => fetchEventsBetween(monthWindow(date));
