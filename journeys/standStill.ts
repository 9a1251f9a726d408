import { expect, type Locator } from '@playwright/test';

/** Lets time go by without any answer until that shows. */
export const standStillUntil = (shown: Locator) =>
  expect(async () => {
    for (const _part of [1, 2, 3, 4]) await shown.page().clock.fastForward(10_000);
    await expect(shown).toBeVisible({ timeout: 500 });
  }).toPass();
