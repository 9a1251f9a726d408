import { RecurrencesInvitationAnswerKind } from '../calendar/editing/eventChanges';
import { updateOwnershipTransfer } from '../calendar/editing/transfer/ownershipTransferActions';
import { acknowledgeError } from '../calendar/personal/errorState';
import { answerRecEvent, confirmEvent, declineEvent } from '../calendar/personal/eventActions';
import { isUnavailable, sendFeedbackForError } from '../calendar/shifts/errorFeedback';
import { ShiftAPI } from '../calendar/shifts/ShiftAPI';
import { updateShifts } from '../calendar/shifts/shiftActions';
import { answerChangeRequest } from '../calendar/shifts/trades/answerActions';
import { ChangeRequestProposal } from '../calendar/shifts/trades/changeRequestProposal';
import { t } from '../i18n';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { ask } from '../main/navigation/ask';
import { PendoEvents, trackEvent } from '../main/reporting/analytics';
import { Outdated, sendChange } from '../main/rest/changes';
import type { RequestFailure } from '../main/rest/client';
import { getUserToken } from '../main/session/authenticationState';
import { getSessionAccount } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';
import { Schedule } from '../models/trades/schedule';
import { TradeRequest } from '../models/trades/tradeRequest';
import type { Answer } from './card/rules';
import { NotificationAPI } from './NotificationAPI';
import type { Notification } from './notification';
import { answerEnded, answerRequested, removeNotification } from './notificationActionsState';
import { fetchNotifications, hideNotification } from './notificationsActions';

/** Answers the matter where it belongs. Then its notification has done its part; when that is refused, it stays. */
export const answerNotification =
  (notification: Notification, answer: Answer): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    if (answer === 'propose') return dispatch(proposeShift(notification));
    dispatch(answerRequested(notification));
    try {
      await dispatch(send(notification, answer));
      dispatch(removeNotification(notification));
    } catch (failure) {
      // It is told here.
      dispatch(acknowledgeError());
      tellOfFailure(notification, failure);
      const load = dispatch(fetchNotifications());
      // What somebody else has settled gets no buttons again.
      if (isUnavailable(failure) || failure instanceof Outdated) await load;
    }
    dispatch(answerEnded(notification));
  };

function tellOfFailure(notification: Notification, failure: unknown) {
  const isTrade = notification.isAChangeRequestNotification() || notification.isAShortage();
  if (isTrade && isUnavailable(failure)) return sendFeedbackForError(failure);
  ToastMessage({ text: t(textOfFailure(notification, failure)), failure, position: 'center', duration: 'long' });
}

function textOfFailure(notification: Notification, failure: unknown) {
  if (notification.isAnAbsence() && isUnavailable(failure)) return 'trades.shiftUnavailableExplanation';
  if (notification.isAMeeting() && (failure as Partial<RequestFailure>).status === 404) return 'event.gone';
  return notification.isAOwnershipTransfer() ? 'event.impossibleTransfer' : 'error.unknownError';
}

const { YES_ALL, NO_ALL } = RecurrencesInvitationAnswerKind;
type Sent = Exclude<Answer, 'propose'>;

function send(notification: Notification, answer: Sent): AsyncAction<Promise<unknown>> {
  if (answer === 'acknowledge') return hideNotification(notification);
  if (notification.isAOwnershipTransfer() || notification.isAMeeting()) return answerMeeting(notification, answer);
  return notification.isAnAbsence() ? answerAbsence(notification, answer) : answerTrade(notification, answer);
}

function answerMeeting(notification: Notification, answer: Sent): AsyncAction<Promise<unknown>> {
  const { eventId: id, startTime, startText, currentAnswer } = notification.task ?? {};
  const meeting = { id, startTime, startText, answer: currentAnswer };
  const accepts = answer === 'confirm';
  if (notification.isAOwnershipTransfer()) return updateOwnershipTransfer(meeting, accepts ? 'accept' : 'refuse');
  if (notification.isARecurringEvent()) return answerRecEvent(meeting, accepts ? YES_ALL : NO_ALL);
  return accepts ? confirmEvent(meeting) : declineEvent(meeting);
}

type TradeAnswer = Exclude<Sent, 'acknowledge'>;
const actionOf = (answer: TradeAnswer) => (answer === 'confirm' ? 'accept' : answer);

/** Without an answer it stays in doubt: nothing tells how somebody else's absence was decided, nor by whom. */
const answerAbsence =
  ({ changeRequestId, kind }: Notification, answer: TradeAnswer): AsyncAction<Promise<unknown>> =>
  (_dispatch, getState) => {
    const [token, me] = [getUserToken(getState()), getSessionAccount(getState())];
    const { itemPerPage } = getState().notificationActions;
    return sendChange(
      `absence ${changeRequestId}: ${answer}`,
      () => ShiftAPI.updateChangeRequest(token, changeRequestId, actionOf(answer), me),
      undefined,
      async () => {
        const { notifications } = await NotificationAPI.fetchActionsRequired(token, 1, itemPerPage);
        const now = notifications.find((row) => row.isAnAbsence() && row.changeRequestId === changeRequestId);
        // One that nobody has to decide on any more the service refuses.
        if (now && now.kind !== kind) throw new Outdated();
      },
    );
  };

/** Where a trade stands that an administrator decides on. */
function stateOf(notification: Notification) {
  if (!notification.isATradeToApproveOrProcess()) return undefined;
  return notification.isAnExchangeToProcess() || notification.isATransferToProcess() ? 'processing' : 'approval';
}

const answerTrade =
  (notification: Notification, answer: TradeAnswer): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const shifts = [...notification.getTasks(), ...notification.exchanges].map(Schedule.fromTask);
    const [shift] = notification.exchanges.map(Schedule.fromTask);
    const initialShift = notification.getShift();
    const { changeRequestId: id } = notification;
    const proposal = new ChangeRequestProposal({ id, initialShift, shift, state: stateOf(notification) });
    await dispatch(answerChangeRequest(proposal, actionOf(answer), shifts));
    if (answer === 'confirm') {
      const { ACTION_ACCEPT_CALENDAR_TRANSFER_SHIFT_OFFER: transfer, ACTION_ACCEPT_CALENDAR_TRADE_SHIFT_OFFER: trade } =
        PendoEvents;
      trackEvent(notification.isATransfer() ? transfer : trade);
    }
    if (shifts[0]) dispatch(updateShifts(shifts[0], shifts));
    // Whatever else was wanted with these shifts may be over.
    dispatch(fetchNotifications());
  };

/** Lets the user choose a shift to give in return. */
const proposeShift =
  (notification: Notification): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const { task, initiatedBy, changeRequestId } = notification;
    const request = TradeRequest.exchange(task && Schedule.fromTask(task));
    const answer = await ask('TradeShiftPickerModalNavigator', {
      tradeRequest: initiatedBy ? request.updateParticipant(initiatedBy) : request,
      changeRequestId,
      isMarketplace: false,
      initialDate: undefined,
    });
    if (answer) dispatch(removeNotification(notification));
  };
