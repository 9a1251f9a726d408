import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t, tCode } from '../../i18n';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Event } from '../../models/event';

interface Props {
  /** An absence may cover parts of the day by name in place of hours. */
  event: Pick<Event, 'startTime' | 'endTime' | 'isAllDay'> & { slots?: string[] };
}

/** When an item begins and ends, in a narrow column at the start of its row. */
export function EventTimePeriod({ event }: Props) {
  const { startTime, endTime, slots } = event;
  return (
    <View style={styles.column}>
      {event.isAllDay() ? (
        <Text style={styles.start}>{t('calendar.event.fullDay').toUpperCase()}</Text>
      ) : slots?.length ? (
        slots.map((slot) => (
          <Text key={slot} style={styles.start}>
            {tCode('calendar.event', slot)}
          </Text>
        ))
      ) : (
        <>
          {startTime && <Text style={styles.start}>{displayDate('hour_minute', startTime)}</Text>}
          {endTime && <Text style={styles.end}>{displayDate('hour_minute', endTime)}</Text>}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { width: Metrics.listItem.small, marginHorizontal: Metrics.smallMargin, gap: Metrics.hairlineMargin },
  start: { ...Fonts.xsmall('medium'), textAlign: 'center' },
  end: { ...Fonts.xsmall(), textAlign: 'center', color: Colors.onSurface.secondary },
});
