import { t } from '../../../i18n';
import { Account } from '../../../models/account';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';

/** The ways in which the trades of a shift are shown. */
export type TradeVariant = 'multiOffer' | 'administrative' | 'multiTransfer' | 'marketplace' | 'exchange' | 'transfer';

/** What each of them shows. */
export interface TradeVariantProps {
  shift: Schedule;
  /** The first one on the shift. Where there is only one, it is the trade itself. */
  request: ChangeRequest;
  /** The shift on the other side, with its own trades. */
  scheduleEvent?: Schedule;
  /** Absent until they have been loaded. */
  trainees?: Account[];
}

/** How the trades of a shift are shown, one below the other; in no way while its requests aren't there. */
export function getTradeVariants(shift: Schedule): TradeVariant[] {
  if (!shift.changeRequests.length) return [];
  if (isMultiOffer(shift)) return ['multiOffer'];
  return [...(isAdministrative(shift) ? (['administrative'] as const) : []), ...getSingleVariants(shift)];
}

/** Its holder wants to leave it, or somebody to take it, and only an administrator is asked. */
const isAdministrative = (shift: Schedule) =>
  shift.isUnassigned() || (!shift.isMarketplace() && shift.getChangeRequestsTypes().includes('assign'));

function isMultiOffer(shift: Schedule) {
  const hasSeveralResponses = shift.canHaveResponse() && shift.isHavingManyChangeRequests();
  if (shift.isOwner) {
    const isOfferedInManyWays =
      shift.isMultiOfferTypes || shift.isMultiExchangeOnly() || shift.isMultiMarketplaceProposition();
    return isOfferedInManyWays || hasSeveralResponses;
  }
  const isOfferedToUserInManyWays = !!shift.changeRequestSummary?.isAccountHavingMultipleOffers();
  return !shift.areAllChangeRequestsOfSameType() && (isOfferedToUserInManyWays || hasSeveralResponses);
}

function getSingleVariants(shift: Schedule): TradeVariant[] {
  if (shift.isMultiTransfer()) return ['multiTransfer'];
  if (shift.isMarketplace() && !shift.isMultiExchangeWithoutChosenTaskInitiatedByAnotherAccount()) {
    return ['marketplace'];
  }
  return getDirectVariants(shift);
}

const getDirectVariants = (shift: Schedule): TradeVariant[] => [
  ...(shift.hasExchangeTradeRequests() ? (['exchange'] as const) : []),
  ...(shift.hasTransferTradeRequests() ? (['transfer'] as const) : []),
];

/** The same for a shift with requests of one kind only. */
export const getKindVariants = (shift: Schedule): TradeVariant[] =>
  shift.changeRequests.every((request) => request.isMarketplace()) ? ['marketplace'] : getDirectVariants(shift);

/** The kinds by which the requests on a shift are listed. */
export type OfferKind = keyof ReturnType<Schedule['changeRequestsGrouped']>;

export type MultiOfferLayout = 'types' | 'responsePossible' | 'noResponsePossible';

/** What the shift screen shows of a shift that is offered in several ways. */
export function getMultiOfferLayout(shift: Schedule): MultiOfferLayout {
  const summary = shift.changeRequestSummary;
  if (!shift.isOwner && summary && summary.accountChangeRequestCount !== 1) return 'types';
  return shift.canHaveResponse() ? 'responsePossible' : 'noResponsePossible';
}

/** What the header says of the trades of a shift; nothing while there are none. */
export function getTradeTitle(shift: Schedule, account?: Account) {
  const [variant] = getTradeVariants(shift).filter((shown) => shown !== 'administrative');
  return variant && getVariantTitle(variant, shift, account);
}

export function getVariantTitle(variant: TradeVariant, shift: Schedule, account?: Account) {
  switch (variant) {
    case 'multiOffer':
      return getMultiOfferTitle(shift);
    case 'multiTransfer':
      return getMultiTransferTitle(shift, account);
    case 'marketplace':
      return getMarketplaceTitle(shift, account);
    case 'exchange':
      return getExchangeTitle(shift, account);
    case 'transfer':
      return t(`trades.tradeDetailTitle.transfer.${getProgress(shift, account)}`);
  }
}

/** Where a request stands for that account. */
function getProgress(shift: Schedule, account?: Account) {
  if (shift.agreedRequests.length) return 'approbation';
  return shift.hasChangeRequestsInitiatedBy(account) ? 'sent' : 'received';
}

function getExchangeTitle(shift: Schedule, account?: Account) {
  const [request, ...others] = shift.changeRequests;
  const received = () =>
    t('trades.tradeDetailTitle.exchange.received', { count: shift.getWaitingForAcceptationChangeRequests().length });
  if (others.length) {
    if (shift.isOwner) return t('trades.tradeDetailTitle.exchange.manySent');
    const answered = shift.changeRequests.filter((each) => !each.isInAProposalState());
    const hasSent = answered.some((each) => Account.areEquals(each.lastUserToTakeAction, account));
    const hasReceived = answered.some((each) => !each.isInitiatedBy(shift.account));
    return hasSent && hasReceived ? t('trades.tradeDetailTitle.exchange.receivedAndSent') : received();
  }
  if (request?.isAgreed()) return t('trades.tradeDetailTitle.exchange.approbation');
  return request?.canTakeAction() && !request.canModify() ? received() : t('trades.tradeDetailTitle.exchange.sent');
}

const getApprovalTitle = ({ propositions }: ChangeRequest) =>
  t(`trades.tradeDetailTitle.${propositions.length ? 'exchange' : 'transfer'}.approbation`);

function getMarketplaceTitle(shift: Schedule, account?: Account) {
  const [request] = shift.changeRequests;
  const count = request?.propositions.length ?? 0;
  if (request?.isAgreed()) return getApprovalTitle(request);
  const isOwn = shift.hasChangeRequestsInitiatedBy(account);
  if (isOwn === !!shift.isOwner) return t(`trades.tradeDetailTitle.marketplace.${request?.getTokenType() ?? 'either'}`);
  // One of the two shifts was proposed for the other.
  return shift.isOwner
    ? t('trades.tradeDetailTitle.exchange.sent')
    : t('trades.tradeDetailTitle.exchange.received', { count });
}

function getMultiTransferTitle(shift: Schedule, account?: Account) {
  if (shift.isMarketplace()) return t('trades.tradeDetailTitle.marketplace.multiple');
  return t(`trades.tradeDetailTitle.multiple.${getProgress(shift, account)}`);
}

/** "Exchanges, transfer and marketplace" */
function getMultiOfferTitle(shift: Schedule) {
  if (!shift.isOwner) {
    return getMultiOfferLayout(shift) === 'types' ? getOfferTypesTitle(shift) : undefined;
  }
  const [agreed] = shift.agreedRequests;
  if (agreed) return getApprovalTitle(agreed);
  const [first = '', ...others] = Object.entries(shift.changeRequestsGrouped()).map(([type, requests]) =>
    t(`trades.type.${type as 'exchange'}`, { count: requests.length }),
  );
  const following = others.map((text) => text.charAt(0).toLowerCase() + text.slice(1));
  const last = following.pop();
  const list = [first, ...following].join(', ');
  return last ? `${list} ${t('and')} ${last}` : list;
}

/** Of the list of the ways in which a shift is offered. */
export const getOfferTypesTitle = ({ isOwner }: Schedule) =>
  t(`trades.multiOffer.${isOwner ? 'initiator.offersDetail' : 'recipient.offersReceived'}`);
