import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { findMade, Outdated, SettledByOther, sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { Account } from '../../../models/account';
import { ChangeRequest, type ChangeRequestAction } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { matterAnswered } from '../../../notifications/notificationActionsState';
import { isUnavailable } from '../errorFeedback';
import { ShiftAPI } from '../ShiftAPI';
import type { ChangeRequestProposal } from './changeRequestProposal';
import { ChangeRequestResponse } from './changeRequestResponse';

/** The request that is answered by that id, which may be a proposition's. */
const findRequest = ({ changeRequests }: Schedule, id?: number) =>
  changeRequests.find((request) => request.id === id || request.propositions.some((offer) => offer.id === id));

/** The shifts that change hands by an answer to that id: those on offer, and the one given in return. */
function getTraded(request?: ChangeRequest, id?: number) {
  if (!request) return [];
  const { offer, propositions } = request;
  // Several compete on the marketplace until one is accepted.
  const returned =
    request.isMarketplace() && !request.isAgreed()
      ? propositions.find((proposition) => proposition.id === id)
      : propositions[0];
  return [...(offer?.task ? [offer.task] : (offer?.tasks ?? [])), ...(returned?.task ? [returned.task] : [])];
}

const isSameShift = (a: Schedule, b?: Schedule) =>
  a.is(b) &&
  !!a.startTime?.isSame(b?.startTime) &&
  !!a.endTime?.isSame(b?.endTime) &&
  // Not everything that tells of a shift names its holder.
  (!a.account || !b?.account || a.isAssignedTo(b.account));

/**
 * Answers a request. Fails when the service refuses it or can't be reached, and when other shifts would change hands than
 * those that the user has seen: a colleague can propose another one at any time.
 */
export const answerChangeRequest =
  (
    proposal: ChangeRequestProposal,
    action: ChangeRequestAction,
    seen = getTraded(findRequest(proposal.initialShift, proposal.id), proposal.id),
  ): AsyncAction<Promise<ChangeRequestResponse>> =>
  async (dispatch, getState) => {
    const { id, initialShift, state } = proposal;
    const token = getUserToken(getState());
    const account = getSessionAccount(getState());
    /** A task that was taken out of a mass transfer knows no more of it, but the others do. */
    const fetchRequest = async () => {
      for (const shift of seen) {
        const now = await ShiftAPI.fetchShiftDetail(token, shift.id);
        // The user has accepted it on another screen.
        if (now.isAssignedTo(account) && shift.account && !shift.isAssignedTo(account)) throw new Outdated();
        const request = findRequest(now, id);
        if (request) return request;
      }
    };
    const response = await sendChange(
      `trade ${id}: ${action}`,
      () => ShiftAPI.updateChangeRequest(token, id, action, account),
      async () => findAnswer(proposal, action, await ShiftAPI.fetchShiftDetail(token, initialShift.id), account),
      async () => {
        // An earlier answer may have counted, though the user doesn't see it yet. Proposals are compared below.
        const made = await findMade(`trade ${id}`);
        if (made.some((answer) => answer instanceof ChangeRequestResponse && answer.state !== state))
          throw new Outdated();
        const request = await fetchRequest();
        // One that can't be answered any more the service refuses.
        if (!request) return;
        const traded = getTraded(request, id);
        const isSame = traded.length === seen.length && traded.every((shift, index) => isSameShift(shift, seen[index]));
        // Another administrator may have approved it.
        if ((state && request.state !== state) || !isSame) throw new Outdated();
      },
    ).catch((failure) => {
      // There may be more to answer on the user's own shift, and an administrator hasn't lost one to anybody.
      const isForAdministrator = state === 'approval' || state === 'processing';
      const hasStayed = initialShift.isAssignedTo(account) || isForAdministrator;
      throw hasStayed && isUnavailable(failure) ? new Outdated() : failure;
    });
    dispatch(matterAnswered('trade', id));
    return response;
  };

/** What the service would have said, when the shift shows what has become of the request. */
function findAnswer(proposal: ChangeRequestProposal, action: ChangeRequestAction, now: Schedule, account?: Account) {
  const { id, initialShift: before } = proposal;
  const agrees = action === 'accept' || action === 'take';
  const request = findRequest(now, id);
  if (request) {
    const recipient = request.getRequestRecipient();
    const isTakenByOther = recipient instanceof Account && !Account.areEquals(recipient, account);
    if (action === 'take' && isTakenByOther) throw new SettledByOther();
    const isAnswered = action === 'approve' ? request.state === 'processing' : agrees && request.isAgreed();
    return isAnswered ? new ChangeRequestResponse({ id, state: request.state }) : undefined;
  }

  const receiver = before.isAssignedTo(account) ? proposal.shift?.account : account;
  // Somebody else has got a part of it. Several tasks go as a whole, and are listed without hours.
  const isCut =
    !!before.startTime && (now.startTime?.isAfter(before.startTime) || now.endTime?.isBefore(before.endTime));
  const hasMoved = isCut || !now.isAssignedTo(before.account);
  const isDone = agrees ? isCut || now.isAssignedTo(receiver) : hasMoved === (action !== 'decline');
  if (!isDone) throw new SettledByOther();
  return new ChangeRequestResponse({ id, state: 'completed', executed: true });
}

/**
 * Withdraws these requests, all at once. Fails when a colleague has answered one of them meanwhile, since the others would
 * stay on offer. Gives the kind of the first, by which its screen knows whether others are left.
 */
export const withdrawChangeRequests =
  (shift: Schedule, proposals: ChangeRequestProposal[]): AsyncAction<Promise<ChangeRequestResponse>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    const account = getSessionAccount(getState());
    const [first, ...others] = proposals;
    const requests = others.length ? getWithdrawn(shift, proposals) : proposals;
    const fetchShift = () => ShiftAPI.fetchShiftDetail(token, shift.id);
    // A request that has gone with the shift was accepted: neither withdrawn nor to be withdrawn.
    const isHeldAsBefore = (now: Schedule) => shift.isAssignedTo(now.account);
    let left: { id?: number }[] = requests;
    await sendChange(
      `trade ${requests.map(({ id }) => id)}: cancel`,
      () =>
        others.length
          ? ShiftAPI.withdrawMultipleChangeRequests(token, left)
          : ShiftAPI.cancelChangeRequest(token, first?.id, account),
      async () => {
        const now = await fetchShift();
        return isHeldAsBefore(now) && !requests.some(({ id }) => findRequest(now, id));
      },
      async () => {
        const now = await fetchShift();
        // That somebody else has got it the service says by its refusal.
        if (!isHeldAsBefore(now) && !now.isAssignedTo(account)) return;
        // Some may have been declined or withdrawn by now, or accepted: then the user has the shift.
        left = requests.filter(({ id }) => findRequest(now, id));
        if (!left.length || left.some(({ id }) => findRequest(now, id)?.isAgreed())) throw new Outdated();
      },
    );
    return new ChangeRequestResponse({ type: findRequest(shift, first?.id)?.types[0] });
  };

