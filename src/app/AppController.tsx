import { useEffect } from 'react';
import { AppState } from '../main/platform/AppState';
import { notifications } from '../main/platform/notifications';
import { keepRegistered } from '../main/push/registration';
import { warnMessage } from '../main/reporting/errorReporter';
import { signals } from '../main/rest/events';
import { getUserToken } from '../main/session/authenticationState';
import { getBetaMessagingChatAvailable } from '../main/session/products';
import { fetchProducts } from '../main/session/sessionActions';
import { getSessionAccount } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';
import { useDispatch, useSelector } from '../main/store/hooks';
import { keepSending } from '../messaging/thread/outbox';
import { getLauncherBadgeCount } from '../notifications/badgesState';
import { fetchBadges, fetchNotifications } from '../notifications/notificationsActions';

/** The count on the application's icon. */
const refreshLauncherBadge = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  await dispatch(fetchBadges());
  const state = getState();
  // Logged out meanwhile, or the counts belong to another messaging product.
  if (!getUserToken(state) || getBetaMessagingChatAvailable(state)) return;
  await notifications.setBadgeCount(getLauncherBadgeCount(state)).catch(warnMessage);
};

/**
 * Keeps the phone registered for push messages, the bell and the count on the application's icon right, and sends what
 * was written without a network. Draws nothing.
 */
export function AppController() {
  const accountId = useSelector((state) => getSessionAccount(state)?.id);
  const token = useSelector(getUserToken);
  const isSignedIn = !!token;
  const dispatch = useDispatch();

  useEffect(() => {
    if (!accountId || !isSignedIn) return;
    const end = dispatch(keepRegistered());
    return () => {
      end();
      notifications.setBadgeCount(0).catch(warnMessage);
    };
  }, [accountId, isSignedIn, dispatch]);

  // A renewed token may get through what the former one couldn't.
  useEffect(() => (token ? dispatch(keepSending()) : undefined), [token, dispatch]);

  useEffect(
    () => (isSignedIn ? signals.on('outdated', () => dispatch(fetchNotifications())) : undefined),
    [isSignedIn, dispatch],
  );

  const refreshBadge = () => dispatch(refreshLauncherBadge());
  if (!isSignedIn) return null;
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
