import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '../../main/theme';
import { Day } from './Day';
import type { EventsPerDay } from './dayMarks';
import { monthOf, type Period, weeksOfPage } from './periods';

interface Props {
  page: number;
  period: Period;
  /** Days such as "2026-03-10". The selected one is absent on the pages that don't show it. */
  today: string;
  selected?: string;
  eventsPerDay: EventsPerDay;
  rowHeight: number;
  onDayPress: (day: string) => void;
}

/** The days of a month or week. The neighbours of the page shown stay as they are while a day is chosen. */
export const CalendarPage = memo(function CalendarPage({
  page,
  period,
  today,
  selected,
  eventsPerDay,
  rowHeight,
  onDayPress,
}: Props) {
  const weeks = weeksOfPage(page, period);
  // The first week of a month may begin before it, the second never does.
  const month = period === 'month' ? weeks[1]?.[0] : selected;
  return weeks.map((days) => (
    <View key={days[0]} style={[styles.row, { height: rowHeight }]}>
      {days.map((day) => (
        <Day
          key={day}
          day={day}
          today={day === today}
          selected={day === selected}
          paddingDay={!!month && monthOf(day) !== monthOf(month)}
          {...eventsPerDay[day]}
          onPress={onDayPress}
        />
      ))}
    </View>
  ));
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
});
