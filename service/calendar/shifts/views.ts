/*
 * Turns stored shifts and trade requests into the shapes sent to one viewer, so the same shift can
 * look different to its holder, a colleague and a planner. Fields shared by the shift shapes are
 * built once, and the fuller shapes add to them. Requests reach a shift's view or summary only
 * after a visibility filter, while building a single request assumes that the caller has already
 * decided the viewer may see it. Which actions are listed is decided by the trade rules, not here.
 */
import { shortGroup } from '../../contacts/groups';
import { person } from '../../contacts/people';
import type {
  ChangeRequest,
  ChangeRequestSummary,
  Offer,
  PendingAssignment,
  Shift,
  ShiftPreview,
  TradedShift,
} from '../../entities/shifts';
import { dayOf, momentOf, overlap, type Span, timeText } from '../../frame/time';
import type { Viewer } from '../../store';
import { engagements } from '../engagements';
import { isTransferable, requirementOf, type ShiftFacts, shiftOf } from './shifts';
import {
  actionsOf,
  hasType,
  isAgreed,
  offeredShifts,
  openTrades,
  type Proposition,
  partiesOf,
  propositionActions,
  type TradeFacts,
  targetedMembers,
} from './trades';

/** Shifts as calendars show them. */
export function shiftPreviews(viewer: Viewer, shifts: ShiftFacts[]): ShiftPreview[] {
  // One span around all the shifts lets the viewer's engagements be looked up once instead of per
  // shift. For an empty list it runs from Infinity to -Infinity, and the result is an empty list.
  const start = Math.min(...shifts.map((shift) => shift.start));
  const end = Math.max(...shifts.map((shift) => shift.end));
  const mine = engagements(viewer.store, viewer.me.id, { start, end });
  return shifts.map((shift) => {
    // A count of 0 spreads to nothing, so the summary is left out when the viewer sees no request.
    // The id check above it keeps a shift of the viewer's own from overlapping itself.
    const summary = changeRequestSummary(viewer, shift);
    return {
      ...commonKeys(viewer, shift),
      isOverlapping: mine.some((engagement) => engagement.id !== shift.id && overlap(engagement, shift)),
      ...(summary.changeRequestCount && { changeRequestSummary: summary }),
    };
  });
}

/**
 * The shift may be an altered copy with the times of a part, so times come from the argument and
 * never from a fresh lookup by id. A shift without a holder has no account key at all.
 */
function commonKeys(viewer: Viewer, shift: ShiftFacts) {
  const { store } = viewer;
  const requirement = requirementOf(store, shift);
  return {
    id: shift.id,
    name: requirement.name,
    ...(shift.holderId && { account: person(viewer, store.account(shift.holderId)) }),
    group: shortGroup(viewer, store.group(requirement.groupId)),
    startTime: timeText(shift.start),
    endTime: timeText(shift.end),
    onCall: requirement.onCall,
    annotation: shift.annotation,
    comment: shift.comment,
    note: shift.note,
    splittable: shift.splittable,
    splitted: shift.splitted,
    transferable: isTransferable(store, shift),
    unassignable: shift.unassignable,
    remote: shift.remote,
  };
}

/** A shift on its own, with the requests that the viewer may see. */
export function shiftView(viewer: Viewer, shift: ShiftFacts): Shift {
  // Filtered once, so that the kinds counted and the requests listed agree.
  const trades = visibleTrades(viewer, shift);
  return {
    ...tradedShift(viewer, shift),
    isMultiCore: kindsOf(trades).size > 1,
    changeRequests: trades.map((trade) => changeRequest(viewer, trade)),
  };
}

function tradedShift(viewer: Viewer, shift: ShiftFacts, part?: Span): TradedShift {
  const { store, me } = viewer;
  const requirement = requirementOf(store, shift);
  // A copy, because the stored shift is cut only when the trade completes. Of a shift from 8 to 16
  // with the part 12 to 16 on offer, the viewer gets 12 to 16.
  const shown = part ? { ...shift, ...part, splitted: true } : shift;
  // Pending looks at every open request, even those hidden from this viewer, so it can be true
  // where no request is listed.
  return {
    ...commonKeys(viewer, shown),
    scheduleEventId: shift.id,
    requirementId: requirement.id,
    description: requirement.description,
    allDay: [shown.start, shown.end].every((instant) => instant === momentOf(dayOf(instant))),
    pending: openTrades(store, shift).some(isAgreed),
    allowCustomMoments: requirement.flexible,
    isOwner: shift.holderId === me.id,
    residents: shift.traineeIds.map((id) => ({ type: store.account(id).kind.replace('resident', 'r') })),
  };
}

/** The holder sees all that is wanted with a shift, others what they take part in or may answer. */
function visibleTrades({ store, me }: Viewer, shift: ShiftFacts): TradeFacts[] {
  // The actions let in planners who must approve and members whom a marketplace offer reaches,
  // though neither is a party yet.
  return openTrades(store, shift).filter(
    (trade) => shift.holderId === me.id || partiesOf(trade).has(me.id) || actionsOf(store, trade, me.id).length > 0,
  );
}

