import type { GroupFacts } from '../../contacts/groups';
import type { AccountFacts } from '../../contacts/people';
import { forbidden, invalid, notFound } from '../../frame/failure';
import { dayOf, hour, readTime, type Span, spanOfDays } from '../../frame/time';
import type { Store } from '../../store';

/** What has to be staffed on one day, by one person or several. */
export interface RequirementFacts extends Span {
  id: number;
  groupId: number;
  name: string;
  description: string;
  note: string;
  onCall: boolean;
  minimum: number;
  maximum: number;
  /** Who is qualified for it; clinicians are physicians, residents and nurses. */
  staff: 'physicians' | 'clinicians';
  /** Holders may change their hours. */
  flexible: boolean;
}

/** One person's place in a requirement. While nobody holds it, members may take it. */
export interface ShiftFacts extends Span {
  id: number;
  requirementId: number;
  holderId?: number;
  annotation: string;
  comment: string;
  note: string;
  /** What the assistants wrote down about it. */
  assistantNote: string;
  remote: boolean;
  transferable: boolean;
  unassignable: boolean;
  splittable: boolean;
  splitted: boolean;
  traineeIds: number[];
  /** Others who stand in for a while; without an account nobody does. */
  replacements: (Span & { id: number; accountId?: number })[];
}

/** The hours that somebody asks for. */
export interface Hours {
  startTime: string;
  endTime: string;
  allDay: boolean;
}

/** Those hours, or without any those that the shift has. Only some may choose others. */
export function readHours({ startTime, endTime, allDay }: Partial<Hours>, shift: Span, mayChoose: boolean): Span {
  const given = startTime && endTime ? { start: readTime(startTime), end: readTime(endTime) } : shift;
  if (given.end <= given.start) throw invalid();
  // One that lasts 24 hours takes all day as it is.
  const isWhole = !allDay || given.end - given.start === 24 * hour;
  const { start, end } = isWhole ? given : spanOfDays(dayOf(given.start), dayOf(given.end - 1));
  if (!mayChoose && (start !== shift.start || end !== shift.end)) throw forbidden();
  return { start, end };
}

export function addRequirement(store: Store, facts: Omit<RequirementFacts, 'id'>): RequirementFacts {
  const requirement = { ...facts, id: store.newId('requirement') };
  store.requirements.set(requirement.id, requirement);
  return requirement;
}

export function addShift(store: Store, requirement: RequirementFacts, facts: Partial<ShiftFacts> = {}): ShiftFacts {
  const shift: ShiftFacts = {
    id: store.newId('calendar'),
    requirementId: requirement.id,
    start: requirement.start,
    end: requirement.end,
    annotation: '',
    comment: '',
    note: '',
    assistantNote: '',
    remote: false,
    transferable: true,
    unassignable: false,
    splittable: false,
    splitted: false,
    traineeIds: [],
    replacements: [],
    ...facts,
  };
  store.shifts.set(shift.id, shift);
  return shift;
}

export function shiftOf(store: Store, id: number): ShiftFacts {
  const shift = store.shifts.get(id);
  if (!shift) throw notFound();
  return shift;
}

export function requirementOf(store: Store, shift: ShiftFacts): RequirementFacts {
  const requirement = store.requirements.get(shift.requirementId);
  if (!requirement) throw new Error(`No requirement ${shift.requirementId}`);
  return requirement;
}

export const groupOf = (store: Store, shift: ShiftFacts): GroupFacts =>
  store.group(requirementOf(store, shift).groupId);

/** May be offered, or proposed in return, until it is over. */
export const isTransferable = ({ clock }: Store, { transferable, end }: ShiftFacts) =>
  transferable && end > clock.now();

/** In the order in which they begin. */
export function shiftsHeldBy(store: Store, accountId: number): ShiftFacts[] {
  const held = [];
  for (const shift of store.shifts.values()) if (shift.holderId === accountId) held.push(shift);
  return held.sort(byStart);
}

export const byStart = (a: Span & { id: number }, b: Span & { id: number }) => a.start - b.start || a.id - b.id;

const physicians = /^(doctor|fellow)$/;
const clinicians = /^(doctor|fellow|resident\d|nurse_practitioner)$/;

export function isQualified(store: Store, account: AccountFacts, requirement: RequirementFacts): boolean {
  const fits = requirement.staff === 'physicians' ? physicians : clinicians;
  return store.group(requirement.groupId).memberIds.has(account.id) && fits.test(account.kind);
}
