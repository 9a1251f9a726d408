import type { Moment } from 'moment-timezone';
import { locale, t, tCode } from '../../../i18n';
import {
  basicRRule,
  CustomRecurrenceMonthTypes,
  CustomRecurrenceOptionsTypes,
  getRRuleWithoutEndType,
  type MonthOption,
  monthOptions,
  weekDayOf,
} from './recurrenceRule';

const { DAY, WEEK, MONTH, YEAR } = CustomRecurrenceOptionsTypes;

interface RecurrenceOption {
  text: string;
  /** What the user chooses with it; neither for no recurrence at all, and only the type for one of their own. */
  type?: CustomRecurrenceOptionsTypes;
  rrule?: string;
}

const weekDayName = (abbr: string) => tCode('recurrences.weekDays', abbr);

/** The recurrences that a start suggests. Each takes over the end of the rule before. */
export function recurrenceOptions(start: Moment, rruleBefore: string): RecurrenceOption[] {
  const day = weekDayName(weekDayOf(start));
  const month = tCode('date.month_names', `${start.month() + 1}`);
  const date = locale === 'fr' ? `${start.date()} ${month}` : `${month} ${start.date()}`;
  const { weekDay, lastWeekDay } = monthOptions(start);
  const everyMonth = (option: MonthOption) => ({
    text: t('recurrences.defaultOptions.everyMonthDay', { weekOfMonth: weekText(option), day }),
    type: MONTH,
    rrule: basicRRule(MONTH, start, rruleBefore, option),
  });
  return [
    { text: t('recurrences.defaultOptions.none') },
    { text: t('recurrences.defaultOptions.everyDay'), type: DAY, rrule: basicRRule(DAY, start, rruleBefore) },
    {
      text: t('recurrences.defaultOptions.everyWeekDay', { day }),
      type: WEEK,
      rrule: basicRRule(WEEK, start, rruleBefore),
    },
    everyMonth(weekDay),
    ...(lastWeekDay ? [everyMonth(lastWeekDay)] : []),
    {
      text: t('recurrences.defaultOptions.everyYear', { date }),
      type: YEAR,
      rrule: basicRRule(YEAR, start, rruleBefore),
    },
    { text: t('recurrences.defaultOptions.customize'), type: CustomRecurrenceOptionsTypes.CUSTOM },
  ];
}

/** The place of the option that a rule is, whatever its end; without any it is one of the user's own, the last one. */
export function findRecurrenceOption(options: RecurrenceOption[], rrule: string) {
  const place = options.findIndex(
    (option) => getRRuleWithoutEndType(option.rrule ?? '') === getRRuleWithoutEndType(rrule),
  );
  return place < 0 ? options.length - 1 : place;
}

const weekText = (option: MonthOption) =>
  option.type === CustomRecurrenceMonthTypes.BYDAY ? tCode('date.week_position', `${option.weekOfMonth}`) : '';

export const monthOptionText = (option: MonthOption) =>
  option.type === CustomRecurrenceMonthTypes.BYDAY
    ? t('recurrences.monthOptions.date', { weekOfMonth: weekText(option), date: weekDayName(option.abbr) })
    : t('recurrences.monthOptions.day', { day: option.day });
