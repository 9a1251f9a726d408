import type { Account } from '../../../models/account';
import type { Group } from '../../../models/group';
import { recordOf } from '../../../models/record';
import type {
  ChangeRequest,
  ChangeRequestAction,
  ChangeRequestState,
  Offer,
} from '../../../models/trades/changeRequest';
import { Schedule } from '../../../models/trades/schedule';
import type { TradeRequestType } from '../../../models/trades/tradeRequest';

interface ChangeRequestProposalFields {
  /** Of the request, or of the offer that is answered by itself. */
  id?: number;
  /** What the user may do. */
  actions: ChangeRequestAction[];
  initiatedBy?: Account;
  recipient?: Account | Group;
  /** The shift on the other side of the trade. */
  shift?: Schedule;
  /** The shift from whose side it is seen. */
  initialShift: Schedule;
  isMarketplace: boolean;
  // An offer has none of these.
  state?: ChangeRequestState;
  propositions?: Offer[];
  types?: TradeRequestType[];
}

/** A change request, or one offer of it, as it is shown and answered from the side of a shift. */
export class ChangeRequestProposal extends recordOf<ChangeRequestProposalFields>({
  id: undefined,
  actions: [],
  initiatedBy: undefined,
  recipient: undefined,
  shift: undefined,
  initialShift: new Schedule(),
  isMarketplace: false,
  state: undefined,
  propositions: undefined,
  types: undefined,
}) {
  static fromChangeRequest(request: ChangeRequest, shift: Schedule) {
    const { id, actions, initiatedBy, state, propositions, types } = request;
    return new ChangeRequestProposal({
      id,
      actions,
      initiatedBy,
      recipient: request.getRequestRecipient(),
      shift: shift.isMultiTransfer() ? undefined : request.getShiftInExchangeFor(shift),
      initialShift: shift,
      isMarketplace: shift.isMarketplace(),
      state,
      propositions,
      types,
    });
  }

  static fromOffer({ id, actions, recipient, initiatedBy, task }: Offer, shift: Schedule) {
    return new ChangeRequestProposal({
      id,
      actions,
      initiatedBy,
      recipient,
      shift: task,
      initialShift: shift,
      isMarketplace: shift.isMarketplace(),
    });
  }

  /** The shift on the other side is that account's. */
  wasInitiatedBy(account?: Account) {
    return !!this.shift?.isAssignedTo(account);
  }

  canBeAccepted() {
    return this.actions.includes('accept');
  }

  canOnlyWithdraw() {
    return this.actions.length === 1 && this.actions[0] === 'cancel';
  }

  isPending() {
    return this.state !== 'completed';
  }
}
