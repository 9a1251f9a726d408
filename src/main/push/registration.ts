import { Client } from '../rest/client';
import { getUserToken } from '../session/authenticationState';
import { storeBaseUrl, storePushNotificationEmptyTitle, storePushNotificationToken } from '../storage/authStorage';
import type { AsyncAction } from '../store/action';

export const PushNotificationAPI = {
  postPushNotificationToken: (token: string, pushToken: string) =>
    new Client({ endpoint: 'api/v2/devices', token, body: { token: pushToken } }).post(),
};

/** Tells the service under which address this phone gets push messages. The next start or a new address tries again. */
export const postPushNotificationToken =
  (pushToken: string): AsyncAction<Promise<void>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    if (!token) return;
    try {
      await PushNotificationAPI.postPushNotificationToken(token, pushToken);
      await storeBaseUrl();
      await storePushNotificationEmptyTitle();
      await storePushNotificationToken(pushToken);
    } catch {
      // Without push messages the application works as well.
    }
  };
