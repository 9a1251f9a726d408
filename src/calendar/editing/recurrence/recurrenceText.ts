import type { Moment } from 'moment-timezone';
import { displayDate, locale, t, tCode } from '../../../i18n';
import { getRRuleWithoutEndType, lastDayOf, PossibleWeekDaysAbbr, partsOf, untilOf } from './recurrenceRule';

const en = {
  every: (frequency: string, count: number) => {
    const units: Record<string, string> = { WEEKLY: 'week', MONTHLY: 'month', YEARLY: 'year' };
    const unit = units[frequency] ?? 'day';
    return count > 1 ? `Every ${count} ${unit}s` : `Every ${unit}`;
  },
  dayOfYear: (day: string, month: string) => `on ${month} ${day}`,
  month: 'in',
  monthDay: 'on day',
  weekDay: 'on',
  weekDays: 'on',
  place: 'on the',
  until: 'until',
  times: (count: number) => `for ${count} ${count > 1 ? 'times' : 'time'}`,
};

const fr: typeof en = {
  every: (frequency, count) => {
    const units: Record<string, string> = { WEEKLY: 'semaines', MONTHLY: 'mois', YEARLY: 'ans' };
    const all = frequency === 'WEEKLY' ? 'Toutes' : 'Tous';
    return `${all} les ${count > 1 ? `${count} ` : ''}${units[frequency] ?? 'jours'}`;
  },
  dayOfYear: (day, month) => `le ${day} ${month}`,
  month: 'en',
  monthDay: 'le',
  weekDay: 'le',
  weekDays: 'les',
  place: 'le',
  until: "jusqu'au",
  times: (count) => `à ${count} ${count > 1 ? 'reprises' : 'reprise'}`,
};

/**
 * A recurrence rule (RFC 5545) in words: "Every 2 weeks, on Monday and Wednesday, for 13 times". The start of one of its
 * meetings tells on which day it ends.
 */
export function parseRRuleToTranslatedString(rule: string, start?: Moment): string {
  const words = locale === 'en' ? en : fr;
  const parts = partsOf(rule);
  const month = parts.BYMONTH && tCode('date.month_names', parts.BYMONTH);

  const monthDays = parts.BYMONTHDAY?.split(',') ?? [];
  // "28,29,30", of which the last one that the month has: the 30th, or the end of a shorter month.
  const monthDay = parts.BYSETPOS === '-1' ? monthDays.at(-1) : monthDays.join(', ');

  return [
    words.every(parts.FREQ ?? '', Number(parts.INTERVAL)),
    month && (monthDay ? words.dayOfYear(monthDay, month) : `${words.month} ${month}`),
    !month && monthDay && `${words.monthDay} ${monthDay}`,
    parts.BYDAY && weekDaysText(parts.BYDAY.split(','), words),
    parseEndTypeOnlyToTranslatedString(rule, start),
  ]
    .filter(Boolean)
    .join(', ');
}

export const parseRRuleWithoutEndTypeToTranslatedString = (rule: string) =>
  parseRRuleToTranslatedString(getRRuleWithoutEndType(rule));

/** "for 13 times"; nothing for a rule without an end. */
export function parseEndTypeOnlyToTranslatedString(rule: string, start?: Moment): string | undefined {
  const words = locale === 'en' ? en : fr;
  const until = start ? lastDayOf(rule, start) : untilOf(rule);
  if (until) return `${words.until} ${displayDate('month_date_year', until)}`;
  const count = Number(partsOf(rule).COUNT);
  return count > 0 ? words.times(count) : undefined;
}

/** Each day is a code such as "MO", or one with its place in the month, such as "-1FR". */
function weekDaysText(days: string[], words: typeof en) {
  const places = (day: string) => PossibleWeekDaysAbbr.indexOf(day.slice(-2));
  const texts = days
    .sort((a, b) => places(a) - places(b))
    .map((day, index) => {
      const name = tCode('recurrences.weekDays', day.slice(-2));
      const place = day.slice(0, -2);
      if (place) return `${words.place} ${tCode('date.week_position', `${Number(place)}`)} ${name}`;
      if (index > 0) return name;
      return `${days.length > 1 ? words.weekDays : words.weekDay} ${name}`;
    });
  const last = texts.pop();
  return texts.length > 0 ? `${texts.join(', ')} ${t('and')} ${last}` : last;
}
