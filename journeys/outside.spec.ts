import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/** The application counts the pages that it shows. */
const shownPages = (page: Page) =>
  page.evaluate(() => {
    const { recordedAnalytics = [] } = globalThis as { recordedAnalytics?: { event?: string }[] };
    return recordedAnalytics.map(({ event }) => event);
  });
const expectPage = (page: Page, name: string) => expect.poll(() => shownPages(page)).toContain(name);

for (const [subject, message, shown] of [
  ['chat', { is_chat_notification: true, target_id: 7001 }, 'pageMessaging'],
  ['secure message', { is_com_notification: true, target_id: 42 }, 'pageMessaging'],
  ['shift', {}, 'pageNotifications'],
] as const) {
  test(`a tapped notification about a ${subject} leads to it`, async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    const notification = page.getByRole('alert').getByRole('button', { name: 'Ann Lee' });
    // The application may still be on its way into the channel.
    await expect(async () => {
      await hospital.push(101, { notification_id: 1, title: 'Ann Lee', body: 'Can you call?', ...message });
      await expect(notification).toBeVisible({ timeout: 500 });
    }).toPass();

    await page.getByRole('button', { name: 'More', exact: true }).click();
    await notification.click();

    await expectPage(page, shown);
    await expect(notification).toBeHidden();
    await expect(page.getByRole('button', { name: 'Documents' })).toBeHidden();
  });
}

for (const [link, shown] of [
  ['/?notifications=1', 'pageNotifications'],
  ['/calendars/all', 'my_calendar_view'],
  ['/calendars/my-requests/pending', 'shift_trades_offers_page'],
] as const) {
  test(`the link ${link} opens its screen when the application starts with it`, async ({ signIn }) => {
    const page = await signIn('mia.tremblay');
    await page.goto(link);
    await expectPage(page, shown);
  });
}

test('entering the tabs afresh follows no link again, and hears each event once', async ({ signIn, hospital }) => {
  const page = await signIn('mia.tremblay');
  await page.goto('/calendars/my-requests/pending');
  await expectPage(page, 'shift_trades_offers_page');
  await page.goBack();
  await expectPage(page, 'pageMessaging');
  await page.waitForLoadState('networkidle');

  const folders = async () => (await hospital.requests('GET api/v2/messages/folders')).length;
  const before = await folders();
  await hospital.emit('presence-badges-103', 'add_message', { discussion_id: 42 });
  await hospital.emit('presence-badges-103', 'badges', { messaging: { chat: { total: 3 } } });
  await expect(page.getByRole('tab', { name: 'Message' })).toHaveText('3Message');
  await expect.poll(folders).toBe(before + 1);
  expect((await shownPages(page)).at(-1)).toBe('conversations_tab_view');
});
