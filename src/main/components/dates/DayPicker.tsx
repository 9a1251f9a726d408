import type { Moment } from 'moment-timezone';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, nowWithTimezone, startBySunday, startOfWeek, t, toDayString, weekOf } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { Touchable } from '../buttons/Touchable';
import { DialogBox } from '../overlays/DialogBox';
import type { PickerProps } from './DateTimePicker';

/** A month to pick a day from. The hour stays as it is. */
export function DayPicker({ date, minDate, maxDate, onClose, onPick }: PickerProps) {
  const [month, setMonth] = useState(() => date.clone().startOf('month'));
  const isFirst = minDate && !month.isAfter(minDate, 'month');
  const isLast = maxDate && !month.isBefore(maxDate, 'month');
  const today = nowWithTimezone();
  const turn = (months: number) => setMonth(month.clone().add(months, 'month'));
  const isAllowed = (day: Moment) =>
    !(minDate && day.isBefore(minDate, 'day')) && !(maxDate && day.isAfter(maxDate, 'day'));

  return (
    <DialogBox buttons={[{ text: t('actions.cancel'), onPress: onClose }]} style={styles.box}>
      <View style={styles.title}>
        <Text aria-live="polite" style={styles.month}>
          {displayDate('long_month_year', month)}
        </Text>
        <GlyphButton
          name="chevron"
          label={t('spoken.previousMonth')}
          color={isFirst ? Colors.onSurface.disabled : Colors.nightSky}
          glyphStyle={styles.back}
          disabled={isFirst}
          onPress={() => turn(-1)}
        />
        <GlyphButton
          name="chevron"
          label={t('spoken.nextMonth')}
          color={isLast ? Colors.onSurface.disabled : Colors.nightSky}
          disabled={isLast}
          onPress={() => turn(1)}
        />
      </View>
      <View aria-hidden style={styles.week}>
        {t(startBySunday ? 'date.first_letter_day_names' : 'date.iso_first_letter_day_names').map((letter, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: letters repeat, their places don't
          <Text key={index} style={styles.letter}>
            {letter}
          </Text>
        ))}
      </View>
      {weeksOf(month).map((week) => (
        <View key={toDayString(week[0] ?? month)} style={styles.week}>
          {week.map((day) => {
            const isSelected = day.isSame(date, 'day');
            return (
              <View key={toDayString(day)} style={styles.cell}>
                {day.isSame(month, 'month') && (
                  <Touchable
                    aria-label={displayDate('long_day_month_date_year', day)}
                    aria-selected={isSelected}
                    disabled={!isAllowed(day)}
                    onPress={() => onPick(date.clone().set({ year: day.year(), month: day.month(), date: day.date() }))}
                    style={[styles.day, isSelected && styles.selected]}
                    pressedStyle={styles.pressed}
                  >
                    <Text
                      style={[
                        styles.number,
                        day.isSame(today, 'day') && styles.today,
                        !isAllowed(day) && styles.disabled,
                        isSelected && styles.selectedNumber,
                      ]}
                    >
                      {day.date()}
                    </Text>
                  </Touchable>
                )}
              </View>
            );
          })}
        </View>
      ))}
    </DialogBox>
  );
}

/** The weeks that the month touches. */
function weeksOf(month: Moment): Moment[][] {
  const weeks: Moment[][] = [];
  const last = month.clone().endOf('month');
  for (const day = startOfWeek(month); day.isBefore(last); day.add(7, 'days')) weeks.push(weekOf(day));
  return weeks;
}

const styles = StyleSheet.create({
  box: { width: 336 },
  title: { flexDirection: 'row', alignItems: 'center', marginRight: -Metrics.littleMargin },
  month: { ...Fonts.sub('medium'), flex: 1 },
  back: { transform: [{ rotate: '180deg' }] },
  week: { flexDirection: 'row', marginHorizontal: -Metrics.littleMargin },
  letter: {
    ...Fonts.xsmall('medium'),
    flex: 1,
    color: Colors.onSurface.secondary,
    textAlign: 'center',
    paddingVertical: Metrics.smallerMargin,
  },
  cell: { flex: 1, alignItems: 'center' },
  day: {
    width: '100%',
    maxWidth: Metrics.button,
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.button / 2,
  },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.3) },
  selected: { backgroundColor: Colors.linkBlue },
  number: Fonts.sub(),
  today: { color: Colors.newAccent, fontFamily: Fonts.type.bold },
  disabled: { color: Colors.onSurface.disabled },
  selectedNumber: { color: Colors.primary, fontFamily: Fonts.type.medium },
});
