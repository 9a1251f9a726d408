import { Timer } from '../../main/components/lifecycle/Timer';
import { getUserToken } from '../../main/session/authenticationState';
import { refreshToken } from '../../main/session/sessionActions';
import { useDispatch, useSelector } from '../../main/store/hooks';

const MINUTE = 60_000;

/** Renews the token while somebody is signed in. */
export function AppLifecycle() {
  const isSignedIn = !!useSelector(getUserToken);
  const dispatch = useDispatch();
  return isSignedIn && <Timer interval={MINUTE} callback={() => dispatch(refreshToken())} />;
}
