import { expect, test } from './fixtures';

test('signs in on the login page and lands in the application', async ({ page, hospital }) => {
  await page.goto('/');
  const loginPage = page.frameLocator('iframe');
  await loginPage.getByLabel('E-mail address').fill('ada.moreau@example.org');
  await loginPage.getByLabel('Password', { exact: true }).fill('Quillmere#1');
  await loginPage.getByRole('button', { name: 'Log in' }).click();

  await expect(page.getByRole('tab', { name: 'Agenda' })).toHaveAttribute('aria-selected', 'true');
  expect(await hospital.requests('GET api/v2.1/session')).toMatchObject([{ accountId: 101, status: 200 }]);
});

test('a session that cannot be loaded says so, and the login page is still there', async ({ page, hospital }) => {
  await page.goto('/');
  await hospital.fault({ path: 'api/v2.1/session', status: 503, delay: 500 });
  const loginPage = page.frameLocator('iframe');
  await loginPage.getByLabel('E-mail address').fill('ada.moreau@example.org');
  await loginPage.getByLabel('Password', { exact: true }).fill('Quillmere#1');
  await loginPage.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByRole('progressbar').first()).toBeVisible();
  await expect(page.getByText('The application has encountered an unknown error.')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);

  await loginPage.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByRole('tab', { name: 'Agenda' })).toBeVisible();
});

test('who signs in during an outage is nobody else at the next start', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('tab', { name: 'Agenda' })).toBeVisible();
  await hospital.fault({ path: 'api/v2.1/session', status: 503, times: 99 });
  await page.reload();
  const loginPage = page.frameLocator('iframe');
  await loginPage.getByLabel('E-mail address').fill('rosa.nilsen@example.org');
  await loginPage.getByLabel('Password', { exact: true }).fill('Quillmere#1');
  const asked = page.waitForResponse('**/api/v2.1/session**');
  await loginPage.getByRole('button', { name: 'Log in' }).click();
  await asked;
  await hospital.endFaults();
  await page.reload();
  await expect(loginPage.getByLabel('E-mail address')).toBeVisible();
});

test('what was typed on the login page outlasts a moment without a network', async ({ page, context }) => {
  await page.goto('/');
  const name = page.frameLocator('iframe').getByLabel('E-mail address');
  await name.fill('ada.moreau@example.org');
  await context.setOffline(true);
  await expect(page.getByText('No connection')).toBeVisible();
  await context.setOffline(false);
  await expect(name).toHaveValue('ada.moreau@example.org');
  await expect(page.getByText('No connection')).toBeHidden();
});

test('a login page that found no network comes when there is one', async ({ signIn, context }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('button', { name: 'Dr Ada Moreau' }).click();
  const logout = page.getByRole('button', { name: 'Logout' });
  await logout.waitFor();
  await context.setOffline(true);
  await logout.click();
  await expect(page.getByText('No connection')).toBeVisible();
  await context.setOffline(false);
  await expect(page.frameLocator('iframe').getByLabel('E-mail address')).toBeVisible();
});

test('who only wants to look comes in with one tap, and can read the terms before', async ({ page }) => {
  await page.goto('/');
  const loginPage = page.frameLocator('iframe');
  const terms = page.waitForEvent('popup');
  await loginPage.getByRole('link', { name: 'Terms of use' }).click();
  await expect((await terms).getByRole('heading', { name: 'Terms of use' })).toBeVisible();

  await loginPage.getByRole('button', { name: 'Ada Moreau' }).click();
  await expect(page.getByRole('tab', { name: 'Agenda' })).toBeVisible();
});
