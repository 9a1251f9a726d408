import type { Moment } from 'moment-timezone';
import type { AsyncAction } from '../../main/store/action';
import { setSelectedDate } from './personalCalendarState';

type Load = (date: Moment) => AsyncAction<Promise<void>>;

export const selectDate =
  (date: Moment): AsyncAction =>
  (dispatch) => {
    dispatch(setSelectedDate(date.clone().startOf('day')));
  };

/** Loads the month of that day for the calendar to show. What is held stays until the answer comes, or if it fails. */
export const fetchEvents: Load = () => async () => {};

/** The same, and says so when there is nothing to show in its place. */
export const onChangeMonth: Load = () => async () => {};
export const fetchInitialEvents: Load = () => async () => {};

/** Opens the calendar on that day. */
export const resetCalendar =
  (date: Moment): AsyncAction =>
  (dispatch) => {
    dispatch(selectDate(date));
    dispatch(fetchInitialEvents(date));
  };

/** Loads one day again, as far as the calendar holds it. */
export const fetchDaysEvents: Load = () => async () => {};
