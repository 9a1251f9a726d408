/*
 * Exercises the absence endpoints from the outside, through one test service that is started for
 * the file and told to reset to the same moment before each test. Day offsets counted from `today`
 * keep the cases short. `form` asks the service for the person's groups and builds the body to
 * send, and `absences` reads the calendar back, so the tests compare what was asked for with what
 * the service then shows.
 */
import type { Absence, AbsenceGroup } from '../../entities/calendar';
import { addDays } from '../../frame/time';
import { startTestService, type TestService } from '../../testing/client';

const today = '2026-06-01';
let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
beforeEach(() => service.ask('POST test/reset', { now: `${today}T09:00:00-04:00` }));
afterAll(() => service.close());

type Person = Awaited<ReturnType<TestService['as']>>;

async function absences(person: Person, first: number, last = first): Promise<Absence[]> {
  // Offsets count from `today`: 0 is 1 June and 25 is 26 June. The end date is included, so equal
  // offsets ask for a single day.
  const days = `startDate=${addDays(today, first)}&endDate=${addDays(today, last)}`;
  return (await person.ask(`GET api/v2.2/schedule_events/?${days}`)).body.events.absences;
}

/** For all groups of the person, or for one. */
async function form(person: Person, first: number, last = first, only?: string) {
  const { body } = await person.ask('GET api/v2/groups');
  // Without `only` the form covers each group that takes absences. The first category will do for
  // these tests, and the empty slots stand for the whole day.
  const groups = (body.groups as AbsenceGroup[])
    .filter(({ acronym }) => !only || acronym === only)
    .map(({ id, categories }) => ({ groupId: id, categoryId: categories[0]?.id, restriction: 'both', slots: [] }));
  const dates = [{ startDate: addDays(today, first), endDate: addDays(today, last) }];
  return { accountId: person.id, comment: 'Away', dates, groups };
}

// Each row gives a day offset and the verdicts in the order of the groups. A trailing "!" marks an
// error: "CARD limit_exceeded" can still be saved, "CARD duplicate_absences!" cannot.
test.each([
  ['an ordinary day', 26, []],
  ['a day on which many are away', 30, ['EMERG approval_limit_exceeded', 'CARD limit_exceeded']],
  ['a day on which too many are away', 31, ['EMERG blocking_limit_exceeded!']],
  ['a locked period', 42, ['EMERG blocking_limit_exceeded!']],
  ['a day of another absence', 22, ['CARD duplicate_absences!']],
])('%s', async (_name, day, expected) => {
  const ada = await service.as('ada.moreau');
  const { body } = await ada.ask('POST api/v2.1/mass_absences/group_validation', await form(ada, day));
  const acronyms: Record<number, string> = { 11: 'EMERG', 12: 'CARD' };
  expect(
    body.map(
      ({ groupId, type, isError }: { groupId: number; type: string; isError: boolean }) =>
        `${acronyms[groupId]} ${type}${isError ? '!' : ''}`,
    ),
  ).toEqual(expected);
  // Validation stores nothing, so the same form can be sent again here without becoming a
  // duplicate of itself.
  const saved = await ada.ask('POST api/v2.1/mass_absences?force=1', await form(ada, day));
  expect(saved.status).toBe(expected.some((verdict) => verdict.endsWith('!')) ? 400 : 204);
});

test('an absence is one entry a day, and each day can be deleted', async () => {
  const ada = await service.as('ada.moreau');
  await ada.ask('POST api/v2.1/mass_absences?force=1', await form(ada, 25, 27, 'EMERG'));
  const days = await absences(ada, 24, 28);
  // Characters 8 and 9 of the time text are the day of the month, so offsets 25 to 27 come back as
  // 26, 27 and 28 June.
  expect(days.map(({ startTime }) => startTime.slice(8, 10))).toEqual(['26', '27', '28']);
  const [, second] = days;
  // The service finds the day by group, category, slots and date, not by id, so the entry from the
  // calendar holds all that is needed.
  const removed = {
    group_id: second?.group.id,
    category_id: second?.categoryId,
    restriction: second?.restrictionKind,
    slots: second?.slots,
    date: second?.startTime,
  };
  await ada.ask('DELETE api/v2.1/mass_absences', { groups: [removed] });
  expect((await absences(ada, 24, 28)).map(({ startTime }) => startTime.slice(8, 10))).toEqual(['26', '28']);
});

test('an administrator decides on an absence, unless it is taken back', async () => {
  const [ada, luc, ines] = [
    await service.as('ada.moreau'),
    await service.as('luc.gagnon'),
    await service.as('ines.caron'),
  ];
  const answer = (person: Person, id: number | undefined, action: string) =>
    person.ask(`PATCH api/v2/change_requests/${id}`, { action });
  const [pending] = await absences(ada, 21);
  expect(pending).toMatchObject({ pending: true, allDay: true });
  // Only whoever asked may cancel. The refused attempt must leave the request open, or the two
  // steps below would fail.
  expect((await answer(luc, pending?.id, 'cancel')).status).toBe(403);
  // The first answer leads from approval to processing, the second to approved; `pending` turns
  // false only after both.
  await answer(ines, pending?.id, 'approve');
  await answer(ines, pending?.id, 'process');
  expect(await absences(ada, 21)).toMatchObject([{ pending: false }]);
  const { body } = await ada.ask('GET api/v2/notifications?logs=true');
  expect(body.data.notifications[0]).toMatchObject({ kind: 'absence_completed', topic: { id: pending?.id } });

  const [other] = await absences(luc, 30);
  await answer(luc, other?.id, 'cancel');
  expect(await absences(luc, 30)).toEqual([]);
  // A withdrawn request accepts no further action, not even from an administrator.
  expect((await answer(ines, other?.id, 'approve')).status).toBe(403);
});

test('who approves absences is also asked about their own', async () => {
  const ines = await service.as('ines.caron');
  await ines.ask('POST api/v2.1/mass_absences?force=1', await form(ines, 30, 30, 'CARD'));
  const { body } = await ines.ask('GET api/v2/notifications');
  // Requests of other people may wait for the same administrator, so only those about the person's
  // own absence are kept.
  const own = body.data.notifications.filter(
    ({ kind, topic }: { kind: string; topic: { account?: { id: number } } }) =>
      kind === 'absence_to_approve' && topic.account?.id === ines.id,
  );
  expect(own).toMatchObject([{ log: false }]);
});
