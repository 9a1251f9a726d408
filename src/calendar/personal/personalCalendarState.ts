import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../../app/store';
import { endOfWeek, nowWithTimezone, startOfWeek, toDayString } from '../../i18n/dates';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { action } from '../../main/store/action';
import { Colors } from '../../main/theme/colors';
import type { Event } from '../../models/event';
import type { MeetingAnswer } from '../../models/meeting';
import { eventCreated, eventDeleted, type Occurrence, type RecurrencesAnswerKind } from '../editing/eventChanges';
import { relatedShiftsRemoved, shiftUpdated } from '../shifts/shiftState';
import { getActivatedDisplaySettings } from './calendarSettingsState';
import { Events } from './events';
import type { PersonalCalendarMenuItem } from './personalCalendarMenuItem';

/** From the first moment of a day up to the last one of a day, or up to the first one of the day after. */
export interface Window {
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
  /** They could not be loaded. */
  failed: boolean;
  /** The request sent last has no answer yet. */
  fetchingEvents: boolean;
  /** The personal calendars of the menu other than the user's own. */
  personalCalendars: PersonalCalendarMenuItem[];
  /** The user's own calendar; absent until the menu has been loaded. */
  ownCalendar?: PersonalCalendarMenuItem;
  /** The colour of each personal calendar, by its id. */
  groupColors: { id?: number; color?: string }[];
}

const startOfToday = () => nowWithTimezone().startOf('day');

export const defaultPersonalCalendarState = (): PersonalCalendarState => ({
  selectedDate: startOfToday(),
  events: new Events(),
  heldDays: {},
  requests: 0,
  wanted: undefined,
  failed: false,
  fetchingEvents: false,
  personalCalendars: [],
  ownCalendar: undefined,
  groupColors: [],
});

export const setSelectedDate = action('personalCalendar/SET_SELECTED_DATE', (date: Moment) => ({ date }));

/** The personal calendars of the menu, the user's own among them. */
export const personalCalendarsLoaded = action(
  'personalCalendar/SET_PERSONAL_CALENDARS',
  (calendars: PersonalCalendarMenuItem[]) => {
    const ownCalendar = calendars.find((calendar) => calendar.own);
    const personalCalendars = calendars.filter((calendar) => calendar !== ownCalendar);
    // The own calendar has the account's id, which a group may have too: the group's colour comes first.
    const colored = ownCalendar ? [...personalCalendars, ownCalendar] : personalCalendars;
    return { ownCalendar, personalCalendars, groupColors: colored.map(({ id, color }) => ({ id, color })) };
  },
);

/** The calendar turns to a month: it will hold those days as soon as their items have come. */
export const windowWanted = action('personalCalendar/WANT_WINDOW', (wanted: Window) => ({ wanted }));
export const eventsRequested = action('personalCalendar/FETCH_EVENTS_REQUEST');
export const eventsFetched = action(
  'personalCalendar/FETCH_EVENTS_SUCCESS',
  (request: number, events: Events, window: Window) => ({ request, events, window }),
);
export const eventsFailed = action('personalCalendar/FETCH_EVENTS_FAILURE', (request: number, window: Window) => ({
  request,
  window,
}));
/** The service has taken the user's answer to an invitation. */
export const invitationAnswered = action(
  'personalCalendar/ANSWER_INVITATION',
  (invitation: Occurrence, answer: MeetingAnswer, answerKind?: RecurrencesAnswerKind) => ({
    invitation,
    answer,
    answerKind,
  }),
);

function daysOf({ startDate, endDate }: Window): string[] {
  const days = [];
  for (const day = startDate.clone(); day.isBefore(endDate); day.add(1, 'day')) days.push(toDayString(day));
  return days;
}

const dayOf = ({ startTime }: Event) => (startTime ? toDayString(startTime) : '');

/** The whole weeks around a month. */
export const monthWindow = (date: Moment): Window => ({
  startDate: startOfWeek(date.clone().startOf('month')),
  endDate: endOfWeek(date.clone().endOf('month')),
});

