import type { Moment } from 'moment-timezone';
import { type Json, parseTime, recordOf } from '../../../models/record';

/** What can speak against an absence, in the order in which the form tells it. */
export const AbsenceValidationTypes = [
  'approval_limit_exceeded',
  'blocking_limit_exceeded',
  'duplicate_absences',
  'limit_exceeded',
] as const;

interface AbsenceValidationFields {
  groupId?: number;
  startDate?: Moment;
  endDate?: Moment;
  type?: (typeof AbsenceValidationTypes)[number];
  /** The absence can't be asked for in this form. */
  isError: boolean;
  /** It can, but somebody has to approve it. */
  approvalRequired: boolean;
}

/** What speaks against an absence in one of its groups. */
export class AbsenceValidation extends recordOf<AbsenceValidationFields>({
  groupId: undefined,
  startDate: undefined,
  endDate: undefined,
  type: undefined,
  isError: false,
  approvalRequired: false,
}) {
  static parse(json: Json) {
    return new AbsenceValidation({
      groupId: json.groupId,
      type: json.type,
      startDate: parseTime(json.startDate),
      endDate: parseTime(json.endDate),
      isError: !!json.isError,
      approvalRequired: !!json.approvalRequired,
    });
  }
}
