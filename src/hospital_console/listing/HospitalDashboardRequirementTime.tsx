import type { Moment } from 'moment-timezone';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, toDayString } from '../../i18n';
import { Colors, Fonts, Metrics } from '../../main/theme';

interface Props {
  startTime?: Moment;
  endTime?: Moment;
  /** Under way, or over. */
  current?: boolean;
  past?: boolean;
  /** Otherwise the hours are those of the one person who comes. */
  sameTimeAsAssignment: boolean;
  /** The day listed. A start on another one is told: in the reader's time zone that may be so. */
  day?: string;
}

/** From when to when, in a narrow column at the start of a row. */
export function HospitalDashboardRequirementTime({
  startTime,
  endTime,
  current,
  past,
  sameTimeAsAssignment,
  day,
}: Props) {
  const style = [styles.time, !sameTimeAsAssignment && styles.special, past && styles.past];
  return (
    <View style={[styles.column, current && styles.current]}>
      {day && startTime && toDayString(startTime) !== day && (
        <Text style={styles.date}>{displayDate('short_month_date', startTime)}</Text>
      )}
      {startTime && (
        <Text style={style}>
          {displayDate('hour_minute', startTime)}
          {!sameTimeAsAssignment && <Text style={styles.asterisk}>*</Text>}
        </Text>
      )}
      {endTime && <Text style={style}>{displayDate('hour_minute', endTime)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    width: 60,
    alignSelf: 'stretch',
    justifyContent: 'center',
    gap: Metrics.hairlineMargin,
    paddingLeft: Metrics.littleMargin,
  },
  current: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1) },
  time: Fonts.small(),
  special: { fontFamily: Fonts.type.medium },
  past: { color: Colors.disabledText },
  date: Fonts.xsmall('medium'),
  asterisk: { color: Colors.nightSky },
});
