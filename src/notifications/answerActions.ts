import { RecurrencesInvitationAnswerKind } from '../calendar/editing/eventChanges';
import { updateOwnershipTransfer } from '../calendar/editing/transfer/ownershipTransferActions';
import { acknowledgeError } from '../calendar/personal/errorState';
import { answerRecEvent, confirmEvent, declineEvent } from '../calendar/personal/eventActions';
import { updateShifts } from '../calendar/shifts/shiftActions';
import { answerChangeRequest } from '../calendar/shifts/trades/answerActions';
import { ChangeRequestProposal } from '../calendar/shifts/trades/changeRequestProposal';
import { t } from '../i18n';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { ask } from '../main/navigation/ask';
import { PendoEvents, trackEvent } from '../main/reporting/analytics';
import type { AsyncAction } from '../main/store/action';
import { Schedule } from '../models/trades/schedule';
import { TradeRequest } from '../models/trades/tradeRequest';
import type { Answer } from './card/rules';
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
    } catch {
      // It is told here.
      dispatch(acknowledgeError());
      ToastMessage({
        text: t(notification.isAOwnershipTransfer() ? 'event.impossibleTransfer' : 'error.unknownError'),
        position: 'center',
        duration: 'long',
        // Somebody else may have been quicker.
        onPress: () => dispatch(fetchNotifications()),
      });
    }
    dispatch(answerEnded(notification));
  };

const { YES_ALL, NO_ALL } = RecurrencesInvitationAnswerKind;
type Sent = Exclude<Answer, 'propose'>;

function send(notification: Notification, answer: Sent): AsyncAction<Promise<unknown>> {
  if (answer === 'acknowledge') return hideNotification(notification);
  if (notification.isAOwnershipTransfer() || notification.isAMeeting()) return answerMeeting(notification, answer);
  return answerTrade(notification, answer);
}

function answerMeeting(notification: Notification, answer: Sent): AsyncAction<Promise<unknown>> {
  const { eventId: id, startTime, startText } = notification.task ?? {};
  const meeting = { id, startTime, startText };
  const accepts = answer === 'confirm';
  if (notification.isAOwnershipTransfer()) return updateOwnershipTransfer(meeting, accepts ? 'accept' : 'refuse');
  if (notification.isARecurringEvent()) return answerRecEvent(meeting, accepts ? YES_ALL : NO_ALL);
  return accepts ? confirmEvent(meeting) : declineEvent(meeting);
}

const answerTrade =
  (notification: Notification, answer: Exclude<Sent, 'acknowledge'>): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const [shift] = notification.exchanges.map(Schedule.fromTask);
    // An absence has an id of its own kind: the shift with that number tells nothing of it.
    const initialShift = notification.isAnAbsence() ? new Schedule() : notification.getShift();
    const proposal = new ChangeRequestProposal({ id: notification.changeRequestId, initialShift, shift });
    await dispatch(answerChangeRequest(proposal, answer === 'confirm' ? 'accept' : answer));
    if (answer === 'confirm') {
      const { ACTION_ACCEPT_CALENDAR_TRANSFER_SHIFT_OFFER: transfer, ACTION_ACCEPT_CALENDAR_TRADE_SHIFT_OFFER: trade } =
        PendoEvents;
      trackEvent(notification.isATransfer() ? transfer : trade);
    }
    const shifts = [...notification.getTasks(), ...notification.exchanges].map(Schedule.fromTask);
    if (shifts[0]) dispatch(updateShifts(shifts[0], shifts));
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
