/*
 * Drives the profile editor in a browser and checks both what the page shows and, where it
 * matters, what `hospital.requests` reports as sent. A test gets its page from `signIn`, reaches
 * the form through `openEditor`, which goes by way of `openProfile`, and then types, chooses and
 * saves with the small helpers. A fault has to be registered before the tap whose request it is to
 * hit. The editor counts as closed once the First name field is gone, and the tests wait for that
 * before they read a recorded PUT.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/**
 * With a string, `exact` keeps 'More' from also matching 'More options: License 1', which would
 * make the click ambiguous. Playwright ignores it for a regular expression, so /^City/ still
 * matches a longer name.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
const saveButton = (page: Page) => page.getByRole('button', { name: 'Save', exact: true });
/**
 * The name matches as a part and without regard to case. The locator is looked up anew at each
 * use, so it can also prove that the form has gone.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name });

/** A tap leads into the field: the next one, wherever it is, can't be the second half of the one before. */
async function write(page: Page, name: string, text: string) {
  await field(page, name).click();
  // `fill` replaces the whole content, so a second `write` to the same field doesn't append to the
  // first.
  await field(page, name).fill(text);
}

const save = (page: Page) => saveButton(page).click();

async function openProfile(page: Page, name: string) {
  await press(page, 'More');
  const entry = page.getByRole('button', { name });
  // A full ratio waits until the whole entry lies inside the viewport; `toBeVisible` would also
  // accept one that lies outside it.
  await expect(entry).toBeInViewport({ ratio: 1 });
  await entry.click();
  await expect(page.getByRole('heading', { name: 'My profile' })).toBeVisible();
}

async function openEditor(page: Page, name: string) {
  await openProfile(page, name);
  await press(page, 'Profile');
  await press(page, 'Edit');
  // Callers type at once, so this returns only when the form is there.
  await expect(field(page, 'First name')).toBeVisible();
}

async function choose(page: Page, list: RegExp, option: string) {
  // The list is given as a pattern, so its button may carry more text than the label. The option
  // has to match in full.
  await press(page, list);
  await page.getByRole('radio', { name: option, exact: true }).click();
}

test('a first name is changed, and all else of the profile is sent as it is', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openEditor(page, 'Ada Moreau');
  // A single blank is not an empty value, yet it must not count as a name: Save has to stay
  // disabled.
  await write(page, 'First name', ' ');
  await expect(saveButton(page)).toBeDisabled();
  await write(page, 'First name', 'Adah');
  await save(page);
  await expect(field(page, 'First name')).toHaveCount(0);
  const [saved] = await hospital.requests('PUT api/v2/account');
  // `toEqual` compares the whole body, so a field that gets lost or added on the way fails here,
  // not just a wrong first name. If no PUT was sent, `saved` is undefined and the comparison fails
  // too.
  expect(saved?.body).toEqual({
    id: 101,
    firstName: 'Adah',
    lastName: 'Moreau',
    email: 'ada.moreau@example.org',
    language: 'en',
    kind: { id: 3, mnemonic: 'doctor', required: { license: true, specialty: true } },
    timezone: 'eastern',
    profilePreferences: [{ key: 'mobileLandingPage', value: { payload: ['agenda'] } }],
    specialty: { mnemonic: 'cardiology' },
  });
  // The menu has to show the new name without a reload.
  await press(page, 'More');
  await expect(page.getByRole('button', { name: /Adah Moreau/ })).toBeVisible();
  await page.keyboard.press('Escape');

  // Nothing is typed after this Edit, and still Close is expected to ask. The answer that goes on
  // editing must leave the saved name in the field.
  await press(page, 'Edit');
  await press(page, 'Close');
  await expect(page.getByText('Do you want to cancel all changes?')).toBeVisible();
  await expect(page.getByRole('button', { name: 'DELETE' })).toBeVisible();
  await press(page, 'CONTINUE MODIF.');
  await expect(field(page, 'First name')).toHaveValue('Adah');
});

test('a city is typed over the one that stands there', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openEditor(page, 'Ada Moreau');
  await press(page, /^City/);
  await field(page, 'Search a city').click();
  // Unlike `fill`, `type` clears nothing and sends key after key to whatever has the focus. Old
  // text left in the field would mix with the new word and spoil the search.
  await page.keyboard.type('Quebec');
  await press(page, 'Quebec City, QC, Canada');
  await expect(page.getByRole('button', { name: /^City/ })).toContainText('Quebec City, QC, Canada');
  await save(page);
  await expect(field(page, 'First name')).toHaveCount(0);
  const [saved] = await hospital.requests('PUT api/v2/account');
  expect(saved?.body).toMatchObject({ location: { formatted_address: 'Quebec City, QC, Canada' } });
  const searches = (await hospital.requests()).filter(({ path }) => path.includes('autocomplete'));
  // No text may be searched for twice: inputs such as Qu, Que, Que would give a set of 2 against 3
  // requests.
  expect(new Set(searches.map(({ query }) => query.input)).size).toBe(searches.length);
});

test('choices that can’t be loaded are asked for again in their list', async ({ signIn, hospital }) => {
  // Registered before the sign-in, so that even the earliest request for the list meets it. The
  // limit of two lets a later request succeed, which the tap on Retry depends on.
  await hospital.fault({ path: 'api/v2/account/kinds/*/specialties', status: 500, times: 2 });
  const page = await signIn('ada.moreau');
  await openEditor(page, 'Ada Moreau');
  await press(page, /^Specialty/);
  await press(page, /An error occurred\.\s*Retry/);
  await expect(page.getByRole('radio', { name: 'Cardiology' })).toBeVisible();
});

