/*
 * Goes through the messaging menu as a signed-in user and changes two settings, the status shown
 * to colleagues and the sound of urgent messages. Both tests let the service refuse a save once,
 * check that the choice is still there, and save again. The recorded requests then show that the
 * second try sent the same choice. Both reach the menu through `openMenu`, at the start and again
 * after going back.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/** The first tap doesn't count where the way back has just been pressed. */
const openMenu = (page: Page) =>
  expect(async () => {
    // Covered once the menu is on its way.
    const button = page.getByRole('button', { name: 'Menu', exact: true });
    // An open menu covers the button, so the click gets only a second and the loop goes on to look
    // for the menu. Without that limit a covered button could hold up the whole attempt.
    if (await button.isVisible()) await button.click({ timeout: 1000 });
    // Being in the viewport is asked for, not mere visibility, which would also be granted to a
    // menu that still waits beside the screen.
    await expect(page.getByRole('button', { name: 'Modify your status' })).toBeInViewport({ timeout: 1000 });
  }).toPass();

test('colleagues see what keeps the user busy, in words used before', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await openMenu(page);
  await page.getByRole('button', { name: 'Modify your status' }).click();
  await page.getByRole('radio', { name: 'Busy' }).click();
  await page.getByRole('button', { name: 'Text to show' }).click();

  await page.getByRole('button', { name: 'Back at 2' }).click();
  const change = 'api/v2/messaging/user_status/busy';
  // Set after Busy was picked, so that it meets the save and not an earlier request.
  await hospital.fault({ method: 'PATCH', path: change, status: 500 });
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Text to show' })).toHaveValue('Back at 2');

  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: /Text to show.*Back at 2/ })).toBeVisible();
  // Three requests went to this address: one before the refused save, the refused save itself, and
  // the accepted one, which is the third.
  const [, , accepted] = await hospital.requests(`PATCH ${change}`);
  expect(accepted?.query).toEqual({ customStatus: 'Back at 2' });

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openMenu(page);
  await expect(page.getByText('Busy: Back at 2')).toBeVisible();
});

test('urgent messages get a sound of their own', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await openMenu(page);
  await page.getByRole('button', { name: 'Sounds and notifications' }).click();
  const settings = 'api/v2/messaging/notifications/mobile/settings';
  // Has to stand before Chat is opened, which loads the settings. One request fails, so Retry gets
  // them.
  await hospital.fault({ method: 'GET', path: settings, status: 500 });
  await page.getByRole('button', { name: 'Chat' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();

  await page.getByRole('button', { name: 'Sound Bell twinkle' }).click();
  await page.getByRole('radio', { name: 'Emergency pager short' }).click();
  const save = page.getByRole('button', { name: 'SAVE' });
  await hospital.fault({ method: 'PATCH', path: settings, status: 500 });
  await save.click();
  const refusal = page.getByRole('status').filter({ hasText: 'Oops' });
  await expect(refusal).toBeVisible();
  // The message must not cover the button that is needed to try again: the button's lower edge,
  // top plus height, may at most touch the bar's upper edge. A button at 700 with a height of 48
  // ends at 748, so a bar from 748 on passes.
  const [button, bar] = [await save.boundingBox(), await refusal.boundingBox()];
  expect((button?.y ?? 0) + (button?.height ?? 0)).toBeLessThanOrEqual(bar?.y ?? 0);

  await save.click();
  await expect(page.getByRole('button', { name: 'Sound Emergency pager short' })).toBeVisible();
  const changes = await hospital.requests(`PATCH ${settings}`);
  // Both tries carry the same file name, so the refusal hasn't reset the choice.
  expect(changes.map(({ body, status }) => [status, body])).toEqual([
    [500, { specialSoundName: 'emergency_pager_short.mp3' }],
    [200, { specialSoundName: 'emergency_pager_short.mp3' }],
  ]);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openMenu(page);
  await page.getByRole('button', { name: 'My messages' }).click();
  await expect(page.getByRole('heading', { name: 'My messages' })).toBeVisible();
});
