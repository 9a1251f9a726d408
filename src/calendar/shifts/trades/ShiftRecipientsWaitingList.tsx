import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '../../../main/components/cards/Card';
import { SplittedIndicator } from '../../../main/components/dates/intervals';
import { getUnrestrictedPropositionAvailable } from '../../../main/session/products';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { CommentBubble } from './CommentBubble';
import { ChangeRequestProposal } from './changeRequestProposal';
import { InitiatorShiftTradePreview, ShiftInExchangeProposal } from './inExchange';
import { Accepted, Propositions, WaitingForOther } from './states';
import { CancelActionButton } from './tradeAnswers';

interface Props {
  shift: Schedule;
  requests?: ChangeRequest[];
}

/** Everybody who was asked to take the shift, each with where their request stands. */
export function ShiftRecipientsWaitingList({ shift, requests }: Props) {
  const isUnrestricted = useSelector((state) => getUnrestrictedPropositionAvailable(state));
  const listed = ChangeRequest.parsePropositionsAsChangeRequests(
    [...(requests ?? shift.changeRequests)].sort(byRecipient),
    shift.account,
  );
  return listed.map((request) => {
    const isOwn = request.isInitiatedBy(shift.account);
    const hasOtherShift =
      request.hasType('chosen_task') ||
      (isUnrestricted && !isOwn) ||
      (request.isAgreed() && !!request.getProposedTask());
    const banner = getBanner(request);
    return (
      <Fragment key={request.id}>
        {request.comment && isOwn && <CommentBubble comment={request.comment} position="top" />}
        <Card listed>
          {hasOtherShift ? (
            <ShiftInExchangeProposal
              proposal={ChangeRequestProposal.fromChangeRequest(request, shift)}
              banner={banner}
            />
          ) : (
            <InitiatorShiftTradePreview request={request} banner={banner} />
          )}
          <OfferedPart request={request} />
          {!request.isAgreed() && (
            <>
              <View style={ApplicationStyles.separator} />
              <CancelActionButton shift={shift} requests={[request]} />
            </>
          )}
        </Card>
      </Fragment>
    );
  });
}

/** The hours that are on offer, when they are only some of the shift's. */
export function OfferedPart({ request }: { request: ChangeRequest }) {
  if (!request.splitted) return null;
  return (
    <View style={styles.part}>
      <SplittedIndicator task={request.getOfferedTask()} />
    </View>
  );
}

function getBanner(request: ChangeRequest) {
  if (request.isAgreed()) return <Accepted />;
  return request.canBeAccepted() ? <Propositions count={1} /> : <WaitingForOther />;
}

/** Whoever has no last name, such as a group, comes last. */
function byRecipient(a: ChangeRequest, b: ChangeRequest) {
  const [first, second] = [a, b].map((request) => {
    const recipient = request.getRequestRecipient();
    return recipient instanceof Account ? recipient.lastName : undefined;
  });
  if (first === second) return 0;
  if (!first || !second) return first ? -1 : 1;
  return first < second ? -1 : 1;
}

const styles = StyleSheet.create({
  part: { alignItems: 'center', paddingBottom: Metrics.xregularMargin, paddingHorizontal: Metrics.xregularMargin },
});
