import type { Page } from '@playwright/test';
import { expect } from './fixtures';

/** The row of a message, by the words in it. */
export const row = (page: Page, words: string) =>
  page.getByRole('button').filter({ hasText: words }).filter({ visible: true });

/** Keeps the finger on a row until it is selected. */
export async function select(page: Page, words: string) {
  await row(page, words).hover();
  await page.mouse.down();
  await expect(page.getByText('1 selection')).toBeVisible();
  await page.mouse.up();
}

/** The form of a new message. */
export async function openForm(page: Page) {
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByRole('button', { name: 'Communications', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'New communication' })).toBeVisible();
}

export async function openMail(page: Page) {
  await page.getByRole('tab', { name: 'Message' }).click();
  await page.getByRole('tab', { name: 'Communications' }).click();
  await expect(row(page, 'Isolation rooms')).toBeVisible();
}
