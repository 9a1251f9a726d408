import { mayInGroup } from '../../contacts/groups';
import type { AccountFacts } from '../../contacts/people';
import type { ChangeRequestAction, ChangeRequestState, ChangeRequestType } from '../../entities/shifts';
import { notFound } from '../../frame/failure';
import type { Span } from '../../frame/time';
import type { Store } from '../../store';
import { groupOf, isQualified, requirementOf, type ShiftFacts, shiftOf } from './shifts';

/** A shift given in return. On the marketplace several may compete, each answered by its own id. */
export interface Proposition {
  id: number;
  accountId: number;
  shiftId: number;
}

/** A change request: somebody wants a shift to change hands. */
export interface TradeFacts {
  id: number;
  types: ChangeRequestType[];
  state: ChangeRequestState | 'withdrawn';
  initiatorId: number;
  groupId: number;
  /** What is on offer: several shifts in a mass transfer. */
  shiftIds: number[];
  /** Who held them when they were offered; nobody holds what is short of staff. */
  holderId?: number;
  /** The part on offer, when it isn't the whole shift. */
  part?: Span;
  /** The colleague asked, or whoever has taken it from the marketplace. */
  receiverId?: number;
  propositions: Proposition[];
  /** Of propositions that were withdrawn or declined. */
  pastPropositionIds: number[];
  comment: string;
}

export const isOpen = ({ state }: TradeFacts) => state !== 'completed' && state !== 'withdrawn';

/** Both sides want it: what is left to do is an administrator's. */
export const isAgreed = ({ state }: TradeFacts) => state === 'approval' || state === 'processing';

export const hasType = (trade: TradeFacts, type: ChangeRequestType) => trade.types.includes(type);

export const offeredShifts = (store: Store, trade: TradeFacts) => trade.shiftIds.map((id) => shiftOf(store, id));

/** Whoever asked for it, and the holder whose tasks a planner gives away: either takes it back. */
export const isOffering = ({ initiatorId, holderId }: TradeFacts, accountId: number) =>
  accountId === initiatorId || accountId === holderId;

/** Everybody who offers, is asked or proposes. */
export function partiesOf({ initiatorId, holderId, receiverId, propositions }: TradeFacts): Set<number> {
  const parties = new Set([initiatorId, ...propositions.map(({ accountId }) => accountId)]);
  if (holderId) parties.add(holderId);
  if (receiverId) parties.add(receiverId);
  return parties;
}

export const allOpenTrades = (store: Store) => [...store.trades.values()].filter(isOpen);

/** The open requests in which a shift is offered or proposed, oldest first. */
export function openTrades(store: Store, { id }: ShiftFacts): TradeFacts[] {
  return allOpenTrades(store).filter(
    (trade) => trade.shiftIds.includes(id) || trade.propositions.some(({ shiftId }) => shiftId === id),
  );
}

/** By the id of the request, or of a proposition on the marketplace. */
export function tradeOf(store: Store, id: number): { trade: TradeFacts; proposition?: Proposition } {
  const trade = store.trades.get(id);
  if (trade) return { trade };
  for (const other of store.trades.values()) {
    const proposition = other.propositions.find((candidate) => candidate.id === id);
    if (proposition || other.pastPropositionIds.includes(id)) return { trade: other, proposition };
  }
  throw notFound();
}

/** Those who could do all of these shifts, whoever is free. */
export function qualifiedMembers(store: Store, shifts: ShiftFacts[]): AccountFacts[] {
  const [first] = shifts;
  if (!first) return [];
  return [...groupOf(store, first).memberIds]
    .map((id) => store.account(id))
    .filter((account) => shifts.every((shift) => isQualified(store, account, requirementOf(store, shift))));
}

/** Whom an offer on the marketplace reaches. */
export const targetedMembers = (store: Store, trade: TradeFacts) =>
  qualifiedMembers(store, offeredShifts(store, trade)).filter(
    ({ id, confirmed }) => confirmed && id !== trade.initiatorId && id !== trade.holderId,
  );

/** What somebody may do with a request now. */
export function actionsOf(store: Store, trade: TradeFacts, accountId: number): ChangeRequestAction[] {
  const isOwn = isOffering(trade, accountId);
  const answers = (own: ChangeRequestAction[], receiver: ChangeRequestAction[]) => {
    if (isOwn) return own;
    return accountId === trade.receiverId ? receiver : [];
  };
  switch (trade.state) {
    case 'exchange_proposal':
      return answers(['cancel'], ['propose', 'decline']);
    case 'acceptance':
      return hasType(trade, 'exchange') && !hasType(trade, 'chosen_task')
        ? answers(['accept', 'decline'], ['change_proposition', 'decline'])
        : answers(['cancel'], ['accept', 'decline']);
    case 'marketplace_proposal':
      if (isOwn) return hasType(trade, 'assign') ? [] : ['cancel'];
      return targetedMembers(store, trade).some(({ id }) => id === accountId) ? marketActions(trade, accountId) : [];
    case 'approval':
    case 'processing': {
      const isPlanner = mayInGroup(store.group(trade.groupId), accountId, 'edit_assignments');
      return isPlanner ? [trade.state === 'approval' ? 'approve' : 'process', 'decline'] : [];
    }
    default:
      return [];
  }
}

function marketActions(trade: TradeFacts, accountId: number): ChangeRequestAction[] {
  const mayPropose = hasType(trade, 'exchange') && !trade.propositions.some((made) => made.accountId === accountId);
  return [
    ...(hasType(trade, 'transfer') || hasType(trade, 'assign') ? (['take'] as const) : []),
    ...(mayPropose ? (['propose'] as const) : []),
  ];
}

/** The marketplace as somebody sees it: what they may answer, or have answered with a proposition. */
export const marketOffers = (store: Store, accountId: number) =>
  allOpenTrades(store).filter(
    (trade) =>
      trade.state === 'marketplace_proposal' &&
      !isOffering(trade, accountId) &&
      (actionsOf(store, trade, accountId).length > 0 || partiesOf(trade).has(accountId)),
  );

/** On the marketplace a proposition is answered by itself, elsewhere together with its request. */
export function propositionActions(
  store: Store,
  trade: TradeFacts,
  proposition: Proposition,
  accountId: number,
): ChangeRequestAction[] {
  if (trade.state !== 'marketplace_proposal') return actionsOf(store, trade, accountId);
  if (accountId === trade.initiatorId) return ['accept', 'decline'];
  return accountId === proposition.accountId ? ['cancel'] : [];
}
