/*
 * Times the notification centre on one page: opening and closing it many times, then its other
 * tab, then the answer to an entry of the first one.
 */
import { measureOpening, note, open, startToEnd, tap } from './tools.mts';

export async function measureNotifications() {
  const page = await open();
  const bell = page.getByRole('button', { name: /^Notifications/ }).first();
  await startToEnd(bell);
  await measureOpening(
    page,
    'Notifications',
    () => tap(bell, '//*[@role="article"]'),
    async () => {
      await page.getByRole('button', { name: 'Close', exact: true }).click();
      // Without this wait, the next tap could find an old article and end at once.
      await page.getByRole('article').first().waitFor({ state: 'detached' });
    },
  );

  await bell.click();
  await page.waitForTimeout(3000);
  const activity = page.getByRole('tab', { name: /^Activity/ });
  note('Notifications: the other tab', await tap(activity, '//*[@role="tab"][2][@aria-selected="true"]'), 'ms');
  await page.getByRole('tab', { name: /^Action required/ }).click();
  await page.waitForTimeout(1000);
  const take = page.getByRole('button', { name: 'Take', exact: true });
  // The time ends at the spinner, not at the service's reply.
  const sent = await tap(take, '//*[@role="article"]//*[@data-testid="spinner"]');
  note('Notifications: the spinner of an answer', sent, 'ms');
}
