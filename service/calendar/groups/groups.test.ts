/*
 * Checks the calendars of groups against those of their members, and the summary of days. The
 * clock stands at 22:00 on 1 June in the hospital's zone, which is 02:00 on 2 June in UTC, so a
 * day taken from UTC would be the wrong one. The tests only read, so they share one service.
 */
import type { Requirement, ShiftPreview } from '../../entities/shifts';
import { startTestService, type TestService } from '../../testing/client';

let service: TestService;
beforeAll(async () => {
  // Late in the evening: the hospital's day is not that of UTC.
  service = await startTestService({ now: Date.parse('2026-06-01T22:00:00-04:00') });
});
afterAll(() => service.close());

test('a group calendar shows the same shifts as those of their holders', async () => {
  const ada = await service.as('ada.moreau');
  const groupCalendar = 'GET api/v2.0.1/groups/11/events/requirements?start_date=2026-06-01';
  const requirements: Requirement[] = (await ada.ask(groupCalendar)).body.requirements;
  // Joins the name with the number of people assigned, so "Backup 0" is a requirement that nobody
  // fills.
  const staffing = requirements.map(({ name, assignments }) => `${name} ${assignments.length}`);
  // The order is part of the check, and the positions matter below: index 5 is the on-call, index
  // 10 the duty physician.
  expect(staffing.slice(0, 11)).toEqual([
    'Acute care 3',
    'Consults 1',
    'Consults 1',
    'Evening 1',
    'Night 1',
    'On-call 1',
    'Ward 8',
    'Clinic 1',
    'Backup 0',
    'Reserve 0',
    'Duty physician 1',
  ]);
  const own = (await ada.ask('GET api/v2.2/schedule_events/?startDate=2026-06-01&endDate=2026-06-01')).body.events;
  const onCall = own.schedules.find((shift: ShiftPreview) => shift.group.id === 11);
  // The group's calendar and the person's own must give the same id for the same shift.
  expect(requirements[5]?.assignments).toMatchObject([{ id: onCall.id, account: { id: 101 } }]);

  const [duty] = requirements[10]?.assignments ?? [];
  expect(duty).toMatchObject({ account: { lastName: 'Okafor' }, remote: true, hasAssistantNote: true });
  // The last replacement has no account, so it has no name to show but still takes its place in
  // the list.
  expect(duty?.temporaryReplacements.map(({ account }) => account?.lastName)).toEqual([
    'Lee',
    'Rivard',
    'Lund',
    undefined,
  ]);
});

test('the days of a group are told apart, also where it plans nothing any more', async () => {
  const ada = await service.as('ada.moreau');
  const { data } = (await ada.ask('GET api/v2/groups/12/events?start_date=2026-07-30&end_date=2026-08-02&summary=true'))
    .body;
  // Days without events are listed as well, with false, so the answer has one entry for each day
  // asked for.
  expect(data.summary).toEqual([
    { date: '2026-07-30', has_event: true },
    { date: '2026-07-31', has_event: true },
    { date: '2026-08-01', has_event: false },
    { date: '2026-08-02', has_event: false },
  ]);
  // The summary of a group that is closed to this person is refused, not answered with empty days.
  expect(
    (await ada.ask('GET api/v2/groups/51/events?start_date=2026-07-30&end_date=2026-08-02&summary=true')).status,
  ).toBe(403);
});
