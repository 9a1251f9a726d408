import { hasNetwork } from '../../main/platform/network';
import { warnMessage } from '../../main/reporting/errorReporter';
import { signals } from '../../main/rest/events';
import { loadFailedMessages } from '../../main/storage/failedMessages';
import type { AsyncAction } from '../../main/store/action';

const AGAIN = 60_000;

const sendWaiting = (): AsyncAction<Promise<void>> => async (dispatch) => {
  const records = await loadFailedMessages();
  if (!records?.length) return;
  // Seldom needed before a thread opens: the application starts without it.
  const { sendWaitingMessages } = await import('./sendingMessages');
  await dispatch(sendWaitingMessages(records));
};

/** Sends what waits, now and whenever it may get through, whatever the user looks at. Gives the end. */
export const keepSending = (): AsyncAction<() => void> => (dispatch) => {
  const send = () => dispatch(sendWaiting()).catch(warnMessage);
  send();
  const removeListener = signals.on('outdated', send);
  // A break of some seconds loses a message, but isn't noticed as one.
  const timer = setInterval(() => hasNetwork() && send(), AGAIN);
  return () => {
    removeListener();
    clearInterval(timer);
  };
};
