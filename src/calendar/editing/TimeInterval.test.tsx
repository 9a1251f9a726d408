import { render } from '@testing-library/react-native';
import moment, { type Moment } from 'moment-timezone';
import type { ComponentProps } from 'react';
import { TimeInterval } from './TimeInterval';

/** What the last picker picks. */
const mockPickers: Record<string, (time: Moment) => void> = {};
jest.mock('../../main/components/dates/DateTimeInput', () => ({
  DateTimeInput: ({ label, onDateChange }: { label: string; onDateChange: (time: Moment) => void }) => {
    mockPickers[label] = onDateChange;
    return null;
  },
}));

beforeEach(() => moment.tz.setDefault('America/Toronto'));
afterEach(() => moment.tz.setDefault());

const hoursOnly = { disabledDate: true };

test.each<[string, string, string, 'Begins' | 'Ends', string, string, object?]>([
  ['a later start keeps the length', '03-10T10:00', '03-10T11:30', 'Begins', '03-10T10:15', '03-10T10:15 03-10T11:45'],
  ['another day keeps the hours', '03-03T10:00', '03-03T11:30', 'Begins', '03-05T10:00', '03-05T10:00 03-05T11:30'],
  ['three days stay three', '03-03T00:00', '03-05T00:00', 'Begins', '03-10T00:00', '03-10T00:00 03-12T00:00'],
  // In 2026 the clocks go forward on March 8 and back on November 1.
  ['two days too when one is longer', '10-20T00:00', '10-21T00:00', 'Begins', '11-01T00:00', '11-01T00:00 11-02T00:00'],
  ['a night when an hour is missing', '03-03T22:00', '03-04T06:00', 'Begins', '03-07T22:00', '03-07T22:00 03-08T06:00'],
  ['a later end is taken', '03-10T10:00', '03-10T11:00', 'Ends', '03-11T09:00', '03-10T10:00 03-11T09:00'],
  ['an earlier one becomes an hour', '03-10T10:00', '03-10T11:00', 'Ends', '03-10T10:00', '03-10T10:00 03-10T11:00'],
  [
    'a shift may end after midnight',
    '03-10T16:00',
    '03-10T23:00',
    'Ends',
    '03-10T02:00',
    '03-10T16:00 03-11T02:00',
    hoursOnly,
  ],
  [
    'a night may begin after midnight',
    '03-10T23:00',
    '03-11T08:00',
    'Begins',
    '03-10T00:30',
    '03-11T00:30 03-11T09:30',
    hoursOnly,
  ],
  ['and before it again', '03-11T00:30', '03-11T09:30', 'Begins', '03-11T23:00', '03-10T23:00 03-11T08:00', hoursOnly],
  [
    'a day shift keeps its day',
    '03-10T08:00',
    '03-10T16:00',
    'Begins',
    '03-10T20:30',
    '03-10T20:30 03-11T04:30',
    hoursOnly,
  ],
  [
    'so does the end of three days',
    '03-10T18:00',
    '03-13T08:00',
    'Ends',
    '03-13T08:30',
    '03-10T18:00 03-13T08:30',
    hoursOnly,
  ],
  [
    'which may move back too',
    '03-10T16:00',
    '03-11T08:00',
    'Ends',
    '03-11T23:30',
    '03-10T16:00 03-10T23:30',
    hoursOnly,
  ],
])('%s', (_, from, to, label, picked, expected, props: Partial<ComponentProps<typeof TimeInterval>> = {}) => {
  let [start, end] = [from, to].map((text) => moment(`2026-${text}`)) as [Moment, Moment];
  render(
    <TimeInterval
      start={start}
      end={end}
      updateEventStart={(time) => {
        start = time;
      }}
      updateEventEnd={(time) => {
        end = time;
      }}
      {...props}
    />,
  );
  mockPickers[label]?.(moment(`2026-${picked}`));
  expect([start, end].map((time) => time.format('MM-DDTHH:mm')).join(' ')).toBe(expected);
});
