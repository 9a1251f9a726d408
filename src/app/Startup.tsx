import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Images } from '../main/assets/images';
import { openRoute } from '../main/navigation/NavigationService';
import { domainType, setupApiAndWebSocketUrl } from '../main/rest/environment';
import { authenticate } from '../main/session/authenticationActions';
import { loadDomainType, loadToken } from '../main/storage/authStorage';
import { useDispatch, useSelector } from '../main/store/hooks';
import { Colors } from '../main/theme';

/** Shows the mark while the stored session is loaded, then leads to the application or to the login page. */
export function Startup() {
  const authenticated = useSelector((state) => state.authentication.authenticated);
  const dispatch = useDispatch();

  useEffect(() => {
    const start = async () => {
      const [token, deployment = domainType.PROD] = await Promise.all([loadToken(), loadDomainType()]);
      if (!token) return openRoute('Authentication');
      setupApiAndWebSocketUrl(deployment);
      return dispatch(authenticate(token, deployment));
    };
    if (authenticated) openRoute('App');
    else start();
  }, [authenticated, dispatch]);

  return (
    <View style={styles.screen}>
      <Image source={Images.newLogo} accessibilityLabel="Tolvix" />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.primary },
});
