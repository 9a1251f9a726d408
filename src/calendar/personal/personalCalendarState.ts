import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../i18n/dates';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { action } from '../../main/store/action';
import { Events } from './events';
import type { PersonalCalendarMenuItem } from './personalCalendarMenuItem';

export interface PersonalCalendarState {
  /** The start of the day that the calendar shows. */
  selectedDate: Moment;
  /** The events of the months loaded last, of all kinds, hidden ones included. */
  events: Events;
  fetchingEvents: boolean;
  /** The personal calendars of the menu other than the user's own. */
  personalCalendars: PersonalCalendarMenuItem[];
  /** The user's own calendar; absent until the menu has been loaded. */
  ownCalendar?: PersonalCalendarMenuItem;
  /** The colour of each personal calendar, by its id. */
  groupColors: { id?: number; color?: string }[];
  /** A time in each month that was loaded so far, in ascending order. */
  fetchedMonths: Moment[];
  /** The first load has ended, well or not. */
  initialEventsFetched: boolean;
}

const startOfToday = () => nowWithTimezone().startOf('day');

export const defaultPersonalCalendarState = (): PersonalCalendarState => ({
  selectedDate: startOfToday(),
  events: new Events(),
  fetchingEvents: false,
  personalCalendars: [],
  ownCalendar: undefined,
  groupColors: [],
  fetchedMonths: [],
  initialEventsFetched: false,
});

export const setSelectedDate = action('personalCalendar/SET_SELECTED_DATE', (date: Moment) => ({ date }));

/** The personal calendars of the menu, the user's own among them. */
export const personalCalendarsLoaded = action(
  'personalCalendar/SET_PERSONAL_CALENDARS',
  (calendars: PersonalCalendarMenuItem[]) => {
    const ownCalendar = calendars.find((calendar) => calendar.own);
    return {
      ownCalendar,
      personalCalendars: calendars.filter((calendar) => calendar !== ownCalendar),
      groupColors: calendars.map(({ id, color }) => ({ id, color })),
    };
  },
);

export const personalCalendarReducer = createReducer(defaultPersonalCalendarState, (builder) => {
  builder
    .addCase(setSelectedDate, (state, { date }) => {
      state.selectedDate = date;
    })
    .addCase(dateTimezoneChanged, (state) => {
      state.selectedDate = startOfToday();
    })
    .addCase(personalCalendarsLoaded, (state, { personalCalendars, ownCalendar, groupColors }) => {
      Object.assign(state, { personalCalendars, ownCalendar, groupColors });
    });
});
