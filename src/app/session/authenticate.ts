import { t } from '../../i18n';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { openRoute } from '../../main/navigation/NavigationService';
import { warnMessage } from '../../main/reporting/errorReporter';
import { TERMS_REFUSED } from '../../main/rest/client';
import { latest } from '../../main/rest/latest';
import { resetAll } from '../../main/session/authenticationActions';
import { sessionFailed, tokenAuthenticationRequest, tokenExpired } from '../../main/session/authenticationState';
import { UserAPI } from '../../main/session/UserAPI';
import { keepUnsentMessagesOf, storeAuthentication } from '../../main/storage/authStorage';
import type { AsyncAction } from '../../main/store/action';
import type { Json } from '../../models/record';
import { handleAuthenticationResponse } from './handleAuthenticationResponse';

const newLogin = latest();

/**
 * Loads the session of a token into the store. A failure says so and leads to the login page. What has been asked for
 * before there was a network for certain may come to nothing, and is then asked for again.
 */
export const authenticate =
  (token: string, domainType: string, early?: Promise<Json>): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const isLatest = newLogin();
    dispatch(tokenAuthenticationRequest());
    try {
      const answer = (early && (await early)) ?? (await UserAPI.authenticate(token));
      // The client takes the refusal for an answer.
      if (answer.error === TERMS_REFUSED) throw { status: 403, detail: TERMS_REFUSED };
      // A phone without room for more lets its owner in all the same.
      await keepUnsentMessagesOf(answer.account.id).catch(warnMessage);
      if (!isLatest()) return;
      storeAuthentication(token, domainType).catch(warnMessage);
      dispatch(handleAuthenticationResponse(token, answer, domainType));
    } catch (failure) {
      if (!isLatest()) return;
      const { status, detail } = failure as { status?: number; detail?: string };
      const isRefused = status === 401 || detail === TERMS_REFUSED;
      if (status === 401) dispatch(tokenExpired());
      dispatch(sessionFailed());
      if (status !== 401) {
        const text = t(detail === TERMS_REFUSED ? 'error.agreementError' : 'error.unknownError');
        ToastMessage({ text, position: 'center', duration: 'long' });
      }
      // Only the service ends a login; a bad connection doesn't.
      resetAll({ keepLogin: !isRefused });
      openRoute('Authentication');
    }
  };
