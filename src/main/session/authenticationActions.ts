import { setLanguage } from '../../i18n';
import { closeOverlays } from '../components/overlays/OverlayHost';
import { DocumentAPI } from '../documents/DocumentAPI';
import { openRoute } from '../navigation/NavigationService';
import { notifications } from '../platform/notifications';
import { ZendeskAPI } from '../platform/support';
import { stopPendoSession } from '../reporting/analytics';
import { clearUser, warnMessage } from '../reporting/errorReporter';
import { forgetChanges } from '../rest/changes';
import { signals } from '../rest/events';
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
  if (!keepLogin) {
    clearAuthentication().catch(warnMessage);
    // They hold the words of messages.
    notifications.unregister().catch(warnMessage);
    DocumentAPI.clearSession();
  }
  stopPendoSession();
  ZendeskAPI.clearUser();
  SocketService.disconnectSocketFromNamespace();
  clearUser();
  forgetChanges();
  setLanguage();
}

/** Ends the session: here at once, then at the service, which may be slow or away. */
export const logout = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const token = getUserToken(getState());
  // What they offer, such as to take something back, can't be done any more.
  closeOverlays();
  dispatch(loggedOut());
  const pushToken = await loadPushNotificationToken();
  resetAll();
  await UserAPI.deleteSession(pushToken, token).catch(() => {});
  await UserAPI.logout().catch(() => {});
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
  signals.emit('agreement_accepted');
  dispatch(userAgreementAccepted());
};