/**
 * Only the first type counts, as it is the main kind: marketplace with assign is the same kind as
 * marketplace with anything else.
 */
const kindsOf = (trades: TradeFacts[]) => new Set(trades.map(({ types }) => types[0]));

/**
 * With five open requests of which the viewer sees two, the counts are 5 and 2. If they see none,
 * both are 0, so hidden requests aren't given away. Types and state appear only when the visible
 * requests agree on them.
 */
export function changeRequestSummary(viewer: Viewer, shift: ShiftFacts): ChangeRequestSummary {
  const trades = visibleTrades(viewer, shift);
  const [first] = trades;
  const states = new Set(trades.map(({ state }) => state));
  // An open request that doesn't offer this shift must have it among its propositions. The offer
  // count is the largest single offer, not a sum: requests with one and three shifts give 3.
  return {
    changeRequestCount: trades.length && openTrades(viewer.store, shift).length,
    accountChangeRequestCount: trades.length,
    ...(first && kindsOf(trades).size === 1 && { types: first.types }),
    ...(first && states.size === 1 && { state: shownState(first) }),
    owner: shift.holderId === viewer.me.id,
    isProposition: trades.some((trade) => !trade.shiftIds.includes(shift.id)),
    offerCount: Math.max(0, ...trades.map(({ shiftIds }) => shiftIds.length)),
    propositionCount: trades.reduce((sum, { propositions }) => sum + propositions.length, 0),
  };
}

/** Nobody is shown a request that was withdrawn, except whoever has just done so. */
export const shownState = ({ state }: TradeFacts) => (state === 'withdrawn' ? 'completed' : state);

export function changeRequest(viewer: Viewer, trade: TradeFacts): ChangeRequest {
  const { store, me } = viewer;
  const named = (id: number) => ({ account: person(viewer, store.account(id)) });
  const group = shortGroup(viewer, store.group(trade.groupId));
  const actions = actionsOf(store, trade, me.id);
  // After completion the ids point to the shifts cut out, which already have the part's times, so
  // applying the part again changes nothing.
  const tasks = offeredShifts(store, trade).map((shift) => tradedShift(viewer, shift, trade.part));
  const targeted = hasType(trade, 'marketplace') ? targetedMembers(store, trade).length : 0;
  const isOpenToAll = trade.state === 'marketplace_proposal' && me.id !== trade.initiatorId;
  // While the marketplace is open, competitors see only their own proposition and the initiator
  // sees all of them.
  const propositions = trade.propositions.filter(({ accountId }) => !isOpenToAll || accountId === me.id);
  // A shortage has no holder, so its offer comes from the planner who began it. Without a receiver
  // it goes to the group.
  return {
    id: trade.id,
    types: trade.types,
    state: shownState(trade),
    actions,
    initiatedBy: person(viewer, store.account(trade.initiatorId)),
    group,
    ...(trade.comment && { comment: trade.comment }),
    splitted: trade.part !== undefined,
    ...(targeted && { targetedPeopleCount: targeted }),
    offer: {
      from: named(trade.holderId ?? trade.initiatorId),
      to: trade.receiverId ? named(trade.receiverId) : { group },
      ...(hasType(trade, 'mass') ? { tasks } : { task: tasks[0] }),
      ...(hasType(trade, 'chosen_task') && { actions }),
    },
    propositions: propositions.map((proposition) => propositionView(viewer, trade, proposition)),
  };
}

/**
 * The id is given only on the marketplace, where each proposition is answered by itself; elsewhere
 * the request's own actions apply.
 */
function propositionView(viewer: Viewer, trade: TradeFacts, proposition: Proposition): Offer {
  const { store, me } = viewer;
  return {
    ...(hasType(trade, 'marketplace') && { id: proposition.id }),
    changeRequestId: trade.id,
    from: { account: person(viewer, store.account(proposition.accountId)) },
    to: { account: person(viewer, store.account(trade.initiatorId)) },
    task: tradedShift(viewer, shiftOf(store, proposition.shiftId)),
    actions: propositionActions(store, trade, proposition, me.id),
  };
}

/** A task that somebody wants to take, until an administrator decides. */
export function pendingAssignment(viewer: Viewer, trade: TradeFacts, shift: ShiftFacts): PendingAssignment {
  const { store } = viewer;
  const { id, name, group, startTime, endTime, onCall } = commonKeys(viewer, shift);
  const { actions, types, state, initiatedBy } = changeRequest(viewer, trade);
  // Somebody leaving a shift has no receiver on the request, so the initiator stands in.
  const account = person(viewer, store.account(trade.receiverId ?? trade.initiatorId));
  const { description } = requirementOf(store, shift);
  return {
    id,
    account,
    name,
    description,
    group,
    startTime,
    endTime,
    onCall,
    changeRequests: [{ id: trade.id, actions, types, state, initiatedBy }],
  };
}
