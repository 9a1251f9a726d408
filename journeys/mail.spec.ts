import { expect, test } from './fixtures';
import { openMail, row, select } from './mail';
import { uncover } from './swipe';

test('the mailbox shows one folder, and the archives show all that they hold', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await page.getByRole('button', { name: 'All messages' }).click();
  await page.getByRole('button', { name: 'Protocols' }).click();
  await expect(row(page, 'Isolation rooms')).toHaveCount(0);
  await expect(row(page, 'Sepsis protocol')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Protocols' })).toBeVisible();
  const asked = async (path: string) => (await hospital.requests(`GET api/v2/communication/${path}`)).at(-1)?.query;
  expect(await asked('all')).toEqual({ folderId: '51', page: '1', perPage: '20' });

  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Archives' }).click();
  for (const subject of ['Summer party', 'Old pager numbers', 'Research day']) {
    await expect(row(page, subject)).toBeVisible();
  }
  expect(await asked('archives')).toEqual({ page: '1', perPage: '20' });
});

test('while a filter loads, no other messages stand under its name', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await hospital.fault({ path: 'api/v2/communication/urgent', delay: 3000 });
  await page.getByRole('button', { name: 'All messages' }).click();
  await page.getByRole('button', { name: 'Urgent', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Communications filtering' })).toHaveCount(0);
  expect(await row(page, 'Hand hygiene audit').count()).toBe(0);
  await expect(row(page, 'Isolation rooms')).toBeVisible();
});

test('an impatient thumb changes a swiped message once', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await (await uncover(row(page, 'Case review'), 'Send to trash')).dblclick();
  await expect(page.getByText('1 message moved to the trash')).toBeVisible();
  await (await uncover(row(page, 'Vacation cover'), 'Delete draft')).dblclick();
  await expect(row(page, 'Vacation cover')).toHaveCount(0);
  const changes = (await hospital.requests()).filter(({ method }) => method === 'PUT' || method === 'DELETE');
  expect(changes.map(({ method, path }) => `${method} ${path}`)).toEqual([
    'PUT api/v2/accounts/101/messages/8003',
    'DELETE api/v2/accounts/101/messages/8041',
  ]);
});

test('several messages go to the trash at once, and each comes back by itself', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await select(page, 'Who is covering tonight?');
  await row(page, 'Trauma room checklist').click();
  await expect(page.getByText('2 selections')).toBeVisible();
  await page.getByRole('button', { name: 'Send to trash' }).click();
  await expect(page.getByText('2 messages moved to the trash')).toBeVisible();
  await expect(row(page, 'Trauma room checklist')).toHaveCount(0);
  const [change] = await hospital.requests('PUT api/v2.1/accounts/101/messages');
  expect(change?.body).toEqual({ ids: expect.arrayContaining([8003, 8004]), state: 'trashed' });

  await hospital.fault({ method: 'PUT', path: 'api/v2/accounts/101/messages/8003', status: 500 });
  await page.getByRole('button', { name: 'CANCEL' }).click();
  await expect(row(page, 'Trauma room checklist')).toBeVisible();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(row(page, 'Who is covering tonight?')).toHaveCount(0);
});

test('the message after those that were archived together is the next one in view', async ({ signIn, hospital }) => {
  const luc = await hospital.as('luc.gagnon');
  for (let bed = 20; bed > 0; bed--) {
    const message = { subject: `Bed ${bed}.`, text: 'Free', recipients: [{ id: 101, type: 'account' }], draft: false };
    await luc.ask('POST api/v2/accounts/102/messages', message);
  }
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await page.getByRole('tab', { name: 'Communications' }).click();
  await select(page, 'Bed 1.');
  for (let bed = 2; bed <= 12; bed++) await row(page, `Bed ${bed}.`).click();
  await page.getByRole('button', { name: 'Archive', exact: true }).click();
  await expect(row(page, 'Bed 12.')).toHaveCount(0);
  await expect(row(page, 'Bed 13.')).toBeInViewport({ ratio: 0.9 });
});

test('messages that were found are selected like any others, and the search goes on', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  const field = page.getByRole('textbox', { name: 'Search' });
  await field.fill('Sepsis');
  await expect(row(page, 'Isolation rooms')).toHaveCount(0);
  await select(page, 'Sepsis protocol');
  await page.goBack();
  await expect(page.getByText('1 selection')).toHaveCount(0);
  await expect(field).toHaveValue('Sepsis');

  await select(page, 'Sepsis protocol');
  await page.getByRole('button', { name: 'Archive', exact: true }).click();
  await expect(page.getByText('1 message moved to the archives')).toBeVisible();
  await expect(page.getByText('No results found')).toBeVisible();
});

test('an answer lifts its message while one looks, and after a lost connection', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  const luc = await hospital.as('luc.gagnon');
  const comment = (text: string) =>
    luc.ask('PUT api/1.1.6/accounts/102/messages/8006', { text, attachment_ids: [], state: 'comment' });
  const top = async (words: string) => {
    const [first, second] = await Promise.all([
      row(page, words).boundingBox(),
      row(page, 'Isolation rooms').boundingBox(),
    ]);
    return (first?.y ?? Number.POSITIVE_INFINITY) < (second?.y ?? 0);
  };
  await comment('Night is covered');
  await expect.poll(() => top('Night is covered')).toBe(true);

  await page.context().setOffline(true);
  await hospital.cutSockets(101);
  await comment('Pager is with Ida');
  await page.context().setOffline(false);
  await expect.poll(() => top('Pager is with Ida')).toBe(true);
});

