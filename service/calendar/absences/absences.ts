/*
 * Checks absences against the rules of a group, stores them and leads them through their states.
 * `verdicts` only reads the store and can serve as a preview; `askForAbsence` runs it again before
 * it stores anything. A stored absence is either approved at once or waits for planners, whose
 * answers come in through `answerAbsence`. That changes the shared record in the store first and
 * sends the notices afterwards, because their kind depends on the new state.
 */
import { groupsOf, mayInGroup } from '../../contacts/groups';
import type { AbsenceGroup, AbsenceRestriction, AbsenceSlot, AbsenceVerdict } from '../../entities/calendar';
import { forbidden, invalid } from '../../frame/failure';
import type { Day } from '../../frame/time';
import type { Store } from '../../store';
import { askPlanners, tellOfAbsence } from './notices';

/**
 * One absence belongs to one group; a form for three groups becomes three of these. Days can be
 * taken out one by one, so the list may end up empty while the record stays in the store.
 */
export interface AbsenceFacts {
  /** Also that of the request for it. */
  id: number;
  accountId: number;
  groupId: number;
  categoryId: number;
  days: Day[];
  /** The parts of the day; none stands for all of it. */
  slots: AbsenceSlot[];
  restriction: AbsenceRestriction;
  comment: string;
  /**
   * A request goes from approval to processing to approved, and can be withdrawn from either of
   * the first two. Approved and withdrawn accept no more answers.
   */
  state: 'approval' | 'processing' | 'approved' | 'withdrawn';
}

export type Objection = Pick<AbsenceVerdict, 'type' | 'isError' | 'approvalRequired'>;

/** How a group deals with absences. */
export interface AbsenceRules {
  categories: { id: number; text: string; default: boolean }[];
  /** One can say whether an absence concerns shifts, on-calls or both. */
  asksForRestriction: boolean;
  /**
   * With 'prevent_request' a locked day is an error. With any other value the request is accepted
   * but needs approval.
   */
  lockedBehaviour: AbsenceGroup['invalidChangeRequestBehavior'];
  locked: { id: number; name: string; first: Day; last: Day }[];
  /** Days on which enough people are away already. */
  full: Map<Day, Objection>;
}

export const allSlots: AbsenceSlot[] = ['morning', 'afternoon', 'evening', 'night'];

/** The groups in which somebody can ask for absences. */
export const absenceGroupsOf = (store: Store, accountId: number) =>
  groupsOf(store, accountId).flatMap((group) => {
    // A group without rules takes no absences; the empty list makes it drop out of the result.
    const rules = store.absenceRules.get(group.id);
    return rules ? [{ group, rules }] : [];
  });

/**
 * Withdrawn and emptied records stay in the store and are passed over here. Requests still waiting
 * are included, so they already count as duplicates.
 */
export const absencesOf = (store: Store, accountId: number) =>
  [...store.absences.values()].filter(
    (absence) => absence.accountId === accountId && absence.state !== 'withdrawn' && absence.days.length > 0,
  );

export type AbsenceForm = Omit<AbsenceFacts, 'id' | 'state'>;

/** What speaks against an absence, each kind of objection once. */
export function verdicts(store: Store, { accountId, groupId, days, slots }: AbsenceForm): AbsenceVerdict[] {
  const rules = store.absenceRules.get(groupId);
  // Keyed by type, so that the same objection on several days becomes one verdict with a range of
  // dates.
  const objections = new Map<AbsenceVerdict['type'], AbsenceVerdict>();
  const existing = absencesOf(store, accountId).filter((absence) => absence.groupId === groupId);
  for (const day of days) {
    const isThere = existing.some((absence) => absence.days.includes(day) && shareSlots(absence.slots, slots));
    const isClosed = rules?.lockedBehaviour === 'prevent_request' && isLocked(rules, day);
    // The first match wins, so each day adds at most one objection: a duplicate hides a lock, and
    // a lock hides a full day.
    const objection =
      (isThere && ({ type: 'duplicate_absences', isError: true, approvalRequired: false } as const)) ||
      (isClosed && ({ type: 'blocking_limit_exceeded', isError: true, approvalRequired: false } as const)) ||
      rules?.full.get(day);
    if (!objection) continue;
    // The first start is kept while the end moves on. Full days on 3 and 5 July with the same type
    // give one verdict from 3 to 5 July, even if the 4th is free. This relies on the days being in
    // order.
    const startDate = objections.get(objection.type)?.startDate ?? day;
    objections.set(objection.type, { ...objection, groupId, startDate, endDate: day });
  }
  return [...objections.values()];
}

/**
 * Both ends belong to the lock: one from the 10th to the 20th holds on either of these days.
 */
export const isLocked = ({ locked }: AbsenceRules, day: Day) =>
  locked.some(({ first, last }) => first <= day && day <= last);

/** No slots stand for the whole day. */
const shareSlots = (some: AbsenceSlot[], others: AbsenceSlot[]) =>
  !some.length || !others.length || some.some((slot) => others.includes(slot));

export function askForAbsence(store: Store, form: AbsenceForm): AbsenceFacts {
  const objections = verdicts(store, form);
  const rules = store.absenceRules.get(form.groupId);
  // A group without rules fails here too, since no category can be found. The throw comes before
  // anything is stored.
  if (!rules?.categories.some(({ id }) => id === form.categoryId) || objections.some(({ isError }) => isError)) {
    throw invalid();
  }
  // Locked days that get this far are not forbidden, but `verdicts` is silent about them, so they
  // are looked up again here.
  const needsApproval =
    objections.some(({ approvalRequired }) => approvalRequired) || form.days.some((day) => isLocked(rules, day));
  const absence: AbsenceFacts = {
    ...form,
    id: store.newId('calendar'),
    state: needsApproval ? 'approval' : 'approved',
  };
  store.absences.set(absence.id, absence);
  if (needsApproval) askPlanners(store, absence);
  return absence;
}

const nextStates = { approve: 'processing', process: 'approved', decline: 'withdrawn', cancel: 'withdrawn' } as const;

/** An absence needs an administrator twice. Until then whoever asked for it may take the request back. */
export function answerAbsence(store: Store, absence: AbsenceFacts, accountId: number, action: string): void {
  // Collects what this account may do in the present state. A planner who asked for the absence
  // can cancel, approve or decline it; once it is settled the list stays empty and every action is
  // refused.
  const actions: string[] = [];
  if (absence.state === 'approval' || absence.state === 'processing') {
    if (accountId === absence.accountId) actions.push('cancel');
    if (mayInGroup(store.group(absence.groupId), accountId, 'edit_assignments')) {
      // Only the next step is on offer, so 'process' is refused while the first approval is still
      // missing.
      actions.push(absence.state === 'approval' ? 'approve' : 'process', 'decline');
    }
  }
  if (!actions.includes(action)) throw forbidden();
  // The check above leaves only keys of `nextStates`, which is what makes the cast hold.
  absence.state = nextStates[action as keyof typeof nextStates];
  if (absence.state === 'processing') askPlanners(store, absence);
  else tellOfAbsence(store, absence, accountId);
}
