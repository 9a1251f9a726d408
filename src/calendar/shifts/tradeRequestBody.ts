/*
 * Turns a trade request into the plain object that the service reads, with getOfferTypes naming
 * the kinds of offer and buildTradeRequestBody setting them beside the ids, the comment and the
 * split times.
 */
import type { TradeRequest, TradeRequestType } from '../../models/trades/tradeRequest';

/** What the offer is, the main kind first. */
export function getOfferTypes(request: TradeRequest): (TradeRequestType | undefined)[] {
  const { type, marketplaceOfferType, shiftInExchange } = request;
  // Tested before anything else, so a marketplace offer of 'either' gives marketplace, exchange
  // and transfer even if shiftInExchange is set.
  if (request.isAMarketplaceOffer()) {
    return marketplaceOfferType === 'either'
      ? ['marketplace', 'exchange', 'transfer']
      : ['marketplace', marketplaceOfferType];
  }
  return request.isAnExchange() && shiftInExchange ? ['exchange', 'chosen_task'] : [type];
}

/** The offer as the service reads it, which must not find what doesn't apply. */
export function buildTradeRequestBody(request: TradeRequest) {
  const { tradedShift, type, marketplaceOfferType, participants, comment, shiftInExchange, splitted } = request;
  const isForGroup = request.isAMarketplaceOffer();
  // Spreading false, undefined or an empty string adds no key, so an absent comment leaves its key
  // out, and a marketplace offer carries no to_account_ids.
  return {
    schedule_event_id: tradedShift?.id,
    offer_types: getOfferTypes(request),
    change_request_type: isForGroup ? marketplaceOfferType : type,
    ...(isForGroup ? { marketplace: true } : { to_account_ids: participants.map(({ id }) => id) }),
    ...(comment && { comment }),
    ...(shiftInExchange && { to_schedule_event_id: shiftInExchange.id }),
    ...(splitted && {
      split_start_time: request.startTime?.toISOString(),
      split_end_time: request.endTime?.toISOString(),
    }),
  };
}
