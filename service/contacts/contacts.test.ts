/*
 * Asks one running service for contacts, summaries, distribution lists and people searches, and
 * checks the answers against its stored data. The service and the main asker are set up once
 * before the tests and shared by them, so the expected counts hold only while that data stays as
 * it is. A second asker signs in where a refusal is tested.
 */
import type { Person } from '../entities/people';
import { startTestService, type TestService } from '../testing/client';

let service: TestService;
let ada: Awaited<ReturnType<TestService['as']>>;
beforeAll(async () => {
  // The duty test relies on this moment: its shift starts at 08:00 and has to be running at 09:30.
  service = await startTestService({ now: Date.parse('2026-12-21T09:30:00-05:00') });
  ada = await service.as('ada.moreau');
});
afterAll(() => service.close());

const ids = (people: Person[]) => people.map(({ id }) => id);

test('contacts come page by page in the order of their names, of one group or of all', async () => {
  // Seven full pages of 20 hold 140 of the 155, which leaves 15 for page 8.
  const all = await ada.ask('GET api/v2/contacts?page=8&itemPerPage=20&query=');
  expect(all.body.total).toBe(155);
  expect(all.body.accounts).toHaveLength(15);
  const cardiology = await ada.ask('GET api/v2/contacts?page=1&itemPerPage=20&query=&group_ids[]=12');
  expect(cardiology.body.total).toBe(13);
  // Names decide the order, so 6 may come before 5.
  const found = await ada.ask('GET api/v2/contacts?page=1&itemPerPage=20&query=emo');
  expect(ids(found.body.accounts)).toEqual([6, 5]);
});

test('who shares nothing with somebody may not look them up', async () => {
  expect((await ada.ask('GET api/v2/contacts/2')).body.contact_methods[0].extension).toBe('4415');
  const tobias = await service.as('tobias.varga');
  for (const line of ['GET api/v2/contacts/2', 'GET api/v1/accounts/2/summary', 'GET api/v2/distribution_lists/41'])
    expect((await tobias.ask(line)).status).toBe(403);
  // Naming a group outside one's own is refused, not answered with an empty page.
  expect((await ada.ask('GET api/v2/contacts?group_ids[]=51')).status).toBe(403);
});

test('the duty physician is on duty at this moment', async () => {
  const { body } = await ada.ask('GET api/v1/accounts/13/summary');
  expect(body.events).toMatchObject([{ name: 'Duty physician', groupId: 11, start: '2026-12-21T08:00:00-05:00' }]);
});

test('a list reaches some members of a group, which are told apart from all of them', async () => {
  const { body } = await ada.ask('GET api/v2/distribution_lists/42');
  // The total counts people reached directly or through groups; 45 is the group's whole size, 3
  // the chosen part.
  expect(body).toMatchObject({ total: 7, groups: [{ id: 11, membersCount: 45, selectedAccountsCount: 3 }] });
  const reached = await ada.ask('GET api/v2/distribution_lists/42/group_accounts?group_id=11&page=1');
  expect(reached.body).toHaveLength(3);
  // Two pages of 20 precede this one, so 5 of 45 remain.
  const members = await ada.ask('GET api/v2/communication/groups/11/members?page=3');
  expect([members.body.length, members.headers['x-total-count']]).toEqual([5, '45']);
});

test('both searches for people page only the people, and leave out what was chosen by its kind', async () => {
  // Account 12 is left out, making 155 into 154, while the group with id 12 stays among the six.
  const guests = await ada.ask('GET api/v2/event/attendees/search?per_page=20&page=2&excluded_accounts=12');
  expect(guests.body.accounts).toHaveLength(20);
  expect(guests.body.totalAccounts).toBe(154);
  expect(guests.body.groups).toHaveLength(6);
  expect(guests.body.distributionLists).toHaveLength(3);
  const recipients = await ada.ask('GET api/v2/search?show_groups=true&include_current_user=true&query=card');
  expect(recipients.body).toMatchObject({ groups: [{ id: 12 }], distribution_lists: [{ id: 12 }] });
  const convocation = await ada.ask('GET api/v2/event/attendees/search?convocation=true&excluded_groups=12');
  expect(convocation.body.groups).toHaveLength(5);
  expect(convocation.body.distributionLists).toEqual([]);
});
