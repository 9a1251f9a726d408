import { expect, type Locator } from '@playwright/test';

/**
 * Taps twice at one place: `pause` milliseconds apart, or that long after the first tap has come to something. The clock
 * only goes on by these steps, so that a busy machine taps no slower.
 */
export async function tapTwice(target: Locator, pause: number, hasCome = async () => true) {
  const page = target.page();
  await target.click({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error('There is nothing to tap.');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000);
  await page.mouse.click(x, y);
  await expect(async () => {
    await page.clock.runFor(10);
    expect(await hasCome()).toBe(true);
  }).toPass({ intervals: [20] });
  await page.clock.runFor(pause);
  await page.mouse.click(x, y);
  // Whatever the second tap has moved comes to rest.
  await page.clock.runFor(1000);
  await page.clock.resume();
}
