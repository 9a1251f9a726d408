import { Account } from '../account';
import type { Group } from '../group';
import { recordOf } from '../record';
import type { Schedule } from './schedule';
import type { TradeRequestType } from './tradeRequest';

export const changeRequestStates = {
  EXCHANGE_PROPOSAL: 'exchange_proposal',
  MARKETPLACE_PROPOSAL: 'marketplace_proposal',
  /** The other side must accept. */
  ACCEPTANCE: 'acceptance',
  /** An administrator must approve. */
  APPROVAL: 'approval',
  COMPLETED: 'completed',
  /** An administrator must carry it out. */
  PROCESSING: 'processing',
} as const;
export type ChangeRequestState = (typeof changeRequestStates)[keyof typeof changeRequestStates];

/** What somebody may do with a request. The service alone decides, and names it in the request's actions. */
export const changeRequestActions = {
  ACCEPT: 'accept',
  CANCEL: 'cancel',
  CANCEL_MULTI: 'cancel_multi',
  CANCEL_MULTI_PART: 'cancel_multi_part',
  DECLINE: 'decline',
  PROPOSE: 'propose',
  CHANGE_PROPOSITION: 'change_proposition',
  TAKE: 'take',
  APPROVE: 'approve',
  PROCESS: 'process',
} as const;
export type ChangeRequestAction = (typeof changeRequestActions)[keyof typeof changeRequestActions];

interface OfferFields {
  /** Of the request or, on the marketplace, a proposition's own: either is answered like a request. */
  id?: number;
  initiatedBy?: Account;
  /** A group when every member may answer. */
  recipient?: Account | Group;
  task?: Schedule;
  /** In place of the single task, those of a mass transfer. */
  tasks: Schedule[];
  actions: ChangeRequestAction[];
}

/** One side of a request: what its initiator offers, or what somebody proposes in return. */
export class Offer extends recordOf<OfferFields>({
  id: undefined,
  initiatedBy: undefined,
  recipient: undefined,
  task: undefined,
  tasks: [],
  actions: [],
}) {
  isInitiatedBy(account?: Account) {
    return Account.areEquals(this.initiatedBy, account);
  }

  getTasksOwner(): Account | undefined {
    return (this.task ?? this.tasks[0])?.account;
  }

  canBeAccepted() {
    return this.actions.includes('accept');
  }
}

interface ChangeRequestFields {
  id?: number;
  /** What the user may do. */
  actions: ChangeRequestAction[];
  comment?: string;
  initiatedBy?: Account;
  offer?: Offer;
  propositions: Offer[];
  /** A marketplace offer, say, is also an exchange, a transfer or both. */
  types: TradeRequestType[];
  /** Only a part of the shift is offered. */
  splitted: boolean;
  state?: ChangeRequestState;
  group?: Group;
  /** How many members a marketplace offer reaches. */
  targetedPeopleCount?: number;
}

