import moment, { type Moment } from 'moment-timezone';
import { startOfWeek, toDayString, week } from '../../i18n';

/** What one page of a calendar shows. */
export type Period = 'month' | 'week';

/** So many weeks hold every month, whatever its first day. */
export const WEEKS_OF_MONTH = 6;

const WEEK = 7 * 24 * 60 * 60 * 1000;

/** Pages are numbered without a gap, so that those before and after any are known. */
export function pageOf(day: Moment, period: Period): number {
  if (period === 'month') return day.year() * 12 + day.month();
  const first = startOfWeek(day);
  return Math.floor((Date.UTC(first.year(), first.month(), first.date()) - Date.UTC(1970, 0, 4)) / WEEK);
}

const firstOfPage = (page: number, period: Period) =>
  period === 'month' ? moment([Math.floor(page / 12), page % 12]) : moment([1970, 0, 5]).add(page, 'weeks');

/** The days on a page, week by week, such as "2026-03-10": those of a month with the days around it that fill the page. */
export function weeksOfPage(page: number, period: Period): string[][] {
  const day = startOfWeek(firstOfPage(page, period));
  return Array.from({ length: period === 'month' ? WEEKS_OF_MONTH : 1 }, () =>
    Array.from({ length: 7 }, () => {
      const text = toDayString(day);
      day.add(1, 'day');
      return text;
    }),
  );
}

/** The month that a day such as "2026-03-10" lies in. */
export const monthOf = (day: string) => day.slice(0, 7);

/** The day that is chosen by turning the page: today where it is, else the first of a month or the same day of a week. */
export function dayAfterTurning(day: Moment, period: Period, by: 1 | -1, today: Moment): Moment {
  const other = day.clone().add(by, period);
  if (other.isSame(today, period === 'month' ? 'month' : week())) return today;
  return period === 'month' ? other.startOf('month') : other;
}
