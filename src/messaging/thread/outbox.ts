import type { Middleware } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import type { AppDispatch, RootState } from '../../app/store';
import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { hasNetwork } from '../../main/platform/network';
import { warnMessage } from '../../main/reporting/errorReporter';
import { signals } from '../../main/rest/events';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import { storeFailedMessages } from '../../main/storage/failedMessages';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import { type Json, parseList } from '../../models/record';
import { openConversation } from '../conversations/openConversation';
import { type ConversationPendingAction, pendingActionOf } from './conversationPendingAction';
import { addPendingAction, getUnsentMessages, updatePendingAction } from './conversationThreadState';

/** The messages that were stored, in their order, as far as the account has written them. */
export const parseStoredFailedMessages = (records: Json, account?: Account) =>
  parseList(records, (record) => (record.accountId === account?.id ? pendingActionOf(record, account) : undefined));

/** Leaves it to its user what of these messages still holds: from then on they go by a tap alone. */
const holdBack =
  (unsent: ConversationPendingAction[]): AsyncAction =>
  (dispatch) => {
    for (const held of unsent) dispatch(updatePendingAction(held.set('needsTap', true)));
    const [{ conversationId = 0 } = {}] = unsent;
    if (!conversationId) return;
    Alert.alert(t('messaging.thread.unsentBefore', { count: unsent.length }), [
      { text: t('ok') },
      { text: t('see'), onPress: () => openConversation(conversationId) },
    ]);
  };

/** Brings back what an earlier visit couldn't send, of all conversations. */
export const addFailedMessageToPendingAction =
  (records: Json, isNewLogin = false): AsyncAction =>
  (dispatch, getState) => {
    const unsent = parseStoredFailedMessages(records, getSessionAccount(getState()));
    for (const held of unsent) dispatch(addPendingAction(held));
    if (isNewLogin) dispatch(holdBack(unsent));
  };

const toRecord = ({ entity, failure, breaks, brokenAt, needsTap, status }: ConversationPendingAction) => ({
  ...entity,
  authorAccountInfo: undefined,
  messageText: entity?.text,
  failure,
  breaks,
  brokenAt,
  // Being sent, it has been tapped.
  needsTap: needsTap && status !== 'sending',
  status: 'failure',
});

/** Keeps on the phone what the service hasn't accepted: neither a lost connection nor the end of the application loses it. */
export const keepUnsentMessages: Middleware<object, RootState, AppDispatch> = (store) => (next) => (action) => {
  const before = getUnsentMessages(store.getState());
  const result = next(action);
  const state = store.getState();
  const unsent = getUnsentMessages(state);
  // What a session leaves behind isn't changed any more.
  if (unsent !== before && getUserToken(state)) storeFailedMessages(unsent.map(toRecord).reverse()).catch(warnMessage);
  return result;
};

const AGAIN = 60_000;

const isNewlyLate = (held: ConversationPendingAction) =>
  held.status === 'failure' && !held.needsTap && !held.isInField && held.isLate();

/** Sends what waits, now and whenever it may get through, whatever the user looks at. Gives the end. */
export const keepSending = (): AsyncAction<() => void> => (dispatch, getState) => {
  const send = async () => {
    // Told in the background it could go unread: the phone may end the application.
    if (AppState.currentState !== 'background') dispatch(holdBack(getUnsentMessages(getState()).filter(isNewlyLate)));
    const conversations = new Set(getUnsentMessages(getState()).map(({ conversationId = 0 }) => conversationId));
    if (conversations.size === 0) return;
    // Seldom needed before a thread opens: the application starts without it.
    const { sendWaiting } = await import('./sendingMessages');
    for (const conversationId of conversations) dispatch(sendWaiting(conversationId));
  };
  const sendSoon = () => send().catch(warnMessage);
  sendSoon();
  const removeListener = signals.on('outdated', sendSoon);
  // A break of some seconds loses a message, but isn't noticed as one.
  const timer = setInterval(() => hasNetwork() && sendSoon(), AGAIN);
  return () => {
    removeListener();
    clearInterval(timer);
  };
};
