import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { standStillUntil } from './standStill';

const picture = {
  name: 'screen.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGNgYPj/HwADAgH/p5bN2wAAAABJRU5ErkJggg==',
    'base64',
  ),
};

async function openHelp(page: Page, name: string) {
  await page.getByRole('button', { name: /^(More|Plus)$/ }).click();
  const entry = page.getByRole('button', { name });
  await expect(entry).toBeInViewport({ ratio: 1 });
  await entry.click();
}

test('help is there for who has just confirmed a new login address', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await (await hospital.as('ada.moreau')).ask('PATCH api/v2/account', { email: 'ada@example.org' });
  await hospital.change(101, { confirmEmail: true });
  await openHelp(page, 'Help');
  await expect(page.getByText("You don't have any tickets.")).toBeVisible();
});

async function addPicture(page: Page) {
  await page.getByRole('button', { name: 'Add an attachment' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Picture gallery' }).click();
  await (await chooser).setFiles(picture);
}

test('a refused ticket keeps words and picture; the next press sends them, once', async ({ signIn, hospital }) => {
  const page = await signIn('rosa.nilsen');
  await openHelp(page, 'Help');
  await expect(page.getByText("You don't have any tickets.")).toBeVisible();
  await page.getByText('Create a ticket', { exact: true }).click();
  const send = page.getByRole('button', { name: 'Send', exact: true });
  await page.getByRole('textbox', { name: 'Subject' }).fill('Badge');
  await expect(send).toBeDisabled();
  await page.getByRole('textbox', { name: 'Description' }).fill('It stays at 3.');
  await addPicture(page);
  await expect(page.getByText(/^Image1\.jpg/)).toBeVisible();

  await hospital.fault({ method: 'POST', path: 'support/requests', status: 500 });
  await send.click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Description' })).toHaveValue('It stays at 3.');
  await expect(page.getByText(/^Image1\.jpg/)).toBeVisible();

  await send.click();
  await expect(page.getByText("You don't have any tickets.")).toBeHidden();
  await expect(page.getByRole('button', { name: 'Badge' })).toHaveCount(1);
  const sent = (await hospital.requests('POST support/requests')).at(-1)?.body as { description: string };
  expect(sent).toMatchObject({ subject: 'Badge', attachments: [{ uploadToken: expect.any(String) }] });
  expect(sent.description).toMatch(/^It stays at 3\.\n\n(.+\n)*1\.0\.0$/);
});

test('what has arrived is not sent again when its answer was lost', async ({ signIn, hospital }) => {
  const page = await signIn('rosa.nilsen');
  await openHelp(page, 'Help');
  await page.getByText('Create a ticket', { exact: true }).click();
  const send = page.getByRole('button', { name: 'Send', exact: true });
  await page.getByRole('textbox', { name: 'Subject' }).fill('Badge');
  await page.getByRole('textbox', { name: 'Description' }).fill('It stays at 3.\n'.repeat(60));
  await addPicture(page);
  // However long the text: what goes with it is seen, and can be taken back.
  await expect(page.getByRole('button', { name: 'Remove' })).toBeInViewport({ ratio: 1 });

  await hospital.fault({ method: 'POST', path: 'support/requests', lose: 'answer' });
  await send.click();
  await page.getByRole('button', { name: 'Badge' }).click();

  const field = page.getByPlaceholder('Answer...');
  await field.fill('Any news?');
  await hospital.fault({ method: 'POST', path: 'support/requests/*/comments', lose: 'answer' });
  await send.click();
  await expect(field).toHaveValue('');
  await expect(page.getByText('Any news?')).toHaveCount(1);
  const sent = (await hospital.requests()).filter(({ method, path }) => method === 'POST' && /requests/.test(path));
  expect(sent).toHaveLength(2);
});

test('an answer waits for its picture, which never lands in another ticket', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openHelp(page, 'Help');
  await page.getByRole('button', { name: 'A number that never goes' }).click();
  await expect(page.getByText('Maude Perrin')).toBeVisible();
  // Her own conversation waits behind the screen.
  await expect(page.getByText('Ada Moreau (You)').filter({ visible: true })).toBeVisible();

  await hospital.fault({ method: 'POST', path: 'support/uploads', delay: 3000 });
  await page.getByPlaceholder('Answer...').fill('It is back.');
  await addPicture(page);
  await expect(page.getByRole('button', { name: 'Send', exact: true })).toBeDisabled();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: '(No subject)' }).click();
  const field = page.getByPlaceholder('Answer...');
  await field.fill('Found it.');
  await expect.poll(async () => (await hospital.requests('POST support/uploads')).at(-1)?.status).toBe(200);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await expect(page.getByText('Found it.')).toBeVisible();
  await expect(field).toHaveValue('');
  const answers = (await hospital.requests()).filter(
    ({ method, path }) => method === 'POST' && path.endsWith('comments'),
  );
  expect(answers.at(-1)?.body).toEqual({ body: 'Found it.', attachments: [] });
});

test('the next user never sees the tickets of the one before', async ({ signIn, hospital, page }) => {
  await signIn('ada.moreau');
  await hospital.fault({ method: 'POST', path: 'support/identity', delay: 5000 });
  await openHelp(page, 'Help');
  await expect(page.getByText('A number that never goes').or(page.getByRole('progressbar')).first()).toBeVisible();
  await openHelp(page, 'Dr Ada Moreau');
  await page.getByRole('button', { name: 'Logout' }).click();
  const loginPage = page.frameLocator('iframe');
  await loginPage.getByLabel('E-mail address').fill('luc.gagnon@example.org');
  await loginPage.getByLabel('Password', { exact: true }).fill('Quillmere#1');
  await loginPage.getByRole('button', { name: 'Log in' }).click();
  await openHelp(page, 'Aide');
  await expect(page.getByText('Vous n’avez aucune demande.')).toBeVisible();
  await expect.poll(async () => (await hospital.requests('POST support/identity'))[0]?.status).toBe(200);
  await expect(page.getByText('Vous n’avez aucune demande.')).toBeVisible();
  await expect(page.getByText('A number that never goes')).toHaveCount(0);
});

test('an open ticket shows its hours in a new time zone', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openHelp(page, 'Help');
  await page.getByRole('button', { name: 'A number that never goes' }).click();
  await expect(page.getByText('December 18, 09:30')).toBeVisible();

  await (await hospital.as('ada.moreau')).ask('PUT api/v2/account', { timezone: 'atlantic' });
  await openHelp(page, 'Dr Ada Moreau');
  await expect(page.getByRole('heading', { name: 'My profile' })).toBeVisible();
  await openHelp(page, 'Help');
  await expect(page.getByText('December 18, 10:30')).toBeVisible();
});

test('a picture that is never answered leaves the words, and lets them be sent', async ({ signIn, hospital }) => {
  const page = await signIn('rosa.nilsen');
  await openHelp(page, 'Help');
  await page.getByText('Create a ticket', { exact: true }).click();
  await page.getByRole('textbox', { name: 'Subject' }).fill('Badge');
  await page.getByRole('textbox', { name: 'Description' }).fill('It stays at 3.');
  await hospital.fault({ method: 'POST', path: 'support/uploads', delay: 3_600_000 });
  await addPicture(page);
  await expect.poll(() => hospital.requests('POST support/uploads')).toHaveLength(1);
  const send = page.getByRole('button', { name: 'Send', exact: true, disabled: false });
  await standStillUntil(send);
  await send.click();
  await expect(page.getByRole('button', { name: 'Badge' })).toBeVisible();
});
