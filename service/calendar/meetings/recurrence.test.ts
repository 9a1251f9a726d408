/*
 * Checks how rules of recurrence are read, unrolled into occurrences and split in two. Most cases
 * go through `days`, which lists the first few dates that a rule yields from a given start.
 */
import { dayOf, momentOf, timeText } from '../../frame/time';
import { endingBefore, readRule, repeated, ruleFrom } from './recurrence';

const zone = 'America/Toronto';
const at = (day: string) => ({ start: momentOf(day, '08:00'), end: momentOf(day, '09:00') });

/**
 * `push` returns the new length, so the loop stops once `most` dates are found; a rule without
 * COUNT or UNTIL might go on without end. The year is cut off: every 11 months from 2026-02-15
 * reads 02-15, 01-15, 12-15, 11-15, though these span three years.
 */
function days(first: string, rule: string, most = 4): string[] {
  const found = [];
  for (const { start } of repeated(at(first), rule, zone)) if (found.push(dayOf(start)) === most) break;
  return found.map((day) => day.slice(5));
}

test.each([
  ['FREQ=DAILY;INTERVAL=2;COUNT=3', '2026-03-03', ['03-03', '03-05', '03-07']],
  ['FREQ=WEEKLY;INTERVAL=1;BYDAY=TU,MO', '2026-03-03', ['03-03', '03-09', '03-10', '03-16']],
  ['FREQ=WEEKLY;INTERVAL=2;BYDAY=SU', '2026-03-01', ['03-01', '03-15', '03-29', '04-12']],
  ['FREQ=MONTHLY;INTERVAL=1;BYDAY=3FR', '2026-01-16', ['01-16', '02-20', '03-20', '04-17']],
  ['FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR', '2026-01-30', ['01-30', '02-27', '03-27', '04-24']],
  ['FREQ=MONTHLY;INTERVAL=11;BYMONTHDAY=15', '2026-02-15', ['02-15', '01-15', '12-15', '11-15']],
  ['FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=28,29,30;BYSETPOS=-1', '2026-01-30', ['01-30', '02-28', '03-30', '04-30']],
  ['FREQ=YEARLY;INTERVAL=1;BYMONTH=3;BYMONTHDAY=15', '2026-03-15', ['03-15', '03-15', '03-15', '03-15']],
  // 23:59:59 on Sunday in Toronto.
  ['FREQ=WEEKLY;INTERVAL=1;BYDAY=MO;UNTIL=20260316T035959Z', '2026-03-02', ['03-02', '03-09']],
])('%s', (rule, first, expected) => {
  expect(days(first, rule)).toEqual(expected);
});

test.each([
  '',
  'FREQ=HOURLY',
  'FREQ=WEEKLY;BYDAY=',
  'FREQ=DAILY;INTERVAL=0',
  'FREQ=WEEKLY;BYDAY=XX',
  'FREQ=DAILY;UNTIL=soon',
])('refuses the rule "%s"', (rule) => {
  expect(() => readRule(rule)).toThrow('400');
});

test('a rule that never comes true again ends', () => {
  // The start counts as the first occurrence even though it doesn't fit the rule. No February has
  // a 31st, so the search has to give up by itself.
  expect(days('2026-02-28', 'FREQ=YEARLY;INTERVAL=1;BYMONTH=2;BYMONTHDAY=31')).toEqual(['02-28']);
});

test('the clocks count: eight is eight after they were changed', () => {
  const [, second] = [...repeated(at('2026-03-07'), 'FREQ=DAILY;COUNT=2', zone)];
  // Clocks go forward that night, so only 23 hours lie between the two starts.
  expect(timeText(second?.start ?? 0)).toBe('2026-03-08T08:00:00-04:00');
});

test('a divided series has as many occurrences as before', () => {
  const rule = 'FREQ=WEEKLY;INTERVAL=1;BYDAY=MO;COUNT=5';
  const third = at('2026-03-16');
  // Of five Mondays two stay here and three go to the new rule. The limit of 9 is above both, so
  // it is the rules that end the lists.
  expect(days('2026-03-02', endingBefore(rule, third.start), 9)).toEqual(['03-02', '03-09']);
  expect(days('2026-03-16', ruleFrom(at('2026-03-02'), rule, zone, third.start), 9)).toEqual([
    '03-16',
    '03-23',
    '03-30',
  ]);
});
