/*
 * Drives the contacts tab in a browser: the paged list, the choices of its menu, the search, and
 * the profiles with their numbers and message button. The tests sign in through the fixtures and,
 * where the server's side matters, read the requests `hospital` has recorded or make it refuse or
 * delay an answer. A fault has to be set before the click whose request it should hit. Request
 * counts take in everything recorded since the test began, so an additional load early in a test
 * shifts the numbers expected later.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const openContacts = (page: Page) => page.getByRole('tab', { name: 'Contacts' }).click();
/**
 * A plain string matches part of the accessible name, whatever its case, so 'Ann Lee' also finds a
 * button with more text after the name. Clicks and visibility checks need exactly one match: a
 * name that fits two buttons fails the test.
 */
const row = (page: Page, name: string) => page.getByRole('button', { name });
const searchField = (page: Page) => page.getByRole('textbox', { name: 'Search' });
/** One that stays at the top while its people pass below stands there twice. */
const letter = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).first();
const goBack = (page: Page) => page.getByRole('button', { name: 'Back' }).click();

/**
 * Opens the menu anew for each choice. The entry is matched exactly, so that a short name such as
 * 'CARD' isn't found inside a longer one.
 */
async function choose(page: Page, entry: string) {
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: entry, exact: true }).click();
}

/**
 * Goes through the search because the list comes in pages of 20, and somebody further down would
 * have no row yet. The search stays as it is behind the profile: after `goBack`, tests go on with
 * the filled field or the row that was found.
 */
async function openProfile(page: Page, name: string) {
  await openContacts(page);
  await page.getByRole('button', { name: 'Search' }).click();
  await searchField(page).fill(name);
  await row(page, name).click();
}

test('contacts come page by page below their letters, of everybody or of what the menu names', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openContacts(page);
  await expect(row(page, 'Clara Ahmed')).toBeVisible();
  await expect(letter(page, 'A')).toBeVisible();
  // Reads the recorded requests afresh at each call, which is what lets `expect.poll` use it
  // below.
  const asked = async () => (await hospital.requests('GET api/v2/contacts')).map(({ query }) => query);
  // Equality with a single entry also shows that the second page isn't fetched before somebody
  // scrolls.
  expect(await asked()).toEqual([{ page: '1', itemPerPage: '20', query: '' }]);
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  await row(page, 'Clara Ahmed').hover();
  await page.mouse.wheel(0, 900);
  // Contained rather than equal, as the same scroll may already have asked for a further page.
  await expect.poll(asked).toContainEqual({ page: '2', itemPerPage: '20', query: '' });

  await page.getByRole('button', { name: 'Menu' }).click();
  for (const name of ['CARD', 'EMERG', 'ICU', 'Show 2 more']) {
    await expect(page.getByRole('button', { name, exact: true })).toBeVisible();
  }
  await page.getByRole('button', { name: 'CARD', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Cardiology' })).toBeVisible();
  await expect(row(page, 'Ann Lee')).toBeVisible();
  // A count of zero is waited for, so rows of the former list may take a moment to go.
  await expect(row(page, 'Clara Ahmed')).toHaveCount(0);
  // The newest request is the one for CARD, since its people are already on the screen. Page and
  // size are left out of the comparison; the group goes out as a list, even when there is one.
  expect((await hospital.requests('GET api/v2/contacts')).at(-1)?.query).toMatchObject({ group_ids: ['12'] });
});

test('a search minds no accents, and ends with its header', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openContacts(page);
  await expect(row(page, 'Clara Ahmed')).toBeVisible();
  await row(page, 'Clara Ahmed').hover();
  // Leaves the beginning of the list, so that the search has to bring it back there.
  await page.mouse.wheel(0, 300);
  await expect(row(page, 'Clara Ahmed')).not.toBeInViewport();
  await page.getByRole('button', { name: 'Search' }).click();
  // Finds both 'Zoé Émond' and 'Anne emond': neither accent nor case counts, and both stand below
  // the one letter E.
  await searchField(page).fill('emo');
  await expect(row(page, 'Zoé Émond')).toBeVisible();
  await expect(row(page, 'Anne emond')).toBeVisible();
  await expect(letter(page, 'E')).toBeVisible();
  await expect(letter(page, 'A')).toHaveCount(0);
  // The list has jumped to its beginning, which is no reason to leave the field.
  await page.keyboard.press('x');
  // The key was sent to whatever has the focus, not to the field by name. That it ends up in the
  // search, as 'emox', shows that the field kept the focus.
  await expect(page.getByText('No contact found')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel search' }).click();
  await expect(row(page, 'Clara Ahmed')).toBeVisible();
  // Further pages that the scrolling may have loaded are left out, so one entry remains for each
  // new list.
  const searches = (await hospital.requests('GET api/v2/contacts')).filter(({ query }) => query.page === '1');
  // In order: the opening, the filled word, the word with the typed x, and the whole list again
  // after the cancelling.
  expect(searches.map(({ query }) => query.query)).toEqual(['', 'emo', 'emox', '']);
});

test('a list with somebody who can’t be written to says so, and its people don’t open', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openContacts(page);
  await choose(page, 'Journal club');
  await expect(page.getByText("List disabled, because some members don't have Messaging.")).toBeVisible();
  // The accessible name joins the person's name and the remark beside it.
  await expect(row(page, 'Ida Lund Without messaging')).toBeDisabled();
  await choose(page, 'Quality committee');
  await expect(row(page, 'Alma Rivard')).toBeDisabled();
  // Hidden avatars may remain in the document, so the visible ones alone are counted.
  await expect(page.getByTestId('accountAvatar').filter({ visible: true })).toHaveCount(7);
});

