/*
 * Shows the details of an exchange, both to the holder of the shift and to the other party. A
 * single change request leads to one card with the shift in return, while several lead to a list,
 * of sent offers for the holder and of received ones for anybody else. The footer is chosen apart
 * from the body: a pending banner once the request is agreed, and otherwise the answers or a
 * withdrawal. Cards in the lists and the answer buttons alike work on a ChangeRequestProposal
 * built from a request and the shift.
 */
import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { LinedText } from '../../../main/components/text/LinedText';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import type { Account } from '../../../models/account';
import { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { ChangeRequestProposal } from './changeRequestProposal';
import {
  RecipientShiftInExchangeBlankSlate,
  ShiftInExchangeProposal,
  ShiftPropositionInfoFooter,
  TradeShiftInExchange,
} from './inExchange';
import { ShiftTradeDetailHeader } from './ShiftTradeDetailHeader';
import { Accepted, ShiftTradeAdminPendingBanner, WaitingForOther, WaitingForYou } from './states';
import { TradeLayout } from './TradeLayout';
import { CancelActionButton, ChangeRequestActionsButtons } from './tradeAnswers';
import type { TradeVariantProps } from './tradeVariants';

/** A shift that is to be exchanged for another one. */
export function ExchangeShiftTradeDetail({ shift, request, scheduleEvent, trainees }: TradeVariantProps) {
  const me = useSelector(getSessionAccount);
  const isMine = shift.isAssignedTo(me);
  const isSingle = !shift.isHavingManyChangeRequests();
  // With several requests the header stays without this banner, since each card in the list brings
  // its own.
  const waitsForHolder = isSingle && !isMine && request.isWaitingForOtherToTakeAction() && !request.isAgreed();
  return (
    <TradeLayout
      shift={shift}
      footer={
        !shift.isMultiExchangeWithoutChosenTaskInitiatedByAnotherAccount() && (
          <ExchangeTradeDetailFooter shift={shift} request={request} isMine={isMine} scheduleEvent={scheduleEvent} />
        )
      }
    >
      <ShiftTradeDetailHeader shift={shift} request={request} trainees={trainees} showPendingBanner={waitsForHolder} />
      <LinedText>{t('trades.tradingFor.exchange')}</LinedText>
      {isSingle && (
        <TradeShiftInExchange
          shift={shift}
          request={request}
          userIsInitiator={isMine}
          banner={getReturnBanner(request, shift, me)}
        />
      )}
      {!isSingle && isMine && <SentOffers shift={shift} />}
      {!isSingle && !isMine && <ReceivedOffers shift={shift} />}
    </TradeLayout>
  );
}

/** What the holder of the shift in return has still to say, or has said. */
function getReturnBanner(request: ChangeRequest, shift: Schedule, account?: Account) {
  const other = request.getShiftInExchangeFor(shift);
  if (!other) return undefined;
  // Tested before the pending state, so a holder who has said yes is shown as Accepted even while
  // the request as a whole isn't agreed.
  if (request.hasShiftOwnerAcceptedTheTrade(other)) return <Accepted />;
  // No waiting banner appears when the other shift belongs to the viewer, or when the request can
  // be accepted now: the next word may then be the viewer's own.
  const isPending = !other.isAssignedTo(account) && !request.canBeAccepted() && !request.isAgreed();
  return isPending ? <WaitingForOther /> : undefined;
}

/** Each can be withdrawn by itself. */
function SentOffers({ shift }: { shift: Schedule }) {
  return shift.getWaitingForAcceptationChangeRequests().map((request) => (
    <Card listed key={request.id}>
      <ShiftInExchangeProposal
        showActions
        canOnlyBeDeclined
        proposal={ChangeRequestProposal.fromChangeRequest(request, shift)}
        banner={<WaitingForOther />}
      />
    </Card>
  ));
}

function ReceivedOffers({ shift }: { shift: Schedule }) {
  const waiting = shift.getWaitingForAcceptationChangeRequests();
  // The cards and their keys come from the parsed result, not from the waiting requests
  // themselves. With nothing waiting, the list should stay empty under the heading.
  return ChangeRequest.parsePropositionsAsChangeRequests(waiting).map((request) => (
    <Card listed key={request.id}>
      <ShiftInExchangeProposal
        showActions
        proposal={ChangeRequestProposal.fromChangeRequest(request, shift)}
        banner={request.isWaitingForOtherToTakeAction() ? <WaitingForOther /> : <WaitingForYou />}
      >
        {request.state === 'exchange_proposal' && (
          <RecipientShiftInExchangeBlankSlate request={request} shift={shift} />
        )}
      </ShiftInExchangeProposal>
    </Card>
  ));
}

interface FooterProps {
  shift: Schedule;
  request: ChangeRequest;
  isMine: boolean;
  scheduleEvent?: Schedule;
}

function ExchangeTradeDetailFooter({ shift, request, isMine, scheduleEvent }: FooterProps) {
  // Agreement comes first for both sides, so neither answers nor a cancel button remain after it.
  if (request.isAgreed()) return <ShiftTradeAdminPendingBanner />;
  const answers = (
    <ChangeRequestActionsButtons
      isCounted={!isMine}
      proposal={ChangeRequestProposal.fromChangeRequest(request, shift)}
    />
  );
  if (isMine) {
    // The holder gets answers in the footer only for a single request that allows more than
    // cancelling. With three requests isAnswered is false, and the cancel button receives all
    // three at once; withdrawing just one is done on its card.
    const isAnswered = !shift.isHavingManyChangeRequests() && request.isNotOnlyCancelable(shift.account);
    return (
      <>
        {shift.canAcceptAChangeRequest() && <WaitingForYou />}
        {isAnswered ? answers : <CancelActionButton shift={shift} requests={shift.changeRequests} />}
      </>
    );
  }
  // The info footer depends on the requests of scheduleEvent, not on those of shift, so it is left
  // out when no scheduleEvent is passed.
  return (
    <>
      {(request.canProposeAShiftInExchange() || request.canBeAccepted()) && <WaitingForYou />}
      {scheduleEvent?.isHavingManyChangeRequests() && <ShiftPropositionInfoFooter shift={shift} request={request} />}
      {answers}
    </>
  );
}