const isSameWindow = (a: Window, b?: Window) => a.startDate.isSame(b?.startDate) && a.endDate.isSame(b?.endDate);

export const personalCalendarReducer = createReducer(defaultPersonalCalendarState, (builder) => {
  const endRequest = (state: Pick<PersonalCalendarState, 'fetchingEvents' | 'requests'>, request: number) => {
    if (request === state.requests) state.fetchingEvents = false;
  };
  /** What has changed here is newer than the answers that are still to come. */
  const change = (
    state: Pick<PersonalCalendarState, 'heldDays' | 'requests'> & { events: Pick<Events, 'getAll'> },
    events: Events,
  ) => {
    const kept = events.filter((event) => dayOf(event) in state.heldDays);
    if (!kept.hasSameItems(state.events)) state.events = kept;
    for (const day of Object.keys(state.heldDays)) state.heldDays[day] = state.requests;
  };

  builder
    .addCase(setSelectedDate, (state, { date }) => {
      state.selectedDate = date;
    })
    .addCase(dateTimezoneChanged, (state) => {
      state.selectedDate = startOfToday();
    })
    .addCase(personalCalendarsLoaded, (state, { personalCalendars, ownCalendar, groupColors }) => {
      Object.assign(state, { personalCalendars, ownCalendar, groupColors });
    })
    .addCase(windowWanted, (state, { wanted }) => {
      state.wanted = wanted;
      state.failed = false;
    })
    .addCase(eventsRequested, (state) => {
      state.requests++;
      state.fetchingEvents = true;
    })
    .addCase(eventsFetched, (state, { request, events, window }) => {
      endRequest(state, request);

      const answered = new Set(daysOf(window));
      const held: Record<string, number> = {};
      const taken = new Set<string>();
      for (const day of isSameWindow(window, state.wanted) ? answered : Object.keys(state.heldDays)) {
        const heldSince = state.heldDays[day] ?? 0;
        const isNewer = answered.has(day) && request > heldSince;
        if (isNewer) taken.add(day);
        held[day] = isNewer ? request : heldSince;
      }
      const kept = state.events.filter((event) => dayOf(event) in held && !taken.has(dayOf(event)));
      const joined = kept.concat(events.filter((event) => taken.has(dayOf(event))));
      // Mostly there is nothing new, and then nothing needs to be drawn again.
      if (!joined.hasSameItems(state.events)) state.events = joined;
      state.heldDays = held;
    })
    .addCase(eventsFailed, (state, { request, window }) => {
      endRequest(state, request);
      if (isSameWindow(window, state.wanted)) state.failed = true;
    })
    .addCase(invitationAnswered, (state, { invitation, answer, answerKind }) =>
      change(state, state.events.answerMeetings(invitation, answer, answerKind)),
    )
    .addCase(eventCreated, (state, { events }) => change(state, state.events.updateMeetings(events)))
    .addCase(eventDeleted, (state, { event, answerKind }) => change(state, state.events.removeEvent(event, answerKind)))
    .addCase(shiftUpdated, (state, { shift }) => change(state, state.events.updateShift(shift)))
    .addCase(relatedShiftsRemoved, (state, { shift }) => change(state, state.events.removeShiftsRelatedTo(shift)));
});

export const getSelectedDate = (state: RootState) => state.personalCalendar.selectedDate;
export const getEvents = (state: RootState) => state.personalCalendar.events;

export const isDayHeld = (state: RootState, day: Moment) => toDayString(day) in state.personalCalendar.heldDays;

/** Whether the items of that month are there. Only then it is empty when it has none. */
export const isMonthHeld = (state: RootState, date: Moment) =>
  isDayHeld(state, date.clone().startOf('month')) && isDayHeld(state, date.clone().endOf('month'));

/** Whether the calendar has asked for that month in vain and has nothing of it to show. */
export const hasMonthFailed = (state: RootState, date: Moment) =>
  !isMonthHeld(state, date) &&
  state.personalCalendar.failed &&
  isSameWindow(monthWindow(date), state.personalCalendar.wanted);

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