test('a call is logged and dialled, also when the log is refused', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  const dialled: string[] = [];
  // In place of the dialler: a browser that asks whether to open one takes no tap until that is answered.
  await page.exposeFunction('dial', (address: string) => dialled.push(address));
  // The listener lives in the loaded document while `dialled` lives in the test, and the exposed
  // function links the two. A reload would drop the listener, so it is added after signing in and
  // the page isn't loaded again.
  await page.evaluate(() =>
    navigation.addEventListener('navigate', (event) => {
      const { url } = event.destination;
      // Other navigations go on untouched, or the application could no longer change its own
      // pages.
      if (!url.startsWith('tel:')) return;
      event.preventDefault();
      (window as unknown as { dial: (address: string) => void }).dial(url);
    }),
  );
  await openProfile(page, 'Ann Lee');
  await expect(row(page, 'Mobile Prefers SMS')).toBeVisible();
  // Two quick taps have to give one call. The number is dialled with its country code and without
  // the extension: '(514) 555-0002 #4415' becomes '+15145550002'.
  await row(page, '(514) 555-0002 #4415').dblclick();
  await expect.poll(() => dialled).toEqual(['tel:+15145550002']);

  await hospital.fault({ method: 'POST', path: 'api/v2/tracking/communication', status: 500 });
  await row(page, '(514) 555-0002 #4415').click();
  await expect.poll(() => dialled).toHaveLength(2);
  const logs = await hospital.requests('POST api/v2/tracking/communication');
  // Three clicks, two logs: the double click counts once, and the refused attempt is recorded as
  // well.
  expect(logs).toHaveLength(2);
  const [first, second] = logs.map(({ body }) => body as { guid: string });
  // The log holds the number without the country code that was dialled. The identifier has the
  // form of a version 4 UUID, and the time is given in UTC, hence the Z.
  expect(first).toEqual({
    guid: expect.stringMatching(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-/),
    recipientAccountId: 2,
    recipientPhoneNumber: '5145550002',
    recipientPhoneKind: 'work',
    communicationDate: expect.stringMatching(/Z$/),
    actionSource: 'contact',
  });
  // Two calls to the same number are two entries. Should both identifiers be missing, this fails
  // too, as undefined equals undefined.
  expect(second?.guid).not.toBe(first?.guid);
});

test('a profile tells what somebody is doing, and who else sees their numbers', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Lea Okafor');
  await expect(page.getByText('Currently')).toBeVisible();
  await expect(page.getByText('Duty physician')).toBeVisible();
  // The first 'Private' tells who sees the number, the rest is the number's own label.
  await expect(row(page, 'Private Private line')).toBeVisible();
});

