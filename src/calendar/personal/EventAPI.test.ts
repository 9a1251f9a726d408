import moment from 'moment-timezone';
import { setupApiAndWebSocketUrl } from '../../main/rest/environment';
import { Assignable } from '../../models/assignableEvent';
import { Attachment } from '../../models/attachment';
import { ana, ben, emergency } from '../../models/examples';
import { List } from '../../models/list';
import { defaultMeetingState } from '../editing/meeting/meetingState';
import { Absence } from './absence';
import { EventAPI } from './EventAPI';
import type { AbsenceRequest } from './eventBodies';

moment.tz.setDefault('America/Toronto');
const start = moment.tz('2026-03-10T08:00:00', 'America/Toronto');
const startText = '2026-03-10T08:00:00-04:00';
const written = encodeURIComponent(startText);

const form = {
  ...defaultMeetingState(),
  eventTitle: 'Rounds',
  start,
  end: start.clone().add(1, 'hour'),
  newGuests: [ana, emergency, new List({ id: 7 }), ben],
  newAttachments: [new Attachment({ id: 31 })],
};
const formBody = {
  allday: false,
  attendees: [ana.id, ben.id],
  groupList: [emergency.id],
  description: '',
  location: '',
  notifyOwner: true,
  start: '2026-03-10T12:00:00.000Z',
  end: '2026-03-10T13:00:00.000Z',
  name: 'Rounds',
  notify: false,
  attachment_ids: [31],
};
const { dtend, rrule } = { dtend: start, rrule: 'FREQ=DAILY;INTERVAL=1' };

const tasks = [12, 11, 12].map((groupId, index) => new Assignable({ id: index, groupId, startTime: start }));
const requirementOf = (id: number) => ({ id, allDay: false, startTime: '2026-03-10T12:00:00.000Z' });

const absent: AbsenceRequest = {
  id: 11,
  enabled: true,
  absencesRestrictionEnabled: false,
  restriction: 'both',
  currentSlots: [{ mnemonic: 'morning' }],
};
const groups = [absent, { ...absent, id: 12, currentSlots: [] }, { ...absent, id: 13, enabled: false }];
const absenceGroup = { absencesRestrictionEnabled: false, restriction: 'both' };
const absence = {
  accountId: 1,
  comment: '',
  dates: [{ startDate: '2026-03-10', endDate: '2026-03-10' }],
};

