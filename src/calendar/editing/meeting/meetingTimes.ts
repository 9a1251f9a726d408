import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../../i18n/dates';

/** The first half hour after now, on that day. */
export const proposedStart = (day: Moment, now = nowWithTimezone()) =>
  day
    .clone()
    .startOf('day')
    .set({ hour: now.hour(), minute: now.minute() < 30 ? 30 : 60 });

interface Times {
  start: Moment;
  end: Moment;
}

/** The first and the last day of a meeting that takes whole days. */
export function daysOf({ start, end }: Times): Times {
  const first = start.clone().startOf('day');
  const last = end.clone().subtract(1, 'millisecond').startOf('day');
  return { start: first, end: last.isBefore(first) ? first : last };
}

/** When a meeting of whole days ends whose last one is that day. */
export const midnightAfter = (day: Moment) => day.clone().startOf('day').add(1, 'day');

const isMidnight = (time: Moment) => time.isSame(time.clone().startOf('day'));

/** The hours of a meeting that took whole days: on these days, from the full hour nearest to now. It keeps those that it has. */
export function withHours(times: Times, now = nowWithTimezone()): Times {
  const { start, end } = times;
  if (!end.isSame(start) && !(isMidnight(start) && isMidnight(end))) return times;
  const hour = Math.min(now.minute() < 30 ? now.hour() : now.hour() + 1, 23);
  const days = daysOf(times);
  return { start: days.start.clone().set({ hour }), end: days.end.clone().set({ hour: hour + 1 }) };
}
