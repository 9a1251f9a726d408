/*
 * Checks how Meeting reads its times, counts answers and splits over days. Most cases parse
 * altered copies of meetingJson and compare times as formatted text. The results depend on
 * moment's default time zone, which is global state: it is set before the tests, and the test that
 * changes it puts it back.
 */
import moment from 'moment-timezone';
import { ben, meetingJson } from './examples';
import { Meeting } from './meeting';

moment.tz.setDefault('America/Toronto');

test('knows the answers and keeps the text of its start', () => {
  // Noon UTC is 08:00 in Toronto on that day, yet startText keeps the text exactly as sent.
  const meeting = Meeting.parse({ ...meetingJson, startTime: '2026-03-10T12:00:00Z' });
  expect(meeting.startTime?.format()).toBe('2026-03-10T08:00:00-04:00');
  expect(meeting.startText).toBe('2026-03-10T12:00:00Z');
  expect(meeting.getAttendeesAnswerCounts()).toEqual([5, 2, 0]);
  expect(meeting.getTotalAnswersCount()).toBe(7);
  expect(Meeting.parse({ id: 45 }).getTotalAnswersCount()).toBe(0);
  expect(meeting.isPending()).toBe(true);
  expect(meeting.isHost(ben)).toBe(true);
});

test('counts the user by their latest answer', () => {
  // The user starts as the one "unanswered". Answering "no" moves that one across: 5, 1, 0.
  // Answering "yes" then gives 6, 0, 0, and repeating it changes nothing.
  const countPerAnswers = [
    { answer: 'yes', count: 5 },
    { answer: 'unanswered', count: 1 },
  ];
  const declined = Meeting.parse({ ...meetingJson, countPerAnswers }).withAnswer('no');
  expect(declined.getAttendeesAnswerCounts()).toEqual([5, 1, 0]);
  const accepted = declined.withAnswer('yes').withAnswer('yes');
  expect(accepted.hasAccepted()).toBe(true);
  expect(accepted.getAttendeesAnswerCounts()).toEqual([6, 0, 0]);
});

// An end at midnight belongs to the day before, so the second and third rows stay whole. Days
// between the first and last are marked all day. A meeting longer than a year, or one that ends
// before it starts, is not split.
test.each([
  ['on one day', '2026-03-10T08:00', '2026-03-10T09:00', ['10 08:00 - 10 09:00']],
  ['until midnight', '2026-03-10T22:00', '2026-03-11T00:00', ['10 22:00 - 11 00:00']],
  ['for a whole day', '2026-03-10T00:00', '2026-03-11T00:00', ['10 00:00 - 11 00:00']],
  [
    'past midnight',
    '2026-03-10T22:00',
    '2026-03-11T02:00',
    ['10 22:00 - 11 00:00 1/2 days', '11 00:00 - 11 02:00 2/2 days'],
  ],
  [
    'over the day that loses an hour',
    '2026-03-07T10:00',
    '2026-03-10T00:00',
    ['07 10:00 - 08 00:00 1/3 days', '08 00:00 - 09 00:00 2/3 days all day', '09 00:00 - 10 00:00 3/3 days'],
  ],
  ['with a slip in its year', '2026-03-10T08:00', '9999-03-10T09:00', ['10 08:00 - 10 09:00']],
  ['that ends before it starts', '2026-03-10T08:00', '2026-03-09T08:00', ['10 08:00 - 09 08:00']],
])('a meeting %s', (_, start, end, expected) => {
  // Written with the offset of the default zone, as the service's own times are.
  const startTime = moment(start).format();
  const days = Meeting.parseMultiple([{ ...meetingJson, startTime, endTime: moment(end).format() }]);
  const show = (day: Meeting) => {
    const part = day.isMultiDays() ? ` ${day.displayMultiDaysSplitCount()}` : '';
    return `${day.startTime?.format('DD HH:mm')} - ${day.endTime?.format('DD HH:mm')}${part}${day.allDay ? ' all day' : ''}`;
  };
  expect(days.map(show)).toEqual(expected);
  // Each part carries the start of the whole meeting, not of its own day.
  for (const day of days) expect(day).toMatchObject({ id: 45, startText: startTime });
});

// Whole days keep their dates in another zone: midnight in Toronto is 21:00 the evening before in
// Los Angeles, and the nearest midnight is again the 21st. The one-hour meeting is marked as all
// day but lasts no whole day, so it keeps its hours, 13:00 becoming 10:00. The last row lasts 24
// hours without the mark, so it is shifted and then split at the local midnight.
test.each([
  ['America/Los_Angeles', '2026-12-21', '2026-12-22', true, ['21 00:00 - 22 00:00']],
  ['Europe/Paris', '2026-12-21', '2026-12-22', true, ['21 00:00 - 22 00:00']],
  // On November 1 the clocks go back.
  ['America/Los_Angeles', '2026-11-01', '2026-11-02', true, ['01 00:00 - 02 00:00']],
  // On March 14 an hour is lost, though not in Regina.
  ['America/Regina', '2027-03-14', '2027-03-15', true, ['14 00:00 - 15 00:00']],
  ['America/Regina', '2027-03-13', '2027-03-15', true, ['13 00:00 - 14 00:00', '14 00:00 - 15 00:00']],
  ['America/Los_Angeles', '2026-12-21T13:00', '2026-12-21T14:00', true, ['21 10:00 - 21 11:00']],
  [
    'America/Los_Angeles',
    '2026-12-21T04:00',
    '2026-12-22T04:00',
    false,
    ['21 01:00 - 22 00:00', '22 00:00 - 22 01:00'],
  ],
])('in %s a meeting from %s to %s, whole days: %s', (zone, start, end, allDay, expected) => {
  // The times are written in Toronto before the zone changes, as if somebody there had sent them.
  const [startTime, endTime] = [start, end].map((time) => moment(time).format());
  moment.tz.setDefault(zone);
  const days = Meeting.parseMultiple([{ ...meetingJson, startTime, endTime, allDay }]);
  // Put back before the expectation, so that a failing row does not leave its zone to the next.
  moment.tz.setDefault('America/Toronto');
  expect(days.map((day) => [day.startTime, day.endTime].map((time) => time?.format('DD HH:mm')).join(' - '))).toEqual(
    expected,
  );
});

test('its times cannot be changed from outside', () => {
  // Ends on the following day, so the first part ends at midnight of the 11th.
  const [first] = Meeting.parseMultiple([{ ...meetingJson, endTime: '2026-03-11T09:00:00-04:00' }]);
  // On an ordinary moment these four calls would change it in place.
  first?.startTime?.add(1, 'hour');
  first?.startTime?.minute(30);
  first?.startTime?.utc();
  first?.endTime?.startOf('month');
  expect(first?.startTime?.format()).toBe('2026-03-10T08:00:00-04:00');
  expect(first?.endTime?.format()).toBe('2026-03-11T00:00:00-04:00');
  // A clone is free to change: 08:00 plus an hour is 9.
  expect(first?.startTime?.clone().add(1, 'hour').hour()).toBe(9);
});
