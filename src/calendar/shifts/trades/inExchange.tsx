import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { Card } from '../../../main/components/cards/Card';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { ShiftDetailInformation } from '../detail/ShiftDetailInformation';
import { CommentBubble } from './CommentBubble';
import { ChangeRequestProposal } from './changeRequestProposal';
import { ResponderStatus } from './ShiftTradeDetailHeader';
import { Accepted, WaitingForOther } from './states';
import { ChangeRequestActionsButtons, useProposing } from './tradeAnswers';

interface TradeShiftInExchangeProps {
  shift: Schedule;
  request: ChangeRequest;
  /** The user holds the shift. */
  userIsInitiator: boolean;
  /** What the other side has said so far. */
  banner?: ReactNode;
}

/** What comes in return for a shift: another one, or who has to propose one. */
export function TradeShiftInExchange({ shift, request, userIsInitiator, banner }: TradeShiftInExchangeProps) {
  const other = request.getShiftInExchangeFor(shift);
  if (other) {
    return (
      <>
        <Card>
          <ShiftInExchangeProposal proposal={ChangeRequestProposal.fromChangeRequest(request, shift)} banner={banner} />
        </Card>
        {request.comment && request.isInitiatedBy(other.account) && <CommentBubble comment={request.comment} />}
      </>
    );
  }
  return (
    <Card>
      {userIsInitiator ? (
        <InitiatorShiftTradePreview request={request} banner={banner} />
      ) : (
        <RecipientShiftInExchangeBlankSlate request={request} shift={shift} />
      )}
    </Card>
  );
}

/** An offer that an administrator must still approve: whom the shift goes to, or what comes in return. */
export const AcceptedOffer = ({ shift, request }: { shift: Schedule; request: ChangeRequest }) => (
  <TradeShiftInExchange userIsInitiator shift={shift} request={request} banner={<Accepted />} />
);

interface ProposalProps {
  proposal: ChangeRequestProposal;
  banner?: ReactNode;
  /** In place of the other shift. */
  children?: ReactNode;
  showActions?: boolean;
  canOnlyBeDeclined?: boolean;
}

/** The shift on the other side of a trade, with what can be answered to it alone. */
export function ShiftInExchangeProposal({ proposal, banner, children, showActions, canOnlyBeDeclined }: ProposalProps) {
  const me = useSelector(getSessionAccount);
  const { shift } = proposal;
  const isMine = proposal.wasInitiatedBy(me);
  return (
    <>
      {banner}
      {children ?? (shift && <ShiftDetailInformation shift={shift} showAssignedTo={!isMine} showGroup={false} />)}
      {shift && !isMine && proposal.canBeAccepted() && <ResponderStatus shift={shift} />}
      {showActions && <ChangeRequestActionsButtons lined proposal={proposal} canOnlyBeDeclined={canOnlyBeDeclined} />}
    </>
  );
}

/** Stands where the shift in return will be, and lets the user choose it. */
export function RecipientShiftInExchangeBlankSlate({ request, shift }: { request: ChangeRequest; shift: Schedule }) {
  const { propose } = useProposing(ChangeRequestProposal.fromChangeRequest(request, shift));
  return <CentredLink text={t('trades.oneOfYourTasks')} onPress={() => propose()} />;
}

/** Who has the offer, and has still to answer it. */
export function InitiatorShiftTradePreview({ request, banner }: { request: ChangeRequest; banner?: ReactNode }) {
  const recipient = request.getRequestRecipient();
  return (
    <>
      {banner ?? <WaitingForOther />}
      {recipient instanceof Account && <CentredPerson account={recipient} />}
    </>
  );
}

/** Whom a shift is for. */
export const CentredPerson = ({ account }: { account: Account }) => (
  <View style={styles.person}>
    <AccountAvatar account={account} size={40} />
    <Text style={styles.name}>{account.displayName()}</Text>
  </View>
);

/** Leads to the shift on the other side, which is wanted by others too. */
export function ShiftPropositionInfoFooter({ shift, request }: { shift: Schedule; request: ChangeRequest }) {
  const other = shift.isProposition ? request.getOfferedTask() : request.getProposedTask();
  if (!other) return null;
  return <CentredLink text={t('trades.taskInManyOffers')} onPress={() => openRoute('shift', { shift: other })} />;
}

/** No line at all while there is nothing to say. */
export const CentredText = ({ children }: { children: ReactNode }) =>
  children ? <Text style={styles.text}>{children}</Text> : null;

export function CentredLink({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress}>
      <Text style={[styles.text, styles.link]}>{text}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  text: { ...Fonts.sub('medium'), lineHeight: 22, textAlign: 'center', padding: Metrics.xregularMargin },
  link: { color: Colors.linkBlue },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.xregularMargin,
    padding: Metrics.littleMargin,
  },
  name: { ...Fonts.sub('medium'), flexShrink: 1, lineHeight: 22 },
});
