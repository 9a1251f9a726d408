import moment, { type Moment } from 'moment-timezone';
import { configureStore } from '../../app/store';
import { setupApiAndWebSocketUrl } from '../../main/rest/environment';
import { validSession } from '../../main/session/authenticationState';
import { setAccount } from '../../main/session/sessionState';
import { ana, anaJson, benJson, cleoJson, danJson, meetingJson } from '../../models/examples';
import { Meeting } from '../../models/meeting';
import type { Json } from '../../models/record';
import { nightJson } from '../../models/trades/examples';
import { parseSchedule } from '../../models/trades/parse';
import { RecurrencesInvitationAnswerKind } from '../editing/eventChanges';
import { acknowledgeError } from './errorState';
import {
  answerRecEvent,
  closeMeeting,
  confirmEvent,
  deleteSchedule,
  fetchAssignableEvents,
  fetchAttendees,
  fetchMeetingDetail,
  fetchSchedules,
} from './eventActions';
import { fetchEvents } from './personalCalendarActions';
import { findEvent } from './personalCalendarState';

const meeting = Meeting.parse(meetingJson);
const single = Meeting.parse({ ...meetingJson, id: 46, isRecurrent: false });

/** What the service answers, by method and path; a number is a refusal, anything unknown is not found. */
let answers: Record<string, Json>;
let asked: string[];

async function answer(address: string, { method }: RequestInit) {
  const { pathname, searchParams } = new URL(address);
  const line = `${method} ${pathname.slice(1)}`;
  asked.push([line, ...searchParams.values()].join(' '));
  const given = answers[line] ?? 404;
  const json = await (typeof given === 'function' ? given(searchParams) : given);
  const status = typeof json === 'number' ? json : 200;
  return { ok: status === 200, status, headers: new Headers(), json: async () => json };
}

let store: ReturnType<typeof configureStore>;
beforeEach(() => {
  setupApiAndWebSocketUrl('localhost');
  jest.spyOn(globalThis, 'fetch').mockImplementation(answer as never);
  jest.spyOn(console, 'warn').mockImplementation();
  asked = [];
  answers = {};
  store = configureStore();
  store.dispatch(validSession('token'));
  store.dispatch(setAccount(ana));
});
afterEach(() => jest.restoreAllMocks());

/** An answer that comes when the test says so. */
function later() {
  let come: (json: Json) => void = () => {};
  const json = new Promise((resolve) => {
    come = resolve;
  });
  return { json, come };
}

describe('answers', () => {
  const accept = `PATCH api/v2/accounts/${ana.id}/events/${single.id}`;
  const acceptSeries = `PATCH api/v2/accounts/${ana.id}/recurrent_events/${meeting.id}`;

  test('a refused one fails, and stays until somebody has told of it', async () => {
    answers = { [accept]: 500 };
    await expect(store.dispatch(confirmEvent(single))).rejects.toMatchObject({ status: 500 });
    expect(store.getState().error.event).toMatchObject({ status: 500 });
    store.dispatch(acknowledgeError());
    expect(store.getState().error.event).toBeUndefined();
  });

  test('one that was taken stands, whatever fails after it', async () => {
    answers = { [accept]: {} };
    const onUpdated = jest.fn();
    await store.dispatch(confirmEvent(single, onUpdated));
    expect(onUpdated).not.toHaveBeenCalled();
    expect(store.getState().error.event).toBeUndefined();
  });

  test('an occurrence is answered and read again by its own start', async () => {
    answers = { [acceptSeries]: {}, [`GET api/v2/meeting_events/${meeting.id}`]: { ...meetingJson, answer: 'yes' } };
    const onUpdated = jest.fn();
    await store.dispatch(answerRecEvent(meeting, RecurrencesInvitationAnswerKind.YES_CURRENT, onUpdated));
    expect(onUpdated).toHaveBeenCalledWith(expect.objectContaining({ answer: 'yes' }));
    expect(asked).toContain(`${acceptSeries} yes_current ${meetingJson.startTime}`);
    expect(asked).toContain(`GET api/v2/meeting_events/${meeting.id} ${meetingJson.startTime}`);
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
    answers = { [calendar]: month([nightJson]), [`DELETE api/v2/schedule_events/${task.id}`]: {} };
    await store.dispatch(fetchEvents(task.startTime as Moment));
    answers[calendar] = next;
    await store.dispatch(deleteSchedule(task));
    expect(isShown()).toBe(shown);
  });

  test('fails when the service refuses it', async () => {
    await expect(store.dispatch(deleteSchedule(task))).rejects.toMatchObject({ status: 404 });
  });
});

