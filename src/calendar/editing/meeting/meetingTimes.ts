import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../../i18n/dates';

/** The first half hour after now, on that day. */
export const proposedStart = (day: Moment, now = nowWithTimezone()) =>
  day
    .clone()
    .startOf('day')
    .set({ hour: now.hour(), minute: now.minute() < 30 ? 30 : 60 });

/** The full hour nearest to now, on that day. */
export function proposedHour(day: Moment, now = nowWithTimezone()) {
  const hour = Math.min(now.minute() < 30 ? now.hour() : now.hour() + 1, 23);
  const start = day.clone().startOf('day').set({ hour });
  return { start, end: start.clone().add(1, 'hour') };
}

interface Times {
  start: Moment;
  end: Moment;
}

/** Whether the times stand for a whole day and not for hours. Such a day ends at the next midnight. */
export function isOneWholeDay({ start, end }: Times) {
  const midnight = start.clone().startOf('day');
  return end.isSame(start) || (start.isSame(midnight) && end.isSame(midnight.add(1, 'day')));
}

/** The first and the last day of a meeting that takes whole days. */
export function daysOf({ start, end }: Times): Times {
  const first = start.clone().startOf('day');
  const last = end.clone().subtract(1, 'millisecond').startOf('day');
  return { start: first, end: last.isBefore(first) ? first : last };
}

/** When a meeting of whole days ends whose last one is that day. */
export const midnightAfter = (day: Moment) => day.clone().startOf('day').add(1, 'day');
