import { nowWithTimezone, t } from '../../i18n';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { files } from '../../main/platform/files';
import { hasNetwork } from '../../main/platform/network';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { warnMessage } from '../../main/reporting/errorReporter';
import { isPassing, sendChange } from '../../main/rest/changes';
import type { RequestFailure } from '../../main/rest/client';
import { sharedNews } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import type { Attachment } from '../../models/attachment';
import { ConversationMessage, type MessageMention, type MessageType } from '../conversations/conversationMessage';
import { hasLeft, MessagingAPI } from '../conversations/MessagingAPI';
import { tellOfFailure } from '../conversations/tellOfFailure';
import { type ConversationPendingAction as Held, pendingActionOf } from './conversationPendingAction';
import {
  addPendingAction,
  getConversationId,
  getPendingActions,
  getUnsentMessages,
  isInView,
  removePendingAction,
  updatePendingAction,
} from './conversationThreadState';
import { MESSAGES_PER_PAGE } from './threadActions';

let lastTime = 0;

/** Tells messages apart, also those of one millisecond. */
export function newHandshake(account?: Account) {
  lastTime = Math.max(Date.now(), lastTime + 1);
  return `${lastTime.toString(36)}-${account?.id}`;
}

/** The service knows nothing of a recording but the name of its file. The session may be renewed between two tries. */
async function postRecording(getToken: () => string, { conversationId = 0, isInField }: Held, file: Attachment) {
  const { name = '', url = '', duration = 0 } = file;
  const find = async () => {
    const newest = await MessagingAPI.fetchConversationMessages(getToken(), conversationId, 1, MESSAGES_PER_PAGE);
    return newest.some(({ attachments }) => attachments.some((other) => other.name === name));
  };
  const recording = { fileName: name, uri: url };
  const send = async () => {
    // An earlier visit may have sent it.
    if (!isInField && (await find())) return;
    await MessagingAPI.addConversationAudioMessage(getToken(), conversationId, duration, recording);
  };
  await sendChange(`recording ${name}: send`, send, find);
}

/** Its handshake keeps the service from taking it twice: there is no need to look for it. */
const postMessage = (token: string, conversationId: number, message: ConversationMessage) =>
  sendChange(`message ${message.handshake}: send`, () =>
    MessagingAPI.addConversationMessage(token, conversationId, {
      messageText: message.text ?? '',
      messageType: message.isUrgent() ? 'urgent' : null,
      mentions: message.messageMentions,
      attachmentIds: message.attachments.length > 0 ? message.attachments.map(({ id = 0 }) => id) : undefined,
      handshake: message.handshake,
    }),
  );

/** All other files have their id by then. */
const recordingOf = ({ entity }: Held) => entity?.attachments.find(({ id }) => !id);

/** Gives whether it could be sent: a browser forgets a recording with its page, a phone may empty its cache. */
async function post(getToken: () => string, held: Held) {
  const { conversationId = 0, entity: message = new ConversationMessage(), isInField } = held;
  const { text = '', attachments } = message;
  const recording = recordingOf(held);
  const { url = '' } = recording ?? {};
  if (recording && !isInField && !(await files.sizeOf(url).catch(() => 0))) return false;
  if (recording) await postRecording(getToken, held, recording);
  else await postMessage(getToken(), conversationId, message);
  if (recording) files.discard(url);
  trackEvent(PendoEvents.ACTION_SEND_CHAT_MESSAGE, {
    text_length: text.length,
    urgent: message.isUrgent(),
    attachments_length: recording ? 0 : attachments.length,
    audio: !!recording,
    conversationId,
  });
  return true;
}

/** Whether others may still get through: the service breaks on that one, or its recording is too much for the line. */
const isBreak = (held: Held, failure: RequestFailure) =>
  failure.status === 500 || (!!recordingOf(held) && hasNetwork());

/** In so many minutes it may break before it must not hold up what follows any more. */
const mostBreaks = (held: Held) => (recordingOf(held) ? 3 : 10);

const needsNoTap = (held: Held) => !held.isInField && !held.needsTap && !held.isLate();

/** What goes out by itself as soon as it gets through. All else waits for its user. */
const isWaiting = (held: Held) => needsNoTap(held) && isPassing(held.failure ?? {});

/** Whether something was written after it in its conversation. */
const isFollowed = (unsent: Held[], { handshake, conversationId }: Held) =>
  unsent.find((held) => held.conversationId === conversationId)?.handshake !== handshake;

/** To who looks elsewhere, once: a thread that is in view says it by itself, and so does the field of a message. */
const tellOfUnsent =
  (failed: Held[], failure: RequestFailure, isFinal: boolean): AsyncAction =>
  (_dispatch, getState) => {
    const state = getState();
    const isNew = failed.some((held) => !held.isInField && (isFinal || !held.failure));
    if (!isNew || !getUserToken(state) || isInView(state, failed[0]?.conversationId)) return;
    if (isFinal && !isPassing(failure)) return void tellOfFailure(failure);
    // It must not be written again.
    const text = isFinal ? t('messaging.thread.unsentBefore', { count: 1 }) : t('error.sentLater');
    SnackBar.show({ text, hasButton: false });
  };

/**
 * Sends what waits in a conversation, the oldest first. What the service refuses stands aside. As long as no answer comes,
 * all that was written after it waits too: "stop" must not arrive before what it is about.
 */
