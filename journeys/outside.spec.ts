import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';

/** The application counts the pages that it shows. */
const shownPages = (page: Page) =>
  page.evaluate(() => {
    const { recordedAnalytics = [] } = globalThis as { recordedAnalytics?: { event?: string }[] };
    return recordedAnalytics.map(({ event }) => event);
  });
const expectPage = (page: Page, name: string) => expect.poll(() => shownPages(page)).toContain(name);

/** A notification that arrives while the application is open. */
async function notify(page: Page, hospital: Hospital, message: object) {
  const notification = page.getByRole('alert').getByRole('button', { name: 'Ann Lee' });
  // The application may still be on its way into the channel.
  await expect(async () => {
    await hospital.push(101, { notification_id: 1, title: 'Ann Lee', body: 'Can you call?', ...message });
    await expect(notification).toBeVisible({ timeout: 500 });
  }).toPass();
  return notification;
}

for (const [subject, message, shown] of [
  ['chat', { is_chat_notification: true, target_id: 7001 }, 'conversation_thread_page'],
  ['secure message', { is_com_notification: true, target_id: 42 }, 'communication_thread_page'],
  ['shift', {}, 'pageNotifications'],
] as const) {
  test(`a tapped notification about a ${subject} leads to it`, async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await page.getByRole('button', { name: 'More', exact: true }).click();
    const notification = await notify(page, hospital, message);
    await notification.click();

    await expectPage(page, shown);
    await expect(notification).toBeHidden();
    await expect(page.getByRole('button', { name: 'Documents' })).toBeHidden();
  });
}

test('a tapped notification opens an archived message, and back leads to the list', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await (await notify(page, hospital, { is_com_notification: true, target_id: 8031 })).click();
  await expect(page.getByRole('heading', { name: 'Summer party' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Unarchive' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('tab', { name: 'Communications' })).toBeVisible();
});

test('a meeting that is handed over opens above the calendar, which stays on its day; a menu closes', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: /December 29, 2026/ }).click();
  const day = page.getByRole('heading', { name: 'Tuesday, December 29, 2026' });
  await expect(day).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  const menu = page.getByRole('dialog', { name: 'Add' });
  await expect(menu).toBeVisible();
  await (await notify(page, hospital, { is_ot_notification: true, target_id: 411 })).click();

  await expect(page.getByText('Luc Gagnon wishes to transfer the ownership of this event to you.')).toBeVisible();
  await expect(menu).toBeHidden();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(day).toBeInViewport({ ratio: 1 });
});

// One of them lands on the calendar, which goes on to the one that was chosen last, the other on the messages.
for (const name of ['ada.moreau', 'mia.tremblay'])
  for (const [link, shown] of [
    ['/?notifications=1', 'pageNotifications'],
    ['/calendars/all', 'my_calendar_view'],
    ['/calendars/my-requests/pending', 'shift_trades_offers_page'],
  ] as const)
    test(`the link ${link} opens its screen when ${name} starts with it`, async ({ signIn }) => {
      const page = await signIn(name);
      await page.goto(link);
      await expectPage(page, shown);
      await page.waitForLoadState('networkidle');
      expect((await shownPages(page)).at(-1)).toBe(shown);
    });

const summary = 'api/v2.2/schedule_events/10001/summary';

test('a linked shift that comes late leaves its user where they have gone meanwhile', async ({ signIn, hospital }) => {
  await hospital.fault({ path: summary, delay: 3000 });
  const page = await signIn('ada.moreau', '/calendars/all?scheduleEventId=10001');
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await expect.poll(() => hospital.requests(`GET ${summary}`)).toMatchObject([{ status: 200 }]);
  await expectPage(page, 'my_contacts_page');
  await page.clock.runFor(1000);
  await expect(page.getByRole('tab', { name: 'Contacts' })).toHaveAttribute('aria-selected', 'true');
});

test('a linked shift opens also on a slow line, and who is refused is told', async ({ signIn, hospital }) => {
  await hospital.fault({ path: summary, delay: 3000 });
  const page = await signIn('ada.moreau', '/calendars/all?scheduleEventId=10001');
  await expect(page.getByRole('button', { name: 'Back' })).toBeVisible();
  await hospital.fault({ path: summary, status: 403 });
  await page.goto('/calendars/all?scheduleEventId=10001');
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
});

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

const fillForm = {
  meeting: async (page: Page) => {
    await page.getByRole('button', { name: 'Add', exact: true }).click();
    await page.getByRole('button', { name: 'Create an event' }).click();
    await page.getByPlaceholder('Add event title').fill('Handover');
  },
  shift: async (page: Page) => {
    await page.getByRole('button', { name: 'Acute care' }).first().click();
    await page.getByRole('button', { name: 'Edit' }).click();
    await page.getByPlaceholder('Add a comment to the assignment').fill('Late');
  },
  offer: async (page: Page) => {
    await page.getByRole('button', { name: 'Thursday, December 24, 2026' }).click();
    await page.getByRole('button', { name: /^16:00 23:00 Evening/ }).click();
    await page.getByRole('button', { name: 'Transfer' }).click();
    await page.getByRole('checkbox', { name: 'Omar Diaz' }).click();
    await page.getByRole('button', { name: 'Continue' }).click();
  },
};
for (const [form, method, path] of [
  ['meeting', 'POST', 'api/v2/accounts/101/events'],
  ['shift', 'PATCH', 'api/v2/schedule_events/*'],
  ['offer', 'POST', 'api/v2/change_requests'],
] as const)
  test(`a notification tapped while a form is sent waits for the answer: ${form}`, async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await fillForm[form](page);
    await hospital.fault({ method, path, delay: 60_000 });
    await page.getByRole('button', { name: /^(Save|Send)$/i }).click();
    // It may go before a busy machine has tapped it.
    await expect(async () => {
      const notification = await notify(page, hospital, { is_chat_notification: true, target_id: 7001 });
      await notification.click({ timeout: 3000 });
    }).toPass();
    await expect(page.getByRole('progressbar')).toBeVisible();
    await expect(page.getByRole('dialog').getByRole('button')).toHaveCount(0);
    await hospital.endFaults();
    await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeVisible();
  });
