import type { Moment } from 'moment-timezone';
import { toDayString } from '../../i18n/dates';
import type { Event } from '../../models/event';
import { Meeting } from '../../models/meeting';
import { type Json, parseList, recordOf } from '../../models/record';
import { parsePreview } from '../../models/trades/parse';
import type { Schedule } from '../../models/trades/schedule';
import { Absence } from './absence';
import type { DisplaySetting } from './calendarSettingsState';
import { PendingAssignment } from './pendingAssignment';

interface EventsFields {
  absences: Absence[];
  /** A meeting over several days stands here once a day. */
  meetings: Meeting[];
  /** Shifts that the user asked to take or to leave, until an administrator decides. */
  pendingAssignments: PendingAssignment[];
  /** The user's shifts. */
  schedules: Schedule[];
  /** Shifts that others offer. */
  marketplace: Schedule[];
}

/** Everything that the personal calendar shows, by kind. */
export class Events extends recordOf<EventsFields>({
  absences: [],
  meetings: [],
  pendingAssignments: [],
  schedules: [],
  marketplace: [],
}) {
  /** In the order in which items of the same time follow each other. */
  getAll(): Event[] {
    return [...this.absences, ...this.meetings, ...this.pendingAssignments, ...this.schedules, ...this.marketplace];
  }

  getAllSortedByDate(): Event[] {
    return this.getAll().sort((a, b) => (a.startTime?.valueOf() ?? 0) - (b.startTime?.valueOf() ?? 0));
  }

  getOnCalls() {
    return this.schedules.filter((shift) => shift.onCall);
  }

  findById(id: unknown): Event | undefined {
    return this.getAll().find((event) => event.id === id);
  }

  /** What is left without everything that still waits for an answer; offers of others always do. */
  filterPending(): Events {
    const isSettled = (event: Event) => !event.isPending();
    return this.merge({
      absences: this.absences.filter(isSettled),
      meetings: this.meetings.filter(isSettled),
      pendingAssignments: [],
      schedules: this.schedules.filter(isSettled),
    });
  }

  /** The items of these kinds. */
  applyFilters(kinds: DisplaySetting['key'][]): Events {
    const shows = (kind: DisplaySetting['key']) => kinds.includes(kind);
    return this.merge({
      absences: shows('absence_event') ? this.absences : [],
      meetings: this.meetings.filter((meeting) =>
        shows(meeting.hasDeclined() ? 'declined_meeting_event' : 'meeting_event'),
      ),
      pendingAssignments: shows('schedule_event') ? this.pendingAssignments : [],
      schedules: shows('schedule_event') ? this.schedules : [],
      marketplace: shows('marketplace_event') ? this.marketplace : [],
    });
  }

  /** The items that start on one of these days, both included. */
  filterEventsBetween(from: Moment, to: Moment): Events {
    const [start, end] = [from.clone().startOf('day'), to.clone().endOf('day')];
    const isBetween = ({ startTime }: Event) => !!startTime?.isBetween(start, end, undefined, '[]');
    return this.merge({
      absences: this.absences.filter(isBetween),
      meetings: this.meetings.filter(isBetween),
      pendingAssignments: this.pendingAssignments.filter(isBetween),
      schedules: this.schedules.filter(isBetween),
      marketplace: this.marketplace.filter(isBetween),
    });
  }

  /** With the items of these days as the other collection has them; the other days stay. */
  replaceDays(days: Set<string>, other: Events): Events {
    const isOnThem = ({ startTime }: Event) => !!startTime && days.has(toDayString(startTime));
    const joined = <Item extends Event>(held: Item[], answered: Item[]) => [
      ...held.filter((item) => !isOnThem(item)),
      ...answered.filter(isOnThem),
    ];
    return this.merge({
      absences: joined(this.absences, other.absences),
      meetings: joined(this.meetings, other.meetings),
      pendingAssignments: joined(this.pendingAssignments, other.pendingAssignments),
      schedules: joined(this.schedules, other.schedules),
      marketplace: joined(this.marketplace, other.marketplace),
    });
  }

  /** The five lists of an answer; one that is missing fails, since its items would seem to be gone. */
  static parse(json: Json) {
    for (const list of ['absences', 'meetings', 'marketplace', 'pendingAssignments', 'schedules']) {
      if (!Array.isArray(json?.[list])) throw new Error(`The calendar came without its ${list}`);
    }
    return new Events({
      absences: parseList(json.absences, Absence.parse),
      meetings: Meeting.parseMultiple(json.meetings),
      pendingAssignments: parseList(json.pendingAssignments, PendingAssignment.parse),
      schedules: parseList(json.schedules, (row) => parsePreview(row)),
      marketplace: parseList(json.marketplace, (row) => parsePreview(row)),
    });
  }
}
