import type { Moment } from 'moment-timezone';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toDayString } from '../../i18n';
import { Colors } from '../../main/theme';
import { Day } from './Day';
import type { EventsPerDay } from './dayMarks';
import { type Period, pageOf, weeksOfPage } from './periods';

interface Props {
  page: number;
  period: Period;
  /** The month whose days are drawn in full. */
  month: number;
  /** Days such as "2026-03-10". The selected one is absent on the pages that don't show it. */
  today: string;
  selected?: string;
  eventsPerDay: EventsPerDay;
  rowHeight: number;
  onDayPress: (date: Moment) => void;
}

/** The days of a month or week. The neighbours of the page shown stay as they are while a day is chosen. */
export const CalendarPage = memo(function CalendarPage({
  page,
  period,
  month,
  today,
  selected,
  eventsPerDay,
  rowHeight,
  onDayPress,
}: Props) {
  return weeksOfPage(page, period).map((days) => (
    <View key={toDayString(days[0] as Moment)} style={[styles.row, { height: rowHeight }]}>
      {days.map((date) => {
        const day = toDayString(date);
        return (
          <Day
            key={day}
            date={date}
            today={day === today}
            selected={day === selected}
            paddingDay={pageOf(date, 'month') !== month}
            {...eventsPerDay[day]}
            onPress={onDayPress}
          />
        );
      })}
    </View>
  ));
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
});
