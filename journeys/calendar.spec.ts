import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const month = 'GET api/v2.2/schedule_events';
/** A day of the calendar, with what is said about it. */
const day = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
/** The list shows a day and stands still: while it glides, a browser loses what a wheel turns. */
const listed = async (page: Page, name: string) => {
  const heading = page.getByRole('heading', { name });
  await expect(heading).toBeInViewport({ ratio: 1 });
  // What is in view isn't scrolled, only waited for.
  await heading.scrollIntoViewIfNeeded();
};

test('the calendar opens today, marks the days and lists what happens on them', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  await expect(page.getByText('DECEMBER 2026', { exact: true })).toBeVisible();
  await expect(day(page, 'Monday, December 21, 2026, On-Call, Awaiting approval')).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();
  expect((await hospital.requests(month))[0]?.query).toMatchObject({ startDate: '2026-11-29', endDate: '2027-01-02' });

  await page.getByRole('button', { name: 'Next month' }).click();
  await expect(day(page, 'Wednesday, January 13, 2027, Absence')).toBeVisible();
  await listed(page, 'Friday, January 1, 2027');
  const turned = (await hospital.requests(month)).filter(({ query }) => query.startDate === '2026-12-27');
  expect(turned).toMatchObject([{ query: { endDate: '2027-02-06' }, status: 200 }]);
});

test('a thumb that lands below the handle folds the month too', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();
  await page.getByRole('button', { name: 'Show the week' }).click({ position: { x: 195, y: 40 } });
  await expect(page.getByText('20 - 26 DEC 2026')).toBeVisible();
});

test('the list and the calendar follow each other', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();
  await day(page, /December 24, 2026/).click();
  await listed(page, 'Saturday, December 26, 2026');

  await page.mouse.move(200, 600);
  await page.mouse.wheel(0, 190);
  await expect(page.getByText('20 - 26 DEC 2026')).toBeVisible();
  await expect(day(page, /December 25, 2026/)).toHaveAttribute('aria-pressed', 'true');

  // An item that is looked at leaves the list where it was.
  const top = page.getByRole('heading', { name: 'Friday, December 25, 2026' });
  const height = () => top.boundingBox().then((box) => Math.round(box?.y ?? 0));
  await listed(page, 'Friday, December 25, 2026');
  const left = await height();
  await page.getByRole('button', { name: 'Fire safety' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect.poll(height).toBe(left);

  await page.getByRole('button', { name: 'Next week' }).click();
  await expect(page.getByText('27 DEC 2026 - 2 JAN 2027')).toBeVisible();
  await day(page, /December 29, 2026/).click();
  await expect(page.getByRole('button', { name: 'Heart congress 3/3 days' })).toBeInViewport();
});

test('whoever comes back from the trades finds today in both the month and the list', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  const open = async (name: string) => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', { name, exact: true }).click();
  };
  await day(page, /December 28, 2026/).click();
  await listed(page, 'Monday, December 28, 2026');
  await open('Shift trades');
  await expect(page.getByRole('heading', { name: 'Shift trades' })).toBeVisible();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await open('My calendar');
  await expect(day(page, /December 21, 2026/)).toHaveAttribute('aria-pressed', 'true');
  await listed(page, 'Monday, December 21, 2026');
});

test('a hand that turns the month or folds it chooses no day', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();
  const drag = async (from: RegExp, to: RegExp) => {
    const [start, end] = [await day(page, from).boundingBox(), await day(page, to).boundingBox()];
    if (!start || !end) throw new Error('The days are not there');
    await page.mouse.move(start.x + 20, start.y + 20);
    await page.mouse.down();
    await page.mouse.move(end.x + 20, end.y + 20, { steps: 10 });
    await page.mouse.up();
  };
  await drag(/December 25, 2026/, /December 20, 2026/);
  await expect(page.getByText('JANUARY 2027', { exact: true })).toBeVisible();
  await expect(day(page, /January 1, 2027/)).toHaveAttribute('aria-pressed', 'true');

  await drag(/January 19, 2027/, /January 5, 2027/);
  await expect(page.getByText('27 DEC 2026 - 2 JAN 2027')).toBeVisible();
  await expect(day(page, /January 1, 2027/)).toHaveAttribute('aria-pressed', 'true');
});

