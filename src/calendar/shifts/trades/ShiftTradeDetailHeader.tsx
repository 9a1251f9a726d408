import type { Moment } from 'moment-timezone';
import { StyleSheet, Text, View } from 'react-native';
import { Card } from '../../../main/components/cards/Card';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { SeeMyCalendarButton } from '../detail/SeeMyCalendarButton';
import { ShiftDateStatus } from '../detail/ShiftDateStatus';
import { ShiftDetailInformation } from '../detail/ShiftDetailInformation';
import { CommentBubble } from './CommentBubble';
import { ChangeRequestProposal } from './changeRequestProposal';
import { Accepted, WaitingForOther } from './states';
import { useProposing } from './tradeAnswers';

interface Props {
  shift: Schedule;
  /** The first one on the shift: what the header tells is about it. */
  request: ChangeRequest;
  trainees?: Account[];
  showPendingBanner?: boolean;
  showSplitted?: boolean;
}

/** The shift that a trade is about, and whether the user is free to do it. */
export function ShiftTradeDetailHeader({ shift, request, trainees, showPendingBanner, showSplitted }: Props) {
  const me = useSelector(getSessionAccount);
  const isMine = shift.isAssignedTo(me);
  const { propose } = useProposing(ChangeRequestProposal.fromChangeRequest(request, shift));
  return (
    <>
      <GroupTitle shift={shift} />
      <Card>
        <ShiftDetailInformation
          shift={isMine ? shift : asOffered(shift, request)}
          trainees={trainees}
          showAssignedTo={!isMine}
          showGroup={false}
          showSplitted={showSplitted}
        />
        {shouldShowResponderStatus(request, shift, me) && (
          <ResponderStatus
            shift={shift}
            onPress={request.canProposeAShiftInExchange() ? () => propose(shift.startTime) : undefined}
          />
        )}
        {request.hasShiftOwnerAcceptedTheTrade(shift) ? <Accepted /> : showPendingBanner && <WaitingForOther />}
      </Card>
      {request.comment && request.isInitiatedBy(shift.account) && <CommentBubble comment={request.comment} />}
    </>
  );
}

/** Whoever gets only a part of the shift reads the hours of that part. */
function asOffered(shift: Schedule, request: ChangeRequest) {
  const offered = request.getOfferedTask();
  if (!request.splitted || !offered?.is(shift)) return shift;
  const { startTime, endTime } = offered;
  return shift.merge({ startTime, endTime, splitted: true });
}

export const GroupTitle = ({ shift }: { shift: Schedule }) => <Text style={styles.group}>{shift.group?.acronym}</Text>;

/** Only who may have to do the shift wants to know whether they are free. */
function shouldShowResponderStatus(request: ChangeRequest, shift: Schedule, account?: Account) {
  const isOfOther = !shift.isAssignedTo(account);
  if (request.isMarketplace()) {
    return isOfOther && (!request.propositions.length || shift.isMarketplaceProposition()) && !request.isAgreed();
  }
  return request.canProposeAShiftInExchange() || (isOfOther && request.canBeAccepted());
}

/** Whether the user is free at the time of that shift, and the way to look for oneself. */
export function ResponderStatus({ shift, onPress }: { shift: Schedule; onPress?: () => void }) {
  return (
    <>
      <View style={ApplicationStyles.separator} />
      <View style={styles.status}>
        <ShiftDateStatus hideDate shift={shift} />
        <SeeMyCalendarButton date={shift.startTime as Moment} onPress={onPress} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  group: {
    ...Fonts.small('medium'),
    color: Colors.onSurface.secondary,
    textAlign: 'center',
    paddingVertical: Metrics.smallMargin,
  },
  status: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Metrics.smallerMargin,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
});
