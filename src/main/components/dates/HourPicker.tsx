import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../../i18n';
import { Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { Touchable } from '../buttons/Touchable';
import { DialogBox } from '../overlays/DialogBox';
import type { PickerProps } from './DateTimePicker';

const SHOWN_STEP = 5;

/** Hours and minutes to pick from: two taps make a time. The day stays as it is. */
export function HourPicker({ date, interval = 1, onClose, onPick }: PickerProps) {
  const [time, setTime] = useState(() => date.clone().startOf('minute'));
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

function Choices({ prefix = '', values, chosen, onChoose }: ChoicesProps) {
  return (
    <View role="radiogroup" style={styles.choices}>
      {values.map((value) => (
        <Touchable
          key={value}
          role="radio"
          aria-checked={value === chosen}
          onPress={() => onChoose(value)}
          style={[styles.choice, value === chosen && styles.chosen]}
          pressedStyle={styles.pressed}
        >
          <Text style={[Fonts.sub(), value === chosen && styles.chosenText]}>
            {prefix + String(value).padStart(2, '0')}
          </Text>
        </Touchable>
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
  choices: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -Metrics.littleMargin },
  choice: {
    width: `${100 / 6}%`,
    minHeight: Metrics.button,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.button / 2,
  },
  gap: { height: 1, marginVertical: Metrics.smallerMargin, backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1) },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.3) },
  chosen: { backgroundColor: Colors.linkBlue },
  chosenText: { color: Colors.primary, fontFamily: Fonts.type.medium },
});
