import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { tapTwice } from './taps';

const button = (page: Page, name: string) => page.getByRole('button', { name });
const openItem = async (page: Page, name: string, day: number) => {
  // A list that no hand has moved returns to the chosen day whenever its items come again.
  await button(page, `December ${day}, 2026`).click();
  await button(page, name).first().click();
};
const come = (what: Locator) => async () => (await what.count()) === 1;
const answers = 'PATCH api/v2/accounts/101/events/401';

test('a meeting tapped twice is not accepted where it opens', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  // The row lies where the answers will stand.
  await page.setViewportSize({ width: 390, height: 588 });
  const accept = button(page, 'Accept');
  await tapTwice(page.getByText('Department meeting'), 300, come(accept));
  await accept.click();
  await expect.poll(() => hospital.requests(answers)).toMatchObject([{ status: 204 }]);
});

test('an invitation declined with two taps stays declined', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openItem(page, 'Department meeting', 21);
  const declined = page.getByText('You declined this invitation');
  await tapTwice(button(page, 'Decline'), 300, come(declined));
  await expect.poll(() => hospital.requests(answers)).toMatchObject([{ body: { answer: false }, status: 204 }]);
  await expect(declined).toBeVisible();
});

test('the question which meetings of a series are declined is not answered by a second tap', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openItem(page, 'Journal club', 22);
  const question = page.getByText('This event is recurring, decline :');
  await tapTwice(button(page, 'Decline'), 300, come(question));
  await button(page, 'Cancel').click();
  await expect(question).toHaveCount(0);
  await expect(button(page, 'Decline')).toBeVisible();
  expect(await hospital.requests('PATCH api/v2/accounts/101/recurrent_events/402')).toEqual([]);
});

test('who cancels the deletion of a series with two taps deletes nothing', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openItem(page, 'Ward round', 23);
  await button(page, 'Remove').click();
  await tapTwice(button(page, 'Cancel'), 80);
  await expect(button(page, 'Cancel')).toHaveCount(0);
  await expect(button(page, 'Remove')).toBeVisible();
  expect(await hospital.requests('DELETE api/v2/meeting_events/404/recurring')).toEqual([]);
});

test('a deletion confirmed with two taps is sent once', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openItem(page, 'Case review', 24);
  await button(page, 'Remove').click();
  await button(page, 'Notify').click();
  await tapTwice(button(page, 'Delete'), 80);
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await hospital.requests('DELETE api/v2/meeting_events/405')).toMatchObject([{ status: 204 }]);
});

test('two taps on the plus leave its choices open', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  const choices = page.getByRole('dialog', { name: 'Add' });
  await tapTwice(page.getByRole('button', { name: 'Add', exact: true }), 300, come(choices));
  await expect(choices.getByRole('button', { name: 'Close' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(choices).toHaveCount(0);
});

test('a place of the more menu tapped twice opens nothing below it', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await tapTwice(button(page, 'Documents'), 150);
  await expect(page.getByRole('tab', { name: 'Agenda' })).toHaveAttribute('aria-selected', 'false');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
});

test('a calendar tapped twice in the drawer leaves the month below it as it was', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await button(page, 'Menu').click();
  await tapTwice(button(page, 'My calendar'), 350);
  await expect(page.getByRole('heading', { name: 'Calendars' })).not.toBeInViewport();
  await expect(page.getByText('DECEMBER 2026', { exact: true })).toBeVisible();
});
