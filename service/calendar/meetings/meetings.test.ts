/*
 * Runs the meeting requests against a started test service, as several signed-in people, and
 * compares what each of them sees. The tests share one service, whose data and clock are reset
 * before each, so that changes made by one don't reach the next. Most of them read the starting
 * state, send a change as one person and then look again through the eyes of another.
 */
import type { CalendarEvents, Meeting } from '../../entities/calendar';
import { startTestService, type TestService } from '../../testing/client';

let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
// Nine days after the clocks went back.
beforeEach(() => service.ask('POST test/reset', { now: '2026-11-10T09:00:00-05:00' }));
afterAll(() => service.close());

type Person = Awaited<ReturnType<TestService['as']>>;

/**
 * One entry for each occurrence in the range, so a series gives several with the same id. The
 * default days reach from before the change of clocks to early December, which gives the weekly
 * series enough occurrences to take some away.
 */
async function meetings(
  person: Person,
  id: number,
  days = 'startDate=2026-10-25&endDate=2026-12-05',
): Promise<Meeting[]> {
  const { body } = await person.ask(`GET api/v2.2/schedule_events/?${days}`);
  return (body.events as CalendarEvents).meetings.filter((meeting) => meeting.id === id);
}

test('an answer shows on both sides, settles the invitation and is told to the owner', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  // Reads the first entry of the counts, which is the one that grows when Luc says yes below.
  const yesCount = async (person: Person) => (await meetings(person, 405))[0]?.countPerAnswers[0]?.count;
  const notices = async (person: Person, logs = '') => {
    const { body } = await person.ask(`GET api/v2/notifications?page=1&per_page=100${logs}`);
    return body.data.notifications.filter((entry: { topic: { meetingId?: number } }) => entry.topic.meetingId === 405);
  };
  expect([await yesCount(ada), (await notices(luc)).length]).toEqual([2, 1]);
  await luc.ask('PATCH api/v2/accounts/102/events/405', { answer: true });
  // Ada and Luc see the same third yes, and the invitation has left Luc's list because answering
  // withdraws the guest's notices about the meeting.
  expect([await yesCount(ada), await yesCount(luc), (await notices(luc)).length]).toEqual([3, 3, 0]);
  // The owner's notice is filed as a log entry, so it is asked for with `logs=true`.
  expect((await notices(ada, '&logs=true'))[0]).toMatchObject({
    kind: 'update_participant',
    initiatedBy: { id: 102 },
    topic: { currentAnswer: 'yes' },
  });
});

test('the answer to one occurrence leaves the others alone, the answer to all replaces it', async () => {
  const ada = await service.as('ada.moreau');
  const answers = async () => (await meetings(ada, 402)).map(({ answer }) => answer);
  const [, second] = await meetings(ada, 402);
  // The kind joins an answer and its reach: `no_current` is a no to the selected occurrence alone.
  const answer = (kind: string) =>
    ada.ask(
      `PATCH api/v2/accounts/101/recurrent_events/402?answer_kind=${kind}&selected_datetime=${second?.startTime}`,
    );
  await answer('no_current');
  expect(await answers()).toEqual(['unanswered', 'no', 'unanswered', 'unanswered']);
  await answer('yes_current_and_next');
  // The second occurrence now has two replies that cover it, the no from before and this yes; the
  // later one counts. The first lies before the range of both and stays unanswered.
  expect(await answers()).toEqual(['unanswered', 'yes', 'yes', 'yes']);
  // An answer to all clears the earlier replies, so neither the no nor the yes from above shows
  // through.
  await answer('no_all');
  expect(await answers()).toEqual(['no', 'no', 'no', 'no']);
});

