import type { Moment } from 'moment-timezone';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { capitalized, displayDate } from '../../../i18n';
import { useNow } from './clock';
import { isToday, relativeTime } from './dateTexts';

interface Props {
  time: Moment;
  isLongFormat?: boolean;
  useSameFormatAsYear?: boolean;
  isUppercase?: boolean;
  /** Adds the hour wherever the text doesn't tell it. */
  isTimeStamp?: boolean;
  /** It stands at the start of a line. */
  capitalize?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A moment told from now, as lists of messages do. */
export function FormattedTime({ time, isUppercase, isTimeStamp, capitalize, style, ...form }: Props) {
  const now = useNow();
  const text = relativeTime(time, now, form);
  if (isUppercase) return <Text style={style}>{text.toUpperCase()}</Text>;
  const hour = isTimeStamp && !isToday(time, now) ? ` ${displayDate('hour_minute', time)}` : '';
  return <Text style={style}>{(capitalize ? capitalized(text) : text) + hour}</Text>;
}
