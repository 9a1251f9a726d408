import { t } from '../../i18n';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { openRoute } from '../../main/navigation/NavigationService';
import { warnMessage } from '../../main/reporting/errorReporter';
import { type RequestFailure, TERMS_REFUSED } from '../../main/rest/client';
import { latest } from '../../main/rest/latest';
import { isLost } from '../../main/rest/send';
import { resetAll } from '../../main/session/authenticationActions';
import { sessionFailed, tokenAuthenticationRequest, tokenExpired } from '../../main/session/authenticationState';
import { UserAPI } from '../../main/session/UserAPI';
import { followAddress, keepUnsentMessagesOf, loadToken, storeAuthentication } from '../../main/storage/authStorage';
import { loadFailedMessages } from '../../main/storage/failedMessages';
import type { AsyncAction } from '../../main/store/action';
import { addFailedMessageToPendingAction } from '../../messaging/thread/outbox';
import type { Json } from '../../models/record';
import { handleAuthenticationResponse } from './handleAuthenticationResponse';

/**
 * What the service says of the session. Where it has been asked for before there was a network for certain, the answer
 * may have been lost; then it is asked for again, as after a passing break of the service.
 */
export async function fetchSession(token: string, early?: Promise<Json>): Promise<Json> {
  const answer = await (early ?? UserAPI.authenticate(token)).catch((failure) => {
    if (early && (isLost(failure) || failure.status >= 500)) return UserAPI.authenticate(token);
    throw failure;
  });
  // The client takes the refusal for an answer.
  if (answer.error === TERMS_REFUSED) throw { status: 403, detail: TERMS_REFUSED };
  return answer;
}

/** Only the service ends a login; a bad connection doesn't. */
export const endsLogin = ({ status, detail }: Partial<RequestFailure>) => status === 401 || detail === TERMS_REFUSED;

/** Leads to the login page, and says why. */
export const failSession =
  (failure: Partial<RequestFailure>): AsyncAction =>
  (dispatch) => {
    const isOver = endsLogin(failure);
    if (isOver) dispatch(tokenExpired());
    dispatch(sessionFailed());
    if (failure.status !== 401) {
      const text = t(isOver ? 'error.agreementError' : 'error.unknownError');
      ToastMessage({ text, position: 'center', duration: 'long' });
    }
    resetAll({ keepLogin: !isOver });
    openRoute('Authentication');
  };

const newLogin = latest();

/** Loads the session of a token into the store, or leads to the login page. */
export const authenticate =
  (token: string, domainType: string, early?: Promise<Json>): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const isLatest = newLogin();
    dispatch(tokenAuthenticationRequest());
    try {
      const answer = await fetchSession(token, early);
      // A phone without room for more lets its owner in all the same.
      await Promise.all([keepUnsentMessagesOf(answer.account.id), followAddress(answer.account)]).catch(warnMessage);
      const [unsent, known] = await Promise.all([loadFailedMessages(), loadToken()]);
      if (!isLatest()) return;
      storeAuthentication(token, domainType).catch(warnMessage);
      dispatch(handleAuthenticationResponse(token, answer, domainType));
      dispatch(addFailedMessageToPendingAction(unsent, token !== known));
    } catch (failure) {
      if (isLatest()) dispatch(failSession(failure as Partial<RequestFailure>));
    }
  };