test('who may not see the phone registry isn’t told who may', async ({ signIn }) => {
  const page = await signIn('rosa.nilsen');
  await openProfile(page, 'Lea Okafor');
  // Has to come before the two counts of zero, which would also pass on a profile that hasn't
  // loaded.
  await expect(row(page, 'Private line')).toBeVisible();
  await expect(page.getByText('Public', { exact: true })).toHaveCount(0);
  // Exact, because the label 'Private line' contains the same word and may be shown.
  await expect(page.getByText('Private', { exact: true })).toHaveCount(0);
});

test('somebody without number or messaging can still be looked up, with nothing to press', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Vera Holm');
  await expect(page.getByText('No number is available for this member')).toBeVisible();
  await goBack(page);
  // The search is still open behind the profile; filling replaces the former name.
  await searchField(page).fill('Ida Lund');
  await expect(row(page, 'Ida Lund')).toBeVisible();
  await row(page, 'Ida Lund').click();
  await expect(row(page, 'Write a message')).toBeDisabled();
});

test('a message to somebody opens their conversation, but never over what the user does by then', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Ann Lee');
  const answers = async () => (await hospital.requests('POST api/v2/conversations')).map(({ status }) => status);
  await hospital.fault({ method: 'POST', path: 'api/v2/conversations', status: 500 });
  await row(page, 'Write a message').click();
  await expect(page.getByText('There was a network error. Please try again.')).toBeVisible();

  await hospital.fault({ method: 'POST', path: 'api/v2/conversations', delay: 15_000 });
  await row(page, 'Write a message').click();
  // The user leaves while the request is held back, and the delay is ended only afterwards. In the
  // other order the answer could come while the profile is still open.
  await goBack(page);
  await hospital.endFaults();
  await expect.poll(answers).toEqual([500, 200]);
  // Works only if the list is still in front: a conversation opened by the late answer would cover
  // this row.
  await row(page, 'Ann Lee').click();
  await row(page, 'Write a message').click();
  // The opened conversation is recognised by the page event it records.
  await expect
    .poll(() => page.evaluate(() => (globalThis as { recordedAnalytics?: object[] }).recordedAnalytics))
    .toContainEqual({ event: 'conversation_thread_page', properties: {} });
});

test('who waits for a conversation sees that it is on its way', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openProfile(page, 'Ann Lee');
  await hospital.fault({ method: 'POST', path: 'api/v2/conversations', delay: 15_000 });
  await row(page, 'Write a message').click();
  // Looked for inside the button; the long delay leaves time to see it.
  await expect(row(page, 'Write a message').getByRole('progressbar')).toBeVisible();
});

test('a slow answer doesn’t replace a later choice, and a refused one can be asked for again', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openContacts(page);
  await expect(row(page, 'Clara Ahmed')).toBeVisible();
  // Hits one request, that of EMERG. The one for CARD is answered at once and so overtakes it.
  await hospital.fault({ path: 'api/v2/contacts', delay: 3000, times: 1 });
  await choose(page, 'EMERG');
  await choose(page, 'CARD');
  await expect(row(page, 'Luc Dubé')).toBeVisible();
  // The opening, EMERG and CARD make three.
  await expect.poll(async () => (await hospital.requests('GET api/v2/contacts')).length).toBe(3);
  await expect(row(page, 'Luc Dubé')).toBeVisible();

  await hospital.fault({ path: 'api/v2/contacts', status: 500, times: 1 });
  await choose(page, 'EMERG');
  // The fault was good for one request, so the retry gets through, and it has to ask for EMERG
  // again rather than for the list shown before.
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(row(page, 'Noah Berg')).toBeVisible();
});

test('people who were looked for without a network come when it returns', async ({ signIn, context }) => {
  const page = await signIn('ada.moreau');
  await openContacts(page);
  await page.getByRole('button', { name: 'Search' }).click();
  // The search is opened first, so that typing is the first thing done without a network.
  await context.setOffline(true);
  await searchField(page).fill('emo');
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await expect(page.getByText('No connection').first()).toBeAttached();
  await context.setOffline(false);
  // Retry isn't pressed: the return of the network alone has to repeat the search.
  await expect(row(page, 'Zoé Émond')).toBeVisible();
});
