import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';
import { openForm, openMail, row } from './mail';

const messages = 'api/v2/accounts/101/messages';
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const subject = (page: Page) => page.getByPlaceholder('Subject');
const text = (page: Page) => page.getByPlaceholder('Message', { exact: true });
const isSaved = (hospital: Hospital, words: string) =>
  expect
    .poll(async () =>
      (await hospital.requests()).some(
        ({ method, body }) => method !== 'GET' && JSON.stringify(body ?? '').includes(words),
      ),
    )
    .toBe(true);
const send = (page: Page) => page.getByRole('button', { name: 'Send' });

/** Searches for each, and picks whoever is found behind the tab. */
async function addRecipients(page: Page, ...names: [name: string, tab?: string][]) {
  await press(page, /^To /);
  for (const [name, tab] of names) {
    if (tab) await page.getByRole('tab', { name: tab }).click();
    else await page.getByRole('searchbox').fill(name);
    await page
      .getByRole('button', { name: new RegExp(`^${name}`) })
      .first()
      .click();
    await expect(page.getByRole('button', { name: `Remove ${name}` })).toBeVisible();
  }
  await press(page, 'Confirm');
  await expect(page.getByRole('searchbox')).toHaveCount(0);
}

test('a message reaches a person, a group and a list, and is a draft until then', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  const saved = async () => (await hospital.requests(`POST ${messages}`)).map(({ body }) => body);
  await expect.poll(saved).toMatchObject([{ draft: true, recipients: [], subject: '', text: '' }]);
  await addRecipients(page, ['Igor Falk'], ['CARD', 'Groups'], ['Cardiology on call', 'Lists']);
  await expect(page.getByRole('button', { name: 'To 1 person, 1 group, 1 list' })).toBeVisible();
  await subject(page).fill('Echo list');
  await expect(send(page)).toBeDisabled();
  await text(page).fill('See www.example.org & bring it');
  await send(page).dblclick();
  await expect(page.getByRole('heading', { name: 'New communication' })).toHaveCount(0);
  await expect(row(page, 'Echo list')).toBeVisible();

  const changes = (await hospital.requests()).filter(
    ({ method, path }) => method === 'PUT' && path.startsWith(messages),
  );
  expect(changes.at(-1)?.body).toMatchObject({
    draft: false,
    text: 'See <a href="https://www.example.org">example.org</a> &amp; bring it',
    recipients: ['account', 'group', 'list'].map((type) => ({ id: 12, type })),
  });
  // One for each pause.
  expect(changes.length).toBeLessThanOrEqual(4);
});

test('whoever is chosen while the last words are being saved stands in the form', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  await subject(page).fill('Weekend');
  await isSaved(hospital, 'Weekend');
  await hospital.fault({ method: 'PUT', path: `${messages}/*`, delay: 20_000, times: 9 });
  await text(page).fill('Bed 4');
  await addRecipients(page, ['Igor Falk']);
  await expect(page.getByRole('button', { name: 'To Igor Falk' })).toBeVisible();
});

test('an empty message that is open when the application ends leaves no draft', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  await expect.poll(() => page.evaluate(() => localStorage.getItem('newDraft'))).toBeTruthy();
  await page.reload();
  await openMail(page);
  await expect(row(page, 'No subject')).toHaveCount(0);
  const ada = await hospital.as('ada.moreau');
  expect((await ada.ask('GET api/v2/communication/draft')).body).toHaveLength(2);
});

test('what is written in a lift waits for the network, and can be gone on with', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  // The script of the form comes with that of a thread.
  await row(page, 'Isolation rooms').click();
  await expect(page.getByRole('heading', { name: 'Isolation rooms' })).toBeVisible();
  await press(page, 'Back');
  await page.context().setOffline(true);
  await openForm(page);
  await subject(page).fill('Night');
  await text(page).fill('Bed 4 is free. Ida has the pager. BP < 90 & <b>falling</b>');
  await press(page, 'Back');
  await expect(page.getByText('Do you want to cancel all changes?')).toBeVisible();
  await press(page, 'Continue modif.');
  await page.context().setOffline(false);
  const saved = async () => (await hospital.requests(`POST ${messages}`)).map(({ body }) => body);
  await expect
    .poll(saved)
    .toMatchObject([
      { draft: true, subject: 'Night', text: 'Bed 4 is free. Ida has the pager. BP < 90 & <b>falling</b>' },
    ]);
  await press(page, 'Back');
  await expect(page.getByText('Draft saved')).toBeVisible();
  await expect(row(page, 'DRAFT').filter({ hasText: 'BP < 90 & <b>falling</b>' })).toBeVisible();

  await row(page, 'Night').click();
  await expect(text(page)).toHaveValue(/falling<\/b>$/);
  await text(page).fill('');
  await subject(page).fill('');
  await press(page, 'Back');
  await expect(row(page, 'Vacation cover')).toBeVisible();
  await expect(row(page, 'No subject')).toHaveCount(0);
});

