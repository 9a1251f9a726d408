/*
 * Keeps people informed about trades of shifts. While a trade is open, askForAnswers withdraws the
 * earlier requests and asks those whose turn it is, as nextStep works out from the state. When it
 * is completed or withdrawn, the open requests go and the parties get a log entry instead. Every
 * notice is sent through tell, filed under the id of the trade or of one proposition, which is how
 * forgetTrade finds it again.
 */
import { mayInGroup, shortGroup } from '../../contacts/groups';
import { person } from '../../contacts/people';
import type { NotifiedTask, TradeNotificationKind, TradeTopic } from '../../entities/notifications';
import { timeText } from '../../frame/time';
import { notify, withdrawNotices } from '../../notifications/notifications';
import type { Store, Viewer } from '../../store';
import { requirementOf, type ShiftFacts, shiftOf } from './shifts';
import {
  hasType,
  isAgreed,
  offeredShifts,
  type Proposition,
  partiesOf,
  type TradeFacts,
  targetedMembers,
} from './trades';

/**
 * A proposition has a subject of its own, so its notice can be withdrawn while the trade stays
 * open.
 */
const about = ({ id }: TradeFacts | Proposition) => `trade ${id}`;

/** Asks whoever must act next, now that the request has come to another state. */
export function askForAnswers(store: Store, trade: TradeFacts): void {
  // Comes first, or requests from the previous state would stay beside the new ones.
  forgetTrade(store, trade);
  const [kind, accountIds] = nextStep(store, trade);
  // A trade may have no receiver, and then there is nobody to tell.
  for (const accountId of accountIds) if (accountId) tell(store, trade, accountId, kind);
}

/**
 * The order of the tests matters: the marketplace comes first, then trades that the parties have
 * agreed on, and the last line takes whatever remains.
 */
function nextStep(store: Store, trade: TradeFacts): [TradeNotificationKind, (number | undefined)[]] {
  const family = familyOf(trade);
  if (trade.state === 'marketplace_proposal') {
    const kind = hasType(trade, 'assign') ? 'marketplace_shortage_offer_created' : 'marketplace_offer_created';
    return [kind, targetedMembers(store, trade).map(({ id }) => id)];
  }
  if (isAgreed(trade)) {
    const group = store.group(trade.groupId);
    // From here on it is up to the members who may edit assignments, no longer to the parties.
    const planners = [...group.memberIds].filter((id) => mayInGroup(group, id, 'edit_assignments'));
    return [`${family}_${trade.state === 'approval' ? 'to_approve' : 'to_process'}`, planners];
  }
  if (trade.state === 'exchange_proposal') return ['exchange_created', [trade.receiverId]];
  // Whoever was asked for any shift has proposed one: now it is for the initiator to accept.
  const isAnswered = family === 'exchange' && !hasType(trade, 'chosen_task');
  // A plain transfer asks the receiver with transfer_to_accept. An exchange in which no particular
  // shift was chosen asks the initiator with exchange_to_accept.
  return [`${family}_to_accept`, [isAnswered ? trade.initiatorId : trade.receiverId]];
}

/** On the marketplace a proposition is answered by itself. */
export function askForAnswer(store: Store, trade: TradeFacts, proposition: Proposition): void {
  // Leaves other notices alone, so several propositions for one offer can wait side by side.
  tell(store, trade, trade.initiatorId, 'marketplace_exchange_proposition', { proposition });
}

/** Nobody, or not this account, has to do anything about it any more. */
export function forgetTrade(store: Store, trade: TradeFacts | Proposition, accountId?: number): void {
  withdrawNotices(store, about(trade), accountId);
  // Only a trade has propositions, so the test tells the two types apart and the recursion ends
  // one level down. With an account id, only that account's notices are withdrawn at both levels.
  if ('propositions' in trade) for (const made of trade.propositions) forgetTrade(store, made, accountId);
}

export function tellOfCompletion(store: Store, trade: TradeFacts, completedById: number): void {
  // The open requests go before the log entries are written, as both are filed under the same
  // subject.
  forgetTrade(store, trade);
  for (const id of partiesOf(trade))
    tell(store, trade, id, `${familyOf(trade)}_completed`, { log: true, completedById });
}

/** Tells the other side that a request, or one proposition, was withdrawn or declined. */
export function tellOfWithdrawal(
  store: Store,
  trade: TradeFacts,
  cancelledById: number,
  proposition?: Proposition,
): void {
  forgetTrade(store, proposition ?? trade);
  // When one proposition is declined or taken back, only the initiator and its proposer are
  // concerned, and the trade's other notices stay. Whoever did it is then removed, since they need
  // not be told.
  const parties = proposition ? new Set([trade.initiatorId, proposition.accountId]) : partiesOf(trade);
  parties.delete(cancelledById);
  const kind = hasType(trade, 'marketplace') ? 'marketplace_cancelled' : (`${familyOf(trade)}_cancelled` as const);
  for (const id of parties) tell(store, trade, id, kind, { log: true, cancelledById, proposition });
}

