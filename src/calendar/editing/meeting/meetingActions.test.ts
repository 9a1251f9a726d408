import moment from 'moment-timezone';
import { playService, signedInStore } from '../../../main/testing/service';
import { ana, ben, cleo, meetingJson } from '../../../models/examples';
import { Meeting } from '../../../models/meeting';
import { RecurrencesAnswerKind } from '../eventChanges';
import { createNewEvent, updateEvent } from './meetingActions';
import {
  clearNewEventData,
  setMeetingToModify,
  updateEventDescription,
  updateEventGuests,
  updateEventTitle,
} from './meetingState';

const service = playService();
const others = { absences: [], marketplace: [], pendingAssignments: [], schedules: [] };
const created = {
  ...meetingJson,
  id: 70,
  name: 'Rounds',
  ownerAccountId: ana.id,
  isRecurrent: false,
  rrule: undefined,
};
const later = { startTime: '2026-03-10T15:00:00-04:00', endTime: '2026-03-10T16:00:00-04:00' };

test.each([
  ['exists when the calendar has got it', [meetingJson], [meetingJson, created], true],
  ['doesn’t when the calendar hasn’t', [meetingJson], [meetingJson], false],
  ['isn’t another one of that day', [], [{ ...created, ...later }], false],
  ['isn’t one of that name and hour that stood there before', [created], [created], false],
  ['isn’t a colleague’s of that name and hour', [], [{ ...created, ownerAccountId: ben.id }], false],
])('a meeting whose creation had no answer %s', async (_, before, after, isCreated) => {
  const store = signedInStore();
  store.dispatch(clearNewEventData(moment(meetingJson.startTime)));
  store.dispatch(updateEventTitle('Rounds'));
  const hold = (meetings: object[]) => {
    service.answers['GET api/v2.2/schedule_events/'] = { events: { ...others, meetings } };
  };
  hold(before);
  service.answers[`POST api/v2/accounts/${ana.id}/events`] = () => {
    hold(after);
    return 'lost';
  };
  const creation = store.dispatch(createNewEvent('form', false, false));
  await (isCreated ? creation : expect(creation).rejects.toThrow());
});

test('what is changed after a save in doubt changes the meeting that was made', async () => {
  const store = signedInStore();
  store.dispatch(clearNewEventData(moment(meetingJson.startTime)));
  store.dispatch(updateEventTitle('Rounds'));
  const create = `POST api/v2/accounts/${ana.id}/events`;
  const calendar = 'GET api/v2.2/schedule_events/';
  const update = `PUT api/v2/accounts/${ana.id}/events/70`;
  service.answers = { [calendar]: { events: { ...others, meetings: [] } }, [update]: {} };
  service.answers[create] = () => {
    service.answers[calendar] = 'lost';
    return 'lost';
  };
  const save = () => store.dispatch(createNewEvent('form in doubt', false, false));
  await expect(save()).rejects.toThrow();
  store.dispatch(updateEventTitle('Night rounds'));
  store.dispatch(updateEventDescription('Bring the list'));
  service.answers[calendar] = { events: { ...others, meetings: [created] } };
  await save();
  expect(service.lines()).toEqual([calendar, create, calendar, calendar, update]);
});

describe('a change without an answer', () => {
  const series = Meeting.parse(meetingJson);
  const change = `PUT api/v2/accounts/${ana.id}/recurrent_events/45`;
  const renamed = { ...meetingJson, name: 'Rounds' };
  const takenOut = { ...renamed, id: 71, isRecurrent: false, rrule: '' };
  const invited = (...accounts: (typeof ana)[]) => accounts.map((account) => ({ account, answer: 'yes' }));

  test.each([
    ['a day that has left its series', updateEventTitle('Rounds'), takenOut, [ana, ben], { id: 71 }],
    ['a series with its new name', updateEventTitle('Rounds'), renamed, [ana, ben], { id: 45 }],
    ['one that is as it was', updateEventTitle('Rounds'), meetingJson, [ana, ben], undefined],
    ['another guest', updateEventGuests([ana, cleo]), meetingJson, [ana, cleo], { id: 45 }],
    ['the guest of before', updateEventGuests([ana, cleo]), meetingJson, [ana, ben], undefined],
  ])('is looked up: %s', async (_, edit, now, guests, saved) => {
    const store = signedInStore();
    store.dispatch(setMeetingToModify(series, [ana, ben]));
    store.dispatch(edit);
    service.answers = {
      [change]: 'lost',
      'GET api/v2.2/schedule_events/': { events: { ...others, meetings: [now] } },
      [`GET api/v2/attendees/${now.id}`]: invited(...guests),
    };
    const saving = store.dispatch(updateEvent('form', false, series, RecurrencesAnswerKind.ONLY_THIS));
    if (saved) expect(await saving).toMatchObject(saved);
    else await expect(saving).rejects.toThrow();
  });
});
