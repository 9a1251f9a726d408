import moment, { type Moment } from 'moment-timezone';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../i18n';
import { DateTimeIntervalInformation } from '../../main/components/dates/intervals';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { parseTime } from '../../models/record';
import type { Task } from '../../models/task';

/** When it takes place: the day and the hours, or the days and the parts of them. */
export function NotificationTaskTime({ task }: { task: Task }) {
  const { startTime, endTime, allDay, dateRanges } = task;
  if (!allDay && !dateRanges) {
    return (
      startTime &&
      endTime && <DateTimeIntervalInformation startTime={startTime} endTime={endTime} style={styles.time} />
    );
  }
  const days = dateRanges
    ? dateRanges.map((range) => daysText(parseTime(range.startDate), parseTime(range.endDate)))
    : [daysText(startTime, startTime && endTime && lastDay(startTime, endTime))];
  const hours =
    allDay || !dateRanges
      ? [t('notification.allDay')]
      : dateRanges.map((range) => (range.allDay ? t('notification.allDay') : slotsText(range.slots)));
  return (
    <View style={styles.time}>
      <Column icon="date" lines={days} />
      <Column icon="time" lines={hours} />
    </View>
  );
}

/** Whole days end with the first moment of the day after. */
const lastDay = (start: Moment, end: Moment) => moment.max(start, end.clone().subtract(1, 'minute'));

function daysText(first?: Moment, last = first) {
  if (!first || !last) return '';
  const start = displayDate('short_month_date_year', first);
  if (first.isSame(last, 'day')) return start;
  return `${start} ${t('notification.to')}\n${displayDate('short_month_date_year', last)}`;
}

const slotsText = (slots: string[] = []) =>
  slots.map((slot) => t(`notification.slots.${slot.toLowerCase() as 'm' | 'a' | 'e' | 'n'}`)).join(' - ');

function Column({ icon, lines }: { icon: 'date' | 'time'; lines: string[] }) {
  return (
    <View style={styles.column}>
      <IconTolvix name={icon} size={Metrics.icons.tiny} color={Colors.wood} />
      <Text style={styles.lines}>{lines.join('\n')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  time: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.littleMargin },
  column: { flexDirection: 'row', gap: Metrics.smallerMargin, flexShrink: 1 },
  lines: { ...Fonts.small(), flexShrink: 1, lineHeight: 16 },
});
