import { type Json, recordOf } from '../record';
import type { ChangeRequestState } from './changeRequest';
import type { TradeRequestType } from './tradeRequest';

interface ChangeRequestSummaryFields {
  /** Requests that concern the user. */
  accountChangeRequestCount?: number;
  changeRequestCount: number;
  /** The shift was proposed in return for another. */
  isProposition: boolean;
  /** How many tasks a mass transfer offers. */
  offerCount: number;
  /** The user is on the side of the one who holds the shift. */
  owner: boolean;
  propositionCount: number;
  state?: ChangeRequestState;
  /** Absent when the requests are of several kinds. */
  types?: TradeRequestType[];
}

/** What a calendar tells about the open requests on a shift, in place of the requests. */
export class ChangeRequestSummary extends recordOf<ChangeRequestSummaryFields>({
  accountChangeRequestCount: undefined,
  changeRequestCount: 0,
  isProposition: false,
  offerCount: 0,
  owner: false,
  propositionCount: 0,
  state: undefined,
  types: [],
}) {
  isMarketplace() {
    return !!this.types?.includes('marketplace');
  }

  isTransfer() {
    return !!this.types?.includes('transfer');
  }

  isExchange() {
    return !!this.types?.includes('exchange');
  }

  isMassTransfer() {
    return !!this.types?.includes('mass');
  }

  isMultiOfferTypes() {
    return this.changeRequestCount > 1 && !this.types;
  }

  isSentToManyPeople() {
    return this.changeRequestCount > 0;
  }

  isAccountHavingMultipleOffers() {
    return (this.accountChangeRequestCount ?? 0) > 1;
  }

  isWaitingForAdminApproval() {
    return this.state === 'approval';
  }

  isInProcessing() {
    return this.state === 'processing';
  }

  static parse(json: Json) {
    return new ChangeRequestSummary({ ...json, types: json.types });
  }
}
