import moment, { type Moment } from 'moment-timezone';
import { type Asked, playService, signedInStore } from '../../main/testing/service';
import { ana, anaJson, benJson, cleoJson, danJson, meetingJson } from '../../models/examples';
import { Meeting } from '../../models/meeting';
import { nightJson } from '../../models/trades/examples';
import { parseSchedule } from '../../models/trades/parse';
import { RecurrencesInvitationAnswerKind } from '../editing/eventChanges';
import { deleteMeeting } from '../editing/meeting/meetingActions';
import { acknowledgeError } from './errorState';
import {
  answerRecEvent,
  confirmEvent,
  deleteSchedule,
  fetchAssignableEvents,
  fetchAttendees,
  findMeeting,
} from './eventActions';
import { offsetText } from './eventBodies';
import { areAttendeesLoaded, getAttendees } from './eventState';
import { fetchEvents } from './personalCalendarActions';
import { findEvent } from './personalCalendarState';

const meeting = Meeting.parse(meetingJson);
const single = Meeting.parse({ ...meetingJson, id: 46, isRecurrent: false });

const service = playService();
let store: ReturnType<typeof signedInStore>;
beforeEach(() => {
  store = signedInStore();
});

describe('answers', () => {
  const accept = `PATCH api/v2/accounts/${ana.id}/events/${single.id}`;
  const acceptSeries = `PATCH api/v2/accounts/${ana.id}/recurrent_events/${meeting.id}`;

  test('a refused one fails, and stays until somebody has told of it', async () => {
    service.answers = { [accept]: 500 };
    await expect(store.dispatch(confirmEvent(single))).rejects.toMatchObject({ status: 500 });
    expect(store.getState().error.event).toMatchObject({ status: 500 });
    store.dispatch(acknowledgeError());
    expect(store.getState().error.event).toBeUndefined();
  });

  test.each([
    ['stands when the meeting has it', 'yes', undefined],
    ['fails when the meeting has none', 'unanswered', { status: 503 }],
  ])('one without a reply %s', async (_, answer, error) => {
    service.answers = { [accept]: 503, [`GET api/v2/meeting_events/${single.id}`]: { ...meetingJson, answer } };
    await store.dispatch(confirmEvent(single.set('answer', 'unanswered'))).catch(() => {});
    expect(store.getState().error.event).toEqual(error && expect.objectContaining(error));
    expect(store.getState().event.answers).toHaveLength(error ? 0 : 1);
  });

  test('one that was taken stands, whatever fails after it', async () => {
    service.answers = { [accept]: {} };
    const onUpdated = jest.fn();
    await store.dispatch(confirmEvent(single, onUpdated));
    expect(onUpdated).not.toHaveBeenCalled();
    expect(store.getState().error.event).toBeUndefined();
  });

  test('an occurrence is answered and read again by its own start', async () => {
    service.answers = {
      [acceptSeries]: {},
      [`GET api/v2/meeting_events/${meeting.id}`]: { ...meetingJson, answer: 'yes' },
    };
    const onUpdated = jest.fn();
    await store.dispatch(answerRecEvent(meeting, RecurrencesInvitationAnswerKind.YES_CURRENT, onUpdated));
    expect(onUpdated).toHaveBeenCalledWith(expect.objectContaining({ answer: 'yes' }));
    expect(service.asked).toMatchObject([
      { line: acceptSeries, query: { answer_kind: 'yes_current', selected_datetime: meetingJson.startTime } },
      { line: 'GET api/v2.2/schedule_events/' },
      {
        line: `GET api/v2/meeting_events/${meeting.id}`,
        query: { selected_date: offsetText(moment(meetingJson.startTime)) },
      },
      // The bell counts it no more.
      { line: 'GET api/v2/notifications' },
    ]);
  });
});

describe('a day of a series that isn’t there any more', () => {
  const on = (startTime: string, changes = {}) => ({ ...meetingJson, startTime, ...changes });
  const [next, moved] = ['2026-03-17T08:00:00-04:00', '2026-03-11T15:00:00-04:00'];
  const lists = { absences: [], marketplace: [], pendingAssignments: [], schedules: [] };
  const before = [on(meetingJson.startTime), on(next), on('2026-03-09T08:00:00-04:00', { id: 48 })];

  test.each([
    ['was moved by itself', [...before.slice(1), on(moved, { id: 49, isRecurrent: false })], moved],
    ['was moved with the others', [on(moved), on('2026-03-18T15:00:00-04:00')], moved],
    ['was cancelled, whatever else of that name there is', before.slice(1), undefined],
    [
      'was cancelled, though the next month wasn’t held',
      [...before.slice(1), on('2026-03-24T08:00:00-04:00')],
      undefined,
    ],
    ['was cancelled when somebody else began to use its name', [on(moved, { id: 49, ownerAccountId: 4 })], undefined],
  ])('%s', async (_, meetings, start) => {
    service.answers = {
      'GET api/v2.2/schedule_events/': { events: { ...lists, meetings } },
      [`GET api/v2/meeting_events/${meeting.id}`]: on(start && meetings[0]?.startTime === start ? start : next),
      'GET api/v2/meeting_events/49': on(moved, { id: 49 }),
    };
    const found = store.dispatch(findMeeting(meeting, Promise.resolve(Meeting.parseMultiple(before))));
    if (start) expect((await found).startText).toBe(start);
    else await expect(found).rejects.toMatchObject({ status: 404 });
  });

  test('leads to the next one when it had gone before anything was known', async () => {
    service.answers = { [`GET api/v2/meeting_events/${meeting.id}`]: on(next) };
    const known = Promise.resolve(Meeting.parseMultiple(before.slice(1)));
    expect((await store.dispatch(findMeeting(meeting, known))).startText).toBe(next);
  });
});

