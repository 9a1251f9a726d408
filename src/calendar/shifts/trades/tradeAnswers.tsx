import type { Moment } from 'moment-timezone';
import { View } from 'react-native';
import { t } from '../../../i18n';
import { AnswerBar } from '../../../main/components/cards/AnswerBar';
import { ApplicationStyles } from '../../../main/theme';
import type { ChangeRequest, ChangeRequestAction } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { TradeRequest } from '../../../models/trades/tradeRequest';
import { confirmStep } from '../confirmStep';
import { answerChangeRequest, trackAcceptance, withdrawChangeRequests } from './answerActions';
import { ChangeRequestProposal } from './changeRequestProposal';
import { useTradeSteps } from './TradeHost';
import { filterActions } from './tradeButtons';

interface ButtonsProps {
  proposal: ChangeRequestProposal;
  canOnlyBeDeclined?: boolean;
  /** An acceptance counts for the shift shown, not for each of several offers on it. */
  isCounted?: boolean;
  /** On a card: a line divides the answers from what they are about. */
  lined?: boolean;
}

/** What the user may answer to a request or an offer; nothing without a choice. */
export function ChangeRequestActionsButtons({
  proposal,
  canOnlyBeDeclined,
  isCounted = false,
  lined = false,
}: ButtonsProps) {
  const { take } = useTradeSteps();
  const { propose, edit } = useProposing(proposal);
  const { initialShift } = proposal;

  const answer = (action: ChangeRequestAction) => () =>
    take(action, async (dispatch) => {
      const response = await dispatch(answerChangeRequest(proposal, action));
      if (isCounted) trackAcceptance(initialShift, action);
      return response;
    });
  const withdraw = useWithdrawing(initialShift);
  // A single shift has no list of tasks.
  const takeText = t('trades.actions.take.label', { count: initialShift.offerTasks.length || 1 });
  const buttons: { [action in ChangeRequestAction]?: Parameters<typeof AnswerBar>[0]['answers'][number] } = {
    accept: { icon: 'check_circle', text: t('trades.actions.accept.label'), onPress: answer('accept') },
    take: { icon: 'check_circle', text: takeText, onPress: answer('take') },
    decline: { icon: 'close_circle', text: t('trades.actions.decline.label'), onPress: answer('decline') },
    propose: { icon: 'exchange', text: t('trades.actions.propose.label'), onPress: () => propose() },
    change_proposition: { icon: 'pen', text: t('trades.actions.change_proposition.label'), onPress: edit },
    cancel: withdraw([proposal]),
  };
  const answers = filterActions(proposal, canOnlyBeDeclined).flatMap((action) => buttons[action] ?? []);
  if (!answers.length) return null;
  return (
    <>
      {lined && <View style={ApplicationStyles.separator} />}
      <AnswerBar answers={answers} />
    </>
  );
}

interface CancelProps {
  shift: Schedule;
  requests: ChangeRequest[];
  /** What the screen is told: one request was withdrawn, all of them, or all of one kind. */
  action?: 'cancel' | 'cancel_multi' | 'cancel_multi_part';
}

/** Takes back what the user has asked for. */
export function CancelActionButton({ shift, requests, action }: CancelProps) {
  const withdraw = useWithdrawing(shift);
  // What both sides have agreed on is an administrator's.
  const open = requests.filter((request) => !request.isAgreed());
  if (!open.length) return null;
  const proposals = open.map((request) => ChangeRequestProposal.fromChangeRequest(request, shift));
  return <AnswerBar answers={[withdraw(proposals, action)]} />;
}

function useWithdrawing(shift: Schedule) {
  const { take } = useTradeSteps();
  return (proposals: ChangeRequestProposal[], action: NonNullable<CancelProps['action']> = 'cancel') => {
    const texts = `trades.actions.${action === 'cancel' ? 'withdraw' : 'withdrawAll'}` as const;
    const text = t(`${texts}.label`);
    const withdraw = () => take(action, withdrawChangeRequests(shift, proposals));
    return { icon: 'remove', text, onPress: () => confirmStep(t(`${texts}.confirmText`), text, withdraw) } as const;
  };
}

/** Lets the user choose which of their shifts they give in return, or another one than before. */
export function useProposing({ id, initiatedBy, initialShift, shift }: ChangeRequestProposal) {
  const { openForm } = useTradeSteps();
  const request = TradeRequest.exchange(initialShift);
  const params = {
    tradeRequest: initiatedBy ? request.updateParticipant(initiatedBy) : request,
    changeRequestId: id,
    isMarketplace: initialShift.isMarketplace(),
  };
  return {
    propose: (initialDate?: Moment) => openForm('TradeShiftPickerModalNavigator', { ...params, initialDate }),
    edit: () => {
      const tradeRequest = params.tradeRequest.updateShiftInExchange(shift);
      openForm('TradeShiftEditModalNavigator', { ...params, tradeRequest, initialDate: undefined });
    },
  };
}
