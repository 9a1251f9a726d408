import { useEffect } from 'react';
import { openRoute } from '../../main/navigation/NavigationService';
import { signals } from '../../main/rest/events';
import { invalidUserAgreement } from '../../main/session/authenticationActions';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch } from '../../main/store/hooks';

/** A session request that is refused has no token in the store yet, and ends on the login page by itself. */
const endRefusedSession = (): AsyncAction => (dispatch, getState) => {
  if (!getUserToken(getState())) return;
  openRoute('Authentication');
  dispatch(invalidUserAgreement());
};

/** Ends the session when the service refuses a request because the terms of use aren't accepted. Draws nothing. */
export function ClientReceiver() {
  const dispatch = useDispatch();
  useEffect(() => signals.on('user_invalid', () => dispatch(endRefusedSession())), [dispatch]);
  return null;
}
