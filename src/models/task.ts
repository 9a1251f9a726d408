import type { Moment } from 'moment-timezone';
import { Account } from './account';
import { parseSpan } from './event';
import { Group } from './group';
import { type Json, parseList, recordOf } from './record';

/** One period of an absence. */
interface DateRange {
  startDate: string;
  endDate: string;
  allDay?: boolean;
  /** The parts of the day: "m", "a", "e", "n". */
  slots?: string[];
}

interface TaskFields {
  id?: number;
  account?: Account;
  group?: Group;
  name?: string;
  startTime?: Moment;
  endTime?: Moment;
  /** The start in the very text that the service sent: it names the occurrence when a meeting of a series is answered. */
  startText?: string;
  allDay?: boolean;
  /** The shift or meeting in the calendar. */
  eventId?: number;
  /** Who has the shift or hands the meeting over, and who is to get it. */
  sourceAccount?: Account;
  targetAccount?: Account;
  /** It is a part of a shift. */
  splitted?: boolean;
  /** The periods of an absence; nothing else has them. */
  dateRanges?: DateRange[];
  convocation?: boolean;
  /** The rule of a series (RFC 5545). */
  rrule?: string;
  /** What the user answered to an invitation. */
  currentAnswer?: 'yes' | 'no';
  /** What became of the handing over of a meeting. */
  answer?: 'accepted' | 'refused' | 'cancelled';
}

/** What a notification is about: a shift, a meeting, its handing over, or an absence. */
export class Task extends recordOf<TaskFields>({
  id: undefined,
  account: undefined,
  group: undefined,
  name: undefined,
  startTime: undefined,
  endTime: undefined,
  startText: undefined,
  allDay: undefined,
  eventId: undefined,
  sourceAccount: undefined,
  targetAccount: undefined,
  splitted: undefined,
  dateRanges: undefined,
  convocation: undefined,
  rrule: undefined,
  currentAnswer: undefined,
  answer: undefined,
}) {
  isAnAbsence() {
    return !!this.dateRanges;
  }

  /** Tells the tasks of one list apart, also those of a series, which share their id. */
  getListingId() {
    return this.id && this.id !== this.eventId ? String(this.id) : `${this.name}/${this.startTime?.format()}`;
  }

  isAccepted() {
    return this.currentAnswer === 'yes';
  }

  isDeclined() {
    return this.currentAnswer === 'no';
  }

  static parse(json: Json) {
    const isOfWholeDays = json.allDay ?? isMeetingOfWholeDays(json);
    const { startTime, endTime } = parseSpan({ ...json, allDay: isOfWholeDays });
    const [source, target] = [json.sourceAccount ?? json.accountFrom, json.targetAccount ?? json.accountTo];
    const absence = json.absenceGroups?.[0];
    const ranges = absence?.dateRanges?.length ? absence.dateRanges : absence?.restrictions?.[0]?.dateRanges;
    return new Task({
      id: json.id || json.schedule_event_id,
      account: json.account ? Account.parse(json.account) : undefined,
      group: json.group ? Group.parse(json.group) : undefined,
      name: absence ? (absence.category?.name ?? '') : json.name,
      startTime,
      endTime,
      startText: json.startTime,
      allDay: isOfWholeDays || lastsOneDay(startTime, endTime),
      eventId: json.schedule_event_id || json.meetingId,
      sourceAccount: source ? Account.parse(source) : undefined,
      targetAccount: target ? Account.parse(target) : undefined,
      splitted: json.splitted || false,
      dateRanges: absence && (ranges ?? []),
      convocation: json.convocation || false,
      rrule: json.rrule || '',
      currentAnswer: json.currentAnswer || undefined,
      answer: json.answer,
    });
  }

  static parseExchanges(exchanges: Json) {
    return parseList(exchanges, ({ task, splitted, fromAccount, targetAccount }) =>
      Task.parse({ ...task, splitted, targetAccount, sourceAccount: fromAccount }),
    );
  }
}

/** The handing over of a meeting doesn't say it: its times are midnights of where they were written. */
const isMeetingOfWholeDays = ({ meetingId, startTime, endTime }: Json) =>
  !!meetingId && [startTime, endTime].every((text) => /T00:00/.test(text));

/** Whether these times, which come without a word on it, are those of a whole day. */
function lastsOneDay(start?: Moment, end?: Moment) {
  return !!start && !!end && start.hour() === 0 && end.hour() === 0 && end.diff(start, 'days') === 1;
}
