/*
 * Draws one cell of the calendar: the number of the day in a disc and a ring, dots for its items,
 * and a hatching or an underline where the marks ask for them. The marks arrive as single plain
 * props, so the shallow comparison of memo can skip the cells whose values stayed the same. That
 * only works while the parent passes the same onPress function from one drawing to the next.
 */
import moment from 'moment-timezone';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { Touchable } from '../../main/components/buttons/Touchable';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { DayMarks } from './dayMarks';
import { Hatching } from './Hatching';

interface Props extends DayMarks {
  /** Such as "2026-03-10". */
  day: string;
  today: boolean;
  selected: boolean;
  /** It fills a week of another month. */
  paddingDay: boolean;
  /**
   * Gets the day back, so one function can serve all cells.
   */
  onPress: (day: string) => void;
}

/** A page has up to 42 of them, of which a tap changes two. */
export const Day = memo(function Day({
  day,
  today,
  selected,
  paddingDay,
  circled = false,
  underlined = false,
  hatched = false,
  items = 0,
  onPress,
}: Props) {
  // Colours and lines say nothing to a screen reader, so the marks are put into words after the
  // full date. Marks that are absent leave false here, which is filtered out before joining. A day
  // without a time is parsed as the start of that day in moment's own zone, so the date doesn't
  // slip to a neighbour.
  const spoken = [
    displayDate('long_day_month_date_year', moment(day)),
    circled && t('calendar.event.absence'),
    underlined && t('hospitalDashboard.defaultTitle'),
    hatched && t('calendar.event.awaitingApproval'),
  ];
  return (
    <Touchable
      aria-label={spoken.filter(Boolean).join(', ')}
      aria-selected={selected}
      aria-current={today ? 'date' : undefined}
      onPress={() => onPress(day)}
      style={[styles.cell, paddingDay && styles.padding]}
    >
      {hatched && <Hatching picture={Images.hatchedSquareBackground} style={styles.hatching} />}
      <View style={[styles.ring, circled && styles.circled]}>
        <View style={[styles.disc, selected && { backgroundColor: today ? Colors.brightRed : Colors.linkBlue }]}>
          <Text
            allowFontScaling={false}
            style={[styles.number, today && styles.today, selected && styles.selectedNumber]}
          >
            {Number(day.slice(-2))}
          </Text>
        </View>
      </View>
      <View style={styles.items}>
        {dots.slice(0, items).map((dot) => (
          <View key={dot} style={styles.item} />
        ))}
      </View>
      {underlined && <View style={styles.underline} />}
    </Touchable>
  );
});

/**
 * Caps the dots: 5 items still show three, 2 show two and 0 none.
 */
const dots = [1, 2, 3];
/**
 * The border of 1.5 lies inside these 32, which leaves 29 for the disc of 27: a gap of 1 all
 * round.
 */
const RING = 32;
const DISC = 27;

/**
 * The row of dots keeps its height of 4 when it is empty, so numbers stand equally high with and
 * without items. The style of a selected number comes after that of today and must, or today's red
 * number would vanish on its red disc.
 */
const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  padding: { opacity: 0.3 },
  hatching: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0.5 },
  ring: {
    width: RING,
    height: RING,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RING / 2,
    borderWidth: 1.5,
    borderColor: Colors.transparent,
  },
  circled: { borderColor: Colors.purple, backgroundColor: Colors.primary },
  disc: { width: DISC, height: DISC, alignItems: 'center', justifyContent: 'center', borderRadius: DISC / 2 },
  number: { ...Fonts.sub(), color: Colors.charcoal },
  today: { color: Colors.brightRed, fontFamily: Fonts.type.bold },
  selectedNumber: { color: Colors.primary, fontFamily: Fonts.type.medium },
  items: { flexDirection: 'row', gap: 2, height: 4 },
  item: { width: 4, height: 4, borderRadius: 2, backgroundColor: Colors.linkBlue },
  underline: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: Metrics.border.xsmall,
    backgroundColor: Colors.royalBlue,
  },
});
