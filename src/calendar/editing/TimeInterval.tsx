import moment, { type Moment } from 'moment-timezone';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { DateTimeInput } from '../../main/components/dates/DateTimeInput';
import { IconQuarrin, IconTolvix } from '../../main/components/icons/glyphs';
import { Switch } from '../../main/components/inputs/Switch';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { FormLine, TEXT_EDGE } from './FormLine';

interface Props {
  /** Of whole days, the first and the last one. */
  start: Moment;
  end: Moment;
  updateEventStart: (start: Moment) => void;
  updateEventEnd: (end: Moment) => void;
  allDay?: boolean;
  /** Offers to choose between hours and whole days. */
  onSwitchPress?: (allDay: boolean) => void;
  /** Only the hours can be chosen. */
  disabledDate?: boolean;
  /** Without the right to change the hours it says so. */
  canEditMoments?: boolean;
  disabled?: boolean;
  /** The step of the minutes. */
  interval?: number;
}

/** When something begins and ends. The end moves with the begin and stays behind it. */
export function TimeInterval({
  start,
  end,
  updateEventStart,
  updateEventEnd,
  allDay = false,
  onSwitchPress,
  disabledDate = false,
  canEditMoments = true,
  disabled = !canEditMoments,
  interval,
}: Props) {
  const inputs = {
    mode: allDay ? 'date' : 'datetime',
    style: onSwitchPress && styles.behindIcon,
    disabled,
    disabledDate,
    interval,
  } as const;

  const changeStart = (picked: Moment) => {
    const begin = disabledDate ? nearbyTime(picked, start) : picked;
    updateEventStart(begin);
    updateEventEnd(laterOnClock(end, onClock(begin) - onClock(start)));
  };
  const changeEnd = (picked: Moment) => {
    const isBehind = picked.isAfter(start);
    if (!disabledDate) return updateEventEnd(isBehind ? picked : start.clone().add(1, 'hour'));
    const outgrowsDay = onClock(end) - onClock(start) <= DAY && onClock(picked) - onClock(start) > DAY;
    updateEventEnd(isBehind && !outgrowsDay ? picked : nextTime(picked, start));
  };

  return (
    <View style={styles.box}>
      {!canEditMoments && (
        <View style={styles.warning}>
          <IconQuarrin name="warning_20x18" size={Metrics.icons.small} color={Colors.tigerOrange} />
          <Text style={styles.warningText}>{t('calendar.event.cannotEditMoments')}</Text>
        </View>
      )}
      {onSwitchPress && canEditMoments && (
        <Switch
          label={t('calendar.event.allDay')}
          value={allDay}
          disabled={disabled}
          onValueChange={onSwitchPress}
          style={styles.row}
        >
          <IconTolvix name="time" size={Metrics.icons.small} color={Colors.wood} />
          <Text style={styles.label}>{t('calendar.event.allDay')}</Text>
        </Switch>
      )}
      {!(allDay && disabledDate) && (
        <>
          {onSwitchPress && canEditMoments && <FormLine />}
          <DateTimeInput {...inputs} label={t('event.begins')} value={start} onDateChange={changeStart} />
          <FormLine hasIcons={!!onSwitchPress} />
          <DateTimeInput {...inputs} label={t('event.ends')} value={end} onDateChange={changeEnd} />
        </>
      )}
    </View>
  );
}

// A night from 22:00 to 06:00 stays one, and two days stay two, when they move to where the clocks change.

const onClock = (time: Moment) => time.valueOf() + time.utcOffset() * 60_000;
const laterOnClock = (time: Moment, distance: number) =>
  time.clone().set(moment.utc(onClock(time) + distance).toObject());

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** That hour of the same night: a begin shortly before midnight moves behind it, and back again. */
function nearbyTime(hour: Moment, start: Moment) {
  const nights = [-1, 1].map((days) => hour.clone().add(days, 'days'));
  return nights.find((time) => Math.abs(onClock(time) - onClock(start)) < 6 * HOUR) ?? hour;
}

/** When the clock first shows that hour after `start`. */
function nextTime(hour: Moment, start: Moment) {
  const time = start.clone().set({ hour: hour.hour(), minute: hour.minute() });
  return time.isAfter(start) ? time : time.add(1, 'day');
}

const styles = StyleSheet.create({
  box: { backgroundColor: Colors.primary },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.littleMargin,
    padding: Metrics.xregularMargin,
    backgroundColor: Colors.hexToRGBA(Colors.tigerOrange, 0.1),
  },
  warningText: { ...Fonts.small(), flex: 1, lineHeight: 20 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.listItem.normal,
    paddingHorizontal: Metrics.xregularMargin,
  },
  label: { ...Fonts.sub(), flex: 1 },
  behindIcon: { paddingLeft: TEXT_EDGE },
});
