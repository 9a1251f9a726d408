import type { Moment } from 'moment-timezone';
import { displayDate, locale, t } from '../../../i18n';

/** What may last whole days. */
export interface MaybeAllDay {
  isAllDay?: () => boolean;
}

/** "08:00 - 16:00", or that it lasts all day. */
export function getTimeInfo(start: Moment, end: Moment, event?: MaybeAllDay): string {
  if (event?.isAllDay?.()) return t('calendar.event.allDay');
  return `${displayDate('hour_minute', start)} - ${displayDate('hour_minute', end)}`;
}

/** The days from start to end in their shortest form. */
export function getDateInfo(start: Moment, end: Moment, event?: MaybeAllDay): string {
  if (start.isSame(end, 'day') || event?.isAllDay?.()) return displayDate('short_month_date_year', start);
  if (start.isSame(end, 'month')) return `${displayDate('day', start)} - ${displayDate('short_date_month_year', end)}`;
  const lastDay = displayDate('short_month_date_year', end);
  return `${displayDate('short_month_date', start)}\n    ${t('date.to')} ${lastDay}`;
}

const words = { en: { today: 'today', yesterday: 'yesterday' }, fr: { today: "aujourd'hui", yesterday: 'hier' } };

interface RelativeForm {
  /** Names the day and the hour where there is room for them. */
  isLongFormat?: boolean;
  /** Leaves out the year whatever it is. */
  useSameFormatAsYear?: boolean;
}

/** A moment as one speaks of it now: "14:05", "yesterday", "Tue", "5 Mar". */
export function relativeTime(
  time: Moment,
  now: Moment,
  { isLongFormat = false, useSameFormatAsYear = false }: RelativeForm = {},
) {
  const { today, yesterday } = words[locale];
  const withHour = (day: string) => `${day} ${displayDate('hour_minute', time)}`;

  if (isToday(time, now)) return isLongFormat ? withHour(today) : displayDate('hour_minute', time);
  const dayAgo = now.clone().subtract(1, 'day');
  if (time.isBetween(dayAgo, now)) return isLongFormat ? withHour(yesterday) : yesterday;
  if (time.isBetween(now.clone().subtract(1, 'week'), dayAgo, undefined, '[]')) {
    return displayDate(isLongFormat ? 'long_day_hour_minute' : 'abbr_day', time);
  }
  if (time.isSame(now, 'year') || useSameFormatAsYear) {
    return displayDate(isLongFormat ? 'month_date_year' : 'day_abbr_month', time);
  }
  return displayDate(isLongFormat ? 'long_day_month_date_year_hour_minute' : 'day_month_date_year', time);
}

/** Whether the time lies in the part of today that has passed. The service's clock may be a little ahead. */
export function isToday(time: Moment, now: Moment) {
  return time.isSame(now, 'day') && time.diff(now, 'minutes') < 5;
}
