import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { Assignable } from '../../models/assignableEvent';
import type { Group } from '../../models/group';
import type { Meeting } from '../../models/meeting';
import {
  eventDeleted,
  eventDeletionFailed,
  eventDeletionRequested,
  type InvitationAnswer,
} from '../editing/eventChanges';
import type { Attendee } from './attendee';
import { invitationAnswered } from './personalCalendarState';

type AssignableChanges = Parameters<Assignable['merge']>[0];

interface Invited {
  /** The user is among them. */
  list: Attendee[];
  /** The load that is under way, or has failed. Without one they are all there: only then an empty list says that nobody is. */
  load?: number;
}

export interface EventState {
  /** The groups whose tasks the user may add, each with the tasks of the day asked for last. */
  assignableGroups: Group[];
  /** That day. */
  assignablesOf?: string;
  /** What the user has changed of these tasks, by their ids. It counts for whatever a later load brings. */
  assignableChanges: Record<string, AssignableChanges>;
  /** Tasks are being loaded, or an event is being deleted. */
  fetching: boolean;
  /** The tasks ticked on the screen that adds them. */
  selectedEvents: Assignable[];
  /** Who is invited to the meetings that are open: there can be several, in the calendar and above it. */
  attendees: { [meeting: string]: Invited };
  /** What the user has answered to invitations, in the order in which the service took it. */
  answers: InvitationAnswer[];
}

export const defaultEventState: EventState = {
  assignableGroups: [],
  assignablesOf: undefined,
  assignableChanges: {},
  fetching: false,
  selectedEvents: [],
  attendees: {},
  answers: [],
};

/** The occurrences of a series share their id, but not their answers. Any other meeting stays the same when it is moved. */
const keyOf = ({ id, isRecurrent, startText }: Meeting) => (isRecurrent ? `${id} ${startText}` : `${id}`);

export const attendeesRequested = action('event/FETCH_ATTENDEES_REQUEST', (meeting: Meeting, load: number) => ({
  key: keyOf(meeting),
  load,
}));
export const attendeesFetched = action(
  'event/FETCH_ATTENDEES_SUCCESS',
  (meeting: Meeting, load: number, list: Attendee[]) => ({ key: keyOf(meeting), load, list }),
);

/** Of a meeting that isn't open any more: others may be invited before it is looked at again. */
export const attendeesForgotten = action('event/CLEAR_ATTENDEES', (meeting: Meeting) => ({ key: keyOf(meeting) }));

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

export const eventReducer = createReducer(defaultEventState, (builder) => {
  const busy = (state: { fetching: boolean }) => {
    state.fetching = true;
  };
  const idle = (state: { fetching: boolean }) => {
    state.fetching = false;
  };
  builder
    .addCase(attendeesRequested, (state, { key, load }) => {
      state.attendees[key] = { list: state.attendees[key]?.list ?? [], load };
    })
    .addCase(attendeesFetched, (state, { key, load, list }) => {
      if (state.attendees[key]?.load === load) state.attendees[key] = { list };
    })
    .addCase(attendeesForgotten, (state, { key }) => {
      delete state.attendees[key];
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
    .addCase(eventDeletionRequested, busy)
    .addCase(eventDeleted, idle)
    .addCase(eventDeletionFailed, idle);
});

const nobody: Attendee[] = [];
export const getAttendees = ({ event }: RootState, meeting: Meeting) => event.attendees[keyOf(meeting)]?.list ?? nobody;
/** Whether the list of attendees is complete; a failed load leaves one that isn't. */
export const areAttendeesLoaded = ({ event }: RootState, meeting: Meeting) => {
  const invited = event.attendees[keyOf(meeting)];
  return !!invited && invited.load === undefined;
};
export const getInvitationAnswers = (state: RootState) => state.event.answers;
