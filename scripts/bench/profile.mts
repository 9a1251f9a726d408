/*
 * Times the profile with its editors in two runs, each on a fresh page. One goes through general
 * information and the display settings and ends by changing the language, so its last mark is a
 * French heading. The other adds a phone number. Pauses between the steps let a screen settle
 * before the next timed tap.
 */
import { measureKeys, note, open, startToEnd, tap } from './tools.mts';

export async function measureProfile() {
  const page = await open();
  const pause = () => page.waitForTimeout(1000);
  const more = page.getByRole('button', { name: 'More', exact: true });
  await startToEnd(more);
  await more.click();
  await pause();
  const name = page.getByRole('button', { name: /Dr Ada Moreau/ });
  note('The profile', await tap(name, '//h1[text()="My profile"]'), 'ms');
  const display = page.getByRole('button', { name: 'Display settings' });
  await startToEnd(display);
  // A locator looks its button up again at each use, so this one serves both editors, though they
  // stand on different screens.
  const edit = page.getByRole('button', { name: 'Edit', exact: true });

  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await pause();
  note('General information: its editor', await tap(edit, '//input[@aria-label="First name"]'), 'ms');
  await pause();
  await page.getByRole('textbox', { name: 'First name' }).focus();
  await measureKeys(page, 'General information: a key');
  // Their order counts: each button is pressed on what the one before has left, and the way has to
  // end where the display settings can be tapped.
  for (const name of ['Close', 'DELETE', 'Back']) {
    await page.getByRole('button', { name, exact: true }).click();
    await pause();
  }

  await display.click();
  await pause();
  note('Display settings: their editor', await tap(edit, '//*[@role="button"]//*[text()="Save"]'), 'ms');
  await pause();
  await page.getByRole('button', { name: /^Language/ }).click();
  await page.getByRole('radio', { name: 'French' }).click();
  await pause();
  await page.getByRole('button', { name: 'Save' }).click();
  await pause();
  const next = page.getByRole('button', { name: 'Continue' });
  note('From English to the French calendar', await tap(next, '//h1[text()="Mon calendrier"]'), 'ms');
}

export async function measureNumbers() {
  const page = await open();
  const pause = () => page.waitForTimeout(1000);
  // Playwright ignores exact when the name is a pattern, so it counts for the plain names only.
  const openEntry = async (name: string | RegExp) => {
    await page.getByRole('button', { name, exact: true }).click();
    await pause();
  };
  await startToEnd(page.getByRole('tablist'));
  await openEntry('More');
  await openEntry(/Dr Ada Moreau/);
  await openEntry('Contact information');
  const add = page.getByRole('button', { name: 'Add a number' });
  await startToEnd(add);
  note('A phone number: its editor', await tap(add, '//*[@role="heading" and text()="Number 4"]'), 'ms');
  await startToEnd(page.getByRole('button', { name: /^Type/ }));
  await openEntry(/^Type/);
  await page.getByRole('radio', { name: 'Mobile' }).click();
  await pause();
  await page.getByRole('textbox', { name: 'Number', exact: true }).focus();
  // Ten digits give ten times, of which the slowest is noted.
  await measureKeys(page, 'A phone number: a key', '5145550199');
}
