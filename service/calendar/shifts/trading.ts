import { mayInGroup } from '../../contacts/groups';
import type { ChangeRequestAction, ChangeRequestState, ChangeRequestType } from '../../entities/shifts';
import { forbidden, invalid } from '../../frame/failure';
import type { Span } from '../../frame/time';
import type { Store } from '../../store';
import { askForAnswer, askForAnswers, forgetTrade, tellOfCompletion, tellOfWithdrawal } from './notices';
import { addShift, groupOf, isQualified, isTransferable, requirementOf, type ShiftFacts, shiftOf } from './shifts';
import {
  actionsOf,
  hasType,
  isAgreed,
  isOffering,
  isOpen,
  offeredShifts,
  openTrades,
  type Proposition,
  propositionActions,
  type TradeFacts,
  tradeOf,
} from './trades';

interface Offer {
  /** The main kind first. */
  types: ChangeRequestType[];
  /** Nobody for an offer on the marketplace. */
  receiverId?: number;
  /** The one shift wanted in return. */
  wantedShiftId?: number;
  part?: Span;
  comment?: string;
}

/** Shifts of one person are offered to a colleague or to the group: by their holder or, several at once, by a planner. */
export function offerShifts(store: Store, initiatorId: number, shifts: ShiftFacts[], offer: Offer): TradeFacts {
  const wanted = checkOffer(store, initiatorId, shifts, offer);
  const { types, receiverId, part, comment } = offer;
  return addTrade(store, shifts, {
    types,
    initiatorId,
    holderId: shifts[0]?.holderId,
    receiverId,
    part,
    propositions: wanted ? [{ id: store.newId('calendar'), accountId: wanted.holderId ?? 0, shiftId: wanted.id }] : [],
    comment,
  });
}

/** Refuses what can't be offered so, and gives the shift wanted in return. */
export function checkOffer(store: Store, initiatorId: number, shifts: ShiftFacts[], offer: Offer) {
  const [shift] = shifts;
  if (!shift) throw invalid();
  const { types, receiverId, wantedShiftId, part } = offer;
  const { holderId } = shift;
  const group = groupOf(store, shift);
  const product = types.includes('marketplace') ? 'MARKETPLACE' : 'SHIFT_TRADE';
  const isPlanner = types.includes('mass') && mayInGroup(group, initiatorId, 'edit_assignments');
  const mayOffer = holderId === initiatorId || (holderId !== undefined && isPlanner);
  const areTheirs = shifts.every(
    (each) => each.holderId === holderId && isTransferable(store, each) && groupOf(store, each) === group,
  );
  if (!mayOffer || !areTheirs || !group.products.includes(product)) throw forbidden();
  if (types.includes('marketplace') === (receiverId !== undefined)) throw invalid();
  if (receiverId && !canDo(store, receiverId, shifts)) throw invalid();
  if (part && !isPartOf(part, shift)) throw invalid();
  const wanted = wantedShiftId === undefined ? undefined : shiftOf(store, wantedShiftId);
  if (wanted && (wanted.holderId !== receiverId || !canDo(store, initiatorId, [wanted]))) throw invalid();
  return wanted;
}

/** A planner looks for somebody to do what nobody does. */
export function offerShortage(store: Store, plannerId: number, shift: ShiftFacts): TradeFacts {
  return addTrade(store, [shift], { types: ['marketplace', 'assign'], initiatorId: plannerId });
}

/** At once or, where trades are approved, after that. */
export function leaveShift(store: Store, accountId: number, shift: ShiftFacts): void {
  if (shift.holderId !== accountId || !shift.unassignable || openTrades(store, shift).length) throw forbidden();
  if (!groupOf(store, shift).approvesTrades) shift.holderId = undefined;
  else addTrade(store, [shift], { types: ['unassign'], initiatorId: accountId, holderId: accountId });
}

/** The same for a task that is on offer to the members. */
export function takeTask(store: Store, accountId: number, shift: ShiftFacts, comment = ''): void {
  if (!mayTake(store, accountId, shift)) throw forbidden();
  if (!groupOf(store, shift).approvesTrades) shift.holderId = accountId;
  else addTrade(store, [shift], { types: ['assign'], initiatorId: accountId, receiverId: accountId, comment });
}

