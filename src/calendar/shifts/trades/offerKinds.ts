import { t } from '../../../i18n';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import type { OfferKind } from './tradeVariants';

/** The requests of a shift by kind, in the order of the listing. What others want for it its holder answers above that. */
export function getOfferKinds(shift: Schedule): [OfferKind, ChangeRequest[]][] {
  const groups = shift.changeRequestsGrouped(
    shift.isOwner || shift.hasOnlyExchangesWithChosenTaskAndPropositionInitiatedByAnotherAccount(),
  );
  const kinds: OfferKind[] = ['exchange', 'transfer', 'marketplace'];
  return kinds.flatMap((kind) => {
    const requests = groups[kind];
    return requests ? [[kind, requests]] : [];
  });
}

/** "Exchanges", "Marketplace - Transfer only" */
export function getOfferKindText(kind: OfferKind, requests: ChangeRequest[]) {
  const text = t(`trades.type.${kind}`, { count: requests.length });
  const [first] = requests;
  return kind === 'marketplace' && first
    ? `${text} - ${t(`trades.marketplaceOfferType.${first.getTokenType()}`)}`
    : text;
}

/** How many members were asked in that way. */
export function countMembers(shift: Schedule, kind: OfferKind, requests: ChangeRequest[]) {
  const reached = requests.map((request) => {
    if (kind === 'marketplace') return request.targetedPeopleCount ?? 0;
    return request.isAnExchangeWithPropositionInitiatedByAnotherAccount(shift.account, true) ? 0 : 1;
  });
  return reached.reduce((sum: number, count) => sum + count, 0);
}