test('a series keeps its time on the clocks, and loses the occurrences that its owner deletes', async () => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  const starts = async () => (await meetings(ann, 404)).map(({ startTime }) => startTime);
  const all = await starts();
  // The offset moves from -04:00 to -05:00 between these two Thursdays while the time stays 07:15:
  // occurrences follow the owner's clocks, not a fixed number of hours.
  expect(all.slice(0, 2)).toEqual(['2026-10-29T07:15:00-04:00', '2026-11-05T07:15:00-05:00']);
  const remove = (person: Person, start: string | undefined, kind: string) =>
    person.ask(`DELETE api/v2/meeting_events/404/recurring?answer_kind=${kind}&selected_date=${start}`);
  // Ann is a guest and not the owner, so she is refused. The lists below also show that nothing
  // was deleted by it.
  expect((await remove(ann, all[2], 'all')).status).toBe(403);
  await remove(ada, all[2], 'current');
  expect(await starts()).toEqual([...all.slice(0, 2), ...all.slice(3)]);
  await remove(ada, all[4], 'current_and_next');
  // The fifth and all later ones are gone because the rule now ends before it. The third stays
  // away as well: cutting the rule leaves the cancelled starts as they are.
  expect(await starts()).toEqual([all[0], all[1], all[3]]);
  await remove(ada, all[0], 'all');
  expect(await starts()).toEqual([]);
});

test('guests hear of a cancelled meeting only when they are to be told', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const kinds = async () => {
    const { body } = await luc.ask('GET api/v2/notifications?page=1&per_page=100');
    return body.data.notifications
      .filter((entry: { topic: { meetingId?: number } }) => entry.topic.meetingId === 405)
      .map((entry: { kind: string }) => entry.kind);
  };
  await ada.ask('DELETE api/v2/meeting_events/405', { notify: true });
  // Only the cancellation is left: the invitation that Luc had is withdrawn before he is told. The
  // kind is the one for a single meeting, as 405 has no rule.
  expect(await kinds()).toEqual(['cancel_event']);
  expect(await meetings(luc, 405)).toEqual([]);
  // Brings meeting 405 back, so that it can be deleted a second time, now without `notify`.
  await service.ask('POST test/reset', {});
  const again = await service.as('ada.moreau');
  await again.ask('DELETE api/v2/meeting_events/405', {});
  expect((await again.ask('GET api/v2/meeting_events/405')).status).toBe(404);
});

/** What the form of the ward round sends, with changes. */
const form = (changes: object) => ({
  name: 'Ward round',
  allday: false,
  start: '2026-11-12T13:00:00.000Z',
  end: '2026-11-12T13:30:00.000Z',
  attendees: [2, 3],
  attachment_ids: [],
  rrule: 'FREQ=WEEKLY;INTERVAL=1;BYDAY=TH',
  ...changes,
});

// Each row gives the reach, the times of the rounds on 5, 12 and 19 November, and how many of them
// bear the new name. The change is made on the 12th and moves 07:15 to 08:00, which is 13:00 UTC
// in the form.
test.each([
  ['current', '07:15 08:00 07:15', 1],
  ['current_and_next', '07:15 08:00 08:00', 2],
  ['all', '08:00 08:00 08:00', 3],
])('a change of %s reaches so far', async (kind, expected, changed) => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  const selected = '2026-11-12T07:15:00-05:00';
  const change = `PUT api/v2/accounts/101/recurrent_events/404?answer_kind=${kind}&selected_date=${selected}`;
  const { body } = await ada.ask(change, form({ name: 'Late round' }));
  // Holds for `all` too, although that series begins on 29 October: the answer names the
  // occurrence of the 12th. The form's day is carried back by 14 days to move the first
  // occurrence, and the weekly rule leads to the 12th again.
  expect(body.nearestOccurrence).toBe('2026-11-12T08:00:00-05:00');
  const { body: detail } = await ada.ask(
    `GET api/v2/meeting_events/${body.id}?selected_date=${body.nearestOccurrence}`,
  );
  // An occurrence taken out alone becomes a meeting without a rule; with the later ones it remains
  // a series.
  expect(detail).toMatchObject({
    name: 'Late round',
    startTime: body.nearestOccurrence,
    isRecurrent: kind !== 'current',
  });

  const { events } = (await ann.ask('GET api/v2.2/schedule_events/?startDate=2026-11-05&endDate=2026-11-19')).body;
  // Matches "Ward round" and "Late round" alike, so the old part and the new one are seen
  // together.
  const rounds = (events as CalendarEvents).meetings.filter(({ name }) => / round$/.test(name));
  expect(rounds.map(({ startTime }) => startTime.slice(11, 16)).join(' ')).toBe(expected);
  expect(rounds.filter(({ name }) => name === 'Late round').length).toBe(changed);
});

