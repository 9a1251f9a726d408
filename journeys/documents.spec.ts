import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const documents = 'GET api/v2/accounts/101/documents';

async function openDocuments(page: Page) {
  await page.getByRole('button', { name: 'More', exact: true }).click();
  const entry = page.getByText('Documents', { exact: true });
  // The menu has risen.
  await expect(entry).toBeInViewport({ ratio: 1 });
  await entry.click();
  await expect(page.getByRole('heading', { name: 'All documents' })).toBeVisible();
}
/** The chat waits behind the screen, with names of its own. */
const shown = (page: Page, text: string) => page.getByText(text).filter({ visible: true });
const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu' }).click();

test('folders are opened one in the other, and up to date when one comes back to them', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openDocuments(page);
  const rows = page.getByText(/^(protocols|Orientation|Échographies|Triage scale\.pdf)$/);
  await expect(rows).toHaveText(['Échographies', 'Orientation', 'protocols', 'Triage scale.pdf']);

  await shown(page, 'protocols').click();
  await expect(page.getByRole('heading', { name: 'protocols' })).toBeVisible();
  await expect(shown(page, 'Empty folder')).toBeVisible();
  await shown(page, 'Élimination').click();
  await expect(shown(page, 'There are no documents in this folder')).toBeVisible();

  const asked = async () => (await hospital.requests()).filter(({ path }) => path.includes('/documents')).length;
  expect(await asked()).toBe(3);
  for (const title of ['protocols', 'All documents']) {
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
  }
  await expect(shown(page, 'Triage scale.pdf')).toBeVisible();
  // Somebody may have changed them meanwhile.
  expect(await asked()).toBe(5);
});

test('two wards of the same acronym are told apart', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openDocuments(page);
  const ward = page.getByRole('button', { name: 'ICU', exact: true });
  for (const [index, groupId, title, content] of [
    [0, '13', 'Intensive care', 'You do not have any documents for this group'],
    [1, '15', 'Intermediate care', 'Monitors.pdf'],
  ] as const) {
    await openMenu(page);
    if (index === 0) await page.getByRole('button', { name: 'Show 2 more' }).click();
    await ward.nth(index).click();
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    await expect(shown(page, content)).toBeVisible();
    expect((await hospital.requests(documents)).at(-1)?.query).toEqual({ groupId });
  }
  await openMenu(page);
  await expect(ward.and(page.locator('[aria-pressed=true]'))).toHaveCount(1);
});

test('documents that can’t be loaded say so once, with nothing over the way to try again', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await hospital.fault({ path: 'api/v2/accounts/101/documents', status: 500, times: 1 });
  await openDocuments(page);
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();
  await expect(page.getByText('An error occurred')).toHaveCount(1, { timeout: 1 });
  await retry.click();
  await expect(shown(page, 'Contrast media.pdf')).toBeVisible();
});

test('a group that keeps its folders closed says so, and the session goes on', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openDocuments(page);
  await expect(shown(page, 'Contrast media.pdf')).toBeVisible();
  await openMenu(page);
  await page.getByRole('button', { name: 'Show 2 more' }).click();
  await page.getByRole('button', { name: 'RADIO' }).click();
  await expect(page.getByText(/You don't have permission to access this group's folders/)).toBeVisible();
  await openMenu(page);
  await page.getByRole('button', { name: 'All documents' }).click();
  await expect(shown(page, 'Contrast media.pdf')).toBeVisible();
});

test('a refusal that comes late says nothing above what was chosen since', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openDocuments(page);
  await expect(shown(page, 'Contrast media.pdf')).toBeVisible();
  let goOn = () => {};
  const isLeft = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  await page.route(/groupId=14/, (route) => isLeft.then(() => route.continue()));
  await openMenu(page);
  await page.getByRole('button', { name: 'Show 2 more' }).click();
  await page.getByRole('button', { name: 'RADIO' }).click();
  await expect(page.getByRole('heading', { name: 'Radiology' })).toBeVisible();
  await openMenu(page);
  await page.getByRole('button', { name: 'CARD' }).click();
  await expect(page.getByRole('heading', { name: 'Cardiology' })).toBeVisible();
  goOn();
  await expect.poll(async () => (await hospital.requests(documents)).map(({ status }) => status)).toContain(401);
  // What is answered after it has come after it.
  await shown(page, 'Échographies').click();
  await expect(page.getByRole('heading', { name: 'Échographies' })).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(page.getByText(/You don't have permission/)).toHaveCount(0, { timeout: 1 });
});
