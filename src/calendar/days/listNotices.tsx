import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { MessagingListBlankSlate } from '../../main/components/notices/blankSlates';
import { Placeholder } from '../../main/components/rows/PlaceholderRows';
import { Colors, Metrics, useScaledHeight } from '../../main/theme';
import { DAY_BAND } from './listedDays';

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

/** Rows to come below the name of their day. */
export function DaysPlaceholder() {
  const height = useScaledHeight(DAY_BAND);
  return (
    <>
      <View style={styles.day}>
        <View style={{ height }} />
      </View>
      <EventListingPlaceholder />
    </>
  );
}

const styles = StyleSheet.create({
  day: { borderTopWidth: 1, borderColor: Colors.divider, backgroundColor: Colors.tertiaryBackground },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    gap: Metrics.littleMargin,
    paddingLeft: Metrics.xregularMargin,
  },
  line: { height: 10, borderRadius: 5, backgroundColor: Colors.skeletonBackground },
  time: { width: 32, marginRight: Metrics.tightMargin },
  bar: { width: 4, height: 44, borderRadius: 2, backgroundColor: Colors.skeletonBackground },
  lines: { flex: 1, gap: Metrics.smallerMargin },
  short: { width: '20%', opacity: 0.6 },
});
