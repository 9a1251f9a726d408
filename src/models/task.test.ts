import moment from 'moment-timezone';
import type { AbsenceTopic, MeetingTopic, NotifiedTask } from '../../service/entities/notifications';
import { ana, anaJson, ben, benJson, emergencyJson, meetingJson } from './examples';
import { Task } from './task';
import { nightJson } from './trades/examples';

moment.tz.setDefault('America/Toronto');

const shift: NotifiedTask = { ...nightJson, schedule_event_id: nightJson.id };

const meeting: MeetingTopic = { ...meetingJson, meetingId: meetingJson.id, currentAnswer: 'no' };

const week = [{ startDate: '2026-12-21', endDate: '2026-12-27', allDay: true, slots: [] }];
const absence: AbsenceTopic = {
  id: 901,
  schedule_event_id: 901,
  changeRequestId: 901,
  account: anaJson,
  group: emergencyJson,
  startTime: '2026-12-21T00:00:00-05:00',
  endTime: '2026-12-22T00:00:00-05:00',
  absenceGroups: [{ category: { name: 'Holiday' }, dateRanges: week, restrictions: [] }],
};

test('reads a meeting with the answer and the text that names its occurrence', () => {
  const task = Task.parse(meeting);
  expect(task).toMatchObject({ eventId: 45, startText: meeting.startTime, rrule: meeting.rrule });
  expect([task.isDeclined(), task.isAccepted(), task.isAnAbsence()]).toEqual([true, false, false]);
  expect(Task.parse({ ...meeting, currentAnswer: null }).isDeclined()).toBe(false);
});

test('reads an absence by its first group, whose periods can stand in a restriction', () => {
  expect(Task.parse(absence)).toMatchObject({ name: 'Holiday', dateRanges: week, allDay: true });
  const restricted = { ...absence, absenceGroups: [{ dateRanges: [], restrictions: [{ dateRanges: week }] }] };
  expect(Task.parse(restricted)).toMatchObject({ name: '', dateRanges: week });
  expect(Task.parse(restricted).isAnAbsence()).toBe(true);
});

test.each([
  ['21T00:00', '22T00:00', true],
  ['21T00:00', '22T00:30', true],
  ['21T00:30', '22T00:00', false],
  ['21T00:00', '23T00:00', false],
  ['21T09:00', '22T09:00', false],
])('from %s to %s it is a whole day: %s', (start, end, expected) => {
  const times = { startTime: `2026-12-${start}:00-05:00`, endTime: `2026-12-${end}:00-05:00` };
  expect(Task.parse({ ...shift, ...times }).allDay).toBe(expected);
});

const { meetingId, name } = meeting;
test.each([
  ['an invitation', meeting, true],
  // It comes without a word on whole days.
  ['a handing over', { meetingId, name }, undefined],
])('%s to whole days names the same days in another time zone', (_, topic, allDay) => {
  moment.tz.setDefault('America/Vancouver');
  const times = { startTime: '2026-12-21T00:00:00-05:00', endTime: '2026-12-24T00:00:00-05:00' };
  const task = Task.parse({ ...topic, ...times, allDay });
  moment.tz.setDefault('America/Toronto');
  expect([task.startTime, task.endTime].map((time) => time?.format('D HH:mm'))).toEqual(['21 00:00', '24 00:00']);
  expect(task).toMatchObject({ allDay: true, startText: times.startTime });
});

test('an invitation from midnight to midnight that isn’t for whole days has its hours in another time zone', () => {
  moment.tz.setDefault('America/Regina');
  const times = { startTime: '2026-12-21T00:00:00-05:00', endTime: '2026-12-22T00:00:00-05:00' };
  const task = Task.parse({ ...meeting, ...times, allDay: false });
  moment.tz.setDefault('America/Toronto');
  expect([task.startTime, task.endTime].map((time) => time?.format('D HH:mm'))).toEqual(['20 23:00', '21 23:00']);
  expect(task.allDay).toBe(false);
});

test('is told apart in a list by its id, or by name and start where that is the id of the event', () => {
  expect(Task.parse({ ...shift, id: 7 }).getListingId()).toBe('7');
  expect(Task.parse(shift).getListingId()).toBe('Night/2026-12-21T20:00:00-05:00');
});

test('the shifts of an exchange know from whom and to whom they go', () => {
  const [task] = Task.parseExchanges([{ task: shift, splitted: true, fromAccount: anaJson, targetAccount: benJson }]);
  expect(task).toMatchObject({ id: 501, splitted: true });
  expect([task?.sourceAccount?.id, task?.targetAccount?.id]).toEqual([ana.id, ben.id]);
});