const sendInOrder =
  (conversationId: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const getLine = () =>
      getUnsentMessages(getState())
        .filter((held) => held.conversationId === conversationId && (held.status === 'sending' || isWaiting(held)))
        .reverse();
    const getToken = () => getUserToken(getState());
    for (let [next] = getLine(); next && getToken(); [next] = getLine()) {
      if (next.isLate()) {
        // The phone was put away before its turn came.
        dispatch(updatePendingAction(next.setStatus('failure')));
        continue;
      }
      const { handshake } = next;
      const remove = () => dispatch(removePendingAction(handshake, 'addMessage'));
      // Each change draws the thread anew.
      if (next.status !== 'sending') dispatch(updatePendingAction(next.setStatus('sending')));
      try {
        const isSent = await post(getToken, next);
        const isOpen = getConversationId(getState()) === conversationId;
        // An open thread shows it until it comes back.
        if (isSent && isOpen) dispatch(updatePendingAction(next.setStatus('complete')));
        else remove();
        if (!isSent) SnackBar.show({ text: t('messaging.thread.recordingGone'), hasButton: false });
      } catch (reason) {
        const failure = reason as RequestFailure;
        const line = getLine();
        const tried = line.find((held) => held.handshake === handshake);
        // It may have come back all the same.
        if (!tried) continue;
        // Those of one minute are one: the next messages ask for tries of their own.
        const isNewBreak = isBreak(tried, failure) && Date.now() - tried.brokenAt > 50_000;
        const breaks = tried.breaks + (isNewBreak ? 1 : 0);
        const brokenAt = isNewBreak ? Date.now() : tried.brokenAt;
        const holdsUp = isFollowed(getUnsentMessages(getState()), tried);
        const isFinal = !isPassing(failure) || (holdsUp && breaks >= mostBreaks(tried));
        // Who has tapped wants it sent, as soon as it gets through.
        const needsTap = isFinal && (tried.needsTap || holdsUp);
        const failed = isFinal ? [tried] : line;
        dispatch(tellOfUnsent(failed, failure, isFinal));
        for (const held of failed) {
          const own = held === tried ? { failure, breaks, brokenAt } : { failure: {} };
          dispatch(updatePendingAction(held.merge({ status: 'failure', needsTap, ...own })));
        }
        if (!isFinal) return;
        // Nobody could open its thread to send it again. Who looks at it must see that it wasn't delivered.
        hasLeft(getToken(), conversationId).then(
          (isGone) => isGone && !isInView(getState(), conversationId) && remove(),
          warnMessage,
        );
      }
    }
  };

/**
 * Tries once more what has failed in a conversation. Who asks while a try is under way gets another one: there may be a
 * network by then.
 */
export const sendWaiting =
  (conversationId: number, isMeant = isWaiting): AsyncAction<Promise<void>> =>
  (dispatch, getState) => {
    for (const held of getUnsentMessages(getState())) {
      const hasFailed = held.conversationId === conversationId && held.status === 'failure';
      if (!hasFailed || !isMeant(held)) continue;
      // Its user has just said that it still holds.
      const entity = held.needsTap || held.isLate() ? held.entity?.set('createdAt', nowWithTimezone()) : held.entity;
      dispatch(updatePendingAction(held.merge({ status: 'sending', entity })));
    }
    const key = `messages ${getUserToken(getState())} ${conversationId}`;
    return sharedNews(key, () => sendInOrder(conversationId)(dispatch, getState));
  };

interface NewMessage {
  /** The same one for each try, or a message whose answer was lost would come twice. */
  handshake: string;
  messageText: string;
  messageType?: MessageType | null;
  messageMentions?: MessageMention[];
  attachments?: Attachment[];
}

/** Gives whether the service has accepted it. */
const sendNew =
  (conversationId: number, message: NewMessage, isInField = false): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { handshake } = message;
    const record = { ...message, conversationId, status: 'sending', read: true, isInField };
    // From its field it may be sent once more.
    if (isInField) dispatch(removePendingAction(handshake, 'addMessage'));
    for (const held of getUnsentMessages(getState())) {
      const standsAside = held.conversationId === conversationId && held.status === 'failure' && !isWaiting(held);
      if (standsAside) dispatch(updatePendingAction(held.set('needsTap', true)));
    }
    dispatch(addPendingAction(pendingActionOf(record, getSessionAccount(getState()))));
    await dispatch(sendWaiting(conversationId));
    const held = getPendingActions(getState()).addMessage.find((other) => other.handshake === handshake);
    if (held?.isInField && held.status === 'failure') throw held.failure;
    return !held || held.status === 'complete';
  };

/** Sends a text, which is shown at once. Gives whether the service has accepted it. */
export const sendMessage =
  (
    conversationId: number,
    messageText: string,
    messageType?: MessageType | null,
    messageMentions: MessageMention[] = [],
  ): AsyncAction<Promise<boolean>> =>
  (dispatch, getState) => {
    const handshake = newHandshake(getSessionAccount(getState()));
    return dispatch(sendNew(conversationId, { handshake, messageText, messageType, messageMentions }));
  };

/**
 * Sends a message with files, or a recording. It shows when it comes back. What fails stays with who has called; when that
 * has closed, the message waits in its thread like any other.
 */
export const sendMessageWithFiles = (conversationId: number, message: NewMessage) =>
  sendNew(conversationId, message, true);

/** Sends a failed message once more, where it stands, after what waits before it. */
export const retrySendingMessage = ({ conversationId = 0, handshake }: ConversationMessage) =>
  sendWaiting(conversationId, (held) => held.handshake === handshake || isWaiting(held));

/** Sends what has failed in a thread, also what was refused. */
export const retryFailedMessages = (conversationId: number) => sendWaiting(conversationId, needsNoTap);
