import type { Moment } from 'moment-timezone';
import { Assignment } from './assignment';
import { type Json, parseList, parseTime, pick, recordOf } from './record';
import type { Timezone } from './timezone';

interface RequirementFields {
  id?: number;
  assignments: Assignment[];
  startTime?: Moment;
  endTime?: Moment;
  /** How many people are needed, and how many are allowed. */
  minimum?: number;
  maximum?: number;
  hasComment?: boolean;
  note?: string;
  name?: string;
  title?: string;
  description?: string;
}

/** One slot of a day's schedule that people are needed for. */
export class Requirement extends recordOf<RequirementFields>({
  id: undefined,
  assignments: [],
  startTime: undefined,
  endTime: undefined,
  minimum: undefined,
  maximum: undefined,
  hasComment: undefined,
  note: undefined,
  name: undefined,
  title: undefined,
  description: undefined,
}) {
  isStartingAt(time: Moment) {
    return !!this.startTime?.isSame(time);
  }

  isEndingAt(time: Moment) {
    return !!this.endTime?.isSame(time);
  }

  hasAssignments() {
    return this.assignments.length > 0;
  }

  hasSingleAssignment() {
    return this.assignments.length === 1;
  }

  hasMultipleAssignments() {
    return this.assignments.length > 1;
  }

  /** Who was seen here, unless somebody else has taken over since. */
  findAssignment(seen: Assignment): Assignment | undefined {
    const { assignments } = this;
    return (
      assignments.find(({ id, account }) => id === seen.id && account.id === seen.account.id) ??
      assignments.find(({ account }) => account.id === seen.account.id) ??
      assignments.find(({ id }) => id === seen.id) ??
      assignments[0]
    );
  }

  hasRemoteAssignments() {
    return this.assignments.some((assignment) => assignment.remote);
  }

  hasNoteAssignments() {
    return this.assignments.some((assignment) => assignment.hasAssistantNote);
  }

  /** Whether somebody stands in, or will. */
  hasReplacementEventsAssignments(now: Moment) {
    return this.assignments.some((assignment) =>
      assignment.temporaryReplacements.some((replacement) => replacement.endTime?.isAfter(now)),
    );
  }

  /** A console's times are shown in the time zone of its group. */
  static parse(json: Json, timezone?: Timezone): Requirement {
    if (json instanceof Requirement) return json;
    return new Requirement({
      ...json,
      assignments: parseList(json.assignments, (row) => Assignment.parse(row, timezone)),
      startTime: parseTime(pick(json, 'startTime', 'start_time'), timezone?.tzInfo),
      endTime: parseTime(pick(json, 'endTime', 'end_time'), timezone?.tzInfo),
    });
  }
}
