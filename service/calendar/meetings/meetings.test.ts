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
  const yesCount = async (person: Person) => (await meetings(person, 405))[0]?.countPerAnswers[0]?.count;
  const notices = async (person: Person, logs = '') => {
    const { body } = await person.ask(`GET api/v2/notifications?page=1&per_page=100${logs}`);
    return body.data.notifications.filter((entry: { topic: { meetingId?: number } }) => entry.topic.meetingId === 405);
  };
  expect([await yesCount(ada), (await notices(luc)).length]).toEqual([2, 1]);
  await luc.ask('PATCH api/v2/accounts/102/events/405', { answer: true });
  expect([await yesCount(ada), await yesCount(luc), (await notices(luc)).length]).toEqual([3, 3, 0]);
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
  const answer = (kind: string) =>
    ada.ask(
      `PATCH api/v2/accounts/101/recurrent_events/402?answer_kind=${kind}&selected_datetime=${second?.startTime}`,
    );
  await answer('no_current');
  expect(await answers()).toEqual(['unanswered', 'no', 'unanswered', 'unanswered']);
  await answer('yes_current_and_next');
  expect(await answers()).toEqual(['unanswered', 'yes', 'yes', 'yes']);
  await answer('no_all');
  expect(await answers()).toEqual(['no', 'no', 'no', 'no']);
});

test('a series keeps its time on the clocks, and loses the occurrences that its owner deletes', async () => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  const starts = async () => (await meetings(ann, 404)).map(({ startTime }) => startTime);
  const all = await starts();
  expect(all.slice(0, 2)).toEqual(['2026-10-29T07:15:00-04:00', '2026-11-05T07:15:00-05:00']);
  const remove = (person: Person, start: string | undefined, kind: string) =>
    person.ask(`DELETE api/v2/meeting_events/404/recurring?answer_kind=${kind}&selected_date=${start}`);
  expect((await remove(ann, all[2], 'all')).status).toBe(403);
  await remove(ada, all[2], 'current');
  expect(await starts()).toEqual([...all.slice(0, 2), ...all.slice(3)]);
  await remove(ada, all[4], 'current_and_next');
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
  expect(await kinds()).toEqual(['cancel_event']);
  expect(await meetings(luc, 405)).toEqual([]);
  await service.ask('POST test/reset', {});
  const again = await service.as('ada.moreau');
  await again.ask('DELETE api/v2/meeting_events/405', {});
  expect((await again.ask('GET api/v2/meeting_events/405')).status).toBe(404);
});

test('attendees come in pages until an empty one, and strangers see nothing', async () => {
  const ada = await service.as('ada.moreau');
  const page = async (number: number) => (await ada.ask(`GET api/v2/attendees/401?page=${number}`)).body.length;
  expect([await page(0), await page(1), await page(2)]).toEqual([20, 5, 0]);
  expect((await ada.ask('GET api/v2/meeting_events/403')).status).toBe(403);
});
