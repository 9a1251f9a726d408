import { notifications } from '../platform/notifications';
import { warnMessage } from '../reporting/errorReporter';
import { Client } from '../rest/client';
import { signals } from '../rest/events';
import { getUserToken } from '../session/authenticationState';
import { storeBaseUrl, storePushNotificationEmptyTitle, storePushNotificationToken } from '../storage/authStorage';
import type { AsyncAction } from '../store/action';

export const PushNotificationAPI = {
  postPushNotificationToken: (token: string, pushToken: string) =>
    new Client({ endpoint: 'api/v2/devices', token, body: { token: pushToken } }).post(),
};

/** Tells the service under which address this phone gets push messages; gives whether it knows it now. */
export const postPushNotificationToken =
  (pushToken: string): AsyncAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    if (!token) return false;
    try {
      await PushNotificationAPI.postPushNotificationToken(token, pushToken);
      await storeBaseUrl();
      await storePushNotificationEmptyTitle();
      await storePushNotificationToken(pushToken);
      return true;
    } catch {
      // Without push messages the application works as well.
      return false;
    }
  };

/** Registers the phone under each address that it gets; a failed try is made again when it may succeed. Gives the end. */
export const keepRegistered = (): AsyncAction<() => void> => (dispatch) => {
  /** Or on the way to it. */
  let isRegistered = false;
  const endTokens = notifications.onPushToken(async (pushToken) => {
    isRegistered = await dispatch(postPushNotificationToken(pushToken));
  });
  const register = () => {
    if (isRegistered) return;
    isRegistered = true;
    notifications.register().catch((failure) => {
      isRegistered = false;
      warnMessage(failure);
    });
  };
  register();
  const endTries = signals.on('outdated', register);
  return () => {
    endTokens();
    endTries();
  };
};
