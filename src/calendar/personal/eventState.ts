import { createReducer, createSelector } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { Assignable } from '../../models/assignableEvent';
import type { Group } from '../../models/group';
import type { Schedule } from '../../models/trades/schedule';
import {
  eventDeleted,
  eventDeletionFailed,
  eventDeletionRequested,
  type InvitationAnswer,
} from '../editing/eventChanges';
import type { Attendee } from './attendee';
import { invitationAnswered } from './personalCalendarState';

type AssignableChanges = Parameters<Assignable['merge']>[0];

export interface EventState {
  /** The groups whose tasks the user may add, each with the tasks of the day asked for last. */
  assignableGroups: Group[];
  /** That day. */
  assignablesOf?: string;
  /** What the user has changed of these tasks, by their ids. It counts for whatever a later load brings. */
  assignableChanges: Record<string, AssignableChanges>;
  /** Tasks or shifts are being loaded, or an event is being deleted. */
  fetching: boolean;
  /** The tasks ticked on the screen that adds them. */
  selectedEvents: Assignable[];
  /** The shifts that the shift picker offers. */
  schedules: Schedule[];
  /** Who is invited to the meeting shown, the user included. */
  attendees: Attendee[];
  /** The meeting that the attendees belong to; absent while none is shown. */
  attendeesOf?: number;
  /** They are all there, as the last load brought them: only then an empty list means that nobody is invited. */
  attendeesLoaded: boolean;
  /** What the user has answered to invitations, in the order in which the service took it. */
  answers: InvitationAnswer[];
}

export const defaultEventState: EventState = {
  assignableGroups: [],
  assignablesOf: undefined,
  assignableChanges: {},
  fetching: false,
  selectedEvents: [],
  schedules: [],
  attendees: [],
  attendeesOf: undefined,
  attendeesLoaded: false,
  answers: [],
};

export const attendeesRequested = action('event/FETCH_ATTENDEES_REQUEST', (meetingId?: number) => ({ meetingId }));
export const attendeesFetched = action('event/FETCH_ATTENDEES_SUCCESS', (attendees: Attendee[]) => ({ attendees }));
export const attendeesFailed = action('event/FETCH_ATTENDEES_FAILURE');
export const clearAttendees = action('event/CLEAR_ATTENDEES');

export const assignableEventsRequested = action('event/FETCH_ASSIGNABLE_EVENTS_REQUEST', (day: string) => ({ day }));
export const assignableEventsFetched = action('event/FETCH_ASSIGNABLE_EVENTS_SUCCESS', (groups: Group[]) => ({
  groups,
}));
export const assignableEventsFailed = action('event/FETCH_ASSIGNABLE_EVENTS_FAILURE');
export const assignableEventUpdated = action(
  'event/UPDATE_ASSIGNABLE_EVENT',
  (assignableEvent: Assignable, changes: AssignableChanges) => ({ assignableEvent, changes }),
);
export const updateSelectedEvents = action('event/UPDATE_SELECTED_EVENTS', (events: Assignable[]) => ({ events }));
export const clearSelectedEvents = action('event/CLEAR_SELECTED_EVENTS');

export const schedulesRequested = action('eventActions/FETCH_SCHEDULES_REQUEST');
export const schedulesFetched = action('eventActions/FETCH_SCHEDULES_SUCCESS', (schedules: Schedule[]) => ({
  schedules,
}));
export const schedulesFailed = action('eventActions/FETCH_SCHEDULES_FAILURE');

export const eventReducer = createReducer(defaultEventState, (builder) => {
  const busy = (state: { fetching: boolean }) => {
    state.fetching = true;
  };
  const idle = (state: { fetching: boolean }) => {
    state.fetching = false;
  };
  builder
    .addCase(attendeesRequested, (state, { meetingId }) => {
      if (state.attendeesOf !== meetingId) state.attendees = [];
      state.attendeesOf = meetingId;
      state.attendeesLoaded = false;
    })
    .addCase(attendeesFetched, (state, { attendees }) => {
      state.attendees = attendees;
      state.attendeesLoaded = true;
    })
    .addCase(clearAttendees, (state) => {
      state.attendees = [];
      state.attendeesOf = undefined;
      state.attendeesLoaded = false;
    })
    .addCase(invitationAnswered, (state, { invitation, answer, answerKind }) => {
      state.answers.push({ invitation, answer, answerKind });
    })
    .addCase(assignableEventsRequested, (state, { day }) => {
      state.fetching = true;
      // Those of another day must not be taken for this one's.
      if (state.assignablesOf !== day) state.assignableGroups = [];
      state.assignablesOf = day;
    })
    .addCase(assignableEventsFetched, (state, { groups }) => {
      state.fetching = false;
      state.assignableGroups = groups.map((group) =>
        group.set(
          'availableEvents',
          group.availableEvents?.map((task) => task.merge(state.assignableChanges[`${task.id}`] ?? {})),
        ),
      );
      // What somebody else has taken can't be chosen any more.
      const offered = state.assignableGroups.flatMap((group) => group.availableEvents ?? []);
      state.selectedEvents = state.selectedEvents.flatMap(({ id }) => offered.find((task) => task.id === id) ?? []);
    })
    .addCase(assignableEventsFailed, idle)
    .addCase(assignableEventUpdated, (state, { assignableEvent, changes }) => {
      const key = `${assignableEvent.id}`;
      state.assignableChanges[key] = { ...state.assignableChanges[key], ...changes };
      state.assignableGroups = state.assignableGroups.map((group) =>
        assignableEvent.belongsTo(group) ? group.updateAssignableEvent(assignableEvent) : group,
      );
      state.selectedEvents = state.selectedEvents.map((event) =>
        event.id === assignableEvent.id ? assignableEvent : event,
      );
    })
    .addCase(updateSelectedEvents, (state, { events }) => {
      state.selectedEvents = events;
    })
    .addCase(clearSelectedEvents, (state) => {
      state.selectedEvents = [];
      state.assignableGroups = [];
      state.assignableChanges = {};
    })
    .addCase(schedulesRequested, busy)
    .addCase(schedulesFetched, (state, { schedules }) => {
      state.fetching = false;
      state.schedules = schedules;
    })
    .addCase(schedulesFailed, (state) => {
      state.fetching = false;
    })
    .addCase(eventDeletionRequested, busy)
    .addCase(eventDeleted, idle)
    .addCase(eventDeletionFailed, idle);
});

export const getAttendees = (state: RootState) => state.event.attendees;
/** Whether the list of attendees is complete; a failed load leaves one that isn't. */
export const areAttendeesLoaded = (state: RootState) => state.event.attendeesLoaded;
export const getInvitationAnswers = (state: RootState) => state.event.answers;
export const getShifts = (state: RootState) => state.event.schedules;
export const getGuestsIncludingLoggedAccount = createSelector(getAttendees, (attendees) =>
  attendees.flatMap(({ account }) => account ?? []),
);
