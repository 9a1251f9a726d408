import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../../main/theme';

/** Says why nothing can be written to somebody who has moved to the other messaging. */
export function MovedAccountWarning() {
  return (
    <View style={styles.warning}>
      <IconTolvix name="warning" size={Metrics.icons.small} color={Colors.warning} />
      <View style={styles.texts}>
        <Text style={styles.title}>{t('messaging.thread.migratedUser.oneOnOneTitle')}</Text>
        <Text style={styles.text}>{t('messaging.thread.migratedUser.oneOnOneSubtitle')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  warning: {
    flexDirection: 'row',
    gap: Metrics.xregularMargin,
    padding: Metrics.xregularMargin,
    borderLeftWidth: Metrics.border.small,
    borderColor: Colors.warning,
    backgroundColor: Colors.primary,
  },
  texts: { flex: 1, gap: Metrics.tightMargin },
  title: { ...Fonts.small('medium'), lineHeight: 20 },
  text: { ...Fonts.small(), lineHeight: 20 },
});