/** A marketplace offer goes with the propositions on it, which are withdrawn by their own ids. */
function getWithdrawn(shift: Schedule, proposals: ChangeRequestProposal[]) {
  const requests = proposals
    .filter((proposal) => proposal.isPending())
    .map((proposal) => ChangeRequest.parseFromChangeRequestProposal(proposal));
  const offered = requests.find((request) => request.isMarketplace() && request.isInitiatedBy(shift.account));
  return [
    ...ChangeRequest.parsePropositionsAsChangeRequests(requests, shift.account),
    ...(offered?.propositions.length ? [offered] : []),
  ];
}

/** Takes a task out of a mass transfer. Only the task tells whether it is still in there: the others may have left. */
export const removeTask =
  (task: Schedule): AsyncAction<Promise<void>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    const fetchTask = () => ShiftAPI.fetchShiftDetail(token, task.id);
    const isOffered = (now: Schedule) => now.offerTasks.some((other) => other.is(task));
    await sendChange(
      `trade of ${task.id}: remove`,
      () => ShiftAPI.removeTaskFromMultiTransfer(token, task),
      async () => {
        const now = await fetchTask();
        // One that was accepted isn't offered either.
        return !isOffered(now) && task.isAssignedTo(now.account);
      },
      async () => {
        const now = await fetchTask();
        // What both sides have agreed on stays together.
        if (!isOffered(now) || now.agreedRequests.length) throw new Outdated();
      },
    );
  };

/** Counts an offer that was taken. */
export function trackAcceptance(shift: Schedule, action: ChangeRequestAction) {
  const accepts = action === 'accept' || action === 'take';
  if (shift.isMarketplace()) {
    const event = PendoEvents.ACTION_ACCEPT_CALENDAR_MARKETPLACE_SHIFT;
    if (action === 'take') trackEvent(event, { event_property: 'transfer' });
  } else if (accepts && shift.hasTransferTradeRequests()) {
    trackEvent(PendoEvents.ACTION_ACCEPT_CALENDAR_TRANSFER_SHIFT_OFFER);
  } else if (accepts && shift.hasExchangeTradeRequests()) {
    trackEvent(PendoEvents.ACTION_ACCEPT_CALENDAR_TRADE_SHIFT_OFFER);
  }
}
