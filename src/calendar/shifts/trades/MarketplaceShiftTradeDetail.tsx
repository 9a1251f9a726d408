/*
 * Shows the details of a shift on either side of a marketplace trade: the one put on offer, or one
 * proposed in return. Finding the shift among the propositions of the request tells the two apart
 * and picks the footer. The body depends on the change request to show, giving a listing when this
 * shift is the offered one and a card with the other shift when it isn't. With nothing to list,
 * the listing falls back to the group or to what a member can do.
 */
import { Fragment } from 'react';
import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { LinedText } from '../../../main/components/text/LinedText';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Account } from '../../../models/account';
import type { ChangeRequest, Offer } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { CommentBubble } from './CommentBubble';
import { ChangeRequestProposal } from './changeRequestProposal';
import { GroupMembersCard } from './GroupMembersCard';
import {
  CentredText,
  RecipientShiftInExchangeBlankSlate,
  ShiftInExchangeProposal,
  ShiftPropositionInfoFooter,
  TradeShiftInExchange,
} from './inExchange';
import { ShiftTradeDetailHeader } from './ShiftTradeDetailHeader';
import { ShiftTradeAdminPendingBanner, WaitingForOther, WaitingForYou } from './states';
import { TradeLayout } from './TradeLayout';
import { ChangeRequestActionsButtons } from './tradeAnswers';
import type { TradeVariantProps } from './tradeVariants';

/** A shift on its group's marketplace, or one that was proposed for such a shift. */
export function MarketplaceShiftTradeDetail({ shift, request, scheduleEvent, trainees }: TradeVariantProps) {
  const me = useSelector(getSessionAccount);
  const isMine = shift.isAssignedTo(me);
  // Undefined unless this shift is itself one of those proposed.
  const own = request.propositions.find(({ task }) => shift.is(task));
  // A proposed shift counts as answered once its own proposition can't be accepted any more,
  // whereas an offered one needs just a single proposition. With two propositions and own still
  // acceptable, this is false although the length is 2.
  const isAnswered = own ? !own.canBeAccepted() : request.propositions.length > 0;
  // Only the choice of body and the card with the other shift follow this request. The header, the
  // listing and the footers keep to the one passed in.
  const shown = findChangeRequestToShow(shift, me) ?? request;
  const footer = { shift, request, isMine };
  return (
    <TradeLayout
      shift={shift}
      footer={
        own ? <PropositionFooter {...footer} own={own} scheduleEvent={scheduleEvent} /> : <OfferFooter {...footer} />
      }
    >
      <ShiftTradeDetailHeader
        shift={shift}
        request={request}
        trainees={trainees}
        showPendingBanner={!isMine && isAnswered && !request.isAgreed()}
      />
      {shift.is(shown.getOfferedTask()) ? (
        <MarketplaceExchangeOfferListing shift={shift} request={request} isMine={isMine} account={me} />
      ) : (
        <>
          <LinedText>{t(`trades.tradingFor.${getReturnKind(shown)}`)}</LinedText>
          <TradeShiftInExchange
            shift={shift}
            request={shown}
            userIsInitiator={isMine}
            banner={
              own && !Account.areEquals(own.recipient, me) && !request.isAgreed() ? <WaitingForOther /> : undefined
            }
          />
        </>
      )}
    </TradeLayout>
  );
}

/** Of several, the one that the user has made, or else the holder of the shift. */
function findChangeRequestToShow(shift: Schedule, account?: Account) {
  if (!shift.isHavingManyChangeRequests()) return undefined;
  return (
    shift.changeRequests.find((request) => request.isInitiatedBy(account)) ?? shift.getChangeRequestInitiatedByAccount()
  );
}

/** Once a shift was proposed, what could also be a transfer is an exchange. */
const getReturnKind = (request: ChangeRequest) => (request.isATradeOrTransfer() ? 'exchange' : request.getTokenType());

interface Props {
  shift: Schedule;
  request: ChangeRequest;
  isMine: boolean;
}