describe('attendees', () => {
  const path = (id?: number) => `GET api/v2/attendees/${id}`;
  const people = [anaJson, benJson, cleoJson, danJson].map((account) => ({ account, answer: 'yes' }));
  const state = () => {
    const { event, meeting: form } = store.getState();
    return {
      attendees: event.attendees.map(({ account }) => account?.id),
      guests: form.guests.map(({ id }) => id),
      loaded: event.attendeesLoaded,
    };
  };

  test.each([
    ['an empty page', [people.slice(0, 2), people.slice(2), []]],
    ['a page that repeats', [people, people]],
  ])('they come page by page up to %s', async (_, pages) => {
    answers = { [path(45)]: (query: URLSearchParams) => pages[Number(query.get('page'))] };
    await store.dispatch(fetchAttendees(meeting));
    expect(state()).toEqual({ attendees: [1, 2, 3, 4], guests: [2, 3, 4], loaded: true });
    expect(asked).toHaveLength(pages.length);
  });

  test('those of another meeting never stand in for a list that failed or is late', async () => {
    const late = later();
    answers = {
      [path(45)]: (query: URLSearchParams) => (query.get('page') ? [] : people),
      [path(47)]: () => late.json,
    };
    await store.dispatch(fetchAttendees(meeting));
    const former = store.dispatch(fetchAttendees(meeting.set('id', 47)));
    const failed = store.dispatch(fetchAttendees(single));
    late.come(people);
    expect(await Promise.all([former, failed])).toEqual([undefined, undefined]);
    expect(state()).toEqual({ attendees: [], guests: [], loaded: false });
  });
});

describe('attachments', () => {
  const file = (id: number, url?: string) => ({ id, name: `${id}.pdf`, url });
  const addressOf = (id: number) => `GET api/v2/accounts/${ana.id}/attachments/${id}`;
  const detailOf = (id: number) => `GET api/v2/meeting_events/${id}`;
  const form = () => store.getState().meeting.newAttachments.map(({ id, url }) => `${id} ${url ?? ''}`);

  test('all belong to the meeting from the start, also one whose address is late or fails', async () => {
    const late = later();
    answers = {
      [detailOf(45)]: { ...meetingJson, attachments: [file(1), file(2), file(3)] },
      [detailOf(46)]: { ...meetingJson, id: 46, attachments: [file(4)] },
      [addressOf(1)]: file(1, 'https://files/1'),
      [addressOf(2)]: () => late.json,
    };
    await store.dispatch(fetchMeetingDetail(45));
    await new Promise(setImmediate);
    expect(form()).toEqual(['1 https://files/1', '2 ', '3 ']);

    await store.dispatch(fetchMeetingDetail(46));
    late.come(file(2, 'https://files/2'));
    await new Promise(setImmediate);
    expect(form()).toEqual(['4 ']);
  });

  test('those of a meeting that was closed don’t get into the next one that is written', async () => {
    const late = later();
    answers = { [detailOf(45)]: () => late.json };
    const load = store.dispatch(fetchMeetingDetail(45));
    store.dispatch(closeMeeting());
    late.come({ ...meetingJson, attachments: [file(1)] });
    await load;
    expect(form()).toEqual([]);
  });
});

describe('what pickers offer', () => {
  const tasks = 'GET api/v2/schedule_events/assignables';
  const shifts = 'GET api/v2.2/schedule_events/skilled_tasks';
  const [monday, tuesday] = [moment('2026-03-09'), moment('2026-03-10')];
  const offered = () => {
    const { assignableGroups, schedules } = store.getState().event;
    return [...assignableGroups, ...schedules].map(({ id }) => id);
  };

  test.each([
    ['tasks', tasks, fetchAssignableEvents, { groups: [{ id: 11, availableEvents: [] }] }, 11],
    ['shifts', shifts, fetchSchedules, [nightJson], nightJson.id],
  ])('the %s of another day neither stay when a load fails nor come back late', async (_, line, fetch, answer, id) => {
    answers = { [line]: answer };
    await store.dispatch(fetch(monday));
    expect(offered()).toEqual([id]);
    answers = { [line]: 500 };
    await store.dispatch(fetch(tuesday));
    expect(offered()).toEqual([]);

    const late = later();
    answers = { [line]: () => late.json };
    const former = store.dispatch(fetch(monday));
    answers = { [line]: 500 };
    await store.dispatch(fetch(tuesday));
    late.come(answer);
    await former;
    expect(offered()).toEqual([]);
  });
});
