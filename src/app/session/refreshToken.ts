import { closeOverlays } from '../../main/components/overlays/OverlayHost';
import type { RequestFailure } from '../../main/rest/client';
import { signals } from '../../main/rest/events';
import { getUserToken, validSession } from '../../main/session/authenticationState';
import { UserAPI } from '../../main/session/UserAPI';
import { SocketService } from '../../main/sockets/SocketService';
import { loadToken, storeToken } from '../../main/storage/authStorage';
import type { AsyncAction } from '../../main/store/action';
import { endsLogin, failSession, fetchSession } from './authenticate';

/**
 * Asks for a renewed token, which serves the next start: this session goes on with the one that it has. Also keeps an
 * idle application informed of new terms of use, and notices when the service has ended the session. Other requests
 * can't tell: a missing right may be answered in the same way.
 */
export const refreshToken = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const sent = getUserToken(getState());
  try {
    const { token } = await UserAPI.ping(sent);
    // After a logout the answer must not bring the session back.
    if (token && getUserToken(getState()) === sent) await storeToken(token);
  } catch (failure) {
    // After any other failure the next one tries again.
    if ((failure as Partial<RequestFailure>).status === 401) await dispatch(goOnOrLeave(sent));
  }
};

/** With the renewed token everything that is open goes on; when that has ended too, the login page follows. */
const goOnOrLeave =
  (ended: string): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isShown = () => getUserToken(getState()) === ended;
    const token = (await loadToken()) ?? ended;
    if (!isShown()) return;
    try {
      await fetchSession(token);
      if (!isShown()) return;
      dispatch(validSession(token));
      SocketService.updateAuthentication(token);
      SocketService.resume();
      // What was asked for meanwhile has been refused. Many screens ask by the token that they were drawn with.
      setTimeout(() => signals.emit('outdated'));
    } catch (failure) {
      if (!isShown() || !endsLogin(failure as Partial<RequestFailure>)) return;
      closeOverlays();
      dispatch(failSession(failure as Partial<RequestFailure>));
    }
  };
