import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../../main/theme';

interface Props {
  pending: boolean;
  color?: string;
}

/** Says of a request that nobody has approved it yet. */
export function EventStatus({ pending, color = Colors.brightGreen }: Props) {
  if (!pending) return null;
  return (
    <View style={[styles.banner, { backgroundColor: color }]}>
      <Text style={styles.text}>{t('calendar.event.awaitingApproval')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { alignItems: 'center', padding: Metrics.littleMargin },
  text: { ...Fonts.small('medium'), color: Colors.blackNight },
});
