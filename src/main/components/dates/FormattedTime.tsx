import type { Moment } from 'moment-timezone';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { displayDate } from '../../../i18n';
import { isToday, relativeTime } from './dateTexts';

interface Props {
  time: Moment;
  isLongFormat?: boolean;
  useSameFormatAsYear?: boolean;
  isUppercase?: boolean;
  /** Adds the hour wherever the text doesn't tell it. */
  isTimeStamp?: boolean;
  capitalize?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A moment told from now, as lists of messages do. */
export function FormattedTime({ time, isUppercase, isTimeStamp, capitalize, style, ...form }: Props) {
  const text = relativeTime(time, form);
  const stamped = isTimeStamp && !isToday(time) ? `${text} ${displayDate('hour_minute', time)}` : text;
  const shown = capitalize ? stamped.charAt(0).toUpperCase() + stamped.slice(1) : stamped;
  return <Text style={style}>{isUppercase ? text.toUpperCase() : shown}</Text>;
}
