// The picture at the top of the README: what a user sees most, side by side.
import type { Page } from '@playwright/test';
import { attempt, finish, open } from './tools.mts';

/**
 * shown is the text that has to be visible before the picture is taken; an entry without a path
 * starts at the root.
 */
const screens: { path?: string; show?: (page: Page) => Promise<void>; shown: string }[] = [
  { show: (page) => page.getByRole('tab', { name: 'Agenda' }).click(), shown: 'Department meeting' },
  {
    async show(page) {
      await page.getByRole('tab', { name: 'Message' }).click();
      await page
        .getByRole('button', { name: /^Alma Rivard/ })
        .first()
        .click();
    },
    shown: 'Alma Rivard',
  },
  { show: (page) => page.getByRole('tab', { name: 'Hospital' }).click(), shown: 'Lea Okafor' },
  {
    path: '/calendars/my-requests/pending',
    async show(page) {
      // The next trade is drawn beside the one in view.
      const isAsked = async () => {
        // boundingBox gives null for an element that isn't visible, and the pages are 390 wide, so
        // a neighbour drawn at x = 420 doesn't count as in view.
        const boxes = await Promise.all((await page.getByText('Accept').all()).map((answer) => answer.boundingBox()));
        return boxes.some((box) => box && box.x > 0 && box.x < 390);
      };
      while (!(await isAsked())) {
        await page.getByRole('button', { name: 'Next shift' }).click();
        await page.waitForTimeout(1000);
      }
    },
    shown: 'Accept',
  },
];

// attempt sets the clock and resets the hospital first, so the pictures show the same moment in
// each run.
await attempt('picture', async () => {
  const pictures: string[] = [];
  for (const { path, show, shown } of screens) {
    const page = await open(undefined, path);
    await show?.(page);
    await page.getByText(shown).filter({ visible: true }).first().waitFor();
    await page.waitForTimeout(3000);
    pictures.push(`<img src="data:image/png;base64,${(await page.screenshot()).toString('base64')}">`);
  }
  const sheet = await open();
  // Four pictures of 390 by 844 need 4 · 390 + 3 · 30 + 2 · 30 = 1710 by 844 + 2 · 30 = 904
  // pixels, which fit in this size.
  await sheet.setViewportSize({ width: 1720, height: 904 });
  await sheet.setContent(`<style>
    body { display: flex; gap: 30px; margin: 0; padding: 30px; background: #dfe6f2 }
    img { border-radius: 16px }
  </style>${pictures.join('')}`);
  await sheet.screenshot({ path: 'artwork/screens.jpg', quality: 70 });
});
await finish();
