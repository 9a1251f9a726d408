import { Account } from '../../models/account';
import { openRoute } from '../navigation/NavigationService';
import { storeAuthentication } from '../storage/authStorage';
import type { AsyncAction } from '../store/action';
import { sessionFailed, tokenAuthenticationRequest, validSession } from './authenticationState';
import { setAccount } from './sessionState';
import { UserAPI } from './UserAPI';

/** Loads the session of a token into the store. */
export const authenticate =
  (token: string, domainType: string): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    dispatch(tokenAuthenticationRequest());
    try {
      const session = await UserAPI.authenticate(token);
      storeAuthentication(token, domainType);
      dispatch(setAccount(Account.parse(session.account)));
      dispatch(validSession(token));
    } catch {
      dispatch(sessionFailed());
      openRoute('Authentication');
    }
  };
