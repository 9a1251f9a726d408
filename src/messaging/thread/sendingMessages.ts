import moment from 'moment-timezone';
import { t } from '../../i18n';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { files } from '../../main/platform/files';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { sendChange } from '../../main/rest/changes';
import type { RequestFailure } from '../../main/rest/client';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import {
  addFailedMessageToStorage,
  loadFailedMessages,
  removeFailedMessagesFromStorage,
  updateFailedMessageInStorage,
} from '../../main/storage/failedMessages';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import type { Attachment } from '../../models/attachment';
import { type Json, parseList } from '../../models/record';
import { ConversationMessage, type MessageMention, type MessageType } from '../conversations/conversationMessage';
import { hasLeft, MessagingAPI } from '../conversations/MessagingAPI';
import { tellOfFailure } from '../conversations/tellOfFailure';
import { ConversationPendingAction } from './conversationPendingAction';
import {
  addPendingAction,
  getConversationId,
  getPendingActions,
  isInView,
  updatePendingAction,
} from './conversationThreadState';
import { MESSAGES_PER_PAGE } from './threadActions';

let lastTime = 0;

/** Tells messages apart, also those of one millisecond. */
export function newHandshake(account?: Account) {
  lastTime = Math.max(Date.now(), lastTime + 1);
  return `${lastTime.toString(36)}-${account?.id}`;
}

/** A stored record has the same fields as a message that is being sent. */
const pendingActionOf = (record: Json, account?: Account) =>
  new ConversationPendingAction({
    handshake: record.handshake,
    type: 'addMessage',
    status: record.status,
    conversationId: record.conversationId,
    entity: ConversationMessage.parse({
      messageText: record.messageText,
      messageType: record.messageType ?? 'normal',
      messageMentions: record.messageMentions,
      attachments: record.attachments,
      createdAt: record.createdAt,
      read: record.read,
      handshake: record.handshake,
      conversationId: record.conversationId,
      authorAccountInfo: account,
      accountId: account?.id,
    }),
  });

const posts = new Map<number, Promise<unknown>>();

/** The messages of a conversation go out one after the other, or the second could arrive first. */
function inOrder<T>(conversationId: number, post: () => Promise<T>): Promise<T> {
  const posted = (posts.get(conversationId) ?? Promise.resolve()).then(post);
  posts.set(
    conversationId,
    posted.catch(() => {}),
  );
  return posted;
}

/** The file of a message that consists of it alone, and is uploaded with it. All other files have their id by then. */
const recordingOf = ({ attachments: [file] }: ConversationMessage) => (file && !file.id ? file : undefined);

/** The service knows nothing of a recording but the name of its file. */
function postRecording(token: string, conversationId: number, { name = '', url = '', duration = 0 }: Attachment) {
  const file = { fileName: name, uri: url };
  return sendChange(
    `recording ${name}`,
    () =>
      inOrder(conversationId, () => MessagingAPI.addConversationAudioMessage(token, conversationId, duration, file)),
    async () => {
      const newest = await MessagingAPI.fetchConversationMessages(token, conversationId, 1, MESSAGES_PER_PAGE);
      return newest.some(({ attachments }) => attachments.some((other) => other.name === name));
    },
  );
}

/** Its handshake keeps the service from taking it twice: there is no need to look for it. */
const postMessage = (token: string, conversationId: number, message: ConversationMessage) =>
  sendChange(`message ${message.handshake}`, () =>
    inOrder(conversationId, () =>
      MessagingAPI.addConversationMessage(token, conversationId, {
        messageText: message.text ?? '',
        messageType: message.isUrgent() ? 'urgent' : null,
        mentions: message.messageMentions,
        attachmentIds: message.attachments.length > 0 ? message.attachments.map(({ id = 0 }) => id) : undefined,
        handshake: message.handshake,
      }),
    ),
  );

interface NewMessage {
  /** The same one for each try, or a message whose answer was lost would come twice. */
  handshake: string;
  messageText: string;
  messageType?: MessageType | null;
  messageMentions?: MessageMention[];
  attachments?: Attachment[];
}

/** Keeps it on the device until the service has it: neither a lost connection nor the end of the application loses it. */
function keep(conversationId: number, message: NewMessage, account?: Account) {
  const createdAt = moment().local().format('YYYY-MM-DDTHH:mm:ss.SSSZ');
  const record = { authorAccountInfo: account, ...message, createdAt, read: true, conversationId };
  const pendingAction = pendingActionOf({ ...record, status: 'sending' }, account);
  const { entity, type } = pendingAction;
  // A full storage must not keep the message from being sent.
  addFailedMessageToStorage({ ...record, type, entity, status: 'failure' }).catch(() => {});
  return pendingAction;
}

const isRefusal = (failure: unknown) => !!(failure as Partial<RequestFailure>).status;

/** What the service has refused waits until its thread is opened, and goes when it can't be any more. */
async function keepFailed(token: string, { conversationId = 0, handshake }: ConversationMessage, isRefused: boolean) {
  await updateFailedMessageInStorage(handshake, { isRefused });
  if (isRefused && (await hasLeft(token, conversationId))) await removeFailedMessagesFromStorage([handshake]);
}

