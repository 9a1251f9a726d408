import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';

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

interface RecurrenceRule {
  /** The rule as calendars write it, such as "FREQ=DAILY;INTERVAL=1"; empty for none. */
  rrule: string;
  /** When the rule ends, if it ends on a date. */
  dtend?: Moment;
}

/** The day of a monthly recurrence: a day of the month, or a weekday in one of its weeks. */
interface MonthOption {
  type: CustomRecurrenceMonthTypes;
  /** The number of the day, or the name of the weekday. */
  day: number | string;
  /** The rest is for a weekday only. This is its code, such as "MO". */
  abbr?: string;
  /** 1 to 4, or -1 for the last one of the month. */
  weekOfMonth?: number;
  translatedWeekOfMonth?: string;
}

/** How the meeting being edited is repeated. */
export interface RecurringEventsState {
  /** What the meeting will carry. A rule that was read from a saved meeting has no type. */
  currentRecurrenceSelected: RecurrenceRule & { type?: CustomRecurrenceOptionsTypes };
  /** What the fields below amount to, until the user takes it over. */
  customRecurrenceForSave: RecurrenceRule;
  customRecurrenceSelected: Exclude<CustomRecurrenceOptionsTypes, CustomRecurrenceOptionsTypes.CUSTOM>;
  /** Codes such as "MO", in the order in which the user chose them. */
  customRecurrenceWeekDaysSelected: string[];
  customRecurrenceMonthOptionSelected: MonthOption;
  /** Every how many days, weeks, months or years, as typed. */
  customRecurrenceValue: string;
  customRecurrenceEnd: CustomRecurrenceEndOptionsTypes;
  /** Absent until a recurrence has ended on a date. */
  customOnDateEndValue?: Moment;
  /** How many times, as typed; absent until a recurrence has ended after a number of times. */
  customAfterOccurrenceEndValue?: string;
  /** The user took the recurrence away from a recurring meeting. */
  wasPressed: boolean;
}

export const defaultRecurringEventsState: RecurringEventsState = {
  currentRecurrenceSelected: { type: undefined, rrule: '', dtend: undefined },
  customRecurrenceForSave: { rrule: '', dtend: undefined },
  customRecurrenceSelected: CustomRecurrenceOptionsTypes.DAY,
  customRecurrenceWeekDaysSelected: [],
  customRecurrenceMonthOptionSelected: { type: CustomRecurrenceMonthTypes.BYMONTHDAY, day: 1 },
  customRecurrenceValue: '1',
  customRecurrenceEnd: CustomRecurrenceEndOptionsTypes.NEVER,
  customOnDateEndValue: undefined,
  customAfterOccurrenceEndValue: undefined,
  wasPressed: false,
};

export const recurringEventsReducer = createReducer(defaultRecurringEventsState, () => {});
