import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { locale } from '../i18n';
import { openRoute } from '../main/navigation/NavigationService';
import { LoginPage } from '../main/platform/LoginPage';
import { setupApiAndWebSocketUrl } from '../main/rest/environment';
import { authenticate } from '../main/session/authenticationActions';
import { storeCleared } from '../main/session/authenticationState';
import { settings } from '../main/settings';
import { useDispatch, useSelector } from '../main/store/hooks';

const host = settings.loginHost;
const loginPage = `${host.includes('://') ? host : `https://login.${host}`}/${locale}?mobile=true`;

/** What the page says when somebody has signed in; absent when it says anything else. */
function readLogin(text: string): { domainType: string; token: string } | undefined {
  try {
    const { domainType, token } = JSON.parse(text);
    if (typeof domainType === 'string' && token && typeof token === 'string') return { domainType, token };
  } catch {
    // Not for us.
  }
}

export function LoginWebView() {
  const authenticated = useSelector((state) => state.authentication.authenticated);
  const dispatch = useDispatch();

  useEffect(() => {
    if (authenticated) openRoute('App');
  }, [authenticated]);

  const signIn = (text: string) => {
    const login = readLogin(text);
    if (!login) return;
    setupApiAndWebSocketUrl(login.domainType);
    dispatch(storeCleared());
    dispatch(authenticate(login.token, login.domainType));
  };

  return (
    <View style={StyleSheet.absoluteFill}>
      <LoginPage address={loginPage} onMessage={signIn} onLoadEnd={() => {}} />
    </View>
  );
}