test('what is being typed outlives news about a licence, and a refused save', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openEditor(page, 'Ada Moreau');
  await write(page, 'First name', 'Adah');
  // 14:30 UTC is 09:30 in Eastern time, the same day in both, hence 21-12-2026 below.
  const payload = { state: 'pending', date: '2026-12-21T14:30:00Z' };
  // The event goes out again with each attempt, because one emitted before the page listens would
  // be lost. The short timeout inside keeps the attempts close together.
  await expect(async () => {
    await hospital.emit('presence-account-101', 'license-state', payload);
    await expect(page.getByText('In validation since: 21-12-2026')).toBeVisible({ timeout: 500 });
  }).toPass();
  await expect(field(page, 'First name')).toHaveValue('Adah');

  // Without `times` the fault is used up by one request, so the second save below gets through.
  await hospital.fault({ method: 'PUT', path: 'api/v2/account', status: 500 });
  await save(page);
  await expect(page.getByText('An error occurred.')).toBeVisible();
  await expect(field(page, 'First name')).toHaveValue('Adah');
  // What has been changed elsewhere by then stays.
  await (await hospital.as('ada.moreau')).ask('PUT api/v2/account', { lastName: 'Roy' });
  // Both names must survive: Adah from the form and Roy from the other session. A body built from
  // the last name as first loaded would put Moreau back.
  await save(page);
  await expect(field(page, 'First name')).toHaveCount(0);
  await expect(page.getByText('An error occurred.')).toHaveCount(0, { timeout: 500 });
  await expect(page.getByText('Adah', { exact: true })).toBeVisible();
  await expect(page.getByText('Roy', { exact: true })).toBeVisible();
});

test('a nurse adds her first licence and has it validated', async ({ signIn, hospital }) => {
  const page = await signIn('rosa.nilsen');
  await openEditor(page, 'Rosa Nilsen');
  await press(page, 'Add a license');
  await write(page, 'License number', '1234567');
  await choose(page, /Place of issue/, 'Canada - Quebec');
  await press(page, 'Save my license');
  await expect(page.getByText('QC - 1234567')).toBeVisible();
  const checks = await hospital.requests('GET api/v2/licenses/1234567');
  // The list has a single entry, so a second lookup would fail this as well. It also shows that
  // the chosen place goes out as its mnemonic, qc.
  expect(checks.map(({ query }) => query)).toEqual([{ from: '104', 'territory[mnemonic]': 'qc' }]);
  await save(page);
  await expect(field(page, 'First name')).toHaveCount(0);
  const [saved] = await hospital.requests('PUT api/v2/account');
  // `toMatchObject` lets the licence carry further fields, but the array must have exactly one
  // element.
  expect(saved?.body).toMatchObject({ licenses: [{ number: '1234567', territory: { mnemonic: 'qc' } }] });

  await press(page, 'Edit');
  await press(page, 'More options: License 1');
  // The delay keeps the answer back long enough for the progress bar to be seen.
  await hospital.fault({ path: 'api/v2/account/license/validation', delay: 1000 });
  await press(page, 'Validate license');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await expect(page.getByText(/In validation since:/).filter({ visible: true })).toBeVisible();
  // Moves the page's clock on, so timers due within three seconds fire without a real wait.
  await page.clock.fastForward(3000);
  await expect(page.getByText(/Validated on:/).filter({ visible: true })).toBeVisible();
  // The id isn't known beforehand, so only its form is checked: digits, and not a word such as
  // undefined.
  expect((await hospital.requests('POST api/v2/account/license/validation'))[0]?.query.id).toMatch(/^\d+$/);

  const held = page.getByText('QC - 1234567').filter({ visible: true });
  await choose(page, /Account kind/, 'Pharmacist');
  await expect(held).toHaveCount(0);
  await expect(saveButton(page)).toBeEnabled();
  // Going back to the first kind has to bring the licence back unchanged. Only then does the form
  // equal what is stored, and Save is disabled again.
  await choose(page, /Account kind/, 'Nurse');
  await expect(held).toBeVisible();
  await expect(saveButton(page)).toBeDisabled();
});

test('a number that somebody else holds can’t be saved', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openEditor(page, 'Ada Moreau');
  await press(page, 'More options: License 1');
  await press(page, 'Edit');
  await write(page, 'License number', '11111');
  await expect(page.getByText(/^The number you entered has already been validated by another user\./)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save my license' })).toBeDisabled();
});

test('who is managed elsewhere can’t change a licence, but a name', async ({ signIn, hospital }) => {
  const page = await signIn('records');
  await openEditor(page, 'Records');
  await press(page, 'More options: License 1');
  await press(page, 'Edit');
  await write(page, 'License number', '54321');
  await press(page, 'Save my license');
  await expect(page.getByText('QC - 54321')).toBeVisible();
  await save(page);
  const refusal = page.getByText('Your account is managed by an EMR. Licenses edition is forbidden.');
  await expect(refusal).toBeVisible();
  // The refusal goes away by a timer, which the page's clock is moved past here.
  await page.clock.fastForward(4000);
  await expect(refusal).toHaveCount(0);
  // The refused licence is still in the form, so it has to be dropped before the name can be tried
  // alone.
  await press(page, 'Close');
  await press(page, 'DELETE');
  await expect(field(page, 'First name')).toHaveCount(0);

  await press(page, 'Edit');
  await write(page, 'First name', 'Ella');
  await save(page);
  await expect(field(page, 'First name')).toHaveCount(0);
  // The refused PUT may be in the list as well, so the last one is read. It must leave the
  // licences out altogether, not repeat them unchanged.
  expect((await hospital.requests('PUT api/v2/account')).at(-1)?.body).not.toHaveProperty('licenses');
});
