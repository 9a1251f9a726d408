import { expect, test } from './fixtures';

test('an item that can’t be drawn costs its row, not the calendar', async ({ signIn, page }) => {
  await page.route('**/schedule_events/?*', async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    const meeting = answer.events.meetings.find(({ name }: { name: string }) => name === 'Department meeting');
    meeting.name = { en: meeting.name };
    await route.fulfill({ response, json: answer });
  });
  await signIn('ada.moreau');
  await expect(page.getByRole('button', { name: 'Journal club' }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Department meeting' })).toHaveCount(0);
});

test('a screen whose module can’t be loaded says so, and can be left or asked for again', async ({ signIn, page }) => {
  let reachable = false;
  await page.route(/screens-.*\.js/, (route) => (reachable ? route.fallback() : route.abort()));
  await signIn('ada.moreau');
  const meeting = page.getByRole('button', { name: 'Department meeting' });
  await meeting.click();
  const failure = page.getByText('It is not possible to display the information');
  await expect(failure).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await meeting.click();
  await expect(failure).toBeVisible();
  reachable = true;
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('heading', { name: 'Department meeting' })).toBeVisible();
});
