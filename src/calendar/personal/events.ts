import moment from 'moment-timezone';
import type { Event } from '../../models/event';
import { Meeting, type MeetingAnswer } from '../../models/meeting';
import { type Json, parseList, recordOf } from '../../models/record';
import { parsePreview } from '../../models/trades/parse';
import { Schedule } from '../../models/trades/schedule';
import { covers, type Occurrence, type RecurrencesAnswerKind, withAnswer } from '../editing/eventChanges';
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

  filter(passes: (event: Event) => boolean): Events {
    return new Events({
      absences: this.absences.filter(passes),
      meetings: this.meetings.filter(passes),
      pendingAssignments: this.pendingAssignments.filter(passes),
      schedules: this.schedules.filter(passes),
      marketplace: this.marketplace.filter(passes),
    });
  }

  concat(other: Events): Events {
    return new Events({
      absences: [...this.absences, ...other.absences],
      meetings: [...this.meetings, ...other.meetings],
      pendingAssignments: [...this.pendingAssignments, ...other.pendingAssignments],
      schedules: [...this.schedules, ...other.schedules],
      marketplace: [...this.marketplace, ...other.marketplace],
    });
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

  updateShift(shift: Schedule): Events {
    return this.set(
      'schedules',
      this.schedules.map((other) => (other.id === shift.id ? shift : other)),
    );
  }

  /** Without the shifts that have a trade in common with that one. */
  removeShiftsRelatedTo(shift: Schedule): Events {
    const trades = new Set(shift.changeRequests.map(({ id }) => id));
    return this.set(
      'schedules',
      this.schedules.filter((other) => !other.changeRequests.some(({ id }) => trades.has(id))),
    );
  }

  /** With these meetings, in place of those with their ids. */
  updateMeetings(meetings: Meeting[]): Events {
    const ids = new Set(meetings.map(({ id }) => id));
    return this.set('meetings', [...this.meetings.filter(({ id }) => !ids.has(id)), ...meetings]);
  }

  /** With the user's answer to an invitation. */
  answerMeetings(answered: Occurrence, answer: MeetingAnswer, answerKind?: RecurrencesAnswerKind): Events {
    return this.set(
      'meetings',
      this.meetings.map((meeting) => withAnswer(meeting, { invitation: answered, answer, answerKind })),
    );
  }

  /** Without that item; of a series without the occurrences that the kind covers. */
  removeEvent(event: Event, answerKind?: RecurrencesAnswerKind): Events {
    if (event instanceof Meeting) {
      const isLeft = (meeting: Meeting) => !covers(event, meeting, answerKind);
      return this.set('meetings', this.meetings.filter(isLeft));
    }
    if (event instanceof Absence) {
      // The days of an absence share its id.
      const isLeft = ({ id, startTime }: Absence) => id !== event.id || !startTime?.isSame(event.startTime);
      return this.set('absences', this.absences.filter(isLeft));
    }
    if (event instanceof Schedule && !(event instanceof PendingAssignment)) {
      const isLeft = ({ id }: Schedule) => id !== event.id;
      return this.set('schedules', this.schedules.filter(isLeft));
    }
    return this;
  }

  /** Whether both hold the very same records; an answer that brings nothing new does. */
  hasSameItems(other: Pick<Events, 'getAll'>) {
    const others = other.getAll();
    const items = this.getAll();
    return items.length === others.length && items.every((event, index) => event === others[index]);
  }

  /** The five lists of an answer. One that is missing fails, or its items would seem to be gone. */
  static parse(json: Json) {
    const zone = moment().tz();
    const read = <Item extends Event>(name: keyof EventsFields, parse: (row: Json) => Item[]): Item[] => {
      if (!Array.isArray(json?.[name])) throw new Error(`The calendar came without its ${name}`);
      return json[name].flatMap((row: Json) =>
        parseOnce(`${name} ${zone} ${JSON.stringify(row, withoutAddress)}`, row, parse),
      );
    };
    return new Events({
      absences: read('absences', (row) => parseList([row], Absence.parse)),
      meetings: read('meetings', (row) => Meeting.parseMultiple([row])),
      pendingAssignments: read('pendingAssignments', (row) => parseList([row], PendingAssignment.parse)),
      schedules: read('schedules', (row) => parseList([row], parseShift)),
      marketplace: read('marketplace', (row) => parseList([row], parseShift)),
    });
  }
}

const parseShift = (row: Json) => parsePreview(row);

const parsed = new Map<string, Event[]>();

/** An attached file has another address each time. */
const withoutAddress = (key: string, value: unknown) => (key === 'url' || key === 'previewUrl' ? undefined : value);

/**
 * The calendar is asked for at every tap, and most rows are those of the answer before. The same row stays the same
 * record: reading it is what takes long, and what shows it needn't be drawn again.
 */
function parseOnce<Item extends Event>(key: string, row: Json, parse: (row: Json) => Item[]): Item[] {
  // Far more than two full months.
  if (parsed.size > 2000) parsed.clear();
  const events = parsed.get(key) ?? parse(row);
  parsed.set(key, events);
  return events as Item[];
}
