import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../../app/store';
import { nowWithTimezone, toDayString } from '../../i18n/dates';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { action } from '../../main/store/action';
import { Colors } from '../../main/theme/colors';
import { getActivatedDisplaySettings } from './calendarSettingsState';
import { Events } from './events';
import type { PersonalCalendarMenuItem } from './personalCalendarMenuItem';

/** From the first moment of a day up to the last one of a day, or up to the first one of the day after. */
interface Window {
  startDate: Moment;
  endDate: Moment;
}

export interface PersonalCalendarState {
  /** The start of the day that the calendar shows. */
  selectedDate: Moment;
  /** What starts on the days held, of all kinds, hidden ones included. */
  events: Events;
  /**
   * The days that `events` covers, such as "2026-03-10": whole weeks around a month. Each has the number of the request
   * that its items come from, so that an older answer never replaces a newer one.
   */
  heldDays: Record<string, number>;
  /** How many requests for events were sent. Each is known by its number. */
  requests: number;
  /** The days that the calendar wants to hold; absent until it has asked for a month. */
  wanted?: Window;
  /** The request sent last has no answer yet. */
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
  heldDays: {},
  requests: 0,
  wanted: undefined,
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

export const getSelectedDate = (state: RootState) => state.personalCalendar.selectedDate;
export const getEvents = (state: RootState) => state.personalCalendar.events;
export const isInitialEventsFetched = (state: RootState) => state.personalCalendar.initialEventsFetched;
export const getFetchedMonths = (state: RootState) => state.personalCalendar.fetchedMonths;
export const hasAlreadyFetchedMonth = (state: RootState, date: Moment) =>
  getFetchedMonths(state).some((month) => month.isSame(date, 'month'));

/** Whether the items of that month are there. Only then it is empty when it has none. */
export const isMonthHeld = (state: RootState, date: Moment) =>
  [date.clone().startOf('month'), date.clone().endOf('month')].every(
    (day) => toDayString(day) in state.personalCalendar.heldDays,
  );

/** What the calendar marks and what its list shows: all that is held, of the kinds that the user wants to see. */
export const getEventsForListing = createSelector([getEvents, getActivatedDisplaySettings], (events, kinds) =>
  events.applyFilters(kinds),
);
export const getEventsForCalendar = getEventsForListing;

/** The first item of the calendar with that id. */
export const findEvent = (state: RootState, id?: number) => getEvents(state).findById(id);

/** The colour in which the items of a group are drawn. */
export const getGroupColor = (state: RootState, group?: { id?: number }) =>
  (group && state.personalCalendar.groupColors.find(({ id }) => id === group.id)?.color) || Colors.aquaGreen;
