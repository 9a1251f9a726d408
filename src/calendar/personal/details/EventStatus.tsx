import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../../main/theme';

/** Says of a request that nobody has approved it yet. */
export function EventStatus({ pending }: { pending: boolean }) {
  if (!pending) return null;
  return (
    <View style={styles.banner}>
      <Text style={styles.text}>{t('calendar.event.awaitingApproval')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { alignItems: 'center', padding: Metrics.littleMargin, backgroundColor: Colors.brightGreen },
  text: { ...Fonts.small('medium'), color: Colors.primary },
});
