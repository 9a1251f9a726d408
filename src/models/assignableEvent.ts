import type { Moment } from 'moment-timezone';
import { type Json, parseTime, recordOf } from './record';

interface AssignableFields {
  id?: number;
  name?: string;
  annotation?: string;
  comment?: string;
  startDate?: Moment;
  endDate?: Moment;
  startTime?: Moment;
  endTime?: Moment;
  calendarId?: number;
  /** Minutes after midnight of the start's and the end's day. */
  startMoment?: number;
  endMoment?: number;
  /** Names its length; "24H" is a whole day. */
  block?: string;
  groupId?: number;
  assignable?: boolean;
  alreadyAssigned?: boolean;
  maximumReached?: boolean;
  skilled?: boolean;
  eligible?: boolean;
  /** It overlaps something in the user's calendar. */
  hasConflicts?: boolean;
  /** The user may change its start and end. */
  allowCustomMoments?: boolean;
  allDay?: boolean;
}

/** A task of a group's schedule that the user may add to their own calendar, with what speaks against it. */
export class Assignable extends recordOf<AssignableFields>({
  id: undefined,
  name: undefined,
  annotation: undefined,
  comment: undefined,
  startDate: undefined,
  endDate: undefined,
  startTime: undefined,
  endTime: undefined,
  calendarId: undefined,
  startMoment: undefined,
  endMoment: undefined,
  block: undefined,
  groupId: undefined,
  assignable: undefined,
  alreadyAssigned: undefined,
  maximumReached: undefined,
  skilled: undefined,
  eligible: undefined,
  hasConflicts: undefined,
  allowCustomMoments: undefined,
  allDay: undefined,
}) {
  belongsTo(group: { id?: number }) {
    return group.id === this.groupId;
  }

  isAllDay() {
    return !!this.allDay || this.block === '24H';
  }

  static parse(json: Json) {
    return new Assignable({
      ...json,
      annotation: json.annotation || '',
      comment: json.comment || '',
      startDate: parseTime(json.startDate),
      endDate: parseTime(json.endDate),
      startTime: parseTime(json.startTime),
      endTime: parseTime(json.endTime),
      groupId: json.group ? json.group.id : json.groupId,
    });
  }
}