describe('taking a task off', () => {
  const task = parseSchedule(nightJson);
  const lists = { absences: [], meetings: [], marketplace: [], pendingAssignments: [] };
  const month = (schedules: object[]) => ({ events: { ...lists, schedules } });
  const calendar = 'GET api/v2.2/schedule_events/';
  const isShown = () => findEvent(store.getState(), task.id) !== undefined;

  test.each([
    ['is gone with the next answer', month([]), false],
    ['stays where the group has to approve it', month([nightJson]), true],
    ['stays until the calendar has told of it', 500, true],
  ])('%s', async (_, next, shown) => {
    service.answers = { [calendar]: month([nightJson]), [`DELETE api/v2/schedule_events/${task.id}`]: {} };
    await store.dispatch(fetchEvents(task.startTime as Moment));
    service.answers[calendar] = next;
    await store.dispatch(deleteSchedule(task));
    expect(isShown()).toBe(shown);
  });
});

describe.each([
  ['a meeting', `meeting_events/${single.id}`, deleteMeeting(single, true)],
  ['a task', `schedule_events/${parseSchedule(nightJson).id}`, deleteSchedule(parseSchedule(nightJson))],
])('%s', (_, path, deletion) => {
  test('that has gone already counts as deleted', async () => {
    service.answers = { [`DELETE api/v2/${path}`]: 404 };
    await store.dispatch(deletion);
    expect(store.getState().error.event).toBeUndefined();
  });

  test('that may not be deleted stays', async () => {
    service.answers = { [`DELETE api/v2/${path}`]: 403 };
    await expect(store.dispatch(deletion)).rejects.toMatchObject({ status: 403 });
  });
});

describe('a deletion without an answer', () => {
  const lists = { absences: [], marketplace: [], pendingAssignments: [], schedules: [] };
  const day = (meetings: object[]) => ({ 'GET api/v2.2/schedule_events/': { events: { ...lists, meetings } } });
  const night = parseSchedule(nightJson);
  const shift = (now: object | number) => ({ [`GET api/v2.2/schedule_events/${night.id}`]: now });

  test.each([
    ['a meeting that has gone', deleteMeeting(single, true), day([]), true],
    [
      'a meeting that is still there',
      deleteMeeting(single, true),
      day([{ ...meetingJson, id: single.id, isRecurrent: false }]),
      false,
    ],
    ['a task that has gone', deleteSchedule(night), shift(404), true],
    ['a task that somebody else has by now', deleteSchedule(night), shift({ ...nightJson, account: benJson }), true],
    ['a task that the user may not see any more', deleteSchedule(night), shift(403), true],
    ['a task that the user still has', deleteSchedule(night), shift(nightJson), false],
  ])('%s', async (_, deletion, answers, isDeleted) => {
    service.answers = { '*': 'lost', ...answers };
    const deleted = store.dispatch(deletion);
    await (isDeleted ? deleted : expect(deleted).rejects.toThrow());
  });
});

describe('attendees', () => {
  const path = (id?: number) => `GET api/v2/attendees/${id}`;
  const people = [anaJson, benJson, cleoJson, danJson].map((account) => ({ account, answer: 'yes' }));
  const held = (of: Meeting) => ({
    attendees: getAttendees(store.getState(), of).map(({ account }) => account?.id),
    loaded: areAttendeesLoaded(store.getState(), of),
  });

  test.each([
    ['an empty page', [people.slice(0, 2), people.slice(2), []]],
    ['a page that repeats', [people, people]],
  ])('they come page by page up to %s', async (_, pages) => {
    service.answers = { [path(45)]: ({ query }: Asked) => pages[Number(query.page ?? 0)] };
    await store.dispatch(fetchAttendees(meeting));
    expect(held(meeting)).toEqual({ attendees: [1, 2, 3, 4], loaded: true });
    expect(service.asked).toHaveLength(pages.length);
  });

  test('each meeting and occurrence has its own, as its last load has brought them', async () => {
    const other = meeting.set('id', 47);
    service.answers = { [path(45)]: ({ query }: Asked) => (query.page ? [] : people), [path(47)]: [] };
    const answer = service.hold(path(47));
    const late = store.dispatch(fetchAttendees(other));
    for (const next of [meeting, other, single]) await store.dispatch(fetchAttendees(next));
    answer(people);
    await late;
    expect(held(meeting)).toEqual({ attendees: [1, 2, 3, 4], loaded: true });
    expect(held(other)).toEqual({ attendees: [], loaded: true });
    const nextWeek = meeting.set('startText', '2026-03-16T09:00:00-04:00');
    for (const unknown of [single, nextWeek]) expect(held(unknown)).toEqual({ attendees: [], loaded: false });
  });
});

describe('what pickers offer', () => {
  const tasks = 'GET api/v2/schedule_events/assignables';
  const [monday, tuesday] = [moment('2026-03-09'), moment('2026-03-10')];
  const offered = () => store.getState().event.assignableGroups.map(({ id }) => id);

  test('the tasks of another day don’t stay when a load fails', async () => {
    service.answers = { [tasks]: { groups: [{ id: 11, availableEvents: [] }] } };
    await store.dispatch(fetchAssignableEvents(monday));
    expect(offered()).toEqual([11]);
    service.answers = { [tasks]: 500 };
    await store.dispatch(fetchAssignableEvents(tuesday));
    expect(offered()).toEqual([]);
  });

  test('nor do they come late', async () => {
    service.answers = { [tasks]: 500 };
    const come = service.hold(tasks);
    const former = store.dispatch(fetchAssignableEvents(monday));
    await store.dispatch(fetchAssignableEvents(tuesday));
    come({ groups: [{ id: 11, availableEvents: [] }] });
    await former;
    expect(offered()).toEqual([]);
  });
});
