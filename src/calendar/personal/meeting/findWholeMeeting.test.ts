import moment from 'moment-timezone';
import { meetingJson } from '../../../models/examples';
import { Meeting } from '../../../models/meeting';
import { Events } from '../events';
import { findWholeMeeting } from './findWholeMeeting';

moment.tz.setDefault('America/Toronto');
const [start, end] = ['2026-03-10T22:00:00-04:00', '2026-03-12T02:00:00-04:00'];
const congress = { ...meetingJson, id: 46, isRecurrent: false, startTime: start, endTime: end };
const meetings = Meeting.parseMultiple([meetingJson, congress]);

test('a meeting over several days is one again, unless the calendar holds only some of them', () => {
  const whole = findWholeMeeting(new Events({ meetings }), 46);
  expect([whole?.startTime?.format(), whole?.endTime?.format(), whole?.isMultiDays()]).toEqual([start, end, false]);
  expect(findWholeMeeting(new Events({ meetings: meetings.slice(0, -1) }), 46)).toBeUndefined();
});

test('of a series only the occurrence that was asked for is shown', () => {
  const events = new Events({ meetings });
  expect(findWholeMeeting(events, meetingJson.id, meetingJson.startTime)?.startText).toBe(meetingJson.startTime);
  expect(findWholeMeeting(events, meetingJson.id)).toBeUndefined();
  expect(findWholeMeeting(events, meetingJson.id, '2026-03-17T12:00:00-04:00')).toBeUndefined();
});
