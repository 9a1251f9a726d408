import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';

const openConsole = (page: Page) => page.getByRole('tab', { name: 'Hospital' }).click();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/** One that a tap calls. */
const number = (page: Page, text: string) => button(page, new RegExp(text.replace(/[()]/g, '\\$&')));
const goBack = (page: Page) => button(page, 'Back').click();
const rows = 'GET api/v2.1/hospitals/31/dashboards/console_layout_rows';
const lastQuery = async (hospital: Hospital, only = rows) => (await hospital.requests(only)).at(-1)?.query;

async function chooseLayout(page: Page, from: string, to: string) {
  await button(page, from).click();
  await button(page, to).click();
}

test('after two taps the numbers of whoever is on call are there', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await expect(page.getByRole('heading', { name: 'Quillmere Hospital' })).toBeVisible();
  await expect(button(page, 'On call')).toBeVisible();
  await button(page, 'Lea Okafor').last().click();
  await expect(page.getByRole('heading', { name: 'Emergency' }).last()).toBeVisible();
  await expect(page.getByText('Call the mobile first, then the pager.')).toBeVisible();
  await expect(number(page, '(514) 555-0014')).toBeVisible();

  const asked = (await hospital.requests()).map(({ method, path }) => `${method} ${path}`);
  expect(asked.indexOf('GET api/v2/hospitals/31/layouts')).toBeLessThan(asked.indexOf(rows));
  const day = '2026-12-21';
  expect((await hospital.requests(rows)).map(({ query }) => query)).toEqual([
    { hospitalId: '31', layoutId: '2', startTime: day, endTime: day, page: '1', perPage: '150' },
  ]);
});

test('once the start is at rest, the list no longer waits for its layouts', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await expect.poll(() => hospital.requests('GET api/v2/hospitals/31/layouts')).toHaveLength(1);
  await page.route('**/layouts*', () => {});
  await openConsole(page);
  await expect(button(page, 'Lea Okafor').first()).toBeVisible();
  await expect(button(page, 'On call')).toBeVisible();
});

test('only what is missing is a gap, and a schedule to come says so', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await expect(page.getByText('Coverage Gap')).toHaveCount(1);
  await page.getByText('Coverage Gap').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(page.getByText('Unpublished schedule')).toHaveCount(1, { timeout: 200 });
  }).toPass();
});

test('a long layout goes on by pages', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await chooseLayout(page, 'On call', 'Everything');
  await page.getByText('Emergency: Acute care').first().hover();
  const pages = async () =>
    (await hospital.requests(rows)).flatMap(({ query }) => (query.layoutId === '3' ? query.page : []));
  const scrollUntil = (list: string[]) =>
    expect(async () => {
      await page.mouse.wheel(0, 4000);
      expect(await pages()).toEqual(list);
    }).toPass();
  await scrollUntil(['1', '2']);
  // To the very end, where no third one is asked for.
  for (let times = 0; times < 3; times++) await scrollUntil(['1', '2']);
});

test('a hospital that is taken away while the application runs gives way to the next one', async ({ page, signIn }) => {
  await signIn('ada.moreau');
  await openConsole(page);
  await expect(page.getByRole('heading', { name: 'Quillmere Hospital' })).toBeVisible();
  await page.route('**/api/v2/accounts/101/calendars*', async (route) => {
    const menu = await (await route.fetch()).json();
    await route.fulfill({ json: { ...menu, hospital: menu.hospital.slice(1) } });
  });
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await button(page, 'More options').click();
  await button(page, 'Refresh').click();
  await openConsole(page);
  await expect(page.getByRole('heading', { name: 'Quillmere West' })).toBeVisible();
  await expect(button(page, 'Pascale Hansen')).toBeVisible();
});

test('a search finds people with accents, and ends with its header', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await expect(button(page, 'Lea Okafor').first()).toBeVisible();
  await button(page, 'Search').click();
  const field = page.getByRole('textbox', { name: 'Search in the console' });
  await field.pressSequentially('Élise');
  await expect(page.getByText('Élise', { exact: true }).first()).toBeVisible();
  await field.fill('xyz');
  await expect(page.getByText('No results were found for your search')).toBeVisible();
  await button(page, 'Cancel search').click();
  await expect(button(page, 'Lea Okafor').first()).toBeVisible();
  expect((await hospital.requests(rows)).map(({ query }) => query.search)).toEqual([
    undefined,
    'elise',
    'xyz',
    undefined,
  ]);
});

test('each search leads once to the first whom it has found, with the title of their section', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await button(page, 'Search').click();
  const field = page.getByRole('textbox', { name: 'Search in the console' });
  const found = (name: string) => page.getByText(name, { exact: true }).first();
  const title = (name: string) => page.getByRole('heading', { name }).filter({ visible: true }).last();
  for (const [name, section] of [
    ['Alma', 'Cardiology'],
    ['Lea', 'Emergency'],
  ] as const) {
    await field.fill(name);
    await expect(found(name)).toBeInViewport({ ratio: 1 });
    await expect(title(section)).toBeInViewport({ ratio: 1 });
  }

  await found('Lea').hover();
  await page.mouse.wheel(0, -2000);
  await expect(found('Lea')).not.toBeInViewport();
  const isReloaded = page.waitForResponse(/console_layout_rows/);
  await page.clock.fastForward('02:00');
  await isReloaded;
  await page.clock.runFor(1000);
  await expect(found('Lea')).not.toBeInViewport();
});

