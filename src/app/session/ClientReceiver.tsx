import { useEffect } from 'react';
import { t } from '../../i18n';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { openRoute } from '../../main/navigation/NavigationService';
import { signals } from '../../main/rest/events';
import { invalidUserAgreement } from '../../main/session/authenticationActions';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch } from '../../main/store/hooks';

/** Only the session shown is ended, and once. A refused login has none yet: it ends on the login page by itself. */
const endRefusedSession =
  (refused?: string): AsyncAction =>
  (dispatch, getState) => {
    if (!refused || refused !== getUserToken(getState())) return;
    openRoute('Authentication');
    dispatch(invalidUserAgreement());
    ToastMessage({ text: t('error.agreementError'), position: 'center', duration: 'long' });
  };

/** Ends the session when the service refuses a request because the terms of use aren't accepted. Draws nothing. */
export function ClientReceiver() {
  const dispatch = useDispatch();
  useEffect(() => signals.on('user_invalid', (refused) => dispatch(endRefusedSession(refused))), [dispatch]);
  return null;
}
