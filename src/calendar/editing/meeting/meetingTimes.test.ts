import moment from 'moment-timezone';
import { defaultMeetingState, meetingReducer, updateAllDay } from './meetingState';
import { daysOf, proposedStart } from './meetingTimes';

beforeEach(() => moment.tz.setDefault('America/Toronto'));
afterEach(() => {
  jest.useRealTimers();
  moment.tz.setDefault();
});

test.each([
  ['2026-03-10T10:00', '10:30', '2026-03-12T10:30'],
  ['2026-03-10T10:07', '10:30', '2026-03-12T10:30'],
  ['2026-03-10T10:30', '11:00', '2026-03-12T11:00'],
  ['2026-03-10T23:40', 'midnight', '2026-03-13T00:00'],
])('at %s a meeting is proposed at %s of the day chosen', (now, _, start) => {
  expect(proposedStart(moment('2026-03-12'), moment(now)).format('YYYY-MM-DDTHH:mm')).toBe(start);
});

test('on a day without its third hour the clock shows the proposed time too', () => {
  expect(proposedStart(moment('2026-03-08'), moment('2026-03-10T10:07')).format('HH:mm')).toBe('10:30');
});

test.each([
  ['a whole day gets an hour on that day', '10:29', ['12T00:00', '13T00:00'], '12T10:00 12T11:00'],
  ['so does one that ends where it begins', '10:29', ['12T00:00', '12T00:00'], '12T10:00 12T11:00'],
  ['three days stay three', '10:29', ['12T00:00', '15T00:00'], '12T10:00 14T11:00'],
  ['a late hour stays on it', '23:40', ['12T00:00', '13T00:00'], '12T23:00 13T00:00'],
  ['a meeting without a length gets one', '10:30', ['12T08:00', '12T08:00'], '12T11:00 12T12:00'],
  ['hours stay', '10:30', ['12T08:00', '12T09:00'], '12T08:00 12T09:00'],
])('when it takes hours again, %s', (_, now, [from, to], expected) => {
  jest.useFakeTimers({ now: moment(`2026-03-10T${now}`).toDate() });
  const state = { ...defaultMeetingState(), start: moment(`2026-03-${from}`), end: moment(`2026-03-${to}`) };
  const { start, end } = meetingReducer({ ...state, allDay: true }, updateAllDay(false));
  expect([start, end].map((time) => time.format('DD[T]HH:mm')).join(' ')).toBe(expected);
});

test.each([
  ['an hour around midnight', '12T23:30', '13T00:30', '12 12'],
  ['a night', '12T22:00', '13T06:00', '12 13'],
])('of %s whole days are made', (_, from, to, expected) => {
  const state = { ...defaultMeetingState(), start: moment(`2026-03-${from}`), end: moment(`2026-03-${to}`) };
  const { start, end } = daysOf(meetingReducer(state, updateAllDay(true)));
  expect(`${start.format('DD')} ${end.format('DD')}`).toBe(expected);
});

test.each([
  ['12T00:00', '13T00:00', '12 12'],
  ['12T00:00', '15T00:00', '12 14'],
  ['12T10:00', '12T11:00', '12 12'],
])('from %s to %s are the days %s', (start, end, days) => {
  const { start: first, end: last } = daysOf({ start: moment(`2026-03-${start}`), end: moment(`2026-03-${end}`) });
  expect(`${first.format('DD')} ${last.format('DD')}`).toBe(days);
});