test('a day that is pressed while its month slides in leaves the screen in its place', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'Next month' }).click();
  await day(page, /January 12, 2027/).click();
  await expect(day(page, /January 12, 2027/)).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByRole('button', { name: 'Previous month' })).toBeInViewport({ ratio: 1 });
});

test('who has left today on the screen comes back to the new day', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();
  const turnTo = (state: string) =>
    page.evaluate((visibilityState) => {
      Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await turnTo('hidden');
  await page.clock.fastForward('20:00:00');
  await turnTo('visible');
  await expect(day(page, /December 22, 2026/)).toHaveAttribute('aria-pressed', 'true');
  await listed(page, 'Tuesday, December 22, 2026');
});

test('kinds of items that are hidden stay hidden, also after a new login', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'Next month' }).click();
  await expect(day(page, 'Tuesday, January 12, 2027, Absence, Awaiting approval')).toBeVisible();

  await hospital.fault({ method: 'PATCH', path: 'api/v2/account/profile_preferences', status: 500, times: 1 });
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Modify display' }).click();
  await page.getByRole('checkbox', { name: 'Absences' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('An error occurred when applying the modification')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(day(page, 'Tuesday, January 12, 2027, Awaiting approval')).toBeVisible();

  await page.reload();
  await page.getByRole('button', { name: 'Next month' }).click();
  await expect(day(page, 'Tuesday, January 12, 2027, Awaiting approval')).toBeVisible();
});

test('the drawer shows a few groups first, and opens the calendar that was chosen last', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('button', { name: 'Menu' }).click();
  const drawer = page.getByRole('heading', { name: 'Calendars' });
  await expect(drawer).toBeInViewport();
  await expect(page.getByRole('button', { name: 'Radiology' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Show 2 more' }).click();
  await expect(page.getByRole('button', { name: 'Radiology' })).toBeInViewport();
  await page.getByRole('button', { name: 'Cardiology' }).click();
  await expect(drawer).not.toBeInViewport();

  await page.reload();
  await expect(page.getByRole('button', { name: 'Cardiology' })).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByRole('heading', { name: 'My calendar' })).toHaveCount(0);
});

test('weeks begin on Monday and texts are French for who wants it so', async ({ signIn, hospital }) => {
  const page = await signIn('luc.gagnon');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await expect(page.getByText('DÉCEMBRE 2026', { exact: true })).toBeVisible();
  await expect(page.getByText('LMMJVSD').filter({ visible: true })).toHaveCount(1);
  expect((await hospital.requests(month))[0]?.query).toMatchObject({ startDate: '2026-11-30', endDate: '2027-01-03' });
});

test.describe('on a device in another zone', () => {
  // Midnight has passed in Toronto, but not in Vancouver.
  test.use({ timezoneId: 'America/Vancouver', now: '2026-12-22T00:30:00-05:00' });

  test('days and hours are those of the account', async ({ signIn }) => {
    const page = await signIn('ada.moreau');
    await expect(day(page, /December 22, 2026/)).toHaveAttribute('aria-pressed', 'true');
    await expect(page.getByRole('button', { name: '10:00 11:00 Department meeting' })).toBeInViewport();
  });
});

test('a calendar that can’t be loaded says so and tries again', async ({ signIn, hospital }) => {
  await hospital.fault({ path: 'api/v2.2/schedule_events', status: 503, times: 2 });
  const page = await signIn('ada.moreau');
  const alert = page.getByRole('dialog');
  await expect(alert).toContainText('It is not possible to display the information');
  await alert.getByRole('button', { name: 'Ok' }).click();
  await expect(alert).toHaveCount(0);
  await expect(page.getByText('Empty schedule')).toHaveCount(0);

  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(alert).toBeVisible();
  await alert.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();

  // What is held stays, but isn't passed off as new.
  await hospital.fault({ path: 'api/v2.2/schedule_events', status: 503 });
  await page.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(page.getByText('This information is not available at the moment.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();
});

test('a calendar that was without a network is asked for again when it is back', async ({
  signIn,
  hospital,
  context,
}) => {
  const page = await signIn('ada.moreau');
  await expect(page.getByRole('button', { name: 'Department meeting' })).toBeInViewport();
  await context.setOffline(true);
  await expect(page.getByText('No connection').first()).toBeAttached();
  const asked = (await hospital.requests(month)).length;
  await context.setOffline(false);
  await expect.poll(async () => (await hospital.requests(month)).length).toBe(asked + 1);
});
