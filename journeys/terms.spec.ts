import { expect, test } from './fixtures';

const NEW_TERMS = 'Our Terms of use have been updated';

test('new terms are read and accepted', async ({ signIn, hospital }) => {
  const page = await signIn('new.terms');
  await expect(page.getByText(NEW_TERMS)).toBeVisible();
  await page.getByRole('link', { name: 'Terms of use' }).click();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Terms of use' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  // The service may fail first.
  await hospital.fault({ method: 'POST', path: 'api/v2/auth', status: 503 });
  await page.getByRole('button', { name: 'I Accept' }).click();
  await expect.poll(() => hospital.requests('POST api/v2/auth')).toHaveLength(1);
  await page.getByRole('button', { name: 'I Accept' }).click();

  await expect(page.getByText(NEW_TERMS)).toBeHidden();
  expect(await hospital.requests('POST api/v2/auth')).toMatchObject([
    { status: 503 },
    { body: { accepted_agreement: true }, status: 204 },
  ]);
});

test('who puts new terms off is asked again after four hours, not earlier', async ({ signIn, hospital }) => {
  const page = await signIn('new.terms');
  await page.getByRole('button', { name: 'Remind me later' }).click();
  await expect(page.getByText(NEW_TERMS)).toBeHidden();

  await page.reload();
  await expect(page.getByRole('tab', { name: 'Agenda' })).toBeVisible();
  await page.clock.fastForward('03:50:00');
  await expect.poll(() => hospital.requests('GET api/v2/ping')).not.toHaveLength(0);
  await expect(page.getByText(NEW_TERMS)).toBeHidden();

  await page.clock.fastForward('00:11:00');
  await expect(page.getByText(NEW_TERMS)).toBeVisible();
});

test('the question about new terms does not follow to the login page', async ({ signIn, hospital }) => {
  const page = await signIn('new.terms');
  await page.getByRole('button', { name: 'Remind me later' }).click();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('button', { name: 'New Terms' }).click();
  await page.getByRole('button', { name: 'Logout' }).click();
  await expect.poll(() => hospital.requests('POST api/v2/account/logout')).toHaveLength(1);
  await page.frameLocator('iframe').getByLabel('E-mail address').fill('ada.moreau@example.org');
  await expect(page.getByText(NEW_TERMS)).toBeHidden();
});

test('who refuses the terms ends on the login page, wherever they are', async ({ signIn, hospital }) => {
  const page = await signIn('tobias.varga');
  await page.getByRole('tab', { name: 'Contacts' }).click();
  // Nothing is on its way any more: its refusal would be told, and gone again, before the minute is over.
  await expect(page.getByText('No contact for now')).toBeVisible();
  await hospital.change(106, { terms: 'refused' });
  await page.clock.fastForward('00:01:00');
  await expect(page.getByText('Our Terms of use have been updated. Please reconnect.')).toBeVisible();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Log in' })).toBeVisible();

  await page.reload();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Log in' })).toBeVisible();
});

test('somebody who has not accepted the terms is told so at the login', async ({ signIn }) => {
  const page = await signIn('refused.terms');
  await expect(page.getByText('Our Terms of use have been updated. Please reconnect.')).toBeVisible();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Log in' })).toBeVisible();
});
