import { setLanguage } from '../../i18n';
import { closeOverlays } from '../components/overlays/OverlayHost';
import { DocumentAPI } from '../documents/DocumentAPI';
import { openRoute } from '../navigation/NavigationService';
import { notifications } from '../platform/notifications';
import { ZendeskAPI } from '../platform/support';
import { stopPendoSession } from '../reporting/analytics';
import { clearUser, warnMessage } from '../reporting/errorReporter';
import { forgetChanges } from '../rest/changes';
import { SocketService } from '../sockets/SocketService';
import { clearAuthentication, loadPushNotificationToken } from '../storage/authStorage';
import type { AsyncAction } from '../store/action';
import {
  getUserToken,
  loggedOut,
  storeCleared,
  userAgreementAccepted,
  userAgreementRefused,
} from './authenticationState';
import { UserAPI } from './UserAPI';

/**
 * Forgets the user everywhere but in the store, which the next login clears. With `keepLogin` what is stored on the
 * phone stays: the next start tries that login again.
 */
export function resetAll({ keepLogin = false } = {}) {
  if (!keepLogin) clearAuthentication().catch(warnMessage);
  stopPendoSession();
  ZendeskAPI.clearUser();
  SocketService.disconnectSocketFromNamespace();
  clearUser();
  forgetChanges();
  setLanguage();
  if (!keepLogin) DocumentAPI.clearSession();
}

/** Ends the session: here at once, then at the service, which may be slow or away. */
export const logout = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const token = getUserToken(getState());
  // What they offer, such as to take something back, can't be done any more.
  closeOverlays();
  dispatch(loggedOut());
  const pushToken = await loadPushNotificationToken();
  resetAll();
  for (const step of [notifications.unregister, () => UserAPI.deleteSession(pushToken, token), UserAPI.logout]) {
    await step().catch(() => {});
  }
};

/** Begins anew with the login that is stored, so that everything is drawn in another language. */
export const restart = (): AsyncAction => (dispatch) => {
  // Its handlers belong to the store that is cleared.
  SocketService.disconnectSocketFromNamespace();
  dispatch(storeCleared());
  openRoute('Startup');
};

/** The service refuses the user, who hasn't accepted the terms of use. */
export const invalidUserAgreement = (): AsyncAction<Promise<void>> => async (dispatch) => {
  dispatch(userAgreementRefused());
  await dispatch(logout());
};

/** Fails when the service didn't take it. */
export const acceptUserAgreement = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  await UserAPI.acceptUserAgreement(getUserToken(getState()));
  dispatch(userAgreementAccepted());
};
