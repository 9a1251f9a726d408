import { useEffect, useState } from 'react';
import { AppState, Image, StyleSheet, View } from 'react-native';
import { useApplicationFonts } from '../../main/assets/fonts/useApplicationFonts';
import { Images } from '../../main/assets/images';
import { openRoute } from '../../main/navigation/NavigationService';
import { useNetworkInfo, watchNetwork } from '../../main/platform/network';
import { initPendo } from '../../main/reporting/analytics';
import { initSentry } from '../../main/reporting/errorReporter';
import { domainType, getRestBaseUrl, loginServer, setupApiAndWebSocketUrl } from '../../main/rest/environment';
import { UserAPI } from '../../main/session/UserAPI';
import { loadDomainType } from '../../main/storage/authStorage';
import { secrets } from '../../main/storage/secrets';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { authenticate } from './authenticate';

const untilActive = () =>
  new Promise<void>((resolve) => {
    const listener = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      listener.remove();
      resolve();
    });
  });

/** A push message may start the application on a phone that was never unlocked since its own start: nothing can be read yet. */
async function readLogin(): Promise<[token: string | null, deployment?: string]> {
  try {
    return await Promise.all([secrets.get('token'), loadDomainType()]);
  } catch {
    if (AppState.currentState === 'active') return [null];
    await untilActive();
    return readLogin();
  }
}

/** The login of the last session, and from then on its service is asked whether there is a network. */
async function findLogin() {
  const [token, deployment = domainType.PROD] = await readLogin();
  if (token) setupApiAndWebSocketUrl(deployment);
  watchNetwork(getRestBaseUrl() ?? loginServer);
  // Asked for at once, so that it comes along with the answer about the network.
  const session = token ? UserAPI.authenticate(token) : undefined;
  // Whoever takes the session hears of its failure; without a network nobody does.
  session?.catch(() => {});
  return { token, deployment, session };
}

/** Shows the mark until it is clear where to go: into the application, to the login page or nowhere without a network. */
export function Startup() {
  const [login, setLogin] = useState<Awaited<ReturnType<typeof findLogin>>>();
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const authenticated = useSelector((state) => state.authentication.authenticated);
  const canShowTexts = useApplicationFonts();
  const dispatch = useDispatch();

  useEffect(() => {
    findLogin().then((found) => {
      setLogin(found);
      // While the service answers there is time for what is large.
      initSentry();
      initPendo();
    });
  }, []);

  const canAsk = !!login && hasNetState && hasNetwork;
  useEffect(() => {
    if (canAsk && login.token && !authenticated) dispatch(authenticate(login.token, login.deployment, login.session));
  }, [canAsk, login, authenticated, dispatch]);

  useEffect(() => {
    if (!login || !hasNetState || !canShowTexts) return;
    if (!hasNetwork) openRoute('BadConnection');
    else if (authenticated) openRoute('App');
    else if (!login.token) openRoute('Authentication');
  }, [login, hasNetState, hasNetwork, authenticated, canShowTexts]);

  return (
    <View style={styles.screen}>
      <Image source={Images.newLogo} accessibilityLabel="Tolvix" />
    </View>
  );
}

const styles = StyleSheet.create({
  // On white; through it shows what stood there before the script ran, the same mark in the same place.
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