test('a refused message stays as it was typed, and one without an answer goes out once', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  await addRecipients(page, ['Luc Gagnon']);
  await subject(page).fill('Drug recall');
  await text(page).fill('Lot 4471 leaves every cart.');
  const fault = { method: 'PUT', path: 'api/v2/accounts/101/messages/*' };
  await isSaved(hospital, 'Lot 4471');
  await hospital.fault({ ...fault, status: 500 });
  await send(page).click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(text(page)).toHaveValue('Lot 4471 leaves every cart.');

  await hospital.fault({ ...fault, lose: 'answer', times: 1 });
  await send(page).click();
  await expect(page.getByRole('heading', { name: 'New communication' })).toHaveCount(0);
  // At once: nobody may take the earlier refusal for this one, and write it again.
  expect(await page.getByText('Oops. An unexpected error occurred.').count()).toBe(0);
  const luc = await hospital.as('luc.gagnon');
  const found = await luc.ask('GET api/v2/communication/inbox?query=recall');
  expect(found.body).toHaveLength(1);
});

/** Lets a notification about a message of the archives come, and taps it. */
async function tapNotification(page: Page, hospital: Hospital) {
  const notification = page.getByText('Party photos');
  // The application may still be on its way into the channel.
  await expect(async () => {
    const about = {
      notification_id: 1,
      title: 'Ida',
      body: 'Party photos',
      is_com_notification: true,
      target_id: 8031,
    };
    await hospital.push(101, about);
    await expect(notification).toBeVisible({ timeout: 500 });
  }).toPass();
  await notification.click();
}

test('a tapped notification leaves a draft behind, without a question', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  await subject(page).fill('Half a thought');
  await tapNotification(page, hospital);
  await expect(page.getByRole('heading', { name: 'Summer party' })).toBeVisible();
  await press(page, 'Back');
  await expect(row(page, 'Half a thought')).toBeVisible();
});

test('a tapped notification opens though the form turns out to have been sent', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await openForm(page);
  await addRecipients(page, ['Luc Gagnon']);
  await subject(page).fill('Drug recall');
  await text(page).fill('Lot 4471 leaves every cart.');
  await isSaved(hospital, 'Lot 4471');
  const path = `${messages}/*`;
  await hospital.fault({ method: 'PUT', path, lose: 'answer', times: 1 });
  await hospital.fault({ method: 'GET', path, status: 500, times: 100 });
  await send(page).click();
  await expect(page.getByText(/^No answer came/)).toBeVisible();
  await hospital.endFaults();
  await tapNotification(page, hospital);
  await expect(page.getByRole('heading', { name: 'Summer party' })).toBeVisible();
  await press(page, 'Back');
  await expect(row(page, 'Drug recall')).toBeVisible();
  await expect(row(page, 'DRAFT').filter({ hasText: 'Drug recall' })).toHaveCount(0);
});

test('a draft that was sent leaves the drafts', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await press(page, 'All messages');
  await press(page, 'Draft');
  await row(page, 'Vacation cover').click();
  await expect(text(page)).toHaveValue('Could you take my clinic on');
  await send(page).click();
  await expect(row(page, 'Ideas')).toBeVisible();
  await expect(row(page, 'Vacation cover')).toHaveCount(0);
  // Its own news come a moment later.
  await page.waitForTimeout(1000);
  await expect(row(page, 'Vacation cover')).toHaveCount(0);
});

test('an answer isn’t disturbed by another one, and reads as it was typed', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await row(page, 'Weekend rota').click();
  await press(page, 'Reply to all');
  await expect(page.getByText('RE: Weekend rota')).toBeVisible();
  await text(page).fill('BP < 90 & <b>falling</b>');
  const luc = await hospital.as('luc.gagnon');
  const comment = { text: 'Ida takes the night', attachment_ids: [], state: 'comment' };
  await luc.ask('PUT api/1.1.6/accounts/102/messages/8006', comment);
  await send(page).dblclick();
  await expect(page.getByText('Ida takes the night').filter({ visible: true })).toBeVisible();
  await expect(page.getByText('BP < 90 & <b>falling</b>').filter({ visible: true })).toHaveCount(1);
  const answers = await hospital.requests('PUT api/1.1.6/accounts/101/messages/8006');
  expect(answers.map(({ body }) => body)).toEqual([
    { text: 'BP &lt; 90 &amp; &lt;b&gt;falling&lt;/b&gt;', attachment_ids: [], state: 'comment' },
  ]);
});

