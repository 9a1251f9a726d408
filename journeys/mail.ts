import type { Page } from '@playwright/test';
import { expect } from './fixtures';

/** The row of a message, by the words in it. */
export const row = (page: Page, words: string) =>
  page.getByRole('button').filter({ hasText: words }).filter({ visible: true });

export async function openMail(page: Page) {
  await page.getByRole('tab', { name: 'Message' }).click();
  const tab = page.getByRole('tab', { name: 'Communications' });
  // On a busy machine the lists may still be on their way in.
  await expect(async () => {
    await tab.click();
    await expect(tab).toHaveAttribute('aria-selected', 'true', { timeout: 1000 });
  }).toPass();
  await expect(row(page, 'Isolation rooms')).toBeVisible();
}
