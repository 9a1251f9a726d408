import type { Attachment } from './files';
import type { ShortGroup } from './groups';
import type { Person } from './people';
import type { PendingAssignment, ShiftPreview } from './shifts';

export interface CalendarMenu {
  /** The group calendars that the account may open. Favourites hang on the labels. */
  schedule: { id: number; label: string }[];
  /** The account's own entry, whose id is the account's, and one for each group with a schedule. */
  personal: { id: number; label: string; own: boolean; color_hex: string }[];
  /** The hospital consoles. */
  hospital: { id: number; label: string }[];
}

/** Every item that touches a range; all five lists are always there. */
export interface CalendarEvents {
  absences: Absence[];
  meetings: Meeting[];
  marketplace: ShiftPreview[];
  pendingAssignments: PendingAssignment[];
  schedules: ShiftPreview[];
}

export type Answer = 'yes' | 'no' | 'unanswered';

export interface Meeting {
  /** Shared by all occurrences of a series. */
  id: number;
  name: string;
  description: string;
  location: string;
  startTime: string;
  endTime: string;
  allDay: boolean;
  /** Attendance is compulsory. */
  convocation: boolean;
  group?: ShortGroup;
  ownerAccountId: number;
  notifyOwner: boolean;
  /** The asker's. */
  answer: Answer;
  countPerAnswers: { answer: Answer; count: number }[];
  isRecurrent: boolean;
  rrule: string;
  attachments: Attachment[];
  /** Not empty: the meeting can't be handed over. */
  meetingBillingCode?: string;
  pendingOwnershipTransfer: boolean;
  ownershipTransferMessage?: string;
  ownershipTransferSender?: { id: number; fullName: string };
  ownershipTransferReceiver?: { id: number; fullName: string };
}

export interface Attendee {
  account: Person;
  answer: Answer;
}

/** What a contact does at this moment. */
export interface SummaryEvent {
  id: number;
  name: string;
  description: string;
  location: string;
  groupId?: number;
  start: string;
  end: string;
  allday: boolean;
}

export type AbsenceSlot = 'morning' | 'afternoon' | 'evening' | 'night';
export type AbsenceRestriction = 'oncall' | 'normal' | 'both';

/** One entry for each day, all with one id. */
export interface Absence {
  /** Of a pending one also its change request's. */
  id: number;
  account: Person;
  name: string;
  description: string;
  group: ShortGroup;
  startTime: string;
  endTime: string;
  allDay: boolean;
  categoryId: number;
  slots: AbsenceSlot[];
  restrictionKind: AbsenceRestriction;
  pending: boolean;
  lastComment: string;
  status: string;
}

/** Where absences can be asked for. */
export interface AbsenceGroup {
  id: number;
  acronym: string;
  code: string;
  kind: string;
  name: string;
  absencesRestrictionEnabled: boolean;
  /** Towards locked ranges. */
  invalidChangeRequestBehavior: 'prevent_request' | 'force_approval';
  absenceSlotKinds: { mnemonic: AbsenceSlot }[];
  /** One at least. */
  categories: { id: number; text: string; default: boolean }[];
  absenceDateRanges: { id: number; name: string; locked: boolean; startDate: string; endDate: string }[];
}

export interface AbsenceVerdict {
  groupId: number;
  startDate: string;
  endDate: string;
  type: 'approval_limit_exceeded' | 'blocking_limit_exceeded' | 'duplicate_absences' | 'limit_exceeded';
  isError: boolean;
  approvalRequired: boolean;
}