test('a message is read with its comments, and shows who has opened each', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await row(page, 'Case review').click();
  await expect(page.getByRole('heading', { name: 'Case review' })).toBeVisible();
  const asked = async () => {
    const requests = await hospital.requests();
    return requests.filter(({ path }) => path.includes('8003')).map(({ method, path, query }) => [method, path, query]);
  };
  await expect.poll(asked).toEqual(
    expect.arrayContaining([
      ['PUT', 'api/v2/accounts/101/messages/8003', { state: 'read' }],
      ['GET', 'api/v2/accounts/101/messages/8003', { filtered_participants: 'true' }],
      ['GET', 'api/v2/messages/discussions/8003/comments_read', {}],
    ]),
  );
  await page.getByRole('button', { name: 'Back' }).click();

  await row(page, 'Weekend rota').click();
  // Only the last comment stands open.
  await expect(page.getByText(/^Opened by/)).toHaveText('Opened by 0 / 6');
  await row(page, 'Sunday is mine then').click();
  await page.getByText('Opened by 1 / 6').click();
  await expect(page.getByRole('tab', { name: 'Seen (1)' })).toBeVisible();
  await page.getByRole('tab', { name: 'Unseen (5)' }).click();
  await expect(row(page, 'Ida Lund')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click();

  const luc = await hospital.as('luc.gagnon');
  const comment = { text: 'Ida takes the night', attachment_ids: [], state: 'comment' };
  await luc.ask('PUT api/1.1.6/accounts/102/messages/8006', comment);
  await expect(page.getByText('Ida takes the night').filter({ visible: true })).toBeVisible();
});

test('the reception of a message is confirmed, and its sender sees by whom', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await row(page, 'Hand hygiene audit').click();
  const archive = page.getByRole('button', { name: 'Archive', exact: true }).filter({ visible: true });
  await expect(archive).toBeDisabled();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Message reception to confirm')).toHaveCount(0);
  await expect(archive).toBeEnabled();
  const changes = await hospital.requests('PUT api/v2/accounts/101/messages/8002');
  expect(changes.map(({ query }) => query.state)).toEqual(['read', 'acknowledged']);
  await page.getByRole('button', { name: 'Back' }).click();

  await row(page, 'New crash cart').click();
  // Only who has to confirm it is held back.
  await expect(archive).toBeEnabled();
  await expect(row(page, 'confirmed by 2/5')).toBeVisible();
  const omar = await hospital.as('omar.diaz');
  await omar.ask(`PUT api/v2/accounts/${omar.id}/messages/8007?state=acknowledged`);
  await row(page, 'confirmed by 2/5').click();
  await expect(page.getByRole('tab', { name: 'Confirmed (3)', exact: true })).toBeVisible();
  await expect(page.getByText('Omar Diaz').filter({ visible: true })).toBeVisible();
  await page.getByRole('tab', { name: 'Not confirmed (2)' }).click();
  await expect(page.getByText('Rosa Nilsen').filter({ visible: true })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click();
  await expect(row(page, 'confirmed by 3/5')).toBeVisible();
});

test('a message that could not be loaded comes when one tries again, and is confirmed only then', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await hospital.fault({ method: 'GET', path: 'api/v2/accounts/101/messages/8002', status: 500 });
  await row(page, 'Hand hygiene audit').click();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await expect(page.getByRole('status')).toHaveCount(0, { timeout: 1 });
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await expect(confirm).toHaveCount(0);
  // By the keyboard: it lies where the row was, and a second tap there would count as an impatient one.
  await page.getByRole('button', { name: 'Retry' }).press('Enter');
  await expect(page.getByText('The results are back, all normal.').filter({ visible: true })).toBeVisible();
  await expect(confirm).toBeVisible();
});

test('the files of a message stand together behind its paperclip', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await row(page, 'Echo training').click();
  await page.getByRole('button', { name: 'Attachments' }).click();
  await expect(row(page, 'Echo training.pdf')).toHaveCount(1);
  await page.getByRole('button', { name: 'Back' }).filter({ visible: true }).click();
  await expect(page.getByRole('heading', { name: 'Echo training' })).toBeVisible();
});

test('a draft of the trash is written on there, and its deletion taken back', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openMail(page);
  await select(page, 'Vacation cover');
  await page.getByRole('button', { name: 'Send to trash' }).click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Trash' }).click();
  await row(page, 'Vacation cover').click();
  await page.getByPlaceholder('Message', { exact: true }).fill('Ida takes my clinic');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(row(page, 'Ida takes my clinic')).toBeVisible();

  await select(page, 'Vacation cover');
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(row(page, 'Vacation cover')).toHaveCount(0);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(row(page, 'Ida takes my clinic')).toBeVisible();
});
