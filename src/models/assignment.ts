import type { Moment } from 'moment-timezone';
import { Account } from './account';
import { type Json, parseList, parseTime, pick, recordOf } from './record';
import type { Requirement } from './requirement';
import type { Timezone } from './timezone';

/** Somebody who stands in for the assignee during a part of the time. Without an account it is a gap. */
export interface TemporaryReplacement {
  id?: number;
  startTime?: Moment;
  endTime?: Moment;
  account?: Account;
}

interface AssignmentFields {
  account: Account;
  annotation?: string;
  hasAssistantNote: boolean;
  temporaryReplacements: TemporaryReplacement[];
  /** What the on-call list says about this person's place. */
  assistantNote?: string;
  comment?: string;
  /** Absent when the whole slot is meant. */
  endTime?: Moment;
  startTime?: Moment;
  note?: string;
  id?: number;
  trainees: Account[];
  remote: boolean;
  displaySequence?: number;
}

/** Somebody who fills a slot of a schedule, perhaps for a part of its time. */
export class Assignment extends recordOf<AssignmentFields>({
  account: new Account(),
  annotation: undefined,
  hasAssistantNote: false,
  temporaryReplacements: [],
  assistantNote: undefined,
  comment: undefined,
  endTime: undefined,
  startTime: undefined,
  note: undefined,
  id: undefined,
  trainees: [],
  remote: false,
  displaySequence: undefined,
}) {
  isStartingAtTheSameTimeAs(requirement: Requirement) {
    return !this.startTime || requirement.isStartingAt(this.startTime);
  }

  isEndingAtTheSameTimeAs(requirement: Requirement) {
    return !this.endTime || requirement.isEndingAt(this.endTime);
  }

  /** Whether this person covers the whole slot. */
  hasSameTimesAs(requirement: Requirement) {
    return this.isStartingAtTheSameTimeAs(requirement) && this.isEndingAtTheSameTimeAs(requirement);
  }

  /** A console's times are shown in the time zone of its group. */
  static parse(json: Json, timezone?: Timezone): Assignment {
    if (json instanceof Assignment) return json;
    const times = (row: Json) => ({
      startTime: parseTime(pick(row, 'startTime', 'start_time'), timezone?.tzInfo),
      endTime: parseTime(pick(row, 'endTime', 'end_time'), timezone?.tzInfo),
    });
    return new Assignment({
      ...times(json),
      account: Account.parseAssignee(json.account ?? {}),
      annotation: json.annotation,
      id: json.id,
      hasAssistantNote: json.hasAssistantNote || false,
      temporaryReplacements: parseList(pick(json, 'temporaryReplacements', 'temporary_replacements'), (row) => ({
        ...row,
        ...times(row),
        account: row.account && Account.parseAssignee(row.account),
      })),
      assistantNote: json.assistant_note?.text,
      comment: json.comment,
      note: json.note,
      trainees: parseList(json.trainees, Account.parse),
      remote: json.remote || false,
      displaySequence: json.displaySequence ?? json.display_sequence,
    });
  }
}
