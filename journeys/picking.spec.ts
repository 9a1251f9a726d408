import type { Page } from '@playwright/test';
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
