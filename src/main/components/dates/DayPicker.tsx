import type { Moment } from 'moment-timezone';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { capitalized, displayDate, nowWithTimezone, startBySunday, t, toDayString, weekOf } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { DialogBox } from '../overlays/DialogBox';
import type { PickerProps } from './DateTimePicker';
import { RoundChoice } from './RoundChoice';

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
          {capitalized(displayDate('long_month_year', month))}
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
          {week.map((day) =>
            day.isSame(month, 'month') ? (
              <RoundChoice
                key={toDayString(day)}
                text={`${day.date()}`}
                selected={day.isSame(date, 'day')}
                marked={day.isSame(today, 'day')}
                aria-label={displayDate('long_day_month_date_year', day)}
                aria-selected={day.isSame(date, 'day')}
                disabled={!isAllowed(day)}
                onPress={() => onPick(date.clone().set({ year: day.year(), month: day.month(), date: day.date() }))}
              />
            ) : (
              <View key={toDayString(day)} style={styles.otherMonth} />
            ),
          )}
        </View>
      ))}
    </DialogBox>
  );
}

/** Always as many as a month can touch, so that the buttons stay under the finger while one turns the months. */
const weeksOf = (month: Moment) => [0, 1, 2, 3, 4, 5].map((number) => weekOf(month.clone().add(number, 'weeks')));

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
  otherMonth: { flex: 1, height: Metrics.button },
});
