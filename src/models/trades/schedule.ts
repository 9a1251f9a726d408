import { Account } from '../account';
import { Event, type EventFields } from '../event';
import { recordOf } from '../record';
import type { Task } from '../task';
import type { ChangeRequest, Offer } from './changeRequest';
import type { ChangeRequestSummary } from './changeRequestSummary';
import type { TradeRequestType } from './tradeRequest';

interface ScheduleFields extends EventFields {
  /** Who holds the shift; absent while nobody does. */
  account?: Account;
  onCall?: boolean;
  pending?: boolean;
  /** It may be offered to others. */
  transferable?: boolean;
  /** Its holder may leave it. */
  unassignable?: boolean;
  /** It may be offered in part. */
  splittable?: boolean;
  /** It is such a part. */
  splitted?: boolean;
  /** It overlaps another item of the user's calendar. */
  isOverlapping?: boolean;
  /** Its holder may change its hours. */
  allowCustomMoments?: boolean;
  changeRequests: ChangeRequest[];
  /** The trainees on the shift, each by the short code of their kind. */
  residents: { type: string }[];
  comment?: string;
  note?: string;
  annotation?: string;
  /** The place in the group's calendar that the shift fills. */
  requirementId?: number;
  /** The user holds it, as the service says. */
  isOwner?: boolean;
  /** Stands for the requests where a calendar shows the shift. */
  changeRequestSummary?: ChangeRequestSummary;
  /** It is offered in more than one way. */
  isMultiOfferTypes?: boolean;
  scheduleEventId?: number;
  remote?: boolean;
}

/**
 * A shift with the trades that concern it, which decide what its screens show and offer. Calendars hold it as a preview,
 * with a summary and without the requests.
 */