/** The shifts proposed so far, of which a member sees their own, or what a member can do. */
function MarketplaceExchangeOfferListing({ shift, request, isMine, account }: Props & { account?: Account }) {
  const { propositions, targetedPeopleCount } = request;
  const members = { shift, eligibleMembersCount: targetedPeopleCount };
  // Of three propositions, one of them made by this account, the holder lists three and the member
  // one. A member who has made none gets an empty list and goes on to the cards further down.
  const listed = isMine ? propositions : propositions.filter((proposition) => proposition.isInitiatedBy(account));
  if (listed.length) {
    // The group card leaves out its banner here, as the propositions are listed right below it.
    return (
      <>
        <LinedText>{t(`trades.tradingFor.${getReturnKind(request)}`)}</LinedText>
        {isMine && request.isInitiatedBy(account) && <GroupMembersCard {...members} />}
        <PropositionCards shift={shift} propositions={listed} />
      </>
    );
  }
  // Once agreed, the request must no longer invite a member to propose a shift.
  if (request.isAgreed()) return null;
  // With nothing listed, the heading keeps the token type as it is, instead of narrowing a trade
  // or transfer to an exchange.
  return (
    <>
      <LinedText>{t(`trades.tradingFor.${request.getTokenType()}`)}</LinedText>
      {isMine && <GroupMembersCard {...members} showBanner />}
      {!isMine && request.hasType('exchange') && (
        <Card>
          <RecipientShiftInExchangeBlankSlate request={request} shift={shift} />
        </Card>
      )}
      {!isMine && (request.isATransfer() || request.isShortageOnMarketplace()) && (
        <Card>
          <CentredText>{t('trades.memberOf', { group: shift.group?.acronym ?? '' })}</CentredText>
        </Card>
      )}
    </>
  );
}

/** Each shift that was proposed for this one, with its own answers and what its holder has written. */
export function PropositionCards({ shift, propositions }: { shift: Schedule; propositions: Offer[] }) {
  return propositions.map((proposition) => {
    // Matches by identity, so the propositions must be the very objects held in
    // shift.changeRequests. A copy would find no request, and the comment would be lost.
    const request = shift.changeRequests.find(
      ({ offer, propositions: made }) => offer === proposition || made.includes(proposition),
    );
    // The request may have been begun by the other side, so its comment is shown only if its
    // initiator owns the proposed shift.
    const isWriter = request?.isInitiatedBy(proposition.getTasksOwner());
    // The key sits on the Fragment because that is the outermost element of the list; two
    // propositions with the same task would share it.
    return (
      <Fragment key={proposition.task?.id}>
        {isWriter && request?.comment && <CommentBubble comment={request.comment} position="top" />}
        <Card listed>
          <ShiftInExchangeProposal showActions proposal={ChangeRequestProposal.fromOffer(proposition, shift)} />
        </Card>
      </Fragment>
    );
  });
}

function OfferFooter({ shift, request, isMine }: Props) {
  // An agreed offer keeps only the banner, so the buttons disappear for the holder and for
  // members.
  if (request.isAgreed()) return <ShiftTradeAdminPendingBanner />;
  return (
    <>
      {isMine && request.propositions.length > 0 && <WaitingForYou />}
      <ChangeRequestActionsButtons isCounted proposal={ChangeRequestProposal.fromChangeRequest(request, shift)} />
    </>
  );
}

/** For a shift that was proposed: it is answered by itself. */
function PropositionFooter({
  shift,
  request,
  isMine,
  own,
  scheduleEvent,
}: Props & { own: Offer; scheduleEvent?: Schedule }) {
  // The rival propositions are counted on the offer that the account of scheduleEvent has made
  // itself. One proposition shows no info footer, two do, and without a scheduleEvent there is
  // nothing to count.
  const wanted = scheduleEvent?.changeRequests.find(
    (other) => other.isMarketplace() && other.isInitiatedBy(scheduleEvent.account),
  );
  // The waiting banner follows the actions left on this proposition, so it goes away when none
  // remain, and it isn't shown to the holder of the proposed shift.
  return (
    <>
      {!isMine && own.actions.length > 0 && <WaitingForYou />}
      {!isMine && wanted && wanted.propositions.length > 1 && (
        <ShiftPropositionInfoFooter shift={shift} request={request} />
      )}
      <ChangeRequestActionsButtons isCounted proposal={ChangeRequestProposal.fromOffer(own, shift)} />
    </>
  );
}
