import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { useNetworkInfo } from '../../platform/network';
import { Colors, Fonts, Metrics } from '../../theme';

/** A red strip while there is no network. */
export function NetworkStatusBar({ style }: { style?: StyleProp<ViewStyle> }) {
  const { hasNetState, hasNetwork } = useNetworkInfo();
  return (
    <View style={style} aria-live="polite">
      {hasNetState && !hasNetwork && <OfflineStrip />}
    </View>
  );
}

function OfflineStrip() {
  return (
    <View style={styles.strip}>
      <Text style={styles.text}>{t('connection.no_internet_connection')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    minHeight: Metrics.largerMargin,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.kiss,
  },
  text: { ...Fonts.small(), color: Colors.primary },
});
