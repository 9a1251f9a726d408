import type { Moment } from 'moment-timezone';
import { parseTime } from '../../../models/record';

// How the meetings of a series repeat goes to the service as one text, such as "FREQ=WEEKLY;INTERVAL=2;BYDAY=MO,WE;COUNT=6"
// (RFC 5545). The start of the meeting is the first one of its series.

export enum CustomRecurrenceOptionsTypes {
  DAY = 'day',
  WEEK = 'week',
  MONTH = 'month',
  YEAR = 'year',
  CUSTOM = 'custom',
}

export enum CustomRecurrenceEndOptionsTypes {
  NEVER = 'never',
  ON_DATE = 'onDate',
  AFTER = 'after',
}

export enum CustomRecurrenceMonthTypes {
  BYDAY = 'BYDAY',
  BYMONTHDAY = 'BYMONTHDAY',
}

const { DAY, WEEK, MONTH, YEAR } = CustomRecurrenceOptionsTypes;
const { NEVER, ON_DATE, AFTER } = CustomRecurrenceEndOptionsTypes;
const { BYDAY, BYMONTHDAY } = CustomRecurrenceMonthTypes;

export type Frequency = Exclude<CustomRecurrenceOptionsTypes, CustomRecurrenceOptionsTypes.CUSTOM>;

/** The day of a monthly recurrence: a day of the month, or a weekday such as "MO" in its 1st to 4th or, as -1, last week. */
export type MonthOption =
  | { type: CustomRecurrenceMonthTypes.BYMONTHDAY; day: number }
  | { type: CustomRecurrenceMonthTypes.BYDAY; abbr: string; weekOfMonth: number };

/** A rule as the user edits it. */
export interface CustomRecurrence {
  frequency: Frequency;
  /** Every how many days, weeks, months or years, as typed. */
  interval: string;
  /** Codes such as "MO", in the order in which they were chosen. */
  weekDays: string[];
  monthOption: MonthOption;
  end: CustomRecurrenceEndOptionsTypes;
  /** The last moment of the recurrence, and how many times it takes place, as typed; absent while nobody has chosen. */
  until?: Moment;
  count?: string;
}

export const PossibleWeekDaysAbbr = ['MO', 'TU', 'WE', 'TH', 'FR', 'SA', 'SU'];

const DEFAULT_OCCURRENCES = { [DAY]: '30', [WEEK]: '13', [MONTH]: '12', [YEAR]: '5' };
const defaultLengths = { [DAY]: 1, [WEEK]: 3, [MONTH]: 12, [YEAR]: 60 };
const words = { [DAY]: 'DAILY', [WEEK]: 'WEEKLY', [MONTH]: 'MONTHLY', [YEAR]: 'YEARLY' };

// What a recurrence that nobody has described further takes from its start

export const weekDayOf = (start: Moment) => PossibleWeekDaysAbbr[start.isoWeekday() - 1] ?? '';

/** What the start may stand for in a month: its number, its weekday, and perhaps that weekday as the last one. */
export function monthOptions(start: Moment) {
  const inWeek = (weekOfMonth: number): MonthOption => ({ type: BYDAY, abbr: weekDayOf(start), weekOfMonth });
  const week = Math.ceil(start.date() / 7);
  const isLast = !start.clone().add(1, 'week').isSame(start, 'month');
  return {
    day: { type: BYMONTHDAY, day: start.date() } as MonthOption,
    weekDay: inWeek(week > 4 ? -1 : week),
    lastWeekDay: week === 4 && isLast ? inWeek(-1) : undefined,
  };
}

// Reading

export const partsOf = (rrule: string) =>
  Object.fromEntries(rrule.split(';').map((part) => part.split('='))) as Partial<Record<string, string>>;

/** Without its end. */
export const getRRuleWithoutEndType = (rrule: string) => rrule.replace(/;UNTIL=\w+/, '').replace(/;COUNT=\w+/, '');

export function untilOf(rrule: string): Moment | undefined {
  const { UNTIL } = partsOf(rrule);
  const until = parseTime(UNTIL);
  // A date without a time counts as a whole.
  return UNTIL?.includes('T') ? until : until?.clone().endOf('day');
}

export function readRRule(rrule: string, start: Moment): CustomRecurrence {
  const parts = partsOf(rrule);
  const frequency = ([DAY, WEEK, MONTH, YEAR] as const).find((unit) => words[unit] === parts.FREQ) ?? DAY;
  const until = untilOf(rrule);
  return {
    frequency,
    interval: parts.INTERVAL ?? '1',
    weekDays: frequency === WEEK && parts.BYDAY ? parts.BYDAY.split(',') : [weekDayOf(start)],
    monthOption: readMonthOption(parts, start),
    end: until ? ON_DATE : parts.COUNT ? AFTER : NEVER,
    until,
    count: parts.COUNT,
  };
}

function readMonthOption(parts: Partial<Record<string, string>>, start: Moment): MonthOption {
  const [, place = parts.BYSETPOS, abbr] = /^(-?\d)?([A-Z]{2})$/.exec(parts.BYDAY ?? '') ?? [];
  if (abbr && place) return { type: BYDAY, abbr, weekOfMonth: Number(place) };
  // "28,29,30", of which the last one that the month has.
  return { type: BYMONTHDAY, day: Number(parts.BYMONTHDAY?.split(',').at(-1)) || start.date() };
}

