import { expect, test } from './fixtures';

test('the Tab key goes through the month that is shown, and on to what stands below it', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  const days = page.getByRole('button', { name: /, (2026|2027)/ });
  await page.getByRole('button', { name: 'Show the week' }).focus();
  // The months beside it are there once the calendar has come to rest.
  await expect(page.locator('[inert]').getByLabel('Monday, February 1, 2027').first()).toBeAttached();
  await expect(page.getByRole('button', { name: 'Monday, December 21, 2026' })).toHaveAttribute('aria-current', 'date');
  await expect(days).toHaveCount(42);
  await days.last().focus();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Show the week' })).toBeFocused();
});

for (const [opener, first, last] of [
  ['Menu', 'My calendar', 'Show 2 more'],
  ['More', 'Dr Ada Moreau', 'Help'],
] as const) {
  test(`“${opener}” takes the keyboard, keeps it, and gives it back on Escape`, async ({ signIn }) => {
    const page = await signIn('ada.moreau');
    const button = (name: string) => page.getByRole('button', { name });
    const opens = page.getByRole('button', { name: opener, exact: true });
    await opens.focus();
    await page.keyboard.press('Enter');
    await expect(button(last)).toBeInViewport({ ratio: 1 });
    await page.keyboard.press('Tab');
    await expect(button(first)).toBeFocused();
    await page.keyboard.press('Shift+Tab');
    await expect(button(last)).toBeFocused();
    await page.keyboard.press('Tab');
    await expect(button(first)).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(opens).toBeFocused();
    await expect(button(last)).not.toBeInViewport();
  });
}

test('Space presses check boxes and tabs too', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  for (const name of ['Contacts', 'Agenda']) {
    const tab = page.getByRole('tab', { name });
    await tab.press('Space');
    await expect(tab).toHaveAttribute('aria-selected', 'true');
  }
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Modify display' }).click();
  const absences = page.getByRole('checkbox', { name: 'Absences' });
  await expect(absences).toBeChecked();
  await absences.press('Space');
  await expect(absences).not.toBeChecked();
});

test('what can be added, and the way out of a drawer, are called what they are', async ({ signIn }) => {
  const page = await signIn('luc.gagnon');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Fermer le menu' }).click({ position: { x: 350, y: 400 } });
  await page.getByRole('button', { name: 'Ajouter', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Saisir une absence', exact: true })).toBeVisible();
});