test('who takes over is listed within two minutes, in the same place', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await button(page, /December 25, 2026/).click();
  await button(page, 'Search').click();
  await page.getByRole('textbox', { name: 'Search in the console' }).fill('Cardiology');
  const row = button(page, /^08:00 ?12:00 ?Igor Falk/);
  await expect(row).toBeVisible();
  const place = await row.boundingBox();
  const luc = await hospital.as('luc.gagnon');
  const { body } = await luc.ask('GET api/v2.2/marketplace?per_page=50');
  for (const { id, actions, initiatedBy } of body.marketplaces)
    if (initiatedBy.fullName === 'Igor Falk' && actions.includes('take'))
      await luc.ask(`PATCH api/v2/change_requests/${id}`, { action: 'take', for_account_id: luc.id });
  await page.clock.fastForward('02:00');
  await expect(row).toHaveCount(0);
  expect(await button(page, /^08:00 ?12:00 ?Luc Gagnon/).boundingBox()).toMatchObject({ y: place?.y });
});

test('whoever looks at somebody of Friday comes back to Friday', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await chooseLayout(page, 'On call', 'Everything');
  await button(page, /December 25, 2026/).click();
  await button(page, /^08:00 ?16:00/)
    .first()
    .click();
  await expect(page.getByRole('heading', { name: 'Emergency: Acute care' }).last()).toBeVisible();
  const asked = (await hospital.requests(rows)).length;
  await button(page, /MD|Physician/)
    .first()
    .click();
  await expect(button(page, 'Write a message')).toBeVisible();
  await goBack(page);
  await expect(button(page, 'Write a message')).toHaveCount(0);
  await goBack(page);
  await expect.poll(async () => (await hospital.requests(rows)).length).toBe(asked + 1);
  expect(await lastQuery(hospital)).toMatchObject({ startTime: '2026-12-25', layoutId: '3' });

  await page.getByRole('tab', { name: 'Contacts' }).click();
  await openConsole(page);
  await expect.poll(() => lastQuery(hospital)).toMatchObject({ startTime: '2026-12-21', layoutId: '3' });
});

test('whoever comes back from a message to somebody of Friday looks for who is on call now', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await button(page, /December 25, 2026/).click();
  await button(page, /^08:00 ?12:00/)
    .first()
    .click();
  await button(page, 'Write a message').click();
  await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeVisible();
  await goBack(page);
  await openConsole(page);
  await expect(button(page, 'Write a message')).toBeVisible();
  await goBack(page);
  await expect.poll(() => lastQuery(hospital)).toMatchObject({ startTime: '2026-12-21' });
  await expect(button(page, 'Lea Okafor').first()).toBeVisible();
});

test('who is on duty follows the clock, in the list and behind it', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  const expectMarked = async (hours?: string) => {
    for (const shift of ['08:00 12:00', '13:00 17:00']) {
      const name = button(page, `${shift} Pascale Paquette`).getByText('Pascale Paquette');
      await expect(name).toHaveCSS('font-family', shift === hours ? /Medium/ : /Regular/);
    }
  };
  await expectMarked('08:00 12:00');

  await button(page, 'Lea Okafor').last().click();
  const standIns = page.getByText(/^Ongoing/).locator('..');
  await expect(standIns).toContainText('Alma Rivard');
  await page.clock.fastForward('04:05:00');
  await expect(standIns).toContainText('Temporary Gap');
  await goBack(page);
  await expectMarked('13:00 17:00');

  await page.clock.fastForward('04:00:00');
  await expectMarked();
});

test('another layout begins at its top', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await button(page, 'Lea Okafor').last().scrollIntoViewIfNeeded();
  await chooseLayout(page, 'On call', 'Everything');
  await expect(page.getByRole('heading', { name: 'Emergency: Consults' }).first()).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Emergency: Acute care' }).first()).toBeInViewport();
});

test.describe('at night', () => {
  test.use({ now: '2026-06-02T01:00:00-04:00' });

  test('another hospital lives by its own clock', async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await openConsole(page);
    await button(page, 'Menu').click();
    await button(page, 'Quillmere West').click();
    await expect(page.getByRole('heading', { name: 'Quillmere West' })).toBeVisible();
    // From eleven in Toronto, and on this list until midnight.
    await expect(button(page, /^20:00 ?00:00/).first()).toBeVisible();
    const west = 'GET api/v2.1/hospitals/32/dashboards/console_layout_rows';
    expect(await lastQuery(hospital, west)).toMatchObject({ startTime: '2026-06-01', endTime: '2026-06-01' });
  });
});

test("a refused detail shows nobody else's numbers, and a refused day nobody's name", async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await button(page, 'Ada Moreau').first().click();
  await expect(number(page, '(514) 555-0101')).toBeVisible();
  await goBack(page);

  await hospital.fault({ method: 'GET', path: 'api/v2/requirements/*', status: 500 });
  await button(page, 'Lea Okafor').last().click();
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(page.getByText('Lea Okafor', { exact: true }).filter({ visible: true })).toBeVisible();
  // The list knows those that administrators keep.
  await expect(number(page, '(514) 555-')).toHaveText([/555-0020/, /555-0021/]);
  await button(page, 'Retry').click();
  await expect(number(page, '(514) 555-0014')).toBeVisible();
  await goBack(page);

  await hospital.fault({ method: 'GET', path: rows.slice(4), status: 500 });
  await button(page, /December 22, 2026/).click();
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(button(page, 'Lea Okafor')).toHaveCount(0);
});

test('without its menu a console offers to load it again', async ({ signIn, hospital }) => {
  // However often the application asks by itself.
  await hospital.fault({ method: 'GET', path: 'api/v2/accounts/101/calendars', status: 500, times: 99 });
  const page = await signIn('ada.moreau');
  await openConsole(page);
  await expect(button(page, 'Retry')).toBeVisible();
  await hospital.endFaults();
  await button(page, 'Retry').click();
  await expect(button(page, 'Lea Okafor').first()).toBeVisible();
});
