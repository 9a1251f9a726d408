import moment, { type Moment } from 'moment-timezone';
import 'moment/locale/fr';

// French weeks start on Monday for the library, but it is the account that decides, whatever the language.
moment.updateLocale('fr', { week: { dow: 0, doy: 6 } });
moment.locale('en');

/** Whether weeks start on Sunday. The account decides at login; until then they do. */
export let startBySunday = true;

export function setStartBySunday(value: boolean) {
  startBySunday = value;
}

/** The unit in which two days lie in the same displayed week. */
export function week(): 'week' | 'isoWeek' {
  return startBySunday ? 'week' : 'isoWeek';
}

export function startOfWeek(time: Moment): Moment {
  return time.clone().startOf(week());
}

export function endOfWeek(time: Moment): Moment {
  return time.clone().endOf(week());
}

/** The seven days of the week that the day lies in. */
export function weekOf(day: Moment): Moment[] {
  return [0, 1, 2, 3, 4, 5, 6].map((offset) => startOfWeek(day).add(offset, 'days'));
}

export function nowWithTimezone(): Moment {
  return moment();
}

/** The day as the service writes it, read in the time's own zone. */
export function toDayString(time: Moment): string {
  return time.format('YYYY-MM-DD');
}

/** The date that reads on this device as the time reads in its own zone: what the date picker shows. */
export function toDateWithoutTimezone(time: Moment): Date {
  return new Date(time.year(), time.month(), time.date(), time.hour(), time.minute(), time.second());
}

/** The time in the account's zone that reads as the instant reads on this device: what the date picker chose. */
export function toMomentWithTimezone(instant: number): Moment {
  const date = new Date(instant);
  return moment([
    date.getFullYear(),
    date.getMonth(),
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
    date.getSeconds(),
  ]);
}

/**
 * One time for each month that the range covers. Of a range over several months, the first month counts only from its
 * first day and the last one only up to its last day.
 */
export function monthsBetween(start: Moment, end: Moment): Moment[] {
  if (start.isAfter(end)) return [];
  if (start.isSame(end, 'month')) return [start.clone()];

  const month = start.clone();
  if (start.date() !== 1) month.add(1, 'month');
  const last = end.clone();
  if (end.date() !== end.daysInMonth()) last.subtract(1, 'month');

  const months: Moment[] = [];
  while (month.isSameOrBefore(last, 'month')) {
    months.push(month.clone());
    month.add(1, 'month');
  }
  return months;
}
