import { setLanguage } from '../i18n';
import { notifications } from '../main/platform/notifications';
import { onMessageReceived } from '../main/push/pushMessages';
import { warnMessage } from '../main/reporting/errorReporter';
import { App } from './App';

/** Everything that must stand before the first screen is drawn, in order; gives the root view. */
export function native() {
  setLanguage();
  notifications.onPushMessage(onMessageReceived).catch(warnMessage);
  return App;
}
