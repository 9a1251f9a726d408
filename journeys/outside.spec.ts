import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/** The application counts the pages that it shows. */
const expectPage = (page: Page, name: string) =>
  expect
    .poll(() =>
      page.evaluate(() => {
        const { recordedAnalytics = [] } = globalThis as { recordedAnalytics?: { event?: string }[] };
        return recordedAnalytics.map(({ event }) => event);
      }),
    )
    .toContain(name);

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

    await notification.click();

    await expectPage(page, shown);
    await expect(notification).toBeHidden();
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
