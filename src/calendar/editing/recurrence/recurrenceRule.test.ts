import moment from 'moment-timezone';
import {
  basicRRule,
  CustomRecurrenceEndOptionsTypes,
  CustomRecurrenceMonthTypes,
  CustomRecurrenceOptionsTypes,
  followStart,
  isComplete,
  monthOptions,
  readRRule,
  withEnd,
  writeRRule,
} from './recurrenceRule';

const { DAY, WEEK, MONTH, YEAR, CUSTOM } = CustomRecurrenceOptionsTypes;
const { NEVER, ON_DATE, AFTER } = CustomRecurrenceEndOptionsTypes;
const { BYMONTHDAY } = CustomRecurrenceMonthTypes;

beforeEach(() => moment.tz.setDefault('America/Toronto'));
afterEach(() => moment.tz.setDefault());

test.each([
  ['2024-03-15', WEEK, 'FREQ=WEEKLY;INTERVAL=1;BYDAY=FR'],
  ['2024-03-15', MONTH, 'FREQ=MONTHLY;INTERVAL=1;BYDAY=3FR'],
  ['2024-03-29', MONTH, 'FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR'],
  ['2024-03-15', YEAR, 'FREQ=YEARLY;INTERVAL=1;BYMONTH=3;BYMONTHDAY=15'],
] as const)('from %s every %s is %s', (start, frequency, rrule) => {
  expect(basicRRule(frequency, moment(start))).toBe(rrule);
});

test.each([
  ['the 4th of 4', '2024-10-25', 4, -1],
  ['the 4th of 5', '2023-06-22', 4, undefined],
  ['the 5th', '2024-03-29', -1, undefined],
])('%s weekday of a month may stand for its last one', (_, day, week, last) => {
  const { weekDay, lastWeekDay } = monthOptions(moment(day));
  expect(weekDay).toMatchObject({ weekOfMonth: week });
  expect(lastWeekDay && 'weekOfMonth' in lastWeekDay && lastWeekDay.weekOfMonth).toBe(last);
});

// Read on a Monday in February.
test.each([
  'FREQ=DAILY;INTERVAL=3',
  'FREQ=WEEKLY;INTERVAL=2;BYDAY=TU,MO;COUNT=6',
  'FREQ=MONTHLY;INTERVAL=1;BYDAY=3FR',
  'FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR;UNTIL=20260316T035959Z',
  'FREQ=MONTHLY;INTERVAL=2;BYMONTHDAY=28',
  'FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=28,29,30;BYSETPOS=-1',
  'FREQ=YEARLY;INTERVAL=1;BYMONTH=2;BYMONTHDAY=9',
])('%s is written as it was read', (rrule) => {
  const start = moment('2026-02-09T10:00');
  expect(writeRRule(readRRule(rrule, start), start)).toBe(rrule);
});

test.each([
  ['', { frequency: DAY, interval: '1', weekDays: ['MO'], monthOption: { type: BYMONTHDAY, day: 9 }, end: NEVER }],
  ['FREQ=WEEKLY', { frequency: WEEK, interval: '1', weekDays: ['MO'] }],
  ['FREQ=MONTHLY;BYDAY=MO;BYSETPOS=1', { monthOption: { abbr: 'MO', weekOfMonth: 1 } }],
])('what "%s" leaves open comes from the start', (rrule, expected) => {
  expect(readRRule(rrule, moment('2026-02-09'))).toMatchObject(expected);
});

describe('an end', () => {
  const friday = moment.tz('2024-03-15T10:00', 'America/Toronto');
  const weekly = 'FREQ=WEEKLY;INTERVAL=1;BYDAY=FR';

  test.each([
    [DAY, ';UNTIL=20240416T035959Z', ';COUNT=30'],
    [WEEK, ';UNTIL=20240616T035959Z', ';COUNT=13'],
    [MONTH, ';UNTIL=20250316T035959Z', ';COUNT=12'],
    [YEAR, ';UNTIL=20290316T035959Z', ';COUNT=5'],
  ] as const)('is proposed for every %s', (frequency, until, count) => {
    const custom = readRRule(basicRRule(frequency, friday), friday);
    expect(writeRRule({ ...custom, end: ON_DATE }, friday)).toContain(until);
    expect(writeRRule({ ...custom, end: AFTER }, friday)).toContain(count);
  });

  test('leaves the rest of the rule letter for letter', () => {
    const saved = 'FREQ=MONTHLY;BYDAY=FR;BYSETPOS=3;WKST=SU;UNTIL=20240616T035959Z';
    const custom = readRRule(saved, friday);
    expect(withEnd(saved, { ...custom, end: AFTER, count: '4' }, friday)).toBe(
      'FREQ=MONTHLY;BYDAY=FR;BYSETPOS=3;WKST=SU;COUNT=4',
    );
  });

  test('stays when another recurrence is chosen', () => {
    expect(basicRRule(DAY, friday, `${weekly};COUNT=6`)).toBe('FREQ=DAILY;INTERVAL=1;COUNT=6');
  });

  test.each([
    ['1', AFTER, undefined, true],
    ['', NEVER, undefined, false],
    ['0', NEVER, undefined, false],
    ['1', AFTER, '', false],
    ['1', AFTER, '0', false],
    ['1', NEVER, '', true],
  ])('every "%s" times, %s, %s: complete is %s', (interval, end, count, expected) => {
    expect(isComplete({ ...readRRule(weekly, friday), interval, end, count })).toBe(expected);
  });

  test.each([
    ['a weekly series changes its weekday', WEEK, `${weekly};COUNT=13`, 'FREQ=WEEKLY;INTERVAL=1;BYDAY=WE;COUNT=13'],
    ['an end that has passed is proposed anew', WEEK, `${weekly};UNTIL=20240401T035959Z`, /BYDAY=WE;UNTIL=20240718T/],
    ['chosen days stay', CUSTOM, 'FREQ=WEEKLY;INTERVAL=2;BYDAY=MO,FR', 'FREQ=WEEKLY;INTERVAL=2;BYDAY=MO,FR'],
    ['but not an end before them', CUSTOM, `${weekly};UNTIL=20240401T035959Z`, /BYDAY=FR;UNTIL=20240718T/],
    ['a day of the month is that of the start', CUSTOM, 'FREQ=MONTHLY;INTERVAL=2;BYMONTHDAY=15', /BYMONTHDAY=17$/],
    ['and so is one of the year', CUSTOM, 'FREQ=YEARLY;INTERVAL=2;BYMONTH=3;BYMONTHDAY=15', /BYMONTH=4;BYMONTHDAY=17$/],
    ['the last Friday is the third Wednesday', MONTH, 'FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR', /BYDAY=3WE$/],
  ])('when the start moves to a Wednesday in April, %s', (_, type, rrule, expected) => {
    expect(followStart(rrule, type, moment('2024-04-17T10:00'))).toMatch(expected);
  });

  test('and the last Friday of the month stays one when only the hour changes', () => {
    const lastFriday = 'FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR';
    expect(followStart(lastFriday, MONTH, moment('2024-10-25T11:00'))).toBe(lastFriday);
  });
});