export class Schedule extends recordOf<ScheduleFields, Event>(
  {
    account: undefined,
    onCall: undefined,
    pending: undefined,
    transferable: undefined,
    unassignable: undefined,
    splittable: undefined,
    splitted: undefined,
    isOverlapping: undefined,
    allowCustomMoments: undefined,
    changeRequests: [],
    residents: [],
    comment: undefined,
    note: undefined,
    annotation: undefined,
    requirementId: undefined,
    isOwner: undefined,
    changeRequestSummary: undefined,
    isMultiOfferTypes: undefined,
    scheduleEventId: undefined,
    remote: undefined,
  },
  Event,
) {
  /** Whatever it is made from, it has these lists. */
  constructor(fields: Partial<ScheduleFields> = {}) {
    const { changeRequests, residents } = fields;
    super({ ...fields, changeRequests: changeRequests ?? [], residents: residents ?? [] });
  }

  is(other?: Schedule) {
    return !!other && other.id === this.id;
  }

  canEditMoments() {
    return !!this.group?.hasPermission('edit_assignments') || !!this.allowCustomMoments;
  }

  isAssignedTo(account?: Account) {
    return Account.areEquals(this.account, account);
  }

  isUnassignable() {
    return !!this.unassignable;
  }

  descriptionIsSameAsName() {
    return this.name === this.description;
  }

  hasResidents() {
    return this.residents.length > 0;
  }

  /** "2R1, 1R3" */
  displayResidentsPreview() {
    const counts = new Map<string, number>();
    for (const { type } of this.residents) counts.set(type, (counts.get(type) ?? 0) + 1);
    return [...counts].map(([type, count]) => `${count}${type.toUpperCase()}`).join(', ');
  }

  // What the requests on it are

  hasChangeRequests() {
    return (this.changeRequestSummary?.changeRequestCount ?? 0) > 0 || this.changeRequests.length > 0;
  }

  /** Drawn as not yet the user's own. */
  override isPending() {
    return !!this.changeRequestSummary && !this.changeRequestSummary.owner;
  }

  getTypesInSummary() {
    return this.changeRequestSummary?.types;
  }

  getTypesInChangeRequests() {
    return [...new Set(this.changeRequests.flatMap((request) => request.types))];
  }

  getChangeRequestsTypes(): TradeRequestType[] {
    if (!this.hasChangeRequests()) return [];
    return this.changeRequests.length ? this.getTypesInChangeRequests() : (this.getTypesInSummary() ?? []);
  }

  isMultiTransfer() {
    const types = this.getChangeRequestsTypes();
    return types.includes('mass') && types.includes('transfer');
  }

  isMarketplace() {
    return this.getChangeRequestsTypes().includes('marketplace');
  }

  /** Its holder asked to leave it. */
  isUnassigned() {
    return this.getChangeRequestsTypes().includes('unassign');
  }

  isAvailableForExchange() {
    return !this.hasChangeRequests() && !!this.transferable;
  }

  hasTransferTradeRequests() {
    return this.changeRequests.some((request) => request.isATransfer());
  }

  hasExchangeTradeRequests() {
    return this.changeRequests.some((request) => request.hasType('exchange'));
  }

  hasAMarketplaceChangeRequest() {
    return this.changeRequests.some((request) => request.isMarketplace());
  }

  isWaitingForAdminApproval() {
    return this.changeRequests.some((request) => request.isWaitingForAdminApproval());
  }

  /** What is left to an administrator; none while nobody has accepted an offer. */
  get agreedRequests() {
    return this.changeRequests.filter((request) => request.isAgreed());
  }

  canAcceptAChangeRequest() {
    return this.changeRequests.some((request) => request.canBeAccepted());
  }

  getWaitingForAcceptationChangeRequests() {
    return this.changeRequests.filter((request) => request.isWaitingForAcceptation() || request.isInAProposalState());
  }

  /** Whether somebody can answer a request with a shift that its holder then accepts or declines. */
  canHaveResponse() {
    return this.changeRequests.some(
      (request) =>
        (request.hasType('exchange') && this.isOwnMarketplaceOffer(request)) ||
        (request.isAnExchange() && request.isNotOnlyCancelable(this.account)),
    );
  }

  // The first request: where there is only one, the trade itself

  getChangeRequestsInitiator() {
    return this.changeRequests[0]?.initiatedBy;
  }

  hasChangeRequestsInitiatedBy(account?: Account) {
    return this.hasChangeRequests() && Account.areEquals(account, this.getChangeRequestsInitiator());
  }

  displayTradeRecipientName() {
    const recipient = this.changeRequests[0]?.getRequestRecipient();
    return recipient instanceof Account ? recipient.displayName() : '';
  }

  /** The tasks of a mass transfer. */
  get offerTasks() {
    return this.changeRequests[0]?.offer?.tasks ?? [];
  }

  get offeredTasksAccount() {
    return this.changeRequests[0]?.getOfferTasksOwner();
  }

  /** The shift was proposed in return for another. */
  get isProposition() {
    return !!this.changeRequests[0]?.propositions.some(({ task }) => task?.scheduleEventId === this.id);
  }

  isMarketplaceProposition() {
    return this.isMarketplace() && !!this.changeRequests[0]?.propositions.some(({ task }) => this.is(task));
  }

  countMarketplaceProposedShift() {
    return (this.isMarketplace() && this.changeRequests[0]?.propositions.length) || undefined;
  }

  /** The other shift of the trade, as the service is asked for it. */
  get scheduleEventIdOfTask(): number | undefined {
    const [request] = this.changeRequests;
    const offered = request?.getOfferedTask();
    const proposed = offered?.scheduleEventId === this.id ? request?.getProposedTask() : undefined;
    return (proposed ?? offered)?.scheduleEventId;
  }

  get offerTask(): Schedule | ChangeRequest | undefined {
    const [request, ...others] = this.changeRequests;
    if (others.length) return this.getChangeRequestInitiatedByAccount();
    return request?.hasType('chosen_task') && this.isOwner ? request.getProposedTask() : request?.getOfferedTask();
  }

  // Several requests beside each other

  isHavingManyChangeRequests() {
    return this.changeRequests.length > 1;
  }

  hasARequestWithMultipleRecipients() {
    return this.isHavingManyChangeRequests();
  }

  /** What the holder of the shift asked for. */
  getChangeRequestInitiatedByAccount() {
    return this.changeRequests.find((request) => request.isInitiatedBy(this.account));
  }

  isMultiExchangeOnly() {
    return this.isHavingManyChangeRequests() && this.changeRequests.every((request) => request.hasType('exchange'));
  }

  isMultiMarketplaceProposition() {
    return this.changeRequests.filter((request) => request.isAMarketplaceProposition(this)).length > 1;
  }

  areMarketplaceChangeRequestsAllPropositions() {
    return !this.changeRequests.some((request) => this.isOwnMarketplaceOffer(request));
  }

  hasOnlyExchangesWithChosenTaskAndPropositionInitiatedByAnotherAccount() {
    return this.changeRequests.every((request) =>
      request.isAnExchangeWithPropositionInitiatedByAnotherAccount(this.account, true),
    );
  }

  isMultiExchangeWithoutChosenTaskInitiatedByAnotherAccount() {
    return (
      this.isHavingManyChangeRequests() &&
      this.areMarketplaceChangeRequestsAllPropositions() &&
      this.changeRequests.some((request) =>
        request.isAnExchangeWithPropositionInitiatedByAnotherAccount(this.account, false),
      )
    );
  }

  areAllChangeRequestsOfSameType() {
    const requests = this.changeRequests;
    return (
      requests.every((request) => request.isAnExchange() && !this.isOwnMarketplaceOffer(request)) ||
      requests.every((request) => request.isATransfer() && !request.isMarketplace()) ||
      (requests.length === 1 && requests.every((request) => this.isOwnMarketplaceOffer(request)))
    );
  }

  /** The requests by the kind under which they are listed, kinds and requests in the order of the service. */
  changeRequestsGrouped(skipChosenTaskPropositionsOfOthers = false) {
    const groups: { exchange?: ChangeRequest[]; marketplace?: ChangeRequest[]; transfer?: ChangeRequest[] } = {};
    for (const request of this.changeRequests) {
      const type = request.getMultiOfferType(this);
      const isOfOther = request.isAnExchangeWithPropositionInitiatedByAnotherAccount(this.account, true);
      if (!type || (skipChosenTaskPropositionsOfOthers && isOfOther)) continue;
      groups[type] = [...(groups[type] ?? []), request];
    }
    return groups;
  }

  /** What stands against this shift in each of its trades. */
  allChangeRequestsPropositions(): Offer[] {
    return this.changeRequests.flatMap(({ offer, propositions }) =>
      propositions.map((proposition) => (offer && this.is(proposition.task) ? offer : proposition)),
    );
  }

  /** Every shift that a step in one of the trades can change, this one first. */
  getChangeRequestsShifts() {
    const shifts = new Map<unknown, Schedule>([[this.id, this]]);
    for (const { offer, propositions } of this.changeRequests) {
      const offered = offer?.task ? [offer.task] : (offer?.tasks ?? []);
      for (const shift of [...offered, propositions[0]?.task]) {
        if (shift && !shifts.has(shift.id)) shifts.set(shift.id, shift);
      }
    }
    return [...shifts.values()];
  }

  private isOwnMarketplaceOffer(request: ChangeRequest) {
    return request.isMarketplace() && request.isInitiatedBy(this.account);
  }

  /** The shift that a notification is about. */
  static fromTask({ id, account, group, name, startTime, endTime }: Task) {
    return new Schedule({ id, account, group, name, startTime, endTime });
  }

  static fromTasks([first]: Task[]) {
    return first && Schedule.fromTask(first).set('id', first.eventId);
  }
}
