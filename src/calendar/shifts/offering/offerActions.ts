import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { Account } from '../../../models/account';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import type { TradeRequest } from '../../../models/trades/tradeRequest';
import { ShiftAPI } from '../ShiftAPI';
import { sendOnce } from '../sendOnce';
import { updateShifts } from '../shiftActions';
import { getOfferTypes } from '../tradeRequestBody';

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
  async (dispatch) => {
    const { tradedShift, type, marketplaceOfferType } = request;
    await dispatch(
      sendOnce(`offer ${type} ${tradedShift?.id}`, tradedShift?.id, async (token, now) => {
        const left = now ? leaveOutSent(request, now) : request;
        if (left) await ShiftAPI.sendTradeRequest(token, left);
      }),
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

/** Without those who have the offer already; nothing when nobody is left. */
function leaveOutSent(request: TradeRequest, now: Schedule) {
  const [kind] = getOfferTypes(request);
  const { shiftInExchange } = request;
  const sent = now.changeRequests.filter(
    (made: ChangeRequest) =>
      made.types[0] === kind &&
      made.isInitiatedBy(now.account) &&
      (!shiftInExchange || shiftInExchange.is(made.getProposedTask())),
  );
  if (request.isAMarketplaceOffer()) return sent.length ? undefined : request;
  const participants = request.participants.filter(
    (account) => !sent.some((made) => Account.areEquals(made.getRequestRecipient(), account)),
  );
  return participants.length ? request.set('participants', participants) : undefined;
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
    await dispatch(
      sendOnce(`${kind} ${id} ${given.id}`, wanted.id, async (token, now) => {
        const request = now?.changeRequests.find((answered) => answered.id === id);
        if (request?.propositions.some(({ task }) => given.is(task))) return;
        if (kind === 'propose') await ShiftAPI.sendRecipientExchangeProposal(token, id, given);
        else await ShiftAPI.editRecipientExchangeProposal(token, id, given, getSessionAccount(getState()));
      }),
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