/** Whether a meeting that repeats from that start takes place on a later day too. */
function repeatsOn(day: Moment, { frequency, interval, weekDays, monthOption }: CustomRecurrence, start: Moment) {
  const period = frequency === WEEK ? 'isoWeek' : frequency;
  if (day.clone().startOf(period).diff(start.clone().startOf(period), frequency) % Number(interval)) return false;
  if (frequency === WEEK) return weekDays.includes(weekDayOf(day));
  if (frequency === YEAR) return day.month() === start.month() && day.date() === start.date();
  if (frequency === DAY) return true;
  // Shorter months take their last day.
  if (monthOption.type === BYMONTHDAY) return day.date() === Math.min(monthOption.day, day.daysInMonth());
  if (weekDayOf(day) !== monthOption.abbr) return false;
  const isLast = !day.clone().add(1, 'week').isSame(day, 'month');
  return monthOption.weekOfMonth < 0 ? isLast : monthOption.weekOfMonth === Math.ceil(day.date() / 7);
}

/** The last day of the series that has a meeting with that start. */
export function lastDayOf(rrule: string, start: Moment): Moment | undefined {
  const until = untilOf(rrule);
  // Whoever has chosen a day sees that one. A series that was cut ends right before the first meeting that is gone.
  if (!until || until.isSame(until.clone().endOf('day'), 'second')) return until;
  const custom = readRRule(rrule, start);
  const last = start.clone().add(until.diff(start, 'days'), 'days');
  while (last.isAfter(start) && !repeatsOn(last, custom, start)) last.subtract(1, 'day');
  return last;
}

// Writing

/** The last day that is proposed, and how many times. */
export const proposedUntil = (frequency: Frequency, start: Moment) =>
  start.clone().add(defaultLengths[frequency], 'months').endOf('day');
export const proposedCount = (frequency: Frequency) => DEFAULT_OCCURRENCES[frequency];

const isNumber = (text: string) => Number(text) > 0;

/** Whether it says enough to be written. */
export const isComplete = ({ interval, end, count = '1' }: CustomRecurrence) =>
  isNumber(interval) && (end !== AFTER || isNumber(count));

function writeEnd({ frequency, end, until, count }: CustomRecurrence, start: Moment) {
  if (end === AFTER) return `;COUNT=${count ?? proposedCount(frequency)}`;
  if (end === NEVER) return '';
  const last = until ?? proposedUntil(frequency, start);
  return `;UNTIL=${last.clone().utc().locale('en').format('YYYYMMDD[T]HHmmss[Z]')}`;
}

function writeDays({ frequency, weekDays, monthOption }: CustomRecurrence, start: Moment) {
  if (frequency === DAY) return '';
  if (frequency === WEEK) return `;BYDAY=${weekDays.join()}`;
  if (frequency === YEAR) return `;BYMONTH=${start.month() + 1};BYMONTHDAY=${start.date()}`;
  if (monthOption.type === BYDAY) return `;BYDAY=${monthOption.weekOfMonth}${monthOption.abbr}`;
  const { day } = monthOption;
  if (day <= 28) return `;BYMONTHDAY=${day}`;
  // Shorter months take their last day.
  return `;BYMONTHDAY=${[28, 29, 30, 31].filter((last) => last <= day)};BYSETPOS=-1`;
}

export function writeRRule(custom: CustomRecurrence, start: Moment): string {
  const repetition = `FREQ=${words[custom.frequency]};INTERVAL=${custom.interval}`;
  return repetition + writeDays(custom, start) + writeEnd(custom, start);
}

/** The same rule, letter for letter, with that end in place of its own. */
export const withEnd = (rrule: string, custom: CustomRecurrence, start: Moment) =>
  getRRuleWithoutEndType(rrule) + writeEnd(custom, start);

/** The rule as it goes on from a start that may have moved past its end. */
function readMoved(rrule: string, start: Moment): CustomRecurrence {
  const custom = readRRule(rrule, start);
  return custom.until?.isBefore(start) ? { ...custom, until: undefined } : custom;
}

/** Every day, week, month or year as the start has it, with the end of the rule before. */
export function basicRRule(
  frequency: Frequency,
  start: Moment,
  rruleBefore = '',
  monthOption = monthOptions(start).weekDay,
): string {
  const weekDays = [weekDayOf(start)];
  return writeRRule({ ...readMoved(rruleBefore, start), frequency, interval: '1', weekDays, monthOption }, start);
}

/** The same kind of day at another start. The last Friday stays the last one where the start has such a day. */
function atStart(option: MonthOption, start: Moment): MonthOption {
  const { day, weekDay, lastWeekDay = weekDay } = monthOptions(start);
  if (option.type === BYMONTHDAY) return day;
  return option.weekOfMonth < 0 ? lastWeekDay : weekDay;
}

/** The rule that the user has chosen for a series, once its start has moved. */
export function followStart(rrule: string, type: CustomRecurrenceOptionsTypes, start: Moment): string {
  const custom = readMoved(rrule, start);
  const weekDays = type === CustomRecurrenceOptionsTypes.CUSTOM ? custom.weekDays : [weekDayOf(start)];
  return writeRRule({ ...custom, weekDays, monthOption: atStart(custom.monthOption, start) }, start);
}