test.each<[string, () => Promise<unknown>, string, object | null]>([
  [
    'the tasks of a day',
    () => EventAPI.fetchAssignableEvents('t', start),
    `GET api/v2/schedule_events/assignables?date=${encodeURIComponent('Tue Mar 10 2026 08:00:00 GMT-0400')}`,
    null,
  ],
  [
    'tasks, by group',
    () => EventAPI.addNewEvents('t', tasks, { 12: 'Please' }),
    'POST api/v2.1/schedule_events?',
    {
      groups: [
        { id: '11', requirements: [requirementOf(1)] },
        { id: '12', requirements: [requirementOf(0), requirementOf(2)], request_comment: 'Please' },
      ],
    },
  ],
  [
    'a single meeting',
    () => EventAPI.createNewEvent('t', 1, form, false, true),
    'POST api/v2/accounts/1/events?',
    { ...formBody, distributionList: [7], convocation: true },
  ],
  [
    'a series',
    () => EventAPI.createNewEvent('t', 1, form, false, false, { rrule, dtend }),
    'POST api/v2/accounts/1/recurrent_events?',
    { ...formBody, distributionList: [7], convocation: false, rrule, dtend: '2026-03-10T12:00:00.000Z' },
  ],
  [
    'a part of a series',
    () => EventAPI.updateRecurringEvent('t', 1, form, 45, false, startText, 'current', rrule, false),
    `PUT api/v2/accounts/1/recurrent_events/45?answer_kind=current&selected_date=${written}`,
    { ...formBody, distributionLists: [7], rrule },
  ],
  [
    'a series that ends',
    () => EventAPI.updateRecurringEvent('t', 1, form, 45, false, startText, 'current', '', true),
    `PUT api/v2/accounts/1/recurrent_events/45?change_type=true&selected_date=${written}`,
    { ...formBody, distributionLists: [7], rrule: '' },
  ],
  [
    'a whole series',
    () => EventAPI.updateRecurringEvent('t', 1, form, 45, false, startText, undefined, rrule, false),
    `PUT api/v2/accounts/1/recurrent_events/45?change_type=false&selected_date=${written}`,
    { ...formBody, distributionLists: [7], rrule },
  ],
  [
    'the deletion of a part',
    () => EventAPI.deleteRecMeeting('t', 45, startText, 'current'),
    `DELETE api/v2/meeting_events/45/recurring?answer_kind=current&selected_date=${written}`,
    null,
  ],
  [
    'the deletion of a series',
    () => EventAPI.deleteRecMeeting('t', 45, startText, 'all', false),
    `DELETE api/v2/meeting_events/45/recurring?answer_kind=all&selected_date=${written}`,
    { notify: false },
  ],
  [
    'an occurrence, at the time of the account',
    () => EventAPI.fetchMeetingDetail('t', 45, '2026-03-10T12:00:00.000Z'),
    `GET api/v2/meeting_events/45?selected_date=${written}`,
    null,
  ],
  [
    'the first attendees',
    () => EventAPI.fetchAttendees('t', 45, 0, startText),
    `GET api/v2/attendees/45?selected_date=${written}`,
    null,
  ],
  [
    'guests to invite',
    () =>
      EventAPI.fetchAvailableAttendeesForEventOrConvocation('t', '', 20, 1, false, {
        accounts: [1, 2],
        groups: [],
        lists: [],
      }),
    'GET api/v2/event/attendees/search?per_page=20&page=1&excluded_accounts=1%2C2',
    null,
  ],
  [
    'handing over',
    () => EventAPI.sendOwnershipTransfer('t', ben, '', 45, false, false, false),
    'POST api/v2/meeting_events/45/ownership_transfer?keep_owner_as_attendee=false&notify_receiver=false&notify_owner=false',
    { to_account_id: ben.id, message: '' },
  ],
  [
    'an absence to check',
    () => EventAPI.validateAbsence('t', 1, start, start, groups, ''),
    'POST api/v2.1/mass_absences/group_validation?',
    { ...absence, groups: [{ ...absenceGroup, groupId: 11, slots: ['morning'] }] },
  ],
  [
    'an absence',
    () => EventAPI.addAbsence('t', 1, start, start, groups, ''),
    'POST api/v2.1/mass_absences?force=1',
    {
      ...absence,
      groups: [
        { ...absenceGroup, groupId: 11, slots: ['morning'] },
        { ...absenceGroup, groupId: 12, slots: [] },
      ],
    },
  ],
  [
    'the end of an absence',
    () =>
      EventAPI.deleteAbsence(
        't',
        new Absence({
          group: emergency,
          categoryId: 3,
          slots: ['morning'],
          restrictionKind: 'both',
          startText: '2026-03-10T00:00:00-04:00',
        }),
      ),
    'DELETE api/v2.1/mass_absences?',
    {
      groups: [
        {
          group_id: emergency.id,
          category_id: 3,
          restriction: 'both',
          slots: ['morning'],
          date: '2026-03-10T00:00:00-04:00',
        },
      ],
    },
  ],
])('%s', async (_, send, line, body) => {
  setupApiAndWebSocketUrl('localhost');
  const request = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('[]'));
  await send();
  const [address, init] = request.mock.calls.at(-1) ?? [];
  expect(`${init?.method} ${`${address}`.replace(/^.*?\/(?=api)/, '')}`).toBe(line);
  expect(init?.body ? JSON.parse(`${init.body}`) : null).toEqual(body);
});
