import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { findMade, Outdated, sendChange } from '../../../main/rest/changes';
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

/** Offers a shift. Fails when the service refuses it, or can't be reached. */
export const sendTradeRequest =
  (request: TradeRequest): AsyncAction<Promise<void>> =>
  async (_dispatch, getState) => {
    const { tradedShift, type, marketplaceOfferType } = request;
    const token = getUserToken(getState());
    const offers = `trade offers of ${tradedShift?.id}` as const;
    await sendChange(
      `${offers}: ${JSON.stringify(buildTradeRequestBody(request))}`,
      () => ShiftAPI.sendTradeRequest(token, request),
      async () => findOffers(request, await ShiftAPI.fetchShiftDetail(token, tradedShift?.id)),
      async () => {
        // It was corrected since: what has arrived after all is to be seen first.
        const made = (await findMade<ChangeRequest[]>(offers)).flat();
        const isSeen = ({ id }: ChangeRequest) => tradedShift?.changeRequests.some((seen) => seen.id === id);
        if (!made.every(isSeen)) throw new Outdated('error.arrived');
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

/** What was offered, if all who are asked have it. */
function findOffers(request: TradeRequest, now: Schedule) {
  const [kind] = getOfferTypes(request);
  const { shiftInExchange } = request;
  const sent = now.changeRequests.filter(
    (made) =>
      made.types[0] === kind &&
      made.isInitiatedBy(now.account) &&
      (!shiftInExchange || shiftInExchange.is(made.getProposedTask())),
  );
  const isSent = request.isAMarketplaceOffer()
    ? sent.length > 0
    : request.participants.every((account) =>
        sent.some((made) => Account.areEquals(made.getRequestRecipient(), account)),
      );
  return isSent && sent;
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
