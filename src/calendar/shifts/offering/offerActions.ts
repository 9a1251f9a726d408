import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { findMade, sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { Account } from '../../../models/account';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import type { TradeRequest } from '../../../models/trades/tradeRequest';
import { ShiftAPI } from '../ShiftAPI';
import { updateShifts } from '../shiftActions';
import { buildTradeRequestBody, getOfferTypes } from '../tradeRequestBody';
import { withdrawChangeRequests } from '../trades/answerActions';
import { ChangeRequestProposal } from '../trades/changeRequestProposal';

/** The request as it can be sent, or what is wrong with the part of the shift that it offers. */
export function checkSplit(request: TradeRequest) {
  if (!request.isATransfer() || !request.splitted) return { request };
  const { startTime, endTime } = request;
  if (!request.isSplitTimesDuringSchedule() || !startTime?.isBefore(endTime, 'minute')) {
    return { problem: 'trades.splittedTimesOutOfBound' } as const;
  }
  if (request.hasBothTimeBoundariesModified()) {
    return { problem: 'trades.splittedTimeModifiedBoundaryInvalid' } as const;
  }
  return { request: request.isSplittedWithNoTimeBoundaryModified() ? request.toggleSplitTask(false) : request };
}

/** What a form has offered, though no answer came. */
export interface Made {
  /** Of the same form. */
  tries: Made[];
  request: TradeRequest;
  /** With the offers that still stand, and no others. */
  shift: Schedule;
}

/**
 * Offers the shift of a form, which keeps what its tries have made after all. Fails when the service refuses it, or can't be
 * reached.
 */
export const sendTradeRequest =
  (tries: Made[], request: TradeRequest): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { tradedShift, type, marketplaceOfferType } = request;
    const token = getUserToken(getState());
    const offers = `trade offers of ${tradedShift?.id}` as const;
    let left = request;
    await sendChange(
      `${offers}: ${JSON.stringify(buildTradeRequestBody(request))}`,
      async () => {
        if (left.isAMarketplaceOffer() || left.participants.length) await ShiftAPI.sendTradeRequest(token, left);
      },
      async (): Promise<Made | undefined> => {
        const shift = findOffers(request, await ShiftAPI.fetchShiftDetail(token, tradedShift?.id));
        return shift && { tries, request, shift };
      },
      async () => {
        tries.push(...(await findMade<Made>(offers)));
        left = await dispatch(correct(tries, request));
      },
    );
    if (type === 'transfer') trackEvent(PendoEvents.ACTION_SEND_CALENDAR_TRANSFER_SHIFT_OFFER);
    if (type === 'exchange') trackEvent(PendoEvents.ACTION_SEND_CALENDAR_TRADE_SHIFT_OFFER);
    if (type === 'either' && marketplaceOfferType) {
      trackEvent(PendoEvents.ACTION_SEND_CALENDAR_MARKETPLACE_SHIFT_OFFER, {
        event_property: marketplaceProperties[marketplaceOfferType],
      });
    }
  };

const marketplaceProperties = { exchange: 'trade only', transfer: 'transfer only', either: 'transfer or trade' };

/** What is offered, whoever is asked. */
const termsOf = (request: TradeRequest) => JSON.stringify(buildTradeRequestBody(request.set('participants', [])));

const isAsked = (account: Account, offers: ChangeRequest[]) =>
  offers.some((offer) => Account.areEquals(offer.getRequestRecipient(), account));

/** Takes back what the form has offered otherwise before. Gives what is left to be sent: who has this offer keeps it. */
const correct =
  (tries: Made[], request: TradeRequest): AsyncAction<Promise<TradeRequest>> =>
  async (dispatch) => {
    let left = request;
    for (const made of tries) {
      const { shift } = made;
      const isSame = termsOf(made.request) === termsOf(request);
      const isWanted = (offer: ChangeRequest) =>
        isSame && request.participants.some((account) => isAsked(account, [offer]));
      const others = shift.changeRequests.filter((offer) => !isWanted(offer));
      if (others.length && made.tries === tries) {
        const proposals = others.map((offer) => ChangeRequestProposal.fromChangeRequest(offer, shift));
        await dispatch(withdrawChangeRequests(shift, proposals));
        made.shift = shift.set('changeRequests', shift.changeRequests.filter(isWanted));
      }
      const isLeft = (account: Account) => !isSame || !isAsked(account, shift.changeRequests);
      left = left.set('participants', left.participants.filter(isLeft));
    }
    return left;
  };

/** The shift with the offers of that request alone, if all who are asked have theirs. */
function findOffers(request: TradeRequest, now: Schedule) {
  const [kind] = getOfferTypes(request);
  const { participants, shiftInExchange } = request;
  const isForGroup = request.isAMarketplaceOffer();
  const offers = now.changeRequests.filter(
    (made) =>
      made.types[0] === kind &&
      made.isInitiatedBy(now.account) &&
      (!shiftInExchange || shiftInExchange.is(made.getProposedTask())) &&
      (isForGroup || participants.some((account) => isAsked(account, [made]))),
  );
  const isMade = isForGroup ? offers.length > 0 : participants.every((account) => isAsked(account, offers));
  return isMade ? now.set('changeRequests', offers) : undefined;
}

export interface Proposal {
  /** Of the request that is answered. */
  changeRequestId?: number;
  tradeRequest: TradeRequest;
  isMarketplace?: boolean;
}

const sendProposal =
  (kind: 'propose' | 'edit', { changeRequestId: id, tradeRequest }: Proposal): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { tradedShift: wanted, shiftInExchange: given } = tradeRequest;
    if (!wanted || !given) throw new Error('No shift is proposed');
    const token = getUserToken(getState());
    await sendChange(
      `trade ${id}: ${kind} ${given.id}`,
      () =>
        kind === 'propose'
          ? ShiftAPI.sendRecipientExchangeProposal(token, id, given)
          : ShiftAPI.editRecipientExchangeProposal(token, id, given, getSessionAccount(getState())),
      async () => {
        const now = await ShiftAPI.fetchShiftDetail(token, wanted.id);
        const request = now.changeRequests.find((answered) => answered.id === id);
        return request?.propositions.some(({ task }) => given.is(task));
      },
    );
    dispatch(updateShifts(wanted, [wanted, given]));
  };

/** Proposes one of the user's shifts in return for the one on offer. */
export const sendRecipientExchangeProposal =
  (proposal: Proposal): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    await dispatch(sendProposal('propose', proposal));
    if (proposal.isMarketplace) {
      trackEvent(PendoEvents.ACTION_ACCEPT_CALENDAR_MARKETPLACE_SHIFT, { event_property: 'trade' });
    } else trackEvent(PendoEvents.ACTION_ACCEPT_CALENDAR_TRADE_SHIFT_OFFER);
  };

/** Proposes another one instead. */
export const editRecipientExchangeProposal = (proposal: Proposal) => sendProposal('edit', proposal);
