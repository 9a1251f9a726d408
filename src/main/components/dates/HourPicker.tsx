import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { DialogBox } from '../overlays/DialogBox';
import type { PickerProps } from './DateTimePicker';
import { RoundChoice } from './RoundChoice';

const SHOWN_STEP = 5;

/** Hours and minutes to pick from: two taps make a time. The day stays as it is. */
export function HourPicker({ date, interval = 1, onClose, onPick }: PickerProps) {
  const minute = date.minute() - (date.minute() % interval);
  const [time, setTime] = useState(() => date.clone().set({ minute, second: 0, millisecond: 0 }));
  const set = (unit: 'hour' | 'minute', value: number) => setTime(time.clone().set(unit, value));
  const step = Math.max(interval, SHOWN_STEP);

  return (
    <DialogBox
      style={styles.box}
      buttons={[
        { text: t('actions.cancel'), onPress: onClose },
        { text: t('ok'), onPress: () => onPick(time) },
      ]}
    >
      <View style={styles.title}>
        {interval < SHOWN_STEP && (
          <GlyphButton
            name="remove"
            label={t('spoken.minuteEarlier')}
            color={Colors.linkBlue}
            onPress={() => set('minute', (time.minute() + 59) % 60)}
          />
        )}
        <Text aria-live="polite" style={styles.time}>
          {displayDate('hour_minute', time)}
        </Text>
        {interval < SHOWN_STEP && (
          <GlyphButton
            name="plus_circle"
            label={t('spoken.minuteLater')}
            color={Colors.linkBlue}
            onPress={() => set('minute', (time.minute() + 1) % 60)}
          />
        )}
      </View>
      <Choices values={upTo(24, 1)} chosen={time.hour()} onChoose={(hour) => set('hour', hour)} />
      <View style={styles.gap} />
      <Choices prefix=":" values={upTo(60, step)} chosen={time.minute()} onChoose={(minute) => set('minute', minute)} />
    </DialogBox>
  );
}

const upTo = (end: number, step: number) => Array.from({ length: Math.ceil(end / step) }, (_, index) => index * step);

interface ChoicesProps {
  prefix?: string;
  values: number[];
  chosen: number;
  onChoose: (value: number) => void;
}

const IN_A_ROW = 6;

function Choices({ prefix = '', values, chosen, onChoose }: ChoicesProps) {
  const rows = values.filter((_, index) => index % IN_A_ROW === 0);
  return (
    <View role="radiogroup" style={styles.choices}>
      {rows.map((first, row) => (
        <View key={first} style={styles.row}>
          {values.slice(row * IN_A_ROW, (row + 1) * IN_A_ROW).map((value) => (
            <RoundChoice
              key={value}
              text={prefix + String(value).padStart(2, '0')}
              selected={value === chosen}
              role="radio"
              aria-checked={value === chosen}
              onPress={() => onChoose(value)}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 336 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.smallMargin,
    marginBottom: Metrics.smallMargin,
  },
  time: { ...Fonts.huge('medium'), minWidth: 90, textAlign: 'center' },
  choices: { marginHorizontal: -Metrics.littleMargin },
  row: { flexDirection: 'row' },
  gap: { height: 1, marginVertical: Metrics.smallerMargin, backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1) },
});