/**
 * A proposition makes an exchange of any trade: one whose first type is transfer counts as an
 * exchange as soon as somebody has proposed a shift in return.
 */
const familyOf = (trade: TradeFacts) =>
  trade.types[0] === 'exchange' || trade.propositions.length ? 'exchange' : 'transfer';

/**
 * What differs from one notice to another. With none of it given, the notice is an open request
 * about the trade as a whole.
 */
interface Particulars {
  log?: boolean;
  cancelledById?: number;
  completedById?: number;
  /** The one that the notice is about. */
  proposition?: Proposition;
}

function tell(
  store: Store,
  trade: TradeFacts,
  accountId: number,
  kind: TradeNotificationKind,
  particulars: Particulars = {},
): void {
  // An open request keeps the live trade, so its content follows later changes. A log entry gets a
  // copy of the trade's fields and of the list of propositions, though the propositions in that
  // list are still shared.
  const { log = false, completedById, proposition } = particulars;
  // What was told of a closed matter stays as it was.
  const then = log ? { ...trade, propositions: [...trade.propositions] } : trade;
  notify(store, {
    accountId,
    initiatedById: completedById ?? trade.initiatorId,
    log,
    about: about(proposition ?? trade),
    content: (viewer) => ({ kind, topic: topic(viewer, then, particulars) }),
  });
}

function topic(viewer: Viewer, trade: TradeFacts, { cancelledById, proposition }: Particulars): TradeTopic {
  const { store } = viewer;
  const named = (id: number) => person(viewer, store.account(id));
  // Where the trade covers only part of a shift, the fields of that part replace the shift's own.
  const tasks = offeredShifts(store, trade).map((shift) =>
    notifiedTask(viewer, { ...shift, ...trade.part }, trade.holderId),
  );
  const isMarketPlace = hasType(trade, 'marketplace');
  // While an offer is open to everybody, propositions are nobody's business but the holder's.
  const exchanged = trade.state === 'marketplace_proposal' ? proposition : trade.propositions[0];
  // An offer without a fixed receiver shows the person whose proposition is being described, if
  // there is one.
  const receiverId = trade.receiverId ?? exchanged?.accountId;
  // The id is the proposition's when the notice is about one, matching the subject it is filed
  // under. A mass trade lists all its shifts, any other shows just the first. At most one exchange
  // is listed, going from the proposer to the initiator.
  return {
    changeRequestId: proposition?.id ?? trade.id,
    ...(hasType(trade, 'mass') ? { tasks } : { task: tasks[0] }),
    ...(trade.holderId && { sourceAccount: named(trade.holderId) }),
    ...(receiverId && { targetAccount: named(receiverId) }),
    splitted: trade.part !== undefined,
    ...(cancelledById && { cancelledBy: named(cancelledById) }),
    isMarketPlace,
    ...(isMarketPlace && { offerKind: offerKind(trade) }),
    exchanges: exchanged
      ? [
          {
            task: notifiedTask(viewer, shiftOf(store, exchanged.shiftId), exchanged.accountId),
            splitted: false,
            fromAccount: named(exchanged.accountId),
            targetAccount: named(trade.initiatorId),
          },
        ]
      : [],
  };
}

function offerKind(trade: TradeFacts): TradeTopic['offerKind'] {
  // Both types have to be tested together first, or an offer open to either would be shown as an
  // exchange only.
  if (hasType(trade, 'exchange') && hasType(trade, 'transfer')) return 'either';
  return hasType(trade, 'exchange') ? 'exchange' : 'transfer';
}

/** The shift as it was offered, also after it has changed hands. */
function notifiedTask(viewer: Viewer, shift: ShiftFacts, holderId: number | undefined): NotifiedTask {
  // The holder is passed in by the caller and not looked up from the shift, which may belong to
  // somebody else by now. Name and group come from the requirement behind the shift.
  const { store } = viewer;
  const { name, groupId } = requirementOf(store, shift);
  return {
    id: shift.id,
    schedule_event_id: shift.id,
    name,
    startTime: timeText(shift.start),
    endTime: timeText(shift.end),
    ...(holderId && { account: person(viewer, store.account(holderId)) }),
    group: shortGroup(viewer, store.group(groupId)),
    splitted: shift.splitted,
  };
}
