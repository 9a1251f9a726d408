import { Image, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { Button } from '../../main/components/buttons/Button';
import { Placeholder } from '../../main/components/rows/PlaceholderRows';
import { Colors, Fonts, Metrics } from '../../main/theme';

/** Stands in the place of the list when there is nothing in it. Below a month there is room for little. */
export function EventListingBlankSlate() {
  return (
    <View style={styles.notice}>
      <Text style={styles.text}>{t('calendar.noEvent')}</Text>
      <Image source={Images.syncCalendarImage} style={styles.picture} />
    </View>
  );
}

/** Stands there when the month could not be loaded. */
export function EventListingFailure({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={styles.notice}>
      <Text style={styles.text}>{t('error.impossibleDisplayInformation')}</Text>
      <Button theme="accent" text={t('retry')} onPress={onRetry} />
    </View>
  );
}

const widths = ['62%', '45%', '70%', '52%', '38%', '58%'] as const;

/** Rows to come. */
export function EventListingPlaceholder() {
  return (
    <Placeholder>
      {widths.map((width) => (
        <View key={width} style={styles.row}>
          <View style={[styles.line, styles.time]} />
          <View style={styles.bar} />
          <View style={styles.lines}>
            <View style={[styles.line, { width }]} />
            <View style={[styles.line, styles.short]} />
          </View>
        </View>
      ))}
    </Placeholder>
  );
}

const styles = StyleSheet.create({
  notice: {
    flex: 1,
    alignItems: 'center',
    gap: Metrics.largeMargin,
    paddingTop: Metrics.xxlargeMargin,
    paddingHorizontal: Metrics.xlargeMargin,
  },
  text: { ...Fonts.big('medium'), color: Colors.hexToRGBA(Colors.wood, 0.8), textAlign: 'center' },
  picture: { width: 180, height: 135 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    gap: Metrics.littleMargin,
    paddingLeft: Metrics.xregularMargin,
  },
  line: { height: 10, borderRadius: 5, backgroundColor: Colors.boldGrey },
  time: { width: 32 },
  bar: { width: 4, height: 44, borderRadius: 2, backgroundColor: Colors.boldGrey },
  lines: { flex: 1, gap: Metrics.smallerMargin },
  short: { width: '20%', opacity: 0.6 },
});
