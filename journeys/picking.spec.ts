import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openForm, openMail } from './mail';

const press = (page: Page, name: string | RegExp, exact = false) =>
  page.getByRole('button', { name, exact }).first().click();
const field = (page: Page) => page.getByRole('searchbox');
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click();

async function openGuests(page: Page) {
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await press(page, 'Add');
  await press(page, 'Create an event');
  await press(page, 'Add guests');
}

async function openChat(page: Page) {
  await page.getByRole('tab', { name: 'Message' }).click();
  await press(page, 'Add');
  await press(page, 'Chat', true);
  await expect(page.getByText('Recent', { exact: true })).toBeVisible();
}

async function openContacts(page: Page) {
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await press(page, 'Search');
  await expect(page.getByRole('button', { name: 'Clara Ahmed' })).toBeVisible();
}

test('guests are picked one after the other, told apart by their kind', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openGuests(page);
  const asked = async () =>
    (await hospital.requests('GET api/v2/event/attendees/search')).map(({ query: { per_page, ...query } }) => query);
  await expect.poll(asked).toEqual([{ page: '1' }]);
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeDisabled();

  await field(page).fill('falk');
  await press(page, /^Igor Falk/);
  await expect(page.getByRole('button', { name: 'Remove Igor Falk' })).toBeVisible();
  await expect(field(page)).toHaveValue('');
  await expect.poll(asked).toContainEqual({ page: '1', excluded_accounts: '12' });

  // He, the group and one of the lists have the same id.
  await tab(page, 'Groups');
  await press(page, /^CARD/);
  await expect.poll(asked).toContainEqual({ page: '1', excluded_accounts: '12', excluded_groups: '12' });
  await press(page, 'Remove Igor Falk');
  await expect(page.getByRole('button', { name: 'Remove Igor Falk' })).toHaveCount(0);
  await press(page, 'Confirm');
  await expect(page.getByRole('button', { name: '13 guests' })).toBeVisible();
});

/** Taps without a glance at what has come there, as a thumb does that was on its way. */
async function tapAtOnce(page: Page, target: Locator) {
  const box = await target.boundingBox();
  if (!box) throw new Error('There is nothing to tap.');
  await page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
}

const searches = {
  guests: { open: openGuests, field, taken: 'Remove Igor Falk' },
  'a new chat': { open: openChat, field: (page: Page) => page.getByRole('textbox').first(), taken: 'Remove Igor Falk' },
  contacts: { open: openContacts, field: (page: Page) => page.getByRole('textbox').first(), taken: 'Write a message' },
};
for (const [name, { open, field, taken }] of Object.entries(searches)) {
  test(`a tap that comes with the answer to a search takes nobody: ${name}`, async ({ signIn }) => {
    const page = await signIn('ada.moreau');
    await open(page);
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000);
    await field(page).fill('falk');
    const found = page.getByText('Igor Falk').filter({ visible: true });
    await expect(async () => {
      await page.clock.runFor(20);
      expect(await found.isVisible()).toBe(true);
    }).toPass({ intervals: [20] });
    await tapAtOnce(page, found);
    await page.clock.runFor(1000);
    await expect(page.getByRole('button', { name: taken })).toHaveCount(0);
    await tapAtOnce(page, found);
    await page.clock.resume();
    await expect(page.getByRole('button', { name: taken })).toBeVisible();
  });
}

test('guests who are picked quickly all count', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openGuests(page);
  const names = ['Omar Diaz', 'Ines Caron', 'Luc Gagnon'];
  const person = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
  await expect(person('Omar Diaz')).toBeVisible();
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000);
  for (const name of names) {
    await tapAtOnce(page, person(name));
    await page.clock.runFor(250);
  }
  await page.clock.resume();
  for (const name of names) await expect(page.getByRole('button', { name: `Remove ${name}` })).toBeVisible();
});

test('a search that was emptied is asked once more without its text', async ({ signIn, hospital }) => {
  // Colleagues who all fit on the screen.
  const page = await signIn('unpaid.one');
  await press(page, 'Ok');
  await openGuests(page);
  await field(page).fill('falk');
  const queries = async () =>
    (await hospital.requests('GET api/v2/event/attendees/search')).map(({ query }) => query.query);
  await expect.poll(queries).toEqual([undefined, 'falk']);
  await field(page).fill('');
  await expect.poll(queries).toEqual([undefined, 'falk', undefined]);
  await page.clock.runFor(2000);
  expect(await queries()).toHaveLength(3);
});

test('the list stays in its place while one types', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openGuests(page);
  for (const name of ['Ann Lee', 'Omar Diaz']) {
    await press(page, new RegExp(`^${name}`));
    await expect(page.getByRole('button', { name: `Remove ${name}` })).toBeVisible();
  }
  const place = () => page.getByRole('tab', { name: 'People' }).boundingBox();
  const before = await place();
  await field(page).press('a');
  await expect(page.getByRole('button', { name: 'Clear' })).toBeVisible();
  expect(await place()).toEqual(before);
});

test('whom a list reaches can be seen before it is invited', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openGuests(page);
  await tab(page, 'Lists');
  await press(page, /^Quality committee/);
  await press(page, 'Quality committee', true);
  await expect(page.getByText('7 unique recipients')).toBeVisible();
  await press(page, /3\/45 members/);
  await expect(page.getByRole('heading', { name: 'EMERG' })).toBeVisible();
  await expect(page.getByRole('button', { name: /Emergency medicine Quillmere/ })).toHaveCount(3);
  expect(await hospital.requests('GET api/v2/distribution_lists/42/group_accounts')).toMatchObject([
    { query: { group_id: '11', page: '1' } },
  ]);
});

test('whoever goes back leaves the guests as they were', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openGuests(page);
  await press(page, /^Ann Lee/);
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: 'Add guests' })).toBeVisible();
});

test('a message is only written to lists whose people can all read it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  await press(page, 'To Add recipients');
  await tab(page, 'Lists');
  await expect(page.getByRole('button', { name: /^Journal club/ })).toBeDisabled();
  await press(page, /^Quality committee/);
  await press(page, 'Confirm');
  await expect(page.getByRole('button', { name: 'To Quality committee' })).toBeVisible();
  const [search] = await hospital.requests('GET api/v2/search');
  expect(search?.query).toMatchObject({ show_groups: 'true', page: '1' });
});

test('after a search the suggestions stand at their beginning', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  await press(page, 'To Add recipients');
  const first = page.getByRole('button', { name: /^Luc Gagnon/ });
  await expect(first).toBeInViewport();
  await field(page).fill('sam');
  await expect(first).toHaveCount(0);
  await press(page, /^Samuel Boivin/);
  await expect(page.getByRole('button', { name: 'Remove Samuel Boivin' })).toBeVisible();
  await expect(first).toBeInViewport();
});
