import { type ComponentType, useEffect } from 'react';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { deviceLanguage } from '../../i18n';
import { KeyboardAwareView } from '../../main/components/lifecycle/KeyboardAwareView';
import { ServicePage } from '../../main/components/network/ServicePage';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { openRoute } from '../../main/navigation/NavigationService';
import { useNetworkInfo, watchNetwork } from '../../main/platform/network';
import { bySystem } from '../../main/platform/system';
import { getRestBaseUrl, loginServer, setupApiAndWebSocketUrl } from '../../main/rest/environment';
import { resetAll } from '../../main/session/authenticationActions';
import { storeCleared } from '../../main/session/authenticationState';
import { settings } from '../../main/settings';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { authenticate } from './authenticate';

/** What the page says when somebody has signed in; absent when it says anything else. */
function readLogin(text: string): { domainType: string; token: string } | undefined {
  try {
    const { domainType, token } = JSON.parse(text);
    if (typeof domainType === 'string' && token && typeof token === 'string') return { domainType, token };
  } catch {
    // Not for us.
  }
}

/** Android lays the keyboard over a page and its fields; on iOS the page itself makes room. */
const PageRoom = bySystem<ComponentType<ViewProps>>({ android: KeyboardAwareView, ios: View });

/** The service's own login page: the application never sees a password. */
export function LoginWebView() {
  const { authenticated, authenticating, invalidUserAgreement } = useSelector((state) => state.authentication);
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const insets = useSafeAreaInsets();
  const dispatch = useDispatch();

  useEffect(() => {
    if (hasNetState && !hasNetwork) openRoute('BadConnection');
  }, [hasNetState, hasNetwork]);
  useEffect(() => {
    if (authenticated && !invalidUserAgreement) openRoute('App');
  }, [authenticated, invalidUserAgreement]);

  const signIn = (text: string) => {
    const login = readLogin(text);
    if (!login || authenticating) return;
    setupApiAndWebSocketUrl(login.domainType);
    watchNetwork(getRestBaseUrl() ?? loginServer);
    // An outage leaves the login before this one on the phone, perhaps somebody else's.
    resetAll();
    dispatch(storeCleared());
    dispatch(authenticate(login.token, login.domainType));
  };

  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      {settings.loginHost.includes('demo') && <DemoBanner />}
      <PageRoom style={styles.page}>
        <ServicePage address={`${loginServer}/${deviceLanguage()}?mobile=true`} onMessage={signIn} />
      </PageRoom>
      <OverlaySpinner visible={authenticating} />
    </View>
  );
}

function DemoBanner() {
  return <Text style={styles.banner}>{`Vous êtes connecté a l'environment de demo.\n${settings.loginHost}`}</Text>;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.primary },
  page: { flex: 1 },
  banner: {
    ...Fonts.small(),
    paddingVertical: Metrics.xregularMargin,
    textAlign: 'center',
    color: Colors.primary,
    backgroundColor: Colors.verydeepblue,
  },
});
