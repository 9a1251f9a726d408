import { Account } from '../../models/account';
import { Event, type EventFields, parseSpan } from '../../models/event';
import { Group } from '../../models/group';
import { type Json, recordOf, withoutZone } from '../../models/record';
import { displayRestriction } from '../editing/absences/absenceGroup';

interface AbsenceFields extends EventFields {
  categoryId?: number;
  /** The parts of the day that it covers: "morning", "afternoon", "evening", "night". */
  slots: string[];
  /** Nobody has approved it yet. */
  pending: boolean;
  /** What it keeps away: "oncall", "normal" for shifts, or "both". */
  restrictionKind?: string;
  /** Who is absent. */
  account?: Account;
  lastComment?: string;
  status?: string;
  /** The start as the service has sent it: `startTime` shows the same clock in the reader's time zone. */
  startText?: string;
}

/** One day on which the user is absent. */
export class Absence extends recordOf<AbsenceFields, Event>(
  {
    categoryId: undefined,
    slots: [],
    pending: false,
    restrictionKind: undefined,
    account: undefined,
    lastComment: undefined,
    status: undefined,
    startText: undefined,
  },
  Event,
) {
  override isPending() {
    return this.pending;
  }

  displayRestrictionKind() {
    return displayRestriction(this.restrictionKind);
  }

  static parse(json: Json) {
    return new Absence({
      ...json,
      account: json.account ? Account.parse(json.account) : undefined,
      group: json.group ? Group.parse(json.group) : undefined,
      ...parseSpan({ ...json, startTime: withoutZone(json.startTime), endTime: withoutZone(json.endTime) }),
      startText: json.startTime,
      slots: json.slots ?? [],
      pending: !!json.pending,
    });
  }
}
