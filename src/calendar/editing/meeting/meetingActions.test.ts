import moment from 'moment-timezone';
import { playService, signedInStore } from '../../../main/testing/service';
import { ana, meetingJson } from '../../../models/examples';
import { createNewEvent, getCreation } from './meetingActions';
import { clearNewEventData, updateEventDescription, updateEventTitle } from './meetingState';

const service = playService();
const create = `POST api/v2/accounts/${ana.id}/events`;
const calendar = 'GET api/v2.2/schedule_events/';
const others = { absences: [], marketplace: [], pendingAssignments: [], schedules: [] };
const created = { ...meetingJson, id: 70, name: 'Rounds', isRecurrent: false, rrule: undefined };
const later = { startTime: '2026-03-10T15:00:00-04:00', endTime: '2026-03-10T16:00:00-04:00' };

test.each([
  ['is sent again when the calendar hasn’t got it', [meetingJson], false, [calendar, create]],
  ['isn’t another one of that day', [{ ...created, ...later }], false, [calendar, create]],
  ['is the one that the calendar has got', [meetingJson, created], false, [calendar]],
  ['gets what was written since', [created], true, [calendar, `PUT api/v2/accounts/${ana.id}/events/70`]],
  [
    'gets it on all its days',
    [{ ...created, isRecurrent: true }],
    true,
    [calendar, `PUT api/v2/accounts/${ana.id}/recurrent_events/70`],
  ],
])('a meeting whose creation had no answer %s', async (_, meetings, isChanged, lines) => {
  const store = signedInStore();
  store.dispatch(clearNewEventData(moment(meetingJson.startTime)));
  store.dispatch(updateEventTitle('Rounds'));
  const creation = store.dispatch(getCreation());
  if (isChanged) store.dispatch(updateEventDescription('Bring the list'));
  service.answers = { [create]: created, [calendar]: { events: { ...others, meetings } }, [lines[1] ?? '']: created };

  await store.dispatch(createNewEvent(false, false, creation));
  expect(service.lines()).toEqual(lines);
});
