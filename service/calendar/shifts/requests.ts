/*
 * Answers the routes for shifts and for the change requests by which shifts pass from one person
 * to another. A handler that works on a given shift finds it through readableShift, which lets in
 * the members of its group, or changeableShift, which asks for more. Shift edits are written
 * straight into the stored facts, while trades go to the functions from trading together with the
 * caller's id. New offers go through two passes over the same store, first checks and then
 * changes. What is sent back is shaped by the functions from views or by small builders here.
 */
import { groupsOf, mayInGroup } from '../../contacts/groups';
import { type AccountFacts, isNamed, person, trainee, zoneOf } from '../../contacts/people';
import type { Person, Trainee } from '../../entities/people';
import type {
  ChangeRequest,
  ChangeRequestAction,
  ChangeRequestState,
  ChangeRequestSummary,
  ChangeRequestType,
  Shift,
  ShiftPreview,
} from '../../entities/shifts';
import { forbidden, invalid } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { overlap, readTime, spanOfDays } from '../../frame/time';
import { answerAbsence } from '../absences/absences';
import { obstacle } from '../engagements';
import {
  byStart,
  groupOf,
  type Hours,
  isQualified,
  readHours,
  requirementOf,
  type ShiftFacts,
  shiftOf,
} from './shifts';
import {
  allOpenTrades,
  hasType,
  marketOffers,
  offeredShifts,
  openTrades,
  partiesOf,
  qualifiedMembers,
  type TradeFacts,
} from './trades';
import {
  answerTrade,
  checkOffer,
  leaveShift,
  offerShifts,
  proposeShift,
  removeFromOffer,
  withdrawTrades,
} from './trading';
import { changeRequest, changeRequestSummary, shiftPreviews, shiftView, shownState } from './views';

/** Members of a group see its shifts. */
function readableShift(request: ServiceRequest, id = request.id('shift')): ShiftFacts {
  // An unknown id ends in notFound before membership is looked at, and an outsider gets forbidden.
  // The default id comes from the path; routes that carry it in the query or the body pass it
  // themselves.
  const { store, me } = request;
  const shift = shiftOf(store, id);
  if (!groupOf(store, shift).memberIds.has(me.id)) throw forbidden();
  return shift;
}

/**
 * Planning is a right within the shift's own group, so a planner of one group has no say over the
 * shifts of another.
 */
const isPlanner = ({ store, me }: ServiceRequest, shift: ShiftFacts) =>
  mayInGroup(groupOf(store, shift), me.id, 'edit_assignments');

/** The holder changes a shift, or whoever plans for the group. */
function changeableShift(request: ServiceRequest): ShiftFacts {
  // Membership is tested first, so even the holder is turned away after leaving the group.
  const shift = readableShift(request);
  if (shift.holderId !== request.me.id && !isPlanner(request, shift)) throw forbidden();
  return shift;
}

/**
 * A colleague who could be asked to take a shift, with the reason why they may be busy then. At
 * most one of the five flags is true, since they all come from a single obstacle.
 */
type Candidate = Person & {
  isAvailable: boolean;
  availability: Record<
    'absenceInOtherGroup' | 'absenceInSameGroup' | 'taskInOtherGroup' | 'taskInSameGroup' | 'personalEvent',
    boolean
  > & { text: string };
};

/**
 * Turns the one obstacle that is found into flags. An absence in the shift's own group sets
 * absenceInSameGroup and fills in its name. The same absence in another group sets
 * absenceInOtherGroup and leaves the text empty, so the caller learns that there is one but not
 * what it is called. A meeting sets personalEvent, likewise without a name.
 */
function candidate(request: ServiceRequest, account: AccountFacts, shift: ShiftFacts): Candidate {
  const found = obstacle(request.store, account.id, shift);
  const isSameGroup = found?.groupId === groupOf(request.store, shift).id;
  // Without an obstacle the kind is undefined and matches neither value, so all the flags stay
  // false.
  const is = (kind: 'absence' | 'shift', sameGroup: boolean) => found?.kind === kind && isSameGroup === sameGroup;
  return {
    ...person(request, account),
    isAvailable: !found,
    availability: {
      absenceInOtherGroup: is('absence', false),
      absenceInSameGroup: is('absence', true),
      taskInOtherGroup: is('shift', false),
      taskInSameGroup: is('shift', true),
      personalEvent: found?.kind === 'meeting',
      text: is('absence', true) || is('shift', true) ? (found?.name ?? '') : '',
    },
  };
}

