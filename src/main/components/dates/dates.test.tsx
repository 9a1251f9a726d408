import { act, fireEvent, render, screen } from '@testing-library/react-native';
import moment from 'moment-timezone';
import { Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { setLanguage } from '../../../i18n';
import { signals } from '../../rest/events';
import { OverlayHost } from '../overlays/OverlayHost';
import { useToday } from './clock';
import { DateTimeInput } from './DateTimeInput';
import { getDateInfo, getTimeInfo, relativeTime } from './dateTexts';
import { FormattedTime } from './FormattedTime';

beforeEach(() => {
  moment.tz.setDefault('America/Toronto');
  // A Tuesday afternoon.
  jest.useFakeTimers({ now: new Date('2026-03-10T14:30:00-04:00') });
});
afterEach(() => {
  jest.useRealTimers();
  moment.tz.setDefault();
  setLanguage('en');
});

test.each([
  ['2026-03-10T12:30', '12:30', 'today 12:30'],
  ['2026-03-10T14:31', '14:31', 'today 14:31'],
  ['2026-03-09T15:30', 'yesterday', 'yesterday 15:30'],
  ['2026-03-09T09:30', 'Mon', 'Monday, 09:30'],
  ['2026-03-07T09:30', 'Sat', 'Saturday, 09:30'],
  ['2026-02-07T09:30', '7 Feb', 'February 7, 2026'],
  ['2026-03-12T09:30', '12 Mar', 'March 12, 2026'],
  ['2025-12-31T09:30', 'Wed, Dec 31, 2025', 'Wednesday, December 31, 2025, 09:30'],
])('%s reads "%s" from now, and "%s" where there is room', (time, short, long) => {
  expect(relativeTime(moment(time), moment())).toBe(short);
  expect(relativeTime(moment(time), moment(), { isLongFormat: true })).toBe(long);
});

test('days are told in the language of the user', () => {
  setLanguage('fr');
  expect(relativeTime(moment('2026-03-10T12:30'), moment(), { isLongFormat: true })).toBe("aujourd'hui 12:30");
  expect(relativeTime(moment('2026-03-09T15:30'), moment())).toBe('hier');
});

const Day = () => <Text>{useToday().date()}</Text>;

test('what is drawn from the clock moves on at midnight, and with the account to another zone', () => {
  render(
    <>
      <FormattedTime time={moment('2026-03-10T14:00')} />
      <Day />
    </>,
  );
  expect(screen.getByText('14:00')).toBeTruthy();
  act(() => jest.setSystemTime(new Date('2026-03-10T23:59:50-04:00')));
  act(() => jest.advanceTimersByTime(60_000));
  expect(screen.getByText('yesterday')).toBeTruthy();
  expect(screen.getByText('11')).toBeTruthy();

  moment.tz.setDefault('America/Vancouver');
  act(() => signals.emit('outdated'));
  expect(screen.getByText('10')).toBeTruthy();
});

test('at the start of a line only the first letter is raised', () => {
  setLanguage('fr');
  render(<FormattedTime capitalize isLongFormat time={moment('2025-02-18T09:30')} />);
  expect(screen.getByText('Mardi 18 février 2025, 09:30')).toBeTruthy();
});

test.each([
  ['2026-03-03T08:00', '2026-03-03T16:00', 'Mar 3, 2026'],
  ['2026-03-03T20:00', '2026-03-05T08:00', '3 - 5 Mar 2026'],
  ['2026-02-28T20:00', '2026-03-02T08:00', 'Feb 28\n    to Mar 2, 2026'],
])('from %s to %s is "%s"', (start, end, text) => {
  expect(getDateInfo(moment(start), moment(end))).toBe(text);
});

test('what lasts all day has no hours', () => {
  const [start, end] = [moment('2026-03-03T08:00'), moment('2026-03-03T16:00')];
  expect(getTimeInfo(start, end, { isAllDay: () => false })).toBe('08:00 - 16:00');
  expect(getTimeInfo(start, end, { isAllDay: () => true })).toBe('All Day');
});

const noInsets = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, bottom: 0, left: 0, right: 0 } };

describe('a date to choose', () => {
  const onDateChange = jest.fn();
  const shown = (props: Partial<Parameters<typeof DateTimeInput>[0]> = {}) =>
    render(
      <SafeAreaProvider initialMetrics={noInsets}>
        <OverlayHost>
          <DateTimeInput
            mode="datetime"
            label="Begins"
            value={moment('2026-03-10T08:00')}
            onDateChange={onDateChange}
            {...props}
          />
        </OverlayHost>
      </SafeAreaProvider>,
    );
  // The dialog's buttons wait for what they have started.
  const press = (name: string | RegExp) =>
    act(async () => {
      fireEvent.press(screen.getByRole('button', { name }));
    });
  const open = async (name: string | RegExp) => {
    await press(name);
    act(() => jest.advanceTimersByTime(500));
  };
  beforeEach(() => onDateChange.mockClear());

  test('keeps its hour when a day of another month is picked', async () => {
    shown();
    await open(/^Begins, Tue/);
    await press('Next month');
    await press('Wednesday, April 15, 2026');
    expect(onDateChange.mock.calls.map(([time]) => time.format())).toEqual(['2026-04-15T08:00:00-04:00']);
  });

  test('stays as it is when the picker is left, or the day lies outside of what is allowed', async () => {
    shown({ minDate: moment('2026-03-10T07:00'), maxDate: moment('2026-03-12T07:00') });
    await open(/^Begins, Tue/);
    await press('Monday, March 9, 2026');
    await press('Friday, March 13, 2026');
    await press('CANCEL');
    expect(onDateChange).not.toHaveBeenCalled();
    act(() => jest.advanceTimersByTime(500));
    expect(screen.queryByText('March 2026')).toBeNull();
  });

  test('takes an hour to the minute', async () => {
    shown();
    await open('Begins, 08:00');
    fireEvent.press(screen.getByRole('radio', { name: '19' }));
    fireEvent.press(screen.getByRole('radio', { name: ':35' }));
    await press('One minute later');
    await press('OK');
    expect(onDateChange.mock.calls.map(([time]) => time.format())).toEqual(['2026-03-10T19:36:00-04:00']);
  });

  test('gives only hours of its step', async () => {
    shown({ value: moment('2026-03-10T08:58'), interval: 15 });
    await open('Begins, 08:58');
    await press('OK');
    expect(onDateChange.mock.calls.map(([time]) => time.format())).toEqual(['2026-03-10T08:45:00-04:00']);
  });
});
