import type { Request, Route } from '@playwright/test';
import { expect, test } from './fixtures';

test('a session that the service ends goes on by its renewed token, with all that is open', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'Department meeting' }).first().click();
  // It comes last: until then something of the meeting is still being asked for.
  await expect(page.getByText('Organizer')).toBeVisible();
  await hospital.change(101, { expired: true });
  const { token } = await hospital.as('ada.moreau');
  await page.evaluate((renewed) => localStorage.setItem('token', renewed), token);

  await page.clock.fastForward('01:00');
  await expect.poll(() => hospital.requests('GET api/v2.1/session')).toMatchObject([{ status: 200 }, { status: 200 }]);
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect
    .poll(() => hospital.requests('PATCH api/v2/accounts/101/events/401'))
    .toMatchObject([{ accountId: 101, status: 204 }]);
  // The sockets are back too.
  await expect(async () => {
    await hospital.push(101, { notification_id: 1, title: 'Luc Gagnon', body: 'Coffee?' });
    await expect(page.getByText('Coffee?')).toBeVisible({ timeout: 500 });
  }).toPass();
});

test('a session that has ended for good leads to the login page', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'Department meeting' }).first().click();
  await hospital.change(101, { expired: true });
  await page.clock.fastForward('01:00');
  await expect(page.frameLocator('iframe').getByLabel('E-mail address')).toBeVisible();
  await page.reload();
  await expect(page.frameLocator('iframe').getByLabel('E-mail address')).toBeVisible();
});

test('a start by a login that has ended asks once, and shows the login page', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('tab', { name: 'Agenda' })).toBeVisible();
  await hospital.change(101, { expired: true });
  await page.reload();
  await expect(page.frameLocator('iframe').getByLabel('E-mail address')).toBeVisible();
  expect(await hospital.requests('GET api/v2.1/session')).toMatchObject([{ status: 200 }, { status: 401 }]);
});

test('a session that is answered late proves the network, whatever has become of the question about it', async ({
  page,
  signIn,
  hospital,
}) => {
  await page.route('**', (route) => (route.request().method() === 'HEAD' ? route.abort() : route.fallback()));
  await hospital.fault({ path: 'api/v2.1/session', delay: 3000 });
  await signIn('ada.moreau');
  await expect(page.getByText('No connection')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Agenda' })).toBeVisible({ timeout: 15_000 });
});

test('a picture that comes after the logout is neither shown nor kept', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  // Pictures that are only drawn come as ever.
  const isDownload = (request: Request) => request.resourceType() === 'fetch' && request.url().includes('/files/');
  const held = new Promise<Route>((hold) =>
    page.route('**/files/*', (route) => (isDownload(route.request()) ? hold(route) : route.fallback())),
  );
  const openPicture = async () => {
    await page.getByRole('tab', { name: 'Message' }).click();
    await page.getByRole('button', { name: /^EMERG team/ }).click();
    await page.getByRole('button', { name: 'Ward.png' }).click();
  };
  await openPicture();
  const download = await held;
  await page.getByRole('button', { name: 'Back', exact: true }).filter({ visible: true }).click();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('button', { name: 'Dr Ada Moreau' }).click();
  await page.getByRole('button', { name: 'Logout' }).click();
  const loginPage = page.frameLocator('iframe');
  await expect(loginPage.getByLabel('E-mail address')).toBeVisible();

  const opened: unknown[] = [];
  page.on('popup', (viewer) => opened.push(viewer));
  const hasCome = page.waitForEvent('requestfinished', isDownload);
  await download.continue();
  await hasCome;

  await loginPage.getByLabel('E-mail address').fill('ada.moreau@example.org');
  await loginPage.getByLabel('Password', { exact: true }).fill('Quillmere#1');
  await loginPage.getByRole('button', { name: 'Log in' }).click();
  const isFetchedAgain = page.waitForRequest(isDownload);
  await openPicture();
  await isFetchedAgain;
  expect(opened).toEqual([]);
});

test('who logs out while a text waits is asked first', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await page.getByRole('button', { name: /^Ann Lee \d/ }).click();
  await hospital.fault({ method: 'POST', path: 'api/v2/conversations/7005', lose: 'request', times: 99 });
  await page.getByRole('textbox', { name: 'Write a message' }).fill('Bed 9 is worse');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await expect(page.getByText('Not delivered. Tap to try again.')).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('button', { name: 'Dr Ada Moreau' }).click();
  const logout = page.getByRole('button', { name: 'Logout' });
  await logout.click();
  await expect(page.getByText('Not everything has been sent yet')).toBeVisible();
  await logout.last().click();
  await expect(page.frameLocator('iframe').getByLabel('E-mail address')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('failedMessages'))).toBeNull();
});
