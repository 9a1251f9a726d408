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

test('a group whose name is no text costs its entry, not the menu nor the application', async ({ signIn, page }) => {
  await page.route(/accounts\/101\/calendars/, async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    answer.schedule[0].label = { en: answer.schedule[0].label };
    await route.fulfill({ response, json: answer });
  });
  await signIn('ada.moreau');
  await page.getByRole('button', { name: 'Menu' }).click();
  const menu = (name: string) => page.getByRole('button', { name, exact: true });
  await expect(menu('Cardiology')).toBeInViewport();
  await expect(menu('Emergency')).toHaveCount(0);
});

test('chat messages that can’t be drawn cost their rows, not the thread', async ({ signIn, page }) => {
  await page.route('**/conversations/7005/thread?*', async (route) => {
    const response = await route.fetch();
    const messages = await response.json();
    const readable = messages.find(({ messageText }: { messageText: string }) => messageText);
    const damaged = [
      { ...readable, messageId: 1e9, messageText: 'Damaged', messageMentions: [null] },
      { ...readable, messageId: 1, messageText: 5 },
    ];
    await route.fulfill({ response, json: [...damaged, ...messages] });
  });
  await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await page
    .getByRole('button', { name: /^Ann Lee/ })
    .first()
    .click();
  await expect(page.getByText('Plan.pdf').last()).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeVisible();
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