/** What a holder can offer. */
const offerKinds = [
  'exchange',
  'exchange,chosen_task',
  'transfer',
  'marketplace,exchange',
  'marketplace,transfer',
  'marketplace,exchange,transfer',
];

/**
 * What is sent to offer one shift. Several fields may be missing in practice: the handler reads a
 * missing receiver list as an offer to nobody in particular, and looks at the split times only as
 * a pair.
 */
interface TradeBody {
  schedule_event_id: number;
  offer_types: ChangeRequestType[];
  to_account_ids: number[];
  comment: string;
  to_schedule_event_id: number;
  split_start_time: string;
  split_end_time: string;
}

interface MassTransferBody extends Pick<TradeBody, 'comment'> {
  schedule_event_ids: number[];
  /** Absent for the marketplace. */
  to_account_ids?: number[];
}

/**
 * String joins the list with commas, so the order counts: marketplace before exchange is accepted,
 * exchange before marketplace is invalid. A missing list becomes an empty text, which isn't among
 * the kinds either. Nor is "mass", which the mass route adds by itself.
 */
function readTypes(types: ChangeRequestType[] = []): ChangeRequestType[] {
  if (!offerKinds.includes(String(types))) throw invalid();
  return types;
}

interface ShiftChange extends Hours {
  annotation: string;
  comment: string;
}

/**
 * The short answer after somebody has responded to a trade. The type is the first of the trade's
 * types, so for several tasks given away together it is "mass" and not "transfer".
 */
interface TradeResult {
  id: number;
  state: ChangeRequestState;
  type?: ChangeRequestType;
  initiatedBy: Person;
  isMarketplace: boolean;
  /** The shifts have changed hands. */
  executed: boolean;
}

/**
 * Takes the state for display from shownState but executed from the stored state, so a trade that
 * awaits approval is reported as not executed.
 */
function tradeResult(request: ServiceRequest, trade: TradeFacts): TradeResult {
  return {
    id: trade.id,
    state: shownState(trade),
    type: trade.types[0],
    initiatedBy: person(request, request.store.account(trade.initiatorId)),
    isMarketplace: hasType(trade, 'marketplace'),
    executed: trade.state === 'completed',
  };
}