test('a new meeting invites each person once, a changed one loses whom the form leaves out', async () => {
  const [ada, ann, luc] = [await service.as('ada.moreau'), await service.as('ann.lee'), await service.as('luc.gagnon')];
  const invitation = form({
    notify: true,
    rrule: undefined,
    attendees: [2, 102],
    distributionList: [12],
    groupList: [12],
  });
  const { body } = await ada.ask('POST api/v2/accounts/101/events', invitation);
  // Guests are keyed by account, so whoever is named by more than one of the three fields still
  // has one entry.
  expect((await ada.ask(`GET api/v2/attendees/${body.id}`)).body.length).toBe(13);
  await luc.ask(`PATCH api/v2/accounts/102/events/${body.id}`, { answer: true });
  // Luc is on both forms and keeps his yes; Ann is left out of this one and can no longer open the
  // meeting.
  await ada.ask(`PUT api/v2/accounts/101/events/${body.id}`, form({ attendees: [101, 102] }));
  expect((await ann.ask(`GET api/v2/meeting_events/${body.id}`)).status).toBe(403);
  expect((await luc.ask(`GET api/v2/meeting_events/${body.id}`)).body).toMatchObject({ answer: 'yes' });
  expect((await luc.ask(`PUT api/v2/accounts/102/events/${body.id}`, form({}))).status).toBe(403);
});

test('a meeting is handed over, and only these two know of it before', async () => {
  const [ada, luc, lea] = [
    await service.as('ada.moreau'),
    await service.as('luc.gagnon'),
    await service.as('lea.okafor'),
  ];
  const transferOf = async (person: Person) =>
    (await person.ask('GET api/v2/meeting_events/411')).body.pendingOwnershipTransfer;
  expect([await transferOf(ada), await transferOf(luc), await transferOf(lea)]).toEqual([true, true, false]);
  const answer = (person: Person, action: string) =>
    person.ask('PATCH api/v2/meeting_events/411/ownership_transfer', { action });
  // Luc sees the transfer as pending just like Ada, but only she, who is asked to take over, can
  // accept it.
  expect((await answer(luc, 'accept')).status).toBe(403);
  expect((await answer(ada, 'accept')).body).toEqual({ lastOwnershipInitialState: true });
  expect((await ada.ask('GET api/v2/meeting_events/411')).body).toMatchObject({
    ownerAccountId: 101,
    pendingOwnershipTransfer: false,
  });
  const offer = (meeting: number) =>
    ada.ask(`POST api/v2/meeting_events/${meeting}/ownership_transfer`, { to_account_id: 102, message: '' });
  // One is billed, one pending, and one goes.
  expect([(await offer(410)).status, (await offer(412)).status, (await offer(405)).status]).toEqual([400, 400, 204]);
});

test('whoever is to take a meeting over reads it, its files included, before they are a guest', async () => {
  const [ada, ines] = [await service.as('ada.moreau'), await service.as('ines.caron')];
  const [file] = (await ada.ask('GET api/v2/meeting_events/404')).body.attachments;
  // No attendees, so Ines isn't a guest and whatever she can read later comes from the transfer.
  // The file is sent again because the form replaces the whole list of files.
  await ada.ask('PUT api/v2/accounts/101/events/404', form({ attendees: [], attachment_ids: [file.id] }));
  const canRead = async () => [
    (await ines.ask('GET api/v2/meeting_events/404')).status,
    (await ines.ask(`GET api/v2/accounts/105/attachments/${file.id}`)).status,
  ];
  expect(await canRead()).toEqual([403, 404]);
  await service.ask('PATCH test/accounts/105', { addProducts: ['CALENDAR_CHANGE_OWNER'] });
  await ada.ask('POST api/v2/meeting_events/404/ownership_transfer', { to_account_id: 105, message: '' });
  // Being the receiver of a pending transfer is enough for `mayRead`, and the attached file
  // follows the meeting.
  expect(await canRead()).toEqual([200, 200]);
});

test('attendees come in pages until an empty one, and strangers see nothing', async () => {
  const ada = await service.as('ada.moreau');
  const page = async (number: number) => (await ada.ask(`GET api/v2/attendees/401?page=${number}`)).body.length;
  // Pages count from 0 and hold 20: 25 attendees give 20, then 5, then none.
  expect([await page(0), await page(1), await page(2)]).toEqual([20, 5, 0]);
  // The first 403 is the id of a meeting, the second the status of the refusal.
  expect((await ada.ask('GET api/v2/meeting_events/403')).status).toBe(403);
});
