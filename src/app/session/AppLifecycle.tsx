import { Timer } from '../../main/components/lifecycle/Timer';
import { getUserToken } from '../../main/session/authenticationState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { refreshToken } from './refreshToken';

const MINUTE = 60_000;

/** Renews the token while somebody is signed in. */
export function AppLifecycle() {
  const isSignedIn = !!useSelector(getUserToken);
  const dispatch = useDispatch();
  return isSignedIn && <Timer interval={MINUTE} callback={() => dispatch(refreshToken())} />;
}