export const mayTake = (store: Store, accountId: number, shift: ShiftFacts) =>
  isOnOffer(store, shift) && canDo(store, accountId, [shift]);

export const isOnOffer = (store: Store, shift: ShiftFacts) =>
  shift.holderId === undefined && openTrades(store, shift).length === 0;

export function proposeShift(store: Store, id: number, accountId: number, shiftId: number): TradeFacts {
  const { trade } = tradeOf(store, id);
  const actions = actionsOf(store, trade, accountId);
  if (!actions.includes('propose') && !actions.includes('change_proposition')) throw forbidden();
  const shift = shiftOf(store, shiftId);
  const mayPropose = shift.holderId === accountId && isTransferable(store, shift);
  if (!mayPropose || !canDo(store, trade.initiatorId, [shift])) throw invalid();
  const proposition = { id: store.newId('calendar'), accountId, shiftId };
  if (trade.state === 'marketplace_proposal') {
    trade.propositions.push(proposition);
    forgetTrade(store, trade, accountId);
    askForAnswer(store, trade, proposition);
  } else {
    trade.propositions = [proposition];
    trade.state = 'acceptance';
    askForAnswers(store, trade);
  }
  return trade;
}

/** Every other answer, to a request or to a proposition on the marketplace. */
export function answerTrade(store: Store, id: number, accountId: number, action: ChangeRequestAction): TradeFacts {
  const { trade, proposition } = answerableTrade(store, id, accountId, action);
  switch (action) {
    case 'accept':
      if (trade.state === 'marketplace_proposal') settle(store, trade, accountId, proposition);
      agree(store, trade, accountId);
      break;
    case 'take':
      settle(store, trade, accountId);
      trade.receiverId = accountId;
      agree(store, trade, accountId);
      break;
    case 'approve':
      // An exchange changes two rosters, which somebody still has to do.
      if (trade.propositions.length) moveTo(store, trade, 'processing');
      else complete(store, trade, accountId);
      break;
    case 'process':
      complete(store, trade, accountId);
      break;
    case 'cancel':
    case 'decline':
      if (proposition && trade.state === 'marketplace_proposal') dropProposition(store, trade, proposition, accountId);
      else withdraw(store, trade, accountId);
      break;
    default:
      throw invalid();
  }
  return trade;
}

/** Withdraws all of these requests and propositions, or none. */
export function withdrawTrades(store: Store, ids: number[], accountId: number): void {
  for (const id of ids) answerableTrade(store, id, accountId, 'cancel');
  // A proposition goes with its request.
  for (const id of ids) if (isOpen(tradeOf(store, id).trade)) answerTrade(store, id, accountId, 'cancel');
}

function answerableTrade(store: Store, id: number, accountId: number, action: ChangeRequestAction) {
  const { trade, proposition } = tradeOf(store, id);
  const allowed = proposition
    ? propositionActions(store, trade, proposition, accountId)
    : actionsOf(store, trade, accountId);
  // To decline and to withdraw end a request alike: whoever may do the one may do the other.
  const isEnd = (candidate: ChangeRequestAction) => candidate === 'cancel' || candidate === 'decline';
  const isAllowed = allowed.includes(action) || (isEnd(action) && allowed.some(isEnd));
  // Otherwise it was answered or withdrawn in the meantime.
  if (!isAllowed || trade.pastPropositionIds.includes(id)) throw forbidden();
  return { trade, proposition };
}

/** One of an offer's tasks is no longer to be had. The last one stays, and so does what was accepted meanwhile. */
export function removeFromOffer(store: Store, accountId: number, requirementId: number): void {
  const isMeant = (shift: ShiftFacts) => shift.requirementId === requirementId;
  const trades = [...store.trades.values()].filter(
    (trade) =>
      isOffering(trade, accountId) &&
      hasType(trade, 'mass') &&
      isOpen(trade) &&
      offeredShifts(store, trade).some(isMeant),
  );
  if (!trades.length || trades.some(isAgreed)) throw forbidden();
  if (trades.some(({ shiftIds }) => shiftIds.length < 2)) throw invalid();
  for (const trade of trades) trade.shiftIds = trade.shiftIds.filter((id) => !isMeant(shiftOf(store, id)));
}

