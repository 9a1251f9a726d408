/*
 * Draws the band with the written-out date above the rows of a day. The caller sets its height,
 * which the list also counts with when it works out where days lie, so the band must not size
 * itself by its text. Being memoized, it is drawn again only for another date object or height.
 */
import type { Moment } from 'moment-timezone';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { capitalized, displayDate } from '../../i18n';
import { Colors, Fonts, Metrics } from '../../main/theme';

/** Names the day of the rows below it. */
export const DateSectionHeader = memo(function DateSectionHeader({ date, height }: { date: Moment; height: number }) {
  return (
    <View style={[styles.band, { height }]}>
      <Text role="heading" aria-level={3} numberOfLines={1} style={styles.text}>
        {capitalized(displayDate('long_day_month_date_year', date))}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  // Rows pass below it: it lets nothing through.
  band: {
    justifyContent: 'center',
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.tertiaryBackground,
  },
  text: Fonts.xsmall('medium'),
});
