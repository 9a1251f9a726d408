import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { CommentBubble } from './CommentBubble';
import { GroupMembersCard } from './GroupMembersCard';
import { AcceptedOffer } from './inExchange';
import { CancelActionButton } from './tradeAnswers';

/** The shift as its holder has put it on the marketplace, among other ways in which it is offered. */
export function MarketplaceOffer({ shift, requests: [offer] }: { shift: Schedule; requests: ChangeRequest[] }) {
  if (!offer) return null;
  if (offer.isAgreed()) return <AcceptedOffer shift={shift} request={offer} />;
  return (
    <>
      {offer.comment && offer.isInitiatedBy(shift.account) && <CommentBubble comment={offer.comment} position="top" />}
      <GroupMembersCard showBanner shift={shift} eligibleMembersCount={offer.targetedPeopleCount}>
        <CancelActionButton shift={shift} requests={[offer]} />
      </GroupMembersCard>
    </>
  );
}
