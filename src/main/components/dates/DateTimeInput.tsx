import type { Moment } from 'moment-timezone';
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { type DateFormat, displayDate } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { DateTimePicker } from './DateTimePicker';

interface Props {
  mode: 'date' | 'time' | 'datetime';
  value: Moment;
  onDateChange: (time: Moment) => void;
  label: string;
  /** A value outside of these is shown in red. */
  minDate?: Moment;
  maxDate?: Moment;
  disabled?: boolean;
  dateFormat?: DateFormat;
  /** Hides the date. */
  disabledDate?: boolean;
  /** The step of the minutes. */
  interval?: number;
  style?: StyleProp<ViewStyle>;
}

/** A row of a form with a date, a time, or both. */
export function DateTimeInput({
  mode,
  value,
  onDateChange,
  label,
  minDate,
  maxDate,
  disabled = false,
  dateFormat = 'short_day_month_date_year',
  disabledDate = false,
  interval,
  style,
}: Props) {
  const [open, setOpen] = useState<'date' | 'time'>();
  const isValid = !minDate || !maxDate || value.isBetween(minDate, maxDate, 'minute', '[]');
  const color = disabled ? Colors.disabled : isValid ? Colors.primaryText : Colors.redOrange;

  const part = (type: 'date' | 'time', text: string) => (
    <Touchable aria-label={`${label}, ${text}`} disabled={disabled} onPress={() => setOpen(type)} style={styles.part}>
      <Text style={[Fonts.sub('medium'), { color }]}>{text}</Text>
    </Touchable>
  );

  return (
    <View style={[styles.row, style]}>
      <Text style={[Fonts.sub(), styles.label, { color }]}>{label}</Text>
      <View style={styles.parts}>
        {mode !== 'time' && !disabledDate && part('date', displayDate(dateFormat, value))}
        {mode !== 'date' && part('time', displayDate('hour_minute', value))}
      </View>
      <DateTimePicker
        open={open !== undefined}
        type={open ?? 'date'}
        date={value}
        minDate={minDate}
        maxDate={maxDate}
        interval={interval}
        onClose={() => setOpen(undefined)}
        onDateChange={onDateChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingVertical: Metrics.tinyMargin,
    paddingHorizontal: Metrics.xregularMargin,
    columnGap: Metrics.smallerMargin,
    backgroundColor: Colors.primary,
  },
  label: { flexShrink: 1 },
  /** Below the label where both are too long for one line. */
  parts: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.smallerMargin, marginLeft: 'auto' },
  part: {
    minWidth: Metrics.button,
    minHeight: Metrics.button,
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
});
