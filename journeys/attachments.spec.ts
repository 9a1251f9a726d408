import { expect, test } from './fixtures';

test.beforeEach(async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await page.getByRole('button', { name: 'Department meeting' }).first().click();
});

test('a file opens, and the second time without being fetched', async ({ page, hospital }) => {
  const open = async () => {
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Agenda.txt' }).click();
    const viewer = await opened;
    await expect(viewer.getByText('On-call pattern')).toBeVisible();
    await viewer.close();
  };
  await open();
  await hospital.fault({ path: 'files/*', status: 500, times: 99 });
  await open();
});

test('a file that cannot be fetched says so, and leaves the screen free', async ({ page, hospital }) => {
  await hospital.fault({ path: 'files/*', status: 500, times: 99 });
  await page.getByRole('button', { name: 'Agenda.txt' }).click();
  await expect(page.getByText('Unable to open this file type')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('tab', { name: 'Agenda' })).toBeVisible();
});
