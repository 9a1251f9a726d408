import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Images } from '../../main/assets/images';
import { NetworkStatusBar } from '../../main/components/network/NetworkStatusBar';
import { openRoute } from '../../main/navigation/NavigationService';
import { useNetworkInfo } from '../../main/platform/network';
import { Colors, Metrics } from '../../main/theme';

/** Stands in for everything while there is no network, and starts again when there is one. */
export function BadConnection() {
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const { top } = useSafeAreaInsets();

  useEffect(() => {
    if (hasNetState && hasNetwork) openRoute('Startup');
  }, [hasNetState, hasNetwork]);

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
