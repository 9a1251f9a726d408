import { expect, type Locator, type Page } from '@playwright/test';

interface Place {
  x: number;
  y: number;
}

/** Where a finger lies that is about to tap that. */
export async function placeOf(target: Locator): Promise<Place> {
  await target.click({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error('There is nothing to tap.');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** From here on the clock only goes on by steps, so that a busy machine taps no slower. */
export const stopClock = async (page: Page) => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000);

/** Taps the place so many milliseconds after that has come about. The clock stands still before, and goes on after it. */
export async function tapAfter(page: Page, { x, y }: Place, hasCome: () => Promise<boolean>, pause: number) {
  await expect(async () => {
    await page.clock.runFor(10);
    expect(await hasCome()).toBe(true);
  }).toPass({ intervals: [20] });
  await page.clock.runFor(pause);
  await page.mouse.click(x, y);
  // Whatever it has moved comes to rest.
  await page.clock.runFor(1000);
  await page.clock.resume();
}

/** Taps twice at one place: `pause` milliseconds apart, or that long after the first tap has come to something. */
export async function tapTwice(target: Locator, pause: number, hasCome = async () => true) {
  const page = target.page();
  const place = await placeOf(target);
  await stopClock(page);
  await page.mouse.click(place.x, place.y);
  await tapAfter(page, place, hasCome, pause);
}
