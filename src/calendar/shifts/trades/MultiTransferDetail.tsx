import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { LinedText } from '../../../main/components/text/LinedText';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { CommentBubble } from './CommentBubble';
import { GroupMembersCard } from './GroupMembersCard';
import { CentredLink, CentredText } from './inExchange';
import { getOtherInitiator, MultiChangeRequestsGroupCard, ShiftAssignee } from './MultiChangeRequestsGroupCard';
import { getTaskCountText, OfferTaskListing } from './OfferTaskListing';
import { TradeLayout } from './TradeLayout';
import { InitiatorTransferOfferPreview, TransferSummary, TransferTradeDetailFooter } from './TransferShiftTradeDetail';
import type { TradeVariantProps } from './tradeVariants';

/** Several tasks of one person that are to be given away together. */
export function MultiTransferDetail({ shift, request }: TradeVariantProps) {
  const isMine = shift.isAssignedTo(useSelector(getSessionAccount));
  const [agreed] = shift.agreedRequests;
  const isOffering = isMine && !agreed;
  const isAsked = !isMine && !agreed;
  return (
    <TradeLayout shift={shift} footer={<TransferTradeDetailFooter shift={shift} request={request} isMine={isMine} />}>
      {isAsked ? (
        <ShiftAssignee shift={shift} taskCount={getTaskCountText(shift.offerTasks, false)} />
      ) : (
        <MultiChangeRequestsGroupCard centeredTitle shift={shift} initiator={getOtherInitiator(shift)}>
          <CentredLink
            text={getTaskCountText(shift.offerTasks, isOffering)}
            onPress={() => openRoute('multiTransferTaskListing', { shift })}
          />
        </MultiChangeRequestsGroupCard>
      )}
      {request.comment && <CommentBubble comment={request.comment} />}
      <LinedText>{t('trades.tradingFor.transfer')}</LinedText>
      {agreed && <TransferSummary shift={shift} request={agreed} />}
      {isOffering && !shift.isMarketplace() && <InitiatorTransferOfferPreview shift={shift} request={request} />}
      {isOffering && shift.isMarketplace() && (
        <GroupMembersCard showBanner shift={shift} eligibleMembersCount={request.targetedPeopleCount} />
      )}
      {isAsked && (
        <>
          {shift.isMarketplace() ? (
            <Card>
              <CentredText>{t('trades.memberOf', { group: shift.group?.acronym ?? '' })}</CentredText>
            </Card>
          ) : (
            <TransferSummary shift={shift} request={request} />
          )}
          <OfferTaskListing showCalendar={request.canTakeAction()} tasks={shift.offerTasks} />
        </>
      )}
    </TradeLayout>
  );
}
