import { Account } from '../../../models/account';
import { type Json, recordOf } from '../../../models/record';
import type { ChangeRequestState } from '../../../models/trades/changeRequest';
import type { TradeRequestType } from '../../../models/trades/tradeRequest';

interface ChangeRequestResponseFields {
  id?: number;
  /** After the answer. */
  state?: ChangeRequestState;
  type?: TradeRequestType;
  initiatedBy?: Account;
  isMarketplace?: boolean;
  /** The shifts have changed hands already. */
  executed?: boolean;
}

/** What the service says of a change request that was just answered or withdrawn. */
export class ChangeRequestResponse extends recordOf<ChangeRequestResponseFields>({
  id: undefined,
  state: undefined,
  type: undefined,
  initiatedBy: undefined,
  isMarketplace: undefined,
  executed: undefined,
}) {
  isWaitingForAdminApproval() {
    return this.state === 'processing' || this.state === 'approval';
  }

  /** The service may have nothing to say of it. */
  static parse(json: Json) {
    const { id, state, type, initiatedBy, isMarketplace, executed } = json ?? {};
    return new ChangeRequestResponse({
      id,
      state,
      type,
      initiatedBy: initiatedBy ? Account.parse(initiatedBy) : undefined,
      isMarketplace,
      executed,
    });
  }
}