export const shiftRequests: Requests = {
  'GET api/v2.2/schedule_events/{shift}': (request): Shift => shiftView(request, readableShift(request)),

  'GET api/v2.2/schedule_events/{shift}/summary': (request): ChangeRequestSummary =>
    changeRequestSummary(request, readableShift(request)),

  'GET api/v2.2/schedule_events/skilled_tasks': (request): ShiftPreview[] => {
    const { store, me } = request;
    // Days are counted in the caller's time zone, so the same dates can cover other hours for
    // somebody elsewhere.
    const span = spanOfDays(request.day('startDate'), request.day('endDate'), zoneOf(me));
    // The first id of each parameter counts. Where there is none, that condition is skipped below.
    const [[groupId], [skilledId], [holderId]] = [
      request.ids('groupId'),
      request.ids('skillAccountId'),
      request.ids('fromAccountId'),
    ];
    // The caller's own groups bound the result. A groupId from the query can narrow it but not
    // reach into a group that the caller isn't in.
    const groupIds = groupsOf(store, me.id).map(({ id }) => id);
    const shifts = [...store.shifts.values()].filter((shift) => {
      // Span and holder are compared first because they need no lookup of the requirement.
      if (!overlap(shift, span) || !shift.holderId || (holderId && shift.holderId !== holderId)) return false;
      const requirement = requirementOf(store, shift);
      return (
        groupIds.includes(requirement.groupId) &&
        (!groupId || requirement.groupId === groupId) &&
        (!skilledId || isQualified(store, store.account(skilledId), requirement))
      );
    });
    return shiftPreviews(request, shifts.sort(byStart));
  },

  'PATCH api/v2/schedule_events/{shift}/remote_work': (request) => {
    const shift = changeableShift(request);
    // A body without the flag switches remote work off; it doesn't leave it as it was.
    shift.remote = request.body<{ remote: boolean }>().remote ?? false;
  },

  'PATCH api/v2/schedule_events/{shift}': (request) => {
    const shift = changeableShift(request);
    // A text that is left out keeps its present value, while an empty one clears it.
    const { annotation = shift.annotation, comment = shift.comment, ...hours } = request.body<ShiftChange>();
    if (annotation.length > 6 || comment.length > 1000) throw invalid();
    // Being allowed to change the shift doesn't mean being allowed to move it. A holder with fixed
    // hours from 08:00 to 16:00 may send just those hours back with a new comment, but 08:00 to
    // 15:00 is forbidden.
    const mayChoose = requirementOf(request.store, shift).flexible || isPlanner(request, shift);
    // readHours runs before anything is assigned, so hours that it refuses leave the texts
    // unchanged too. It returns nothing but start and end, which keeps other fields of the body
    // out of the shift.
    Object.assign(shift, readHours(hours, shift, mayChoose), { annotation, comment });
  },

  'DELETE api/v2/schedule_events/{shift}': (request) => {
    leaveShift(request.store, request.me.id, readableShift(request));
  },

  'GET api/v2/residents/{shift}': (request): { account: Trainee }[] =>
    readableShift(request).traineeIds.map((id) => ({ account: trainee(request, id) })),

  'GET api/v2/search?filterType=request': (request): { accounts: Candidate[]; totalAccounts: number } => {
    const { store, me } = request;
    const shift = readableShift(request, request.ids('filterId')[0]);
    const type = request.text('offer_types');
    // Whoever already has an open request of this type for the shift isn't suggested again. Types
    // are compared by the first one, so a colleague asked for a transfer can still be found for an
    // exchange.
    const asked = openTrades(store, shift)
      .filter(({ types }) => types[0] === type)
      .map(({ receiverId }) => receiverId);
    const found = qualifiedMembers(store, [shift]).filter(
      (account) => account.id !== me.id && !asked.includes(account.id) && isNamed(account, request.text('query')),
    );
    // Obstacles are looked up for the requested page alone, while the total counts everybody who
    // was found.
    return {
      accounts: request.page(found).map((account) => candidate(request, account, shift)),
      totalAccounts: found.length,
    };
  },

  'GET api/v2/account/availability': (
    request,
  ): { available: boolean; event?: { type: string; text: string; otherGroup: boolean } } => {
    const { store, me } = request;
    const shift = readableShift(request, request.ids('event_id')[0]);
    const found = obstacle(store, me.id, shift);
    if (!found) return { available: true };
    // The application calls a shift a task, so that kind is renamed; other kinds pass as they are.
    const type = found.kind === 'shift' ? 'task' : found.kind;
    // An obstacle that has no group counts as one from another group.
    const otherGroup = found.groupId !== groupOf(store, shift).id;
    return { available: false, event: { type, text: found.name, otherGroup } };
  },

  'GET api/v2/schedule_events/{shift}/eligible_physicians': (request): number[] =>
    qualifiedMembers(request.store, [readableShift(request)])
      .filter(({ id, confirmed }) => confirmed && id !== request.me.id)
      .map(({ id }) => id),

  'POST api/v2/change_requests': (request) => {
    const { store, me } = request;
    const body = request.body<TradeBody>();
    const shift = readableShift(request, body.schedule_event_id);
    const { split_start_time: start, split_end_time: end } = body;
    // A part is set when both split times are given. With one of them the spread adds nothing, and
    // the offer is for the whole shift.
    const offer = {
      types: readTypes(body.offer_types),
      comment: body.comment,
      wantedShiftId: body.to_schedule_event_id,
      ...(start && end && { part: { start: readTime(start), end: readTime(end) } }),
    };
    // One offer per receiver. Without a list there is a single offer with no receiver, and an
    // empty list makes none.
    const offers = (body.to_account_ids ?? [undefined]).map((receiverId) => ({ ...offer, receiverId }));
    // All of them or none.
    for (const each of offers) checkOffer(store, me.id, [shift], each);
    // Must stay a loop of its own. With receivers 3 and 104, where 104 isn't qualified, the check
    // fails before 3 has been offered anything.
    for (const each of offers) offerShifts(store, me.id, [shift], each);
  },

  /** Not asked by the application, where several tasks are only answered. */
  'POST api/v2/change_requests/mass': (request) => {
    const { store, me } = request;
    const { schedule_event_ids: ids = [], to_account_ids: receiverIds, comment } = request.body<MassTransferBody>();
    const shifts = ids.map((id) => readableShift(request, id));
    // "mass" has to come first, because the first type is the one that is reported and compared.
    // Without receivers "marketplace" is added at the end.
    const types: ChangeRequestType[] = ['mass', 'transfer', ...(receiverIds ? [] : (['marketplace'] as const))];
    const offers = (receiverIds ?? [undefined]).map((receiverId) => ({ types, comment, receiverId }));
    // All of them or none.
    for (const each of offers) checkOffer(store, me.id, shifts, each);
    // Each offer covers all the shifts: two receivers and three shifts make two offers of three
    // shifts, not six.
    for (const each of offers) offerShifts(store, me.id, shifts, each);
  },

  'PATCH api/v2/change_requests/{trade}': (request): TradeResult | undefined => {
    const { store, me } = request;
    const id = request.id('trade');
    const { action, schedule_event_id: shiftId = 0 } = request.body<{
      action: ChangeRequestAction;
      schedule_event_id: number;
    }>();
    if (!action) throw invalid();
    // Absences are answered through this route as well and are looked up first, so an absence and
    // a trade must not share an id.
    const absence = store.absences.get(id);
    if (absence) {
      answerAbsence(store, absence, me.id, action);
      return undefined;
    }
    const trade =
      action === 'change_proposition' ? proposeShift(store, id, me.id, shiftId) : answerTrade(store, id, me.id, action);
    return tradeResult(request, trade);
  },

  'PATCH api/v2/change_requests/{trade}/schedule_events/{shift}': (request) => {
    proposeShift(request.store, request.id('trade'), request.me.id, request.id('shift'));
  },

  'PATCH api/v2/change_requests/multiple': (request) => {
    const { action, change_request_ids: ids = [] } = request.body<{ action: string; change_request_ids: number[] }>();
    // Withdrawing is the one action that can be applied to several requests at a time.
    if (action !== 'cancel') throw invalid();
    withdrawTrades(request.store, ids, request.me.id);
  },

  'DELETE api/v2/change_requests/mass': (request) => {
    const [requirementId] = request.ids('requirement_id');
    // The task is named by its requirement, not by the id of the shift.
    if (!requirementId) throw invalid();
    removeFromOffer(request.store, request.me.id, requirementId);
  },

  'GET api/v2.2/change_requests/pending': (request): { changeRequests: ChangeRequest[] } => {
    const { store, me } = request;
    const trades = allOpenTrades(store).filter((trade) => partiesOf(trade).has(me.id));
    return { changeRequests: trades.map((trade) => changeRequest(request, trade)) };
  },

  'GET api/v2.2/marketplace': (request): { marketplaces: ChangeRequest[] } => {
    const { store, me } = request;
    // An offer of several shifts is placed by the earliest of them.
    const start = (trade: TradeFacts) => Math.min(...offeredShifts(store, trade).map((shift) => shift.start));
    const offers = marketOffers(store, me.id).sort((a, b) => start(a) - start(b) || a.id - b.id);
    // The total goes into a header, since the body holds just one page. It must be taken from the
    // full list, before paging.
    request.answerHeaders['x-total'] = String(offers.length);
    return { marketplaces: request.page(offers).map((trade) => changeRequest(request, trade)) };
  },
};
