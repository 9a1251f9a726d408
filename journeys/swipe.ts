import { expect, type Locator } from '@playwright/test';

/** Draws a row to the left; gives the button that appears behind it. */
export async function uncover(row: Locator, action: string) {
  const page = row.page();
  const place = await row.boundingBox();
  if (!place) throw new Error('The row is not there');
  const y = place.y + place.height / 2;
  const button = page.getByRole('button', { name: action, exact: true });
  await expect(async () => {
    await page.mouse.move(place.x + 300, y);
    await page.mouse.down();
    await page.mouse.move(place.x + 100, y, { steps: 10 });
    await page.mouse.up();
    await expect(button).toBeVisible({ timeout: 500 });
  }).toPass();
  return button;
}

/** Draws a row to the left and presses what appears behind it. */
export const swipe = async (row: Locator, action: string) => (await uncover(row, action)).click();