/** One trade that somebody asked for, as the user may see it. */
export class ChangeRequest extends recordOf<ChangeRequestFields>({
  id: undefined,
  actions: [],
  comment: undefined,
  initiatedBy: undefined,
  offer: undefined,
  propositions: [],
  types: [],
  splitted: false,
  state: undefined,
  group: undefined,
  targetedPeopleCount: undefined,
}) {
  is(other?: ChangeRequest) {
    return !!other && other.id === this.id;
  }

  hasType(type: TradeRequestType) {
    return this.types.includes(type);
  }

  isAnExchange() {
    return this.hasType('exchange') && !this.hasType('transfer');
  }

  isATransfer() {
    return this.hasType('transfer') && !this.hasType('exchange');
  }

  isATradeOrTransfer() {
    return this.hasType('transfer') && this.hasType('exchange');
  }

  isMarketplace() {
    return this.hasType('marketplace');
  }

  /** A task that nobody holds. */
  isShortageOnMarketplace() {
    return this.types.length === 2 && this.isMarketplace() && this.hasType('assign');
  }

  getTokenType() {
    if (this.isATradeOrTransfer()) return 'either';
    return this.isAnExchange() ? 'exchange' : 'transfer';
  }

  /** The kind under which the request is listed among others on that shift. */
  getMultiOfferType(shift: Schedule) {
    if (this.isAMarketplaceProposition(shift)) return 'exchange';
    if (this.isMarketplace()) return 'marketplace';
    if (this.isATransfer()) return 'transfer';
    return this.isAnExchange() ? 'exchange' : undefined;
  }

  isPending() {
    return this.state !== 'completed';
  }

  isWaitingForAdminApproval() {
    return this.state === 'approval';
  }

  /** Both sides want it: what is left to do is an administrator's. */
  isAgreed() {
    return this.isWaitingForAdminApproval() || this.state === 'processing';
  }

  isWaitingForAcceptation() {
    return this.state === 'acceptance';
  }

  isInAProposalState() {
    return this.state === 'exchange_proposal' || this.state === 'marketplace_proposal';
  }

  /** Whether the user may do more than withdraw it. */
  canTakeAction() {
    return this.actions.length > 1 || (this.actions.length === 1 && this.actions[0] !== 'cancel');
  }

  canModify() {
    return this.actions.includes('change_proposition');
  }

  canBeAccepted() {
    return this.actions.includes('accept');
  }

  canProposeAShiftInExchange() {
    return this.actions.includes('propose');
  }

  isWaitingForOtherToTakeAction() {
    return !this.canBeAccepted() && !this.canProposeAShiftInExchange();
  }

  removeTakeAction() {
    return this.set(
      'actions',
      this.actions.filter((action) => action !== 'take'),
    );
  }

  isInitiatedBy(account?: Account) {
    return Account.areEquals(this.initiatedBy, account);
  }

  /** The other side has the word: the one asked for a certain shift, or else the initiator. */
  isNotOnlyCancelable(account?: Account) {
    return this.isInitiatedBy(account) !== this.hasType('chosen_task');
  }

  /** Somebody else's marketplace offer, on which that shift was proposed. */
  isAMarketplaceProposition(shift: Schedule) {
    return this.isMarketplace() && !this.isInitiatedBy(shift.account);
  }

  isAnExchangeWithPropositionInitiatedByAnotherAccount(account: Account | undefined, withChosenTask: boolean) {
    return (
      this.hasType('exchange') &&
      this.propositions.length > 0 &&
      !this.isInitiatedBy(account) &&
      this.hasType('chosen_task') === withChosenTask
    );
  }

  getRequestRecipient() {
    return this.offer?.recipient;
  }

  getOfferTasksOwner() {
    return this.offer?.getTasksOwner();
  }

  getOfferedTask(): Schedule | undefined {
    return this.offer?.task;
  }

  getProposedTask(): Schedule | undefined {
    return this.offer && this.propositions[0]?.task;
  }

  /** The other shift of the trade. */
  getShiftInExchangeFor(shift: Schedule) {
    const offered = this.getOfferedTask();
    return offered && shift.is(offered) ? this.getProposedTask() : offered;
  }

  get lastUserToTakeAction() {
    if (this.isAnExchange() && this.hasType('chosen_task')) return this.getOfferTasksOwner();
    const recipient = this.getRequestRecipient();
    return recipient instanceof Account ? recipient : undefined;
  }

  hasShiftOwnerAcceptedTheTrade(shift: Schedule) {
    const account = this.lastUserToTakeAction;
    return this.isAgreed() && !!account && shift.isAssignedTo(account);
  }

  /** The request behind one that a screen shows from the side of a shift. */
  static parseFromChangeRequestProposal(proposal: Partial<ChangeRequestFields>) {
    const { id, actions = [], initiatedBy, propositions = [], state, types = [] } = proposal;
    return new ChangeRequest({ id, actions, initiatedBy, propositions, state, types });
  }

  /**
   * Each proposition on a marketplace offer as a request of its own, since it is answered by its own id. With an
   * account, the exchanges for a certain shift that others asked of it are left out.
   */
  static parsePropositionsAsChangeRequests(requests: ChangeRequest[], account?: Account) {
    return requests.flatMap((request) => {
      if (request.isMarketplace() && request.propositions.length) {
        return request.propositions.map((proposition) =>
          request.merge({ id: proposition.id, actions: proposition.actions, propositions: [proposition] }),
        );
      }
      return account && request.isAnExchangeWithPropositionInitiatedByAnotherAccount(account, true) ? [] : [request];
    });
  }
}
