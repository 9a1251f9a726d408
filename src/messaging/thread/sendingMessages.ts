import moment from 'moment-timezone';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { sendChange } from '../../main/rest/changes';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import {
  addFailedMessageToStorage,
  loadFailedMessages,
  removeFailedMessagesFromStorage,
} from '../../main/storage/failedMessages';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import { type Json, parseList } from '../../models/record';
import { ConversationMessage, type MessageMention, type MessageType } from '../conversations/conversationMessage';
import { MessagingAPI } from '../conversations/MessagingAPI';
import { ConversationPendingAction } from './conversationPendingAction';
import { addPendingAction, getPendingActions, updatePendingAction } from './conversationThreadState';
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
      createdAt: record.createdAt,
      read: record.read,
      handshake: record.handshake,
      conversationId: record.conversationId,
      authorAccountInfo: account,
      accountId: account?.id,
    }),
  });

const plain = { text_length: 0, urgent: false, attachments_length: 0, audio: false };

const trackSending = (conversationId: number, sent: Partial<typeof plain>) =>
  trackEvent(PendoEvents.ACTION_SEND_CHAT_MESSAGE, { ...plain, ...sent, conversationId });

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

/** Whether the service has accepted it. Its record goes then, or when the message comes back; a failure writes nothing. */
const post =
  (pendingAction: ConversationPendingAction): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { conversationId = 0, handshake, entity } = pendingAction;
    const { text = '', messageType, messageMentions: mentions = [] } = entity ?? {};
    const urgent = messageType === 'urgent';
    try {
      await inOrder(conversationId, () =>
        MessagingAPI.addConversationMessage(getUserToken(getState()), conversationId, {
          messageText: text,
          messageType: urgent ? messageType : null,
          mentions,
          handshake,
        }),
      );
    } catch {
      dispatch(updatePendingAction(pendingAction.setStatus('failure')));
      return false;
    }
    await removeFailedMessagesFromStorage([handshake]);
    trackSending(conversationId, { text_length: text.length, urgent });
    return true;
  };

/**
 * Sends a text. It is shown at once, and kept on the device until the service has it: neither a lost connection nor the
 * end of the application loses it. Gives whether the service has accepted it.
 */
export const sendMessage =
  (
    conversationId: number,
    messageText: string,
    messageType?: MessageType | null,
    messageMentions: MessageMention[] = [],
  ): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const account = getSessionAccount(getState());
    const message = {
      authorAccountInfo: account,
      messageText,
      messageType,
      messageMentions,
      createdAt: moment().local().format('YYYY-MM-DDTHH:mm:ss.SSSZ'),
      read: true,
      handshake: newHandshake(account),
      conversationId,
    };
    const pendingAction = pendingActionOf({ ...message, status: 'sending' }, account);
    dispatch(addPendingAction(pendingAction));
    const { entity, type } = pendingAction;
    // A full storage must not keep the message from being sent.
    await addFailedMessageToStorage({ ...message, type, entity, status: 'failure' }).catch(() => {});
    return dispatch(post(pendingAction));
  };

interface MessageWithFiles {
  messageText: string;
  messageType: MessageType | null;
  mentions: MessageMention[];
  attachmentIds: number[];
  /** The same one for each try, or a message whose answer was lost would come twice. */
  handshake: string;
}

/** Sends a text with files. It shows when it comes back; until it was accepted the field has to keep it. */
export const sendMessageWithFiles =
  (conversationId: number, message: MessageWithFiles): AsyncAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    try {
      await inOrder(conversationId, () =>
        MessagingAPI.addConversationMessage(getUserToken(getState()), conversationId, message),
      );
    } catch {
      return false;
    }
    trackSending(conversationId, {
      text_length: message.messageText.length,
      urgent: message.messageType === 'urgent',
      attachments_length: message.attachmentIds.length,
    });
    return true;
  };

export interface Recording {
  uri: string;
  /** Tells it from all others: the service keeps it. */
  fileName: string;
  /** In milliseconds. */
  duration: number;
}

/** Gives whether the service has accepted it. */
export const sendRecording =
  (conversationId: number, recording: Recording): AsyncAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    const { fileName, duration } = recording;
    const token = getUserToken(getState());
    try {
      await sendChange(
        `recording ${fileName}`,
        () =>
          inOrder(conversationId, () =>
            MessagingAPI.addConversationAudioMessage(token, conversationId, duration, recording),
          ),
        async () => {
          const newest = await MessagingAPI.fetchConversationMessages(token, conversationId, 1, MESSAGES_PER_PAGE);
          return newest.some(({ attachments }) => attachments.some(({ name }) => name === fileName));
        },
      );
    } catch {
      return false;
    }
    trackSending(conversationId, { audio: true });
    return true;
  };

/** Sends a failed message once more, where it stands. Does nothing when it has gone or is being sent. */
export const retrySendingMessage =
  (handshake?: string): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const failed = getPendingActions(getState()).addMessage.find((held) => held.handshake === handshake);
    if (failed?.status !== 'failure') return false;
    const pendingAction = failed.setStatus('sending');
    dispatch(updatePendingAction(pendingAction));
    return dispatch(post(pendingAction));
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

/** Brings back what an earlier visit couldn't send, of all conversations. */
export const addFailedMessageToPendingAction = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const records = (await loadFailedMessages()) ?? [];
  const account = getSessionAccount(getState());
  for (const pendingAction of parseStoredFailedMessages(records, account)) dispatch(addPendingAction(pendingAction));
};
