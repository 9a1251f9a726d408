import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { LinedText } from '../../../main/components/text/LinedText';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Account } from '../../../models/account';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { ChangeRequestProposal } from './changeRequestProposal';
import { CentredPerson, CentredText, InitiatorShiftTradePreview } from './inExchange';
import { OfferedPart, ShiftRecipientsWaitingList } from './ShiftRecipientsWaitingList';
import { ShiftTradeDetailHeader } from './ShiftTradeDetailHeader';
import { Accepted, ShiftTradeAdminPendingBanner, WaitingForYou } from './states';
import { TradeLayout } from './TradeLayout';
import { CancelActionButton, ChangeRequestActionsButtons } from './tradeAnswers';
import type { TradeVariantProps } from './tradeVariants';

/** A shift that is to be given away, or a part of it. */
export function TransferShiftTradeDetail({ shift, request, trainees }: TradeVariantProps) {
  const isMine = shift.isAssignedTo(useSelector(getSessionAccount));
  return (
    <TradeLayout shift={shift} footer={<TransferTradeDetailFooter shift={shift} request={request} isMine={isMine} />}>
      <ShiftTradeDetailHeader shift={shift} request={request} trainees={trainees} showSplitted={!isMine} />
      <LinedText>{t(`trades.tradingFor.${request.getTokenType()}`)}</LinedText>
      {isMine ? (
        <InitiatorTransferOfferPreview shift={shift} request={request} />
      ) : (
        <TransferSummary shift={shift} request={request} />
      )}
    </TradeLayout>
  );
}

interface Props {
  shift: Schedule;
  request: ChangeRequest;
}

/** Whom the holder has asked. */
export function InitiatorTransferOfferPreview({ shift, request }: Props) {
  if (shift.isHavingManyChangeRequests()) return <ShiftRecipientsWaitingList shift={shift} />;
  return (
    <Card>
      <InitiatorShiftTradePreview request={request} banner={request.isAgreed() ? <Accepted /> : undefined} />
      <OfferedPart request={request} />
    </Card>
  );
}

/** Who gets the shift: the user, or whoever else was asked or has accepted it. */
export function TransferSummary({ shift, request }: Props) {
  const me = useSelector(getSessionAccount);
  const recipient = request.getRequestRecipient();
  const isOffering = shift.isAssignedTo(me) || request.isInitiatedBy(me);
  // The service may still name the group when somebody has accepted.
  const isForMe = recipient instanceof Account ? Account.areEquals(recipient, me) : !isOffering;
  return (
    <Card>
      {request.isAgreed() && <Accepted />}
      {isForMe && <CentredText>{t('trades.you')}</CentredText>}
      {!isForMe && recipient instanceof Account && <CentredPerson account={recipient} />}
    </Card>
  );
}

export function TransferTradeDetailFooter({ shift, request, isMine }: Props & { isMine: boolean }) {
  if (shift.agreedRequests.length) return <ShiftTradeAdminPendingBanner />;
  if (isMine) {
    const requests = shift.changeRequests;
    return (
      <CancelActionButton shift={shift} requests={requests} action={requests.length > 1 ? 'cancel_multi' : 'cancel'} />
    );
  }
  return (
    <>
      {request.canTakeAction() && !shift.isMarketplace() && <WaitingForYou />}
      <ChangeRequestActionsButtons isCounted proposal={ChangeRequestProposal.fromChangeRequest(request, shift)} />
    </>
  );
}
