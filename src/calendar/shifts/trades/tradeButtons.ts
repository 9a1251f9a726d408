import type { ChangeRequestAction } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import type { TradeRequestType } from '../../../models/trades/tradeRequest';
import type { ChangeRequestProposal } from './changeRequestProposal';

/** The buttons below a request, in the order of the service. Only it decides what can be done. */
export function filterActions(proposal: ChangeRequestProposal, canOnlyBeDeclined = false): ChangeRequestAction[] {
  const { actions } = proposal;
  if (canOnlyBeDeclined) return ['cancel'];
  if (proposal.canOnlyWithdraw() || actions.includes('decline')) return actions;
  const answers = actions.filter((action) => action !== 'cancel');
  // Whoever may answer a colleague's request may also refuse it.
  return answers.length && isForSomebody(proposal) ? [...answers, 'decline'] : answers;
}

/** Made to one colleague, not to the whole group. */
function isForSomebody({ id, initialShift, isMarketplace }: ChangeRequestProposal) {
  const requests = initialShift.changeRequests;
  const own = requests.find((request) => request.id === id);
  const isForGroup = own ? own.isMarketplace() : isMarketplace;
  const types: TradeRequestType[] = ['transfer', 'chosen_task', 'exchange'];
  return !isForGroup && types.some((type) => requests[0]?.hasType(type));
}

/** Whether the holder may offer the shift in one more way. */
export function canAddOffer(shift: Schedule, hasUnrestrictedPropositions: boolean) {
  return (
    !!shift.isOwner &&
    !shift.agreedRequests.length &&
    !shift.isMultiTransfer() &&
    (!shift.isProposition || hasUnrestrictedPropositions)
  );
}

export type OfferWay = 'trade' | 'transfer' | 'marketplace';

/** The ways that are left: a shift can be on the marketplace once, where its group has one. */
export const getOfferWays = (shift: Schedule, hasMarketplace: boolean): OfferWay[] =>
  hasMarketplace && shift.areMarketplaceChangeRequestsAllPropositions()
    ? ['trade', 'transfer', 'marketplace']
    : ['trade', 'transfer'];

/** In the listing each request is a card of its own: here the shift has those of its other cards too. */
export function withAllRequests(shift: Schedule, listed: Schedule[]) {
  const others = listed.includes(shift) ? listed.filter((card) => card !== shift && card.is(shift)) : [];
  return shift.set(
    'changeRequests',
    [shift, ...others].flatMap(({ changeRequests }) => changeRequests),
  );
}
