import type { GroupKind, ShortGroup } from './groups';
import type { Assignee, Person, Trainee } from './people';

export type ChangeRequestType =
  'exchange' | 'transfer' | 'marketplace' | 'chosen_task' | 'mass' | 'assign' | 'unassign';

export type ChangeRequestState =
  'exchange_proposal' | 'marketplace_proposal' | 'acceptance' | 'approval' | 'processing' | 'completed';

export type ChangeRequestAction =
  'accept' | 'decline' | 'propose' | 'change_proposition' | 'take' | 'cancel' | 'approve' | 'process';

/** One person's place in a requirement, as shown on its own. */
export interface Shift {
  id: number;
  /** Equals `id`. */
  scheduleEventId: number;
  requirementId: number;
  name: string;
  description: string;
  annotation: string;
  note: string;
  comment: string;
  /** Absent while nobody holds the task. */
  account?: Person;
  group: ShortGroup;
  startTime: string;
  endTime: string;
  allDay: boolean;
  onCall: boolean;
  pending: boolean;
  remote: boolean;
  /** May be offered. */
  transferable: boolean;
  /** The holder may leave it. */
  unassignable: boolean;
  /** May be offered in part; `splitted` is such a part. */
  splittable: boolean;
  splitted: boolean;
  /** The holder may change the hours. */
  allowCustomMoments: boolean;
  isOwner: boolean;
  /** Offered in more than one way. */
  isMultiCore: boolean;
  /** Short codes such as "r1", one for each trainee. */
  residents: { type: string }[];
  changeRequests: ChangeRequest[];
}

/** A shift inside a change request. */
export type TradedShift = Omit<Shift, 'changeRequests' | 'isMultiCore'>;

/** A shift in calendar ranges and in lists of tasks that can be taken over. */
export interface ShiftPreview {
  id: number;
  name: string;
  account?: Person;
  group: ShortGroup;
  startTime: string;
  endTime: string;
  onCall: boolean;
  annotation: string;
  comment: string;
  note: string;
  splittable: boolean;
  splitted: boolean;
  transferable: boolean;
  unassignable: boolean;
  /** Overlaps another item of the asker. */
  isOverlapping: boolean;
  remote: boolean;
  /** Absent without open requests. */
  changeRequestSummary?: ChangeRequestSummary;
}

export interface ChangeRequestSummary {
  changeRequestCount: number;
  /** Those that concern the asker. */
  accountChangeRequestCount: number;
  /** Left out, not empty, when the requests are of several kinds. */
  types?: ChangeRequestType[];
  state?: ChangeRequestState;
  /** The asker is on the holder's side; otherwise the shift is drawn as pending. */
  owner: boolean;
  /** The shift was proposed in return. */
  isProposition: boolean;
  /** Tasks of a mass transfer. */
  offerCount: number;
  propositionCount: number;
}

export interface Offer {
  id?: number;
  changeRequestId?: number;
  from: { account: Person };
  to: { account: Person } | { group: ShortGroup };
  task?: TradedShift;
  /** Of a mass transfer, in place of `task`. */
  tasks?: TradedShift[];
  actions?: ChangeRequestAction[];
}

export interface ChangeRequest {
  id: number;
  /** The main kind first. */
  types: ChangeRequestType[];
  state: ChangeRequestState;
  /** As the asker may take them. */
  actions: ChangeRequestAction[];
  initiatedBy: Person;
  group: ShortGroup;
  comment?: string;
  splitted: boolean;
  /** The members whom a marketplace offer reaches, only above 0. */
  targetedPeopleCount?: number;
  /** The initiator's shift; the propositions hold those given in return. */
  offer: Offer;
  propositions: Offer[];
}

/** A task asked for and not yet approved. */
export interface PendingAssignment {
  id: number;
  account: Person;
  name: string;
  description: string;
  group: ShortGroup;
  startTime: string;
  endTime: string;
  onCall: boolean;
  changeRequests: Pick<ChangeRequest, 'id' | 'actions' | 'types' | 'state' | 'initiatedBy'>[];
}

/** A task on offer: only what may be taken is listed. */
export interface Assignable {
  id: number;
  name: string;
  annotation: string;
  comment: string;
  startTime: string;
  endTime: string;
  groupId: number;
  calendarId: number;
  /** "24H" is a whole day. */
  block: string;
  allDay: boolean;
  assignable: boolean;
  alreadyAssigned: boolean;
  maximumReached: boolean;
  skilled: boolean;
  eligible: boolean;
  hasConflicts: boolean;
  allowCustomMoments: boolean;
}

/** A slot of one day. Without assignments nothing is missing when `minimum` is 0, else it is a gap. */
export interface Requirement {
  id: number;
  /** The same task has the same name every day: favourites hang on it. */
  name: string;
  title: string;
  description: string;
  note: string;
  hasComment: boolean;
  minimum: number;
  maximum: number;
  startTime: string;
  endTime: string;
  assignments: Assignment[];
}

export interface Assignment {
  /** The shift's. */
  id: number;
  account: Assignee;
  startTime: string;
  endTime: string;
  displaySequence: number | null;
  annotation: string;
  comment: string;
  note: string;
  remote: boolean;
  hasAssistantNote: boolean;
  assistant_note: { text: string };
  trainees: Trainee[];
  /** One without an account is a gap. */
  temporaryReplacements: {
    id: number;
    startTime: string;
    endTime: string;
    account?: { firstName: string; lastName: string };
  }[];
}

export interface ConsoleRow {
  id: number;
  label: string;
  displaySequence: number;
  colorHex: string;
  group: { id: number; acronym: string; name: string; kind: GroupKind; publishedUntil: string };
  requirementsPerDay: Record<string, Requirement[]>;
}

/** Told from a row by having no group. */
export type ConsoleSeparator = Pick<ConsoleRow, 'id' | 'label' | 'displaySequence'>;
