/*
 * Draws the bar above the calendar: a title that names the month or week of a date, an arrow on
 * either side of it, and the initials of the weekdays. It keeps no state: the date and the choice
 * between week and month come in as props, and taps only go out through the callbacks, after which
 * the parent has to pass a new date for the title to change. All three taps are throttled, the
 * arrows with 200 and the title with 500.
 */
import type { Moment } from 'moment-timezone';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, endOfWeek, startBySunday, startOfWeek, t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { Touchable } from '../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../main/components/buttons/useThrottledTap';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../../main/theme';

interface Props {
  /** A day of the period that is named. */
  date: Moment;
  /**
   * Decides the title, what the arrows are called aloud and how the small chevron beside the title
   * points: unturned for a week, rotated by 180 degrees for a month.
   */
  showWeek: boolean;
  /**
   * Gets -1 from the first arrow and 1 from the second; how far that goes is up to the receiver.
   */
  onTurn: (by: 1 | -1) => void;
  /** Changes between month and week. */
  onTitlePress?: () => void;
}

/** Names the month or the week, and the days of the columns below it. */
export function CalendarHeader({ date, showWeek, onTurn, onTitlePress }: Props) {
  // The letters must begin with the same weekday as the columns under them, hence two lists.
  const initials = t(startBySunday ? 'date.first_letter_day_names' : 'date.iso_first_letter_day_names');
  return (
    <View style={styles.header}>
      <View style={styles.title}>
        <GlyphButton
          name="chevron"
          label={t(showWeek ? 'spoken.previousWeek' : 'spoken.previousMonth')}
          color={Colors.linkBlue}
          glyphStyle={styles.back}
          onPress={useThrottledTap(() => onTurn(-1), 200)}
        />
        <Touchable disabled={!onTitlePress} onPress={useThrottledTap(onTitlePress, 500)} style={styles.name}>
          <Text role="heading" aria-level={2} aria-live="polite" numberOfLines={1} style={styles.nameText}>
            {(showWeek ? weekTitle(date) : displayDate('long_month_year', date)).toUpperCase()}
          </Text>
          {onTitlePress && (
            <IconTolvix
              name="chevron_bold"
              size={Metrics.icons.xsmaller}
              color={Colors.linkBlue}
              style={!showWeek && styles.back}
            />
          )}
        </Touchable>
        <GlyphButton
          name="chevron"
          label={t(showWeek ? 'spoken.nextWeek' : 'spoken.nextMonth')}
          color={Colors.linkBlue}
          onPress={useThrottledTap(() => onTurn(1), 200)}
        />
      </View>
      <View aria-hidden style={styles.initials}>
        {initials.map((initial, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: letters repeat, their places don't
          <Text key={index} allowFontScaling={false} style={styles.initial}>
            {initial.toUpperCase()}
          </Text>
        ))}
      </View>
    </View>
  );
}

/** "10 - 16 Mar 2024", or "31 Mar 2024 - 6 Apr 2024" */
function weekTitle(date: Moment) {
  // With weeks from Monday, 13 Mar 2024 gives the 11th and the 17th, and so "11 - 17 Mar 2024".
  const [first, last] = [startOfWeek(date), endOfWeek(date)];
  const month = (day: Moment) => ` ${displayDate('abbr_month_year', day)}`;
  // The comparison by month takes the year into account too, so a week over New Year names both:
  // "30 Dec 2024 - 5 Jan 2025". The space before a month comes from the helper, so none is left
  // over where the first month is dropped.
  return `${first.date()}${first.isSame(last, 'month') ? '' : month(first)} - ${last.date()}${month(last)}`;
}

const INITIALS = 24;
/**
 * The header is fixed to this sum, so a change to the height of either row has to go through these
 * two values.
 */
export const HEADER_HEIGHT = Metrics.button + INITIALS;

const styles = StyleSheet.create({
  // The month slides away below it.
  header: { zIndex: 1, height: HEADER_HEIGHT, backgroundColor: Colors.primary },
  title: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: Metrics.tightMargin },
  back: { transform: [{ rotate: '180deg' }] },
  name: {
    flex: 1,
    flexDirection: 'row',
    height: Metrics.button,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.tinyMargin,
  },
  nameText: { ...Fonts.small('medium'), letterSpacing: 0.5 },
  initials: { flexDirection: 'row', height: INITIALS, alignItems: 'center' },
  initial: { ...Fonts.xsmall('medium'), flex: 1, textAlign: 'center', color: Colors.onSurface.secondary },
});