/** Its record goes when the service has accepted it, or when the message comes back. */
const post =
  ({ entity: message = new ConversationMessage() }: ConversationPendingAction): AsyncAction<Promise<void>> =>
  async (_dispatch, getState) => {
    const { conversationId = 0, handshake, text = '', attachments } = message;
    const token = getUserToken(getState());
    const recording = recordingOf(message);
    try {
      if (recording) await postRecording(token, conversationId, recording);
      else await postMessage(token, conversationId, message);
    } catch (failure) {
      // Nobody waits for it.
      keepFailed(token, message, isRefusal(failure)).catch(() => {});
      throw failure;
    }
    await removeFailedMessagesFromStorage([handshake]);
    if (recording?.url) files.discard(recording.url);
    trackEvent(PendoEvents.ACTION_SEND_CHAT_MESSAGE, {
      text_length: text.length,
      urgent: message.isUrgent(),
      attachments_length: recording ? 0 : attachments.length,
      audio: !!recording,
      conversationId,
    });
  };

/** To who looks elsewhere: a thread that is in view says it by itself. */
const tellOfUnsent =
  (failure: unknown, conversationId?: number): AsyncAction =>
  (_dispatch, getState) => {
    const state = getState();
    if (!getUserToken(state) || isInView(state, conversationId)) return;
    if (isRefusal(failure)) tellOfFailure(failure);
    // It must not be written again.
    else SnackBar.show({ text: t('messaging.thread.sentLater'), hasButton: false });
  };

/** The same for a message that stands in its thread, and says there that it failed. */
const postShown =
  (pendingAction: ConversationPendingAction, isFirstTry = false): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    try {
      await dispatch(post(pendingAction));
      return true;
    } catch (failure) {
      dispatch(updatePendingAction(pendingAction.setStatus('failure')));
      if (isFirstTry || isRefusal(failure)) dispatch(tellOfUnsent(failure, pendingAction.conversationId));
      return false;
    }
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
    const account = getSessionAccount(getState());
    const message = { handshake: newHandshake(account), messageText, messageType, messageMentions };
    // What has failed before would come after it.
    dispatch(retryFailedMessages(conversationId));
    const pendingAction = keep(conversationId, message, account);
    dispatch(addPendingAction(pendingAction));
    return dispatch(postShown(pendingAction, true));
  };

/**
 * Sends a message with files, or a recording. It shows when it comes back. What is refused stays with who has called; when
 * that has closed, the message waits in its thread like any other.
 */
export const sendMessageWithFiles =
  (conversationId: number, message: NewMessage): AsyncAction<Promise<void>> =>
  (dispatch, getState) => {
    dispatch(retryFailedMessages(conversationId));
    return dispatch(post(keep(conversationId, message, getSessionAccount(getState()))));
  };

/** Sends a failed message once more, where it stands. Does nothing when it has gone or is being sent. */
export const retrySendingMessage =
  (handshake?: string): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const failed = getPendingActions(getState()).addMessage.find((held) => held.handshake === handshake);
    if (failed?.status !== 'failure') return false;
    const pendingAction = failed.setStatus('sending');
    dispatch(updatePendingAction(pendingAction));
    return dispatch(postShown(pendingAction));
  };

/** All failed messages of a conversation, the oldest first. */
export const retryFailedMessages =
  (conversationId: number): AsyncAction<Promise<unknown>> =>
  (dispatch, getState) => {
    const failed = getPendingActions(getState()).addMessage.filter((held) => held.conversationId === conversationId);
    return Promise.all(failed.reverse().map(({ handshake }) => dispatch(retrySendingMessage(handshake))));
  };

/** The messages that were stored, in their order, as the account's own. */
export const parseStoredFailedMessages = (records: Json[], account?: Account) =>
  parseList(records, (record) => pendingActionOf(record, account));

/** Those that can still be sent: a browser forgets a recording with its page, a phone may empty its cache. */
async function withTheirFiles(pendingActions: ConversationPendingAction[]) {
  const whole: ConversationPendingAction[] = [];
  for (const pendingAction of pendingActions) {
    const recording = pendingAction.entity && recordingOf(pendingAction.entity);
    if (!recording || (await files.sizeOf(recording.url ?? '').catch(() => 0))) whole.push(pendingAction);
    else await removeFailedMessagesFromStorage([pendingAction.handshake]);
  }
  return whole;
}

/** Brings back what an earlier visit couldn't send, of all conversations. */
export const addFailedMessageToPendingAction = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const records = (await loadFailedMessages()) ?? [];
  const stored = parseStoredFailedMessages(records, getSessionAccount(getState()));
  for (const pendingAction of await withTheirFiles(stored)) dispatch(addPendingAction(pendingAction));
};

/**
 * Sends what got lost. Of the open thread that is what stands there: the rest is still in its field. What the service has
 * refused waits for its user.
 */
export const sendWaitingMessages =
  (records: Json[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const lost = records.filter(({ isRefused }) => !isRefused);
    const stored = parseStoredFailedMessages(lost, getSessionAccount(getState()));
    for (const pendingAction of await withTheirFiles(stored)) {
      const { conversationId, handshake } = pendingAction;
      if (conversationId === getConversationId(getState())) dispatch(retrySendingMessage(handshake));
      else {
        dispatch(post(pendingAction)).catch((failure) => {
          if (isRefusal(failure)) dispatch(tellOfUnsent(failure, conversationId));
        });
      }
    }
  };
