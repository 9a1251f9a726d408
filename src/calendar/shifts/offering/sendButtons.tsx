import { t } from '../../../i18n';
import { TextButton } from '../../../main/components/headers/headerButtons';
import { Alert } from '../../../main/components/overlays/Alert';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { useAnswer } from '../../../main/navigation/ask';
import { openRoute } from '../../../main/navigation/NavigationService';
import { hideKeyboard } from '../../../main/platform/keyboard';
import { Outdated } from '../../../main/rest/changes';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch } from '../../../main/store/hooks';
import { isTakenOrWithdrawn, sendFeedbackForError } from '../errorFeedback';
import {
  checkSplit,
  editRecipientExchangeProposal,
  sendRecipientExchangeProposal,
  sendTradeRequest,
} from './offerActions';
import { useTradeForm } from './TradeForm';

/** Goes from the recipients to the form. */
export function SelectRecipientsButton() {
  const { participants } = useTradeForm().tradeRequest;
  const goOn = async () => {
    await hideKeyboard();
    openRoute('shiftTradeForm');
  };
  return <TextButton text={t('trades.continue')} disabled={!participants.length} onPress={goOn} />;
}

export function SendTradeRequest() {
  const { tradeRequest } = useTradeForm();
  const send = useSending();
  const press = () => {
    const { request, problem } = checkSplit(tradeRequest);
    if (request) send(sendTradeRequest(request));
    else Alert.alert(t(problem));
  };
  const isIncomplete = tradeRequest.isAMarketplaceOffer() && !tradeRequest.marketplaceOfferType;
  return <Send disabled={isIncomplete} onPress={press} />;
}

export function SendRecipientExchangeProposalButton() {
  const form = useTradeForm();
  const send = useSending(true);
  return <Send onPress={() => send(sendRecipientExchangeProposal(form))} />;
}

export function EditRecipientExchangeProposalButton() {
  const form = useTradeForm();
  const send = useSending(true);
  return <Send onPress={() => send(editRecipientExchangeProposal(form))} />;
}

function Send({ disabled, onPress }: { disabled?: boolean; onPress: () => void }) {
  const { sending } = useTradeForm();
  return (
    <>
      <TextButton text={t('trades.send')} disabled={disabled} onPress={onPress} />
      <LoadingOverlay visible={sending} />
    </>
  );
}

/**
 * Sends what the form holds, and closes it. When that fails all stays as it was, unless nothing is left to be answered, or
 * an earlier try has arrived after all.
 */
function useSending(endsWhenRefused = false) {
  const dispatch = useDispatch();
  const answer = useAnswer<'ShiftTradesModalNavigator'>();
  const { setSending } = useTradeForm();
  const send = async (step: AsyncAction<Promise<void>>) => {
    setSending(true);
    try {
      await dispatch(step);
    } catch (failure) {
      setSending(false);
      const isOver = endsWhenRefused && isTakenOrWithdrawn(failure);
      if (isOver) answer('unavailable');
      // The shift below shows what has arrived.
      if (failure instanceof Outdated) answer('sent');
      sendFeedbackForError(failure, isOver ? undefined : () => send(step));
      return;
    }
    answer('sent');
  };
  return send;
}
