import type { Moment } from 'moment-timezone';
import { StyleSheet, Text, View } from 'react-native';
import { capitalized, displayDate, t } from '../../../i18n';
import { Colors, Fonts } from '../../../main/theme';
import type { Meeting } from '../../../models/meeting';
import { parseRRuleToTranslatedString } from '../../editing/recurrence/recurrenceText';
import { EventDetailRow } from '../details/EventDetailRow';

/** When the meeting takes place, and how it is repeated. */
export function MeetingDetailInformation({ event }: { event: Meeting }) {
  const { startTime, endTime, allDay, rrule } = event;
  if (!startTime || !endTime) return null;
  // Whole days end at the midnight after the last one.
  const lastTime = allDay ? endTime.clone().subtract(1, 'millisecond') : endTime;
  const dayFormat = allDay ? 'long_day_month_date_year' : 'long_day_month_date_year_hour_minute';
  return (
    <>
      <EventDetailRow icon="time">
        {event.isOnMultipleDays() ? (
          <View style={styles.ends}>
            <End time={startTime} allDay={allDay} />
            <Text style={styles.text}> → </Text>
            <End time={lastTime} allDay={allDay} />
          </View>
        ) : (
          <>
            <Text style={styles.day}>{capitalized(displayDate(dayFormat, startTime))}</Text>
            <Text style={styles.text}>
              {allDay
                ? t('calendar.event.allDay')
                : [startTime, endTime].map((time) => displayDate('hour_minute', time)).join(' → ')}
            </Text>
          </>
        )}
      </EventDetailRow>
      {event.isRecurrent && !!rrule && (
        <View style={styles.band}>
          <EventDetailRow icon="recurrence">
            <Text style={styles.text}>{parseRRuleToTranslatedString(rrule, startTime)}</Text>
          </EventDetailRow>
        </View>
      )}
    </>
  );
}

/** One end of a meeting over several days. */
function End({ time, allDay }: { time: Moment; allDay?: boolean }) {
  return (
    <View style={styles.end}>
      <Text style={styles.text}>{capitalized(displayDate('long_day', time))}</Text>
      <Text style={styles.day}>{displayDate('month_date_year', time)}</Text>
      {!allDay && <Text style={styles.text}>{displayDate('hour_minute', time)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  ends: { flexDirection: 'row', alignItems: 'center' },
  end: { flexShrink: 1 },
  day: { ...Fonts.sub('medium'), lineHeight: 24 },
  text: { ...Fonts.sub(), lineHeight: 24 },
  band: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.05) },
});
