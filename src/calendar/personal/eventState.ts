import { createReducer } from '@reduxjs/toolkit';
import type { Assignable } from '../../models/assignableEvent';
import type { Group } from '../../models/group';
import type { Schedule } from '../../models/trades/schedule';
import type { Attendee } from './attendee';

export interface EventState {
  /** The groups whose tasks the user may add, each with the tasks of the day asked for last. */
  assignableGroups: Group[];
  /** Tasks or shifts are being loaded, or an event is being deleted. */
  fetching: boolean;
  /** The tasks ticked on the screen that adds them. */
  selectedEvents: Assignable[];
  /** The shifts that the shift picker offers. */
  schedules: Schedule[];
  /** Who is invited to the meeting loaded last, the user included. */
  attendees: Attendee[];
}

export const defaultEventState: EventState = {
  assignableGroups: [],
  fetching: false,
  selectedEvents: [],
  schedules: [],
  attendees: [],
};

export const eventReducer = createReducer(defaultEventState, () => {});
