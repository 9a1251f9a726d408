/*
 * Checks how events get their group, their clock times and their day span from JSON. Times arrive
 * either as full timestamps or as a date with minutes after midnight, and both lead to the same
 * questions about whole and multiple days.
 */
import moment from 'moment-timezone';
import { Event } from './event';
import { Group } from './group';

// Set before any event is parsed, because the expected offsets and day boundaries are those of
// this zone.
moment.tz.setDefault('America/Toronto');

test('a summary names the group by the groups of the session, else by the event itself', () => {
  const groups = [new Group({ id: 11, acronym: 'EMERG' })];
  const summary = { id: 5, name: 'Triage', start: '2026-03-10T08:00:00-04:00', end: '2026-03-10T16:00:00-04:00' };
  expect(Event.parse({ ...summary, groupId: 11 }, groups).group).toMatchObject({ id: 11, acronym: 'EMERG' });
  expect(Event.parse({ ...summary, groupId: 12 }, groups).group).toMatchObject({ id: 12, acronym: 'Triage' });
  expect(Event.parse(summary, groups).group).toBeUndefined();
});

// 510 minutes mean 08:30 on the clock. Adding them to midnight as elapsed time would give 09:30 on
// March 8 and 07:30 on November 1. An end of 1440 reads as midnight without making a second day.
test.each([
  ['an ordinary day', '2026-03-10', '2026-03-10T08:30:00-04:00'],
  ['the day that loses an hour', '2026-03-08', '2026-03-08T08:30:00-04:00'],
  ['the day that gains an hour', '2026-11-01', '2026-11-01T08:30:00-05:00'],
])('a time given as minutes of %s is that time on the clock', (_, startDate, expected) => {
  const event = Event.parse({ id: 5, startDate, startMoment: 510, endDate: startDate, endMoment: 1440 }, []);
  expect(event.startTime?.format()).toBe(expected);
  expect(event.endTime?.format('HH:mm')).toBe('00:00');
  expect(event.isOnMultipleDays()).toBe(false);
});

// An end at exactly midnight doesn't count as another day. The first row is a whole day although
// allday is false, so the times alone can make it one.
test.each([
  ['2026-03-10T00:00:00-04:00', '2026-03-11T00:00:00-04:00', { allDay: true, multipleDays: false }],
  ['2026-03-10T22:00:00-04:00', '2026-03-11T00:00:00-04:00', { allDay: false, multipleDays: false }],
  ['2026-03-10T22:00:00-04:00', '2026-03-11T02:00:00-04:00', { allDay: false, multipleDays: true }],
  // In UTC these are two days, in the account's zone it is one.
  ['2026-03-10T23:00:00Z', '2026-03-11T03:00:00Z', { allDay: false, multipleDays: false }],
])('from %s to %s', (start, end, expected) => {
  const event = Event.parse({ id: 5, start, end, allday: false }, []);
  expect({ allDay: event.isAllDay(), multipleDays: event.isOnMultipleDays() }).toEqual(expected);
});
