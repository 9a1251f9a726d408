import type { Moment } from 'moment-timezone';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { IconTolvix } from '../icons/glyphs';
import { getDateInfo, getTimeInfo, type MaybeAllDay } from './dateTexts';

interface IntervalProps {
  startTime: Moment;
  endTime: Moment;
  /** What takes place then: it may last all day. */
  shift?: MaybeAllDay;
}

/** From when to when, in hours. */
export function TimeIntervalInformation({
  startTime,
  endTime,
  shift,
  specialTime = false,
}: IntervalProps & {
  /** The hours differ from the usual ones. */
  specialTime?: boolean;
}) {
  return (
    <View style={styles.row}>
      <IconTolvix testID="timeIcon" name="time" size={Metrics.icons.tiny} color={Colors.wood} />
      <Text numberOfLines={2} style={[styles.text, specialTime && styles.special]}>
        {getTimeInfo(startTime, endTime, shift)}
        {specialTime && ' *'}
      </Text>
    </View>
  );
}

/** From when to when: the days, and below them the hours. */
export function DateTimeIntervalInformation({
  startTime,
  endTime,
  shift,
  style,
}: IntervalProps & { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.lines, style]}>
      <View style={styles.row}>
        <View aria-hidden>
          <IconTolvix testID="dateIcon" name="date" size={Metrics.icons.tiny} color={Colors.wood} />
          <Text allowFontScaling={false} style={styles.figure}>
            {1}
          </Text>
        </View>
        <Text numberOfLines={2} style={styles.text}>
          {getDateInfo(startTime, endTime, shift)}
        </Text>
      </View>
      <TimeIntervalInformation startTime={startTime} endTime={endTime} shift={shift} />
    </View>
  );
}

/** Marks a shift that was divided; given the shift, also the hours of this part. */
export function SplittedIndicator({ task }: { task?: { startTime?: Moment; endTime?: Moment } }) {
  return (
    <View style={[styles.row, styles.split]}>
      <View style={styles.row}>
        <IconTolvix name="split_shift" size={Metrics.icons.tiny} color={Colors.wood} />
        <Text style={styles.splitText}>{t('calendar.event.splitted')}</Text>
      </View>
      {task?.startTime && task.endTime && <TimeIntervalInformation startTime={task.startTime} endTime={task.endTime} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  lines: { gap: Metrics.tinyMargin },
  split: { flexWrap: 'wrap', columnGap: Metrics.xregularMargin },
  figure: {
    ...Fonts.xxxsmall('bold'),
    color: Colors.wood,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 1,
    lineHeight: 9,
    textAlign: 'center',
  },
  text: { ...Fonts.small(), flexShrink: 1 },
  special: { fontFamily: Fonts.type.medium },
  splitText: { ...Fonts.small('medium'), color: Colors.wood },
});
