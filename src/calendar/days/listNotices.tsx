import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { MessagingListBlankSlate } from '../../main/components/notices/blankSlates';
import { Placeholder } from '../../main/components/rows/PlaceholderRows';
import { Colors, Metrics } from '../../main/theme';

/** Stands in the place of the list when there is nothing in it. */
export const EventListingBlankSlate = () => (
  <MessagingListBlankSlate small image={Images.syncCalendarImage} title={t('calendar.noEvent')} />
);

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
