import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Images } from '../../main/assets/images';
import { NetworkStatusBar } from '../../main/components/network/NetworkStatusBar';
import { openRoute } from '../../main/navigation/NavigationService';
import { useNetworkInfo } from '../../main/platform/network';
import { Colors, Metrics } from '../../main/theme';

/** Stands over everything while there is no network. Then the login page below it is as it was left, or all starts again. */
export function BadConnection() {
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const { top } = useSafeAreaInsets();
  const navigation = useNavigation();

  useEffect(() => {
    if (!hasNetState || !hasNetwork) return;
    if (navigation.canGoBack()) navigation.goBack();
    else openRoute('Startup');
  }, [hasNetState, hasNetwork, navigation]);

  return (
    <View style={styles.screen}>
      <NetworkStatusBar style={{ marginTop: top }} />
      <View style={styles.content}>
        <Image source={Images.newLogo} accessibilityLabel="Tolvix" />
        <Image source={Images.loginBlankState} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.primary },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Metrics.xxlargeMargin },
});
