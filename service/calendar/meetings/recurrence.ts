import type { Instant } from '../../frame/clock';
import { invalid } from '../../frame/failure';
import { addDays, type Day, dayOf, daysBetween, laterBy, readTime, type Span, weekday } from '../../frame/time';

/** What a text such as "FREQ=MONTHLY;INTERVAL=1;BYDAY=3FR" says (RFC 5545). */
interface Rule {
  frequency: 'DAILY' | 'WEEKLY' | 'MONTHLY' | 'YEARLY';
  interval: number;
  count: number;
  until: Instant;
  /** With a place for the third or, as -1, the last such day of a month. */
  weekdays: { weekday: number; place: number }[];
  monthDays: number[];
  months: number[];
  /** Which of the days of one period counts: 1 is the first, -1 the last, 0 stands for all. */
  position: number;
}

const weekdayNames = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'];
const longest = 20 * 366;

export function readRule(text: string): Rule {
  const parts = new Map<string, string[]>();
  for (const part of text.split(';')) {
    const [, name = '', values = ''] = /^([A-Z]+)=([A-Z0-9,-]+)$/.exec(part) ?? [];
    parts.set(name, values.split(','));
  }
  const numbers = (name: string, from: number, to: number) =>
    (parts.get(name) ?? []).map((digits) => {
      const value = Number(digits);
      if (!Number.isInteger(value) || value < from || value > to || value === 0) throw invalid();
      return value;
    });
  const frequency = parts.get('FREQ')?.[0];
  if (frequency !== 'DAILY' && frequency !== 'WEEKLY' && frequency !== 'MONTHLY' && frequency !== 'YEARLY') {
    throw invalid();
  }
  // An unreadable part has no name.
  if (parts.has('')) throw invalid();
  const [until] = parts.get('UNTIL') ?? [];
  return {
    frequency,
    interval: numbers('INTERVAL', 1, 1000)[0] ?? 1,
    count: numbers('COUNT', 1, 100_000)[0] ?? Number.POSITIVE_INFINITY,
    until: until === undefined ? Number.POSITIVE_INFINITY : readUntil(until),
    weekdays: (parts.get('BYDAY') ?? []).map((word) => {
      const [, place = '', name = ''] = /^(-?\d)?([A-Z]{2})$/.exec(word) ?? [];
      if (!weekdayNames.includes(name)) throw invalid();
      return { weekday: weekdayNames.indexOf(name), place: Number(place) };
    }),
    monthDays: numbers('BYMONTHDAY', -31, 31),
    months: numbers('BYMONTH', 1, 12),
    position: numbers('BYSETPOS', -31, 31)[0] ?? 0,
  };
}

/** "20260316T035959Z", or a day alone, which counts as a whole. */
function readUntil(text: string): Instant {
  const [, year, month, day, hours = '23', minutes = '59', seconds = '59'] =
    /^(\d{4})(\d\d)(\d\d)(?:T(\d\d)(\d\d)(\d\d)Z)?$/.exec(text) ?? [];
  return readTime(`${year}-${month}-${day}T${hours}:${minutes}:${seconds}Z`);
}

/** All occurrences of a series, the first one as given. They keep the time on the clocks of the zone. */
export function* repeated(first: Span, ruleText: string, zone: string): Generator<Span> {
  const rule = readRule(ruleText);
  const firstDay = dayOf(first.start, zone);
  let left = rule.count;
  if (first.start > rule.until) return;
  yield first;
  for (const day of ruledDays(rule, firstDay)) {
    if (day <= firstDay) continue;
    const distance = daysBetween(firstDay, day);
    const start = laterBy(first.start, distance, zone);
    left -= 1;
    if (left < 1 || start > rule.until || distance > longest) return;
    yield { start, end: laterBy(first.end, distance, zone) };
  }
}

/** The days that a rule names, from the beginning of the first day's period. */
function* ruledDays(rule: Rule, first: Day): Generator<Day> {
  const { interval, position } = rule;
  for (let period = 0; period * interval < longest; period++) {
    const days = daysOfPeriod(rule, first, period * interval);
    if (position === 0) yield* days;
    else yield* days.slice(position > 0 ? position - 1 : position).slice(0, 1);
  }
}

function daysOfPeriod(rule: Rule, first: Day, distance: number): Day[] {
  if (rule.frequency === 'DAILY') return [addDays(first, distance)];
  if (rule.frequency === 'WEEKLY') {
    // Weeks start on Monday, whoever looks.
    const monday = addDays(first, 7 * distance - ((weekday(first) + 6) % 7));
    const wanted = rule.weekdays.length ? rule.weekdays.map((entry) => entry.weekday) : [weekday(first)];
    return [0, 1, 2, 3, 4, 5, 6].map((days) => addDays(monday, days)).filter((day) => wanted.includes(weekday(day)));
  }
  const [year = 0, month = 0] = first.split('-').map(Number);
  if (rule.frequency === 'MONTHLY') return daysOfMonth(rule, first, year, month - 1 + distance);
  const months = rule.months.length ? rule.months : [month];
  return months.flatMap((wanted) => daysOfMonth(rule, first, year + distance, wanted - 1));
}

/** The month counts from 0 and may lie in a later year. */
function daysOfMonth({ weekdays, monthDays }: Rule, first: Day, year: number, month: number): Day[] {
  const length = new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
  const start = new Date(Date.UTC(year, month, 1)).toISOString().slice(0, 10);
  const wantedDays = monthDays.length || weekdays.length ? monthDays : [Number(first.slice(8))];
  return Array.from({ length }, (_, index) => addDays(start, index)).filter((day, index) => {
    const isWanted = (wanted: number) => wanted === index + 1 || wanted === index - length;
    if (wantedDays.length && !wantedDays.some(isWanted)) return false;
    if (!weekdays.length) return true;
    const [fromStart, fromEnd] = [Math.floor(index / 7) + 1, -Math.floor((length - 1 - index) / 7) - 1];
    return weekdays.some((entry) => entry.weekday === weekday(day) && [0, fromStart, fromEnd].includes(entry.place));
  });
}

/** The same rule without an end of its own. */
const endless = (rule: string) => rule.replace(/;(COUNT|UNTIL)=[^;]*/g, '');

export function endingBefore(rule: string, start: Instant): string {
  const lastMoment = new Date(start - 1000).toISOString().replace(/[-:]|\.\d+/g, '');
  return `${endless(rule)};UNTIL=${lastMoment}`;
}

/** The rule of the same series when it begins with a later one of its occurrences. */
export function ruleFrom(first: Span, rule: string, zone: string, start: Instant): string {
  const { count } = readRule(rule);
  if (!Number.isFinite(count)) return rule;
  const before = [...repeated(first, rule, zone)].filter((occurrence) => occurrence.start < start).length;
  return `${endless(rule)};COUNT=${count - before}`;
}
