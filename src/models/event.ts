import moment, { type Moment } from 'moment-timezone';
import { Attachment } from './attachment';
import { Group } from './group';
import { type Json, parseList, parseTime, recordOf } from './record';
import { sharedTime } from './sharedTime';

export interface EventFields {
  id?: number;
  name?: string;
  description?: string;
  /** Attendance is compulsory. */
  convocation?: boolean;
  location?: string;
  /** Whether the owner hears of changes. */
  notifyOwner?: boolean;
  group?: Group;
  startTime?: Moment;
  endTime?: Moment;
  allDay?: boolean;
  attachments?: Attachment[];
}

/** What every item of a calendar has: meetings, shifts and absences build on it. */
export class Event extends recordOf<EventFields>({
  id: undefined,
  name: undefined,
  description: undefined,
  convocation: undefined,
  location: undefined,
  notifyOwner: undefined,
  group: undefined,
  startTime: undefined,
  endTime: undefined,
  allDay: undefined,
  attachments: undefined,
}) {
  hasDescription() {
    return !!this.description;
  }

  hasLocation() {
    return !!this.location;
  }

  /** What ends at midnight ends on the day before. */
  isOnMultipleDays() {
    return !!this.endTime && this.endTime.clone().subtract(1, 'millisecond').isAfter(this.startTime, 'day');
  }

  isPending() {
    return false;
  }

  isAllDay() {
    return !!this.allDay || (isMidnight(this.startTime) && isMidnight(this.endTime));
  }

  static attachmentsAreEquals(a: Event, b: Event) {
    if (!a.attachments || !b.attachments) return !a.attachments && !b.attachments;
    const others = b.attachments;
    return a.attachments.length === others.length && a.attachments.every((attachment) => others.includes(attachment));
  }

  /** What somebody does at the moment, as their summary tells it. */
  static parse(json: Json, groups: Group[]) {
    const acronym = groups.find((group) => group.id === json.groupId)?.acronym ?? json.name;
    return new Event({
      id: json.id,
      name: json.name,
      description: json.description || '',
      location: json.location || '',
      convocation: json.convocation || false,
      notifyOwner: json.notifyOwner ?? true,
      group: json.groupId ? new Group({ id: json.groupId, acronym }) : undefined,
      startTime: parseTime(json.start) ?? timeOfDay(json.startDate, json.startMoment),
      endTime: parseTime(json.end) ?? timeOfDay(json.endDate, json.endMoment),
      allDay: json.allday,
      attachments: parseList(json.attachments, Attachment.parse),
    });
  }
}

/** A day on which the clocks change is an hour shorter or longer. */
function lastsWholeDays(start: Moment, end: Moment) {
  const hours = end.diff(start, 'hours', true);
  const days = Math.round(hours / 24);
  return days > 0 && Math.abs(hours - 24 * days) <= 1;
}

const nearestMidnight = (time: Moment) => sharedTime(time.clone().add(12, 'hours').startOf('day'));

/** When an item begins and ends. Whole days come as midnights of where they were written, and stay the same days elsewhere. */
export function parseSpan({ allDay, startTime, endTime }: Json) {
  const [start, end] = [parseTime(startTime), parseTime(endTime)];
  return allDay && start && end && lastsWholeDays(start, end)
    ? { startTime: nearestMidnight(start), endTime: nearestMidnight(end) }
    : { startTime: start, endTime: end };
}

function isMidnight(time?: Moment) {
  return time?.hour() === 0 && time.minute() === 0;
}

/** The minutes are those on the clock, also on a day that is an hour longer or shorter. */
function timeOfDay(day: Json, minutes?: number) {
  const time = parseTime(day)?.clone() ?? moment();
  if (minutes) time.set({ hour: Math.floor(minutes / 60), minute: minutes % 60 });
  return sharedTime(time);
}
