/*
 * Checks what consoles show through the endpoints: layouts, paged rows, search, the day by the
 * console's clock, and who gets to see which numbers. One service is started for all tests and not
 * reset between them, which works as they only read. Its clock stands at one in the morning in
 * Toronto, when it is 22:00 of the previous day in Vancouver, so a mix-up of time zones would
 * show.
 */
import type { ConsoleRow, ConsoleSeparator, Requirement } from '../../entities/shifts';
import { startTestService, type TestService } from '../../testing/client';

let service: TestService;
beforeAll(async () => {
  // In Vancouver it is still the day before.
  service = await startTestService({ now: Date.parse('2026-06-02T01:00:00-04:00') });
});
afterAll(() => service.close());

/**
 * Start and end are the same day, as a console shows one day at a time. `more` takes further
 * parameters for pages or a search.
 */
const rowsOf = (hospital: number, layout: number, day: string, more = '') =>
  `GET api/v2.1/hospitals/${hospital}/dashboards/console_layout_rows?hospitalId=${hospital}&layoutId=${layout}&startTime=${day}&endTime=${day}&${more}`;
/**
 * Rows and separators arrive in one list; only rows have a group.
 */
const isRow = (item: ConsoleRow | ConsoleSeparator): item is ConsoleRow => 'group' in item;

test('a console has its layouts, and rows page by page with all separators', async () => {
  const ada = await service.as('ada.moreau');
  const { layouts } = (await ada.ask('GET api/v2/hospitals/31/layouts')).body;
  expect(layouts).toMatchObject([{ label: 'Physicians' }, { label: 'On call', is_favorite: true }, { id: 3 }]);

  const pages = await Promise.all(
    [1, 2].map((page) => ada.ask(rowsOf(31, 3, '2026-06-02', `page=${page}&perPage=150`))),
  );
  // The 180 rows fill two pages of 150 and 30. The six separators come with both, hence 156 and 36
  // entries, and do not count towards the number of pages.
  expect(pages.map(({ body, headers }) => [body.filter(isRow).length, body.length, headers['x-total-pages']])).toEqual([
    [150, 156, '2'],
    [30, 36, '2'],
  ]);

  const rosa = await service.as('rosa.nilsen');
  expect((await rosa.ask('GET api/v2/hospitals/31/layouts')).status).toBe(403);
});

test('a search minds neither accents nor capitals, and leaves the titles of what it finds', async () => {
  const ada = await service.as('ada.moreau');
  const { body } = await ada.ask(rowsOf(31, 2, '2026-06-02', 'search=elise'));
  // Titles stay only where a row below them was found, and they all come before the rows.
  expect(body.map(({ label }: ConsoleRow) => label)).toEqual([
    'Departments',
    'Support',
    'Specialists',
    'Intensive care',
    'Intensivist on call',
  ]);
  // Without any row the titles go as well, and no rows make zero pages rather than one.
  const nothing = await ada.ask(rowsOf(31, 2, '2026-06-02', 'search=xyz'));
  expect([nothing.body, nothing.headers['x-total-pages']]).toEqual([[], '0']);
});

test('a console lives by its own clock', async () => {
  const ada = await service.as('ada.moreau');
  const { body } = await ada.ask(rowsOf(32, 4, '2026-06-01'));
  const duty = body.find(({ label }: ConsoleRow) => label === 'Duty physician');
  // From eight to eight in Toronto.
  const starts = duty.requirementsPerDay['2026-06-01'].map(({ startTime }: Requirement) => startTime);
  // Eight in Toronto is five in Vancouver. The first duty began on 31 May and runs until five on 1
  // June, so it belongs to that day too.
  expect(starts).toEqual(['2026-05-31T05:00:00-07:00', '2026-06-01T05:00:00-07:00']);
});

test('numbers come with a single requirement, the private ones only to those who may read the registry', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const { body } = await ada.ask(rowsOf(31, 2, '2026-06-02'));
  // The duty of the day before may still be running and comes earlier in the list, so the last one
  // is taken.
  const { id, assignments }: Requirement = body
    .find(({ label }: ConsoleRow) => label === 'Emergency')
    .requirementsPerDay['2026-06-02'].findLast(({ name }: Requirement) => name === 'Duty physician');
  expect(assignments[0]?.account).toMatchObject({ lastName: 'Okafor', contact_methods: [] });

  const visibilities = async (colleague: typeof ada) => {
    const requirement: Requirement = (await colleague.ask(`GET api/v2/requirements/${id}?hospital_id=31`)).body;
    // A set, because only the kinds of visibility matter and not how many numbers there are of
    // each.
    return new Set(requirement.assignments[0]?.account.contact_methods.map(({ visibility }) => visibility));
  };
  expect(await visibilities(ada)).toEqual(new Set(['display', 'registry_only']));
  expect(await visibilities(luc)).toEqual(new Set(['display']));
});
