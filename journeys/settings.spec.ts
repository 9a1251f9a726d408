import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/** From the calendar to a page of the profile. */
async function openProfile(page: Page, entry: string) {
  await expect(page.getByText('Acute care').first()).toBeVisible();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('button', { name: /Dr Ada Moreau/ }).click();
  await expect(page.getByRole('heading', { name: 'My profile' })).toBeVisible();
  await page.getByRole('button', { name: entry, exact: true }).click();
}

test('a new address is refused, taken, confirmed, and then goes with every save', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Login information');
  await page.getByRole('button', { name: 'Edit, Email address' }).click();
  const field = page.getByRole('textbox', { name: 'Email address' });
  await field.fill('taken@example.org');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Email is already used')).toBeVisible();
  await expect(field).toHaveValue('taken@example.org');

  await field.fill('ada@example.org ');
  await page.getByRole('button', { name: 'Save' }).click();
  const notice = page.getByText('A confirmation email has been sent to ada@example.org.');
  await expect(notice).toBeVisible();
  await hospital.change(101, { confirmEmail: true });
  await hospital.cutSockets(101);
  await expect(notice).toBeHidden();
  await expect(page.getByText('ada@example.org')).toBeVisible();

  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Display settings' }).click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await page.getByRole('button', { name: /^Landing page/ }).click();
  await page.getByRole('radio', { name: 'Hospital' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect.poll(() => hospital.requests('PUT api/v2/account')).toHaveLength(1);
  expect((await hospital.requests('PUT api/v2/account'))[0]?.body).toMatchObject({ email: 'ada@example.org' });
});

test('an address that was left half way goes nowhere', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Login information');
  await page.getByRole('button', { name: 'Edit, Email address' }).click();
  await page.getByRole('textbox', { name: 'Email address' }).fill('ada@hal');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Display settings' }).click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await page.getByRole('button', { name: /^Landing page/ }).click();
  await page.getByRole('radio', { name: 'Hospital' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  // The form has gone.
  await expect(page.getByText('Landing page')).toHaveCount(1);
  await expect(page.getByText('Hospital', { exact: true }).last()).toBeVisible();
  const [saved, ...others] = await hospital.requests('PUT api/v2/account');
  expect(others).toEqual([]);
  expect(saved?.body).toMatchObject({
    email: 'ada.moreau@example.org',
    profilePreferences: [{ key: 'mobileLandingPage', value: { payload: ['hospital'] } }],
  });
});

test('the calendar follows a new time zone, and a new language starts the application anew', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Display settings');
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await page.getByRole('button', { name: /^Timezone/ }).click();
  await page.getByRole('radio', { name: /Atlantic/ }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('GMT-04:00 Atlantic')).toBeVisible();
  expect((await hospital.requests('PUT api/v2/account'))[0]?.body).toMatchObject({ timezone: 'atlantic' });
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await expect(page.getByRole('button', { name: /Acute care/ }).first()).toContainText('09:00');

  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('button', { name: /Dr Ada Moreau/ }).click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await page.getByRole('button', { name: /^Language/ }).click();
  await page.getByRole('radio', { name: 'French' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Plus', exact: true })).toBeVisible();
  expect((await hospital.requests('PUT api/v2/account'))[1]?.body).toMatchObject({ language: 'fr_CA' });
  await expect(async () => {
    const messaging = { chat: { total: 3 }, communication: { total: 0 } };
    await hospital.emit('presence-badges-101', 'badges', { messaging });
    await expect(page.getByRole('tab', { name: 'Messages' })).toHaveText('3Messages', { timeout: 500 });
  }).toPass();
});

test('nobody is asked about a save that is on its way, nor leaves it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Display settings');
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await page.getByRole('button', { name: /^Language/ }).click();
  await page.getByRole('radio', { name: 'French' }).click();
  await hospital.fault({ method: 'PUT', path: 'api/v2/account', delay: 15_000 });
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect.poll(() => hospital.requests('PUT api/v2/account')).toHaveLength(1);
  await page.goBack();
  await expect(page.getByRole('button', { name: /^Language/ })).toBeVisible();
  await expect(page.getByRole('button', { name: 'CONTINUE MODIF.' })).toHaveCount(0);
  await hospital.endFaults();
  await expect(page.getByRole('button', { name: 'Plus', exact: true })).toBeVisible();
});

test('two quick ticks are saved one after the other, and neither takes the other back', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Notification preferences');
  await hospital.fault({ method: 'PUT', path: 'api/v2/account/notification_preference', delay: 2000, times: 2 });
  const box = (kind: string) => page.getByRole('checkbox', { name: `${kind}, on the phone`, exact: true });
  await box('Shifts').click();
  await box('Absences').click();
  for (const kind of ['Shifts', 'Absences']) await expect(box(kind)).not.toBeChecked();
  const bodies = (await hospital.requests('PUT api/v2/account/notification_preference')).map(({ body }) => body);
  expect(bodies).toMatchObject([
    { taskPush: false, absencePush: true, marketingEmail: false },
    { taskPush: false, absencePush: false, marketingEmail: false },
  ]);
});

test('a password that was used lately is refused, a new one taken', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Login information');
  await page.getByRole('button', { name: 'Edit, Password' }).click();
  const write = async (name: string, text: string) => page.getByRole('textbox', { name, exact: true }).fill(text);
  await write('Current password', 'Quillmere#1');
  await write('New password', 'Quillmere#5');
  await write('Confirm password', 'Quillmere');
  await expect(page.getByText("New passwords don't match.")).toBeVisible();
  await write('Confirm password', 'Quillmere#5');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Password must be different from the last 10 used.')).toBeVisible();
  await write('New password', 'Northern#1');
  await write('Confirm password', 'Northern#1');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Your password was modified.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Login information' })).toBeVisible();
});

test('a password whose change was never answered is told as changed', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Login information');
  await page.getByRole('button', { name: 'Edit, Password' }).click();
  const write = async (name: string, text: string) => page.getByRole('textbox', { name, exact: true }).fill(text);
  await write('Current password', 'Quillmere#1');
  await write('New password', 'Northern#1');
  await write('Confirm password', 'Northern#1');
  await hospital.fault({ method: 'PATCH', path: 'api/v2.1/account/password', lose: 'answer' });
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Your password was modified.')).toBeVisible();
});

test('a physician tells whether they are available, and is asked no more', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'COVID-19 - Availabilities');
  await page.getByText('I am absent from work').click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('This field is required')).toHaveCount(2);
  await page.getByRole('textbox', { name: /^Specify the reason/ }).fill('Training');
  await page.getByRole('textbox', { name: /^Percentage/ }).fill('-5x');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByTestId('UIProfileHeader')).toBeVisible();
  expect((await hospital.requests('POST api/v2/account/crisis_availability'))[0]?.body).toEqual({
    absent: true,
    absentNote: 'Training',
    quarantine: false,
    remote: false,
    infected: false,
    relieved: 5,
    returnDate: '2026-12-22T05:00:00.000Z',
  });
});
