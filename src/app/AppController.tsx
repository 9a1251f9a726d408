import { useEffect } from 'react';
import { AppState } from '../main/platform/AppState';
import { notifications } from '../main/platform/notifications';
import { postPushNotificationToken } from '../main/push/registration';
import { warnMessage } from '../main/reporting/errorReporter';
import { getUserToken } from '../main/session/authenticationState';
import { getBetaMessagingChatAvailable } from '../main/session/products';
import { fetchProducts } from '../main/session/sessionActions';
import { getSessionAccount } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';
import { useDispatch, useSelector } from '../main/store/hooks';
import { getLauncherBadgeCount } from '../notifications/badgesState';
import { fetchBadges } from '../notifications/notificationsActions';

/** The count on the application's icon. */
const refreshLauncherBadge = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  if (!getUserToken(getState())) return;
  await dispatch(fetchBadges());
  const state = getState();
  // Logged out meanwhile, or the counts belong to another messaging product.
  if (!getUserToken(state) || getBetaMessagingChatAvailable(state)) return;
  await notifications.setBadgeCount(getLauncherBadgeCount(state)).catch(warnMessage);
};

const register = (): AsyncAction<Promise<void>> => async (dispatch) => {
  await notifications.askPermission().catch(warnMessage);
  await dispatch(postPushNotificationToken(await notifications.getPushToken()));
};

/** Keeps the phone registered for push messages, and counts on the application's icon. Draws nothing. */
export function AppController() {
  const accountId = useSelector((state) => getSessionAccount(state)?.id);
  const dispatch = useDispatch();

  useEffect(() => {
    if (!accountId) return;
    dispatch(register()).catch(warnMessage);
    const endTokens = notifications.onPushToken((token) => dispatch(postPushNotificationToken(token)));
    return () => {
      endTokens();
      notifications.setBadgeCount(0).catch(warnMessage);
    };
  }, [accountId, dispatch]);

  const refreshBadge = () => dispatch(refreshLauncherBadge());
  return (
    <AppState
      onActive={() => {
        refreshBadge();
        dispatch(fetchProducts());
      }}
      onBackground={refreshBadge}
    />
  );
}