test('an answer on its way when the application ends is in its form again, unless it has arrived', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  const answer = async () => {
    await openMail(page);
    await row(page, 'Weekend rota').click();
    await press(page, 'Reply to all');
  };
  const endWhileSending = async (arrives: boolean) => {
    const asked = page.waitForRequest('**/api/1.1.6/**');
    await page.route('**/api/1.1.6/**', (route) => void (arrives && route.fetch().catch(() => {})));
    await send(page).click();
    await asked;
    if (arrives) await isSaved(hospital, 'Ida has the pager');
    await page.reload();
    await page.unrouteAll();
  };
  await answer();
  await text(page).fill('Ida has the pager');
  await endWhileSending(false);
  await answer();
  await expect(text(page)).toHaveValue('Ida has the pager');
  await endWhileSending(true);
  await answer();
  await expect(text(page)).toHaveValue('');
});

test('an answer whose user is signed out in the midst of it is in its form again', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  const answer = async () => {
    await openMail(page);
    await row(page, 'Weekend rota').click();
    await press(page, 'Reply to all');
  };
  await answer();
  await text(page).fill('Ida has the pager');
  await hospital.change(101, { expired: true });
  await page.clock.fastForward('01:00');
  const loginPage = page.frameLocator('iframe');
  await loginPage.getByLabel('E-mail address').fill('ada.moreau@example.org');
  await loginPage.getByLabel('Password', { exact: true }).fill('Quillmere#1');
  await loginPage.getByRole('button', { name: 'Log in' }).click();
  await answer();
  await expect(text(page)).toHaveValue('Ida has the pager');
});

test('a forward passes on what was written up to a comment, and opens as a message', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await row(page, 'Weekend rota').click();
  await row(page, 'I can take Saturday').click();
  await page.getByRole('button', { name: 'Forward' }).first().click();
  await addRecipients(page, ['Ann Lee']);
  await text(page).fill('FYI');
  await press(page, /^See previous forwarded/);
  await expect(page.getByText('I can take Saturday').filter({ visible: true }).last()).toBeVisible();
  await send(page).click();
  await expect(page.getByRole('heading', { name: 'Weekend rota' })).toBeVisible();
  await expect(page.getByText('FYI').filter({ visible: true })).toBeVisible();
  const [forward] = (await hospital.requests()).filter(({ path }) => path.endsWith('/forward'));
  const { text: quote, ...rest } = (forward?.body ?? {}) as { text: string };
  expect(rest).toEqual({ attachment_ids: [], forward_to: [{ id: 2, type: 'account' }] });
  expect(quote).toMatch(/^FYI<br><br><blockquote>/);
  expect(quote.split('From: ')).toHaveLength(3);
});

test('what is written in a draft that another device has deleted becomes a new one', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await row(page, 'Vacation cover').click();
  await expect(text(page)).toHaveValue('Could you take my clinic on');
  const ada = await hospital.as('ada.moreau');
  await ada.ask(`DELETE ${messages}/8041`);
  await text(page).fill('Could you take my clinic on Friday?');
  await press(page, 'Back');
  await expect(page.getByText('Draft saved')).toBeVisible();
  await expect(row(page, 'DRAFT').filter({ hasText: 'Could you take my clinic on Friday?' })).toHaveCount(1);
});

test('a draft that was sent from another device opens as a message', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  // The news of it don't come through.
  await page.route('**/messages/8041?*do_not_mark_as_read=true', (route) => route.abort());
  await openMail(page);
  const draft = { draft: false, state: 'draft', subject: 'Vacation cover', text: 'Could you take my clinic?' };
  const ada = await hospital.as('ada.moreau');
  const sent = await ada.ask(`PUT ${messages}/8041`, { ...draft, recipients: [{ id: 1, type: 'account' }] });
  expect(sent.status).toBe(204);
  await row(page, 'DRAFT').filter({ hasText: 'Vacation cover' }).click();
  await expect(page.getByRole('heading', { name: 'Vacation cover' })).toBeVisible();
  await expect(page.getByText('Could you take my clinic?').filter({ visible: true })).toBeVisible();
  await press(page, 'Back');
  await expect(row(page, 'DRAFT').filter({ hasText: 'Vacation cover' })).toHaveCount(0);
});
