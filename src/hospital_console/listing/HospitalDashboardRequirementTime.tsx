import type { Moment } from 'moment-timezone';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate } from '../../i18n';
import { Colors, Fonts, Metrics } from '../../main/theme';

interface Props {
  startTime?: Moment;
  endTime?: Moment;
  /** Under way, or over. */
  current?: boolean;
  past?: boolean;
  /** Otherwise the hours are those of the one person who comes. */
  sameTimeAsAssignment: boolean;
}

/** From when to when, in a narrow column at the start of a row. */
export function HospitalDashboardRequirementTime({ startTime, endTime, current, past, sameTimeAsAssignment }: Props) {
  const style = [styles.time, !sameTimeAsAssignment && styles.special, past && styles.past];
  return (
    <View style={[styles.column, current && styles.current]}>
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
  asterisk: { color: Colors.nightSky },
});
