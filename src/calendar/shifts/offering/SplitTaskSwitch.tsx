import type { Moment } from 'moment-timezone';
import { useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { DateTimeInput } from '../../../main/components/dates/DateTimeInput';
import { SwitchRow } from '../../../main/components/inputs/SwitchRow';
import { useNativeDriver } from '../../../main/platform/system';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { useTradeForm } from './TradeForm';

/** Lets the user give away the beginning or the end of the shift: moving one bound puts the other one back. */
export function SplitTaskSwitch() {
  const { tradeRequest, change } = useTradeForm();
  const { splitted, startTime, endTime, tradedShift } = tradeRequest;
  const start = useFlash();
  const end = useFlash();

  const changeStart = (time: Moment) => {
    if (tradeRequest.hasModifiedSplittedEndTime()) end.flash();
    change((request) => request.updateStartTime(time));
  };
  const changeEnd = (time: Moment) => {
    if (tradeRequest.hasModifiedSplittedStartTime()) start.flash();
    change((request) => request.updateEndTime(time));
  };

  const bounds = {
    mode: tradedShift?.startTime?.isSame(tradedShift.endTime, 'day') ? 'time' : 'datetime',
    minDate: tradedShift?.startTime,
    maxDate: tradedShift?.endTime,
    style: styles.input,
  } as const;
  return (
    <Card>
      <SwitchRow
        label={t('trades.tradeSplitTask')}
        value={splitted}
        onValueChange={(isOn) => change((request) => request.toggleSplitTask(isOn))}
      />
      {splitted && startTime && endTime && (
        <>
          <Text style={styles.instruction}>{t('trades.splitTaskInstruction')}</Text>
          <View>
            <Animated.View style={[styles.flash, { opacity: start.opacity }]} />
            <DateTimeInput {...bounds} label={t('trades.startTime')} value={startTime} onDateChange={changeStart} />
          </View>
          <View style={ApplicationStyles.separator} />
          <View>
            <Animated.View style={[styles.flash, { opacity: end.opacity }]} />
            <DateTimeInput {...bounds} label={t('trades.endTime')} value={endTime} onDateChange={changeEnd} />
          </View>
        </>
      )}
    </Card>
  );
}

/** Shows for a second that a value has changed by itself. */
function useFlash() {
  const [opacity] = useState(() => new Animated.Value(0));
  const flash = () => {
    opacity.setValue(1);
    Animated.timing(opacity, {
      toValue: 0,
      delay: 1000,
      duration: 300,
      easing: Easing.linear,
      useNativeDriver,
    }).start();
  };
  return { opacity, flash };
}

const styles = StyleSheet.create({
  instruction: {
    ...Fonts.small(),
    lineHeight: 20,
    color: Colors.onSurface.secondary,
    paddingHorizontal: Metrics.xregularMargin,
    paddingBottom: Metrics.smallerMargin,
  },
  flash: { ...StyleSheet.absoluteFill, backgroundColor: Colors.divider },
  input: { backgroundColor: Colors.transparent },
});
