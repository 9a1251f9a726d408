import type { Event } from '../../models/event';
import type { Meeting } from '../../models/meeting';
import { recordOf } from '../../models/record';
import type { Schedule } from '../../models/trades/schedule';

interface EventsFields {
  absences: Event[];
  /** A meeting over several days stands here once a day. */
  meetings: Meeting[];
  /** Shifts that others offer. */
  marketplace: Schedule[];
  /** Shifts that the user asked to take or to leave, until an administrator decides. */
  pendingAssignments: Schedule[];
  /** The user's shifts. */
  schedules: Schedule[];
}

/** Everything that the personal calendar shows, by kind. */
export class Events extends recordOf<EventsFields>({
  absences: [],
  meetings: [],
  marketplace: [],
  pendingAssignments: [],
  schedules: [],
}) {}