function addTrade(
  store: Store,
  shifts: ShiftFacts[],
  facts: Pick<TradeFacts, 'types' | 'initiatorId'> & Partial<TradeFacts>,
): TradeFacts {
  const [shift] = shifts;
  if (!shift) throw invalid();
  const trade: TradeFacts = {
    id: store.newId('calendar'),
    state: firstState(facts.types),
    groupId: groupOf(store, shift).id,
    shiftIds: shifts.map(({ id }) => id),
    propositions: [],
    pastPropositionIds: [],
    comment: '',
    ...facts,
  };
  store.trades.set(trade.id, trade);
  askForAnswers(store, trade);
  return trade;
}

function firstState(types: ChangeRequestType[]): ChangeRequestState {
  if (types.includes('marketplace')) return 'marketplace_proposal';
  if (types[0] === 'assign' || types[0] === 'unassign') return 'approval';
  return types.includes('exchange') && !types.includes('chosen_task') ? 'exchange_proposal' : 'acceptance';
}

/** Ends the competition on the marketplace: at most one proposition remains. */
function settle(store: Store, trade: TradeFacts, accountId: number, chosen?: Proposition): void {
  for (const other of [...trade.propositions]) if (other !== chosen) dropProposition(store, trade, other, accountId);
  trade.receiverId = chosen?.accountId;
}

function dropProposition(store: Store, trade: TradeFacts, proposition: Proposition, byId: number): void {
  trade.propositions = trade.propositions.filter((other) => other !== proposition);
  trade.pastPropositionIds.push(proposition.id);
  tellOfWithdrawal(store, trade, byId, proposition);
}

/** Both sides want it. */
function agree(store: Store, trade: TradeFacts, byId: number): void {
  if (store.group(trade.groupId).approvesTrades) moveTo(store, trade, 'approval');
  else complete(store, trade, byId);
}

function moveTo(store: Store, trade: TradeFacts, state: ChangeRequestState): void {
  trade.state = state;
  askForAnswers(store, trade);
}

function withdraw(store: Store, trade: TradeFacts, byId: number): void {
  trade.state = 'withdrawn';
  tellOfWithdrawal(store, trade, byId);
}

/** The shifts change hands, and whatever else was wanted with them is no longer possible. */
function complete(store: Store, trade: TradeFacts, byId: number): void {
  trade.state = 'completed';
  const { part } = trade;
  if (part) trade.shiftIds = offeredShifts(store, trade).map((shift) => cutOut(store, shift, part).id);
  const offered = offeredShifts(store, trade);
  const returned = trade.propositions.map(({ shiftId }) => shiftOf(store, shiftId));
  for (const other of [...offered, ...returned].flatMap((shift) => openTrades(store, shift))) {
    if (isOpen(other)) withdraw(store, other, trade.initiatorId);
  }
  for (const shift of offered) shift.holderId = trade.receiverId;
  for (const shift of returned) shift.holderId = trade.holderId;
  tellOfCompletion(store, trade, byId);
}

/** Makes a part of a shift a shift of its own. */
function cutOut(store: Store, shift: ShiftFacts, part: Span): ShiftFacts {
  const { id, ...facts } = shift;
  const cut = addShift(store, requirementOf(store, shift), { ...facts, ...part, splitted: true });
  if (part.start === shift.start) shift.start = part.end;
  else shift.end = part.start;
  shift.splitted = true;
  return cut;
}

const canDo = (store: Store, accountId: number, shifts: ShiftFacts[]) =>
  shifts.every((shift) => isQualified(store, store.account(accountId), requirementOf(store, shift)));

/** The beginning or the end of it, but not all. */
const isPartOf = (part: Span, shift: ShiftFacts) =>
  shift.splittable &&
  part.start < part.end &&
  (part.start === shift.start ? part.end < shift.end : part.end === shift.end && part.start > shift.start);
