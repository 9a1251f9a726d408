/*
 * Edits the user's own phone numbers in the contact information: adding, correcting, reordering
 * and deleting them, or leaving the editor without saving. The whole list is sent with each
 * change, so the tests read the PUT bodies to see that the untouched numbers are still in it and
 * in which order. A refused or slow save must neither lose what was typed nor leave the rows in a
 * wrong order.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const LIST = 'api/v2/account/contact_methods';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * The handle stands for its row in these tests. Part of the label is enough, so "Mobile" alone
 * finds it as long as there is one such number.
 */
const handle = (page: Page, name: string) => page.getByRole('slider', { name: `Move ${name}` });

/**
 * Waits for the first number, as the rows come only after the list has been loaded.
 */
async function openNumbers(page: Page) {
  await button(page, 'More').click();
  await button(page, /Ada Moreau/).click();
  await button(page, 'Contact information').click();
  await expect(handle(page, 'Mobile (514) 555-0101')).toBeVisible();
}

async function choose(page: Page, picker: RegExp, option: string) {
  await button(page, picker).click();
  await page.getByRole('radio', { name: option, exact: true }).click();
}

async function chooseOption(page: Page, number: string, option: string) {
  await button(page, `More options: ${number}`).click();
  await button(page, option).click();
}

test('a number is added as it was typed, and stays typed when the service refuses it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNumbers(page);
  await button(page, 'Add a number').click();
  await choose(page, /^Type/, 'Mobile');
  await field(page, 'Number').click();
  await page.keyboard.type('5145550188');
  // Four steps back take the digits 0188 and not the signs between them: 514555 is left, and 0199
  // completes it to (514) 555-0199.
  for (let times = 0; times < 4; times++) await page.keyboard.press('Backspace');
  await page.keyboard.type('0199');
  await choose(page, /^Communication preference/, 'SMS');

  await hospital.fault({ method: 'PUT', path: LIST, status: 500 });
  await button(page, 'Save').click();
  await expect(page.getByText('An error occurred.')).toBeVisible();
  await expect(field(page, 'Number')).toHaveValue('(514) 555-0199');
  await button(page, 'Save').click();

  // The handle is only one part of the row; its parent holds the texts.
  const row = handle(page, 'Mobile (514) 555-0199').locator('..');
  await expect(row).toContainText(/Prefers SMS.*Schedule groups.*On-call list.*Private console/);
  // The GET in front of the accepted PUT comes after the refused one, or the last three would
  // begin with a PUT.
  const asked = (await hospital.requests()).filter(({ path }) => path === LIST).slice(-3);
  expect(asked.map(({ method }) => method)).toEqual(['GET', 'PUT', 'GET']);
  const added = {
    number: '(514) 555-0199',
    countryCode: 'CA',
    communicationPreference: 'sms',
    visibility: 'registry_only',
  };
  expect(asked[1]?.body).toMatchObject({
    contactMethods: [{ number: '5145550101' }, { number: '5145550102' }, { number: '5145550103' }, added],
  });
  // The first three entries begin with their `id`; the new one begins with its number, as the
  // service hasn't given it an `id` yet. The comparison above would let an extra `id` pass.
  expect(JSON.stringify(asked[1]?.body)).toMatch(/"contactMethods":\[({"id":\d+,.*?},){3}{"number"/);
});

test('a digit is corrected where it stands, and who sees the number is chosen beside it', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openNumbers(page);
  await chooseOption(page, 'Work (514) 555-0102 #2210', 'Edit');
  const number = field(page, 'Number');
  await expect(number).toHaveValue('(514) 555-0102');
  await number.click();
  await page.keyboard.press('End');
  // Puts the caret between the hyphen and 0102.
  for (let times = 0; times < 4; times++) await page.keyboard.press('ArrowLeft');
  // Only the sign before the caret would go.
  await page.keyboard.press('Backspace');
  // The digit before the hyphen has gone, and the remaining nine are grouped anew.
  await expect(number).toHaveValue('(514) 550-102');
  // The caret has stayed where the digit was.
  for (const key of ['7', 'Backspace', '6']) await page.keyboard.press(key);
  // The 7 went in where the 5 had been, was taken away, and the 6 took its place: 514 55, then 6,
  // then 0102.
  await expect(number).toHaveValue('(514) 556-0102');

  await button(page, /^Public/).click();
  await page.getByRole('radio', { name: /Do not display/ }).click();
  await button(page, 'Back').click();
  // The editor has to show the new choice before it is saved, or the old one might be sent.
  await button(page, /^Do not display/).waitFor();
  await button(page, 'Save').click();
  await expect(handle(page, 'Work (514) 556-0102 #2210')).toBeVisible();
  const [saved] = await hospital.requests(`PUT ${LIST}`);
  expect(saved?.body).toMatchObject({
    contactMethods: [
      { number: '5145550101', visibility: 'display' },
      { number: '(514) 556-0102', extension: '2210', visibility: 'hide' },
      { number: '5145550103', visibility: 'registry_only' },
    ],
  });
});

test('numbers are put in order and deleted; what is refused comes back', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNumbers(page);
  // Sorts by the place on screen, since a moved row can be drawn elsewhere than its position in
  // the document says.
  const places = () =>
    page
      .getByRole('slider')
      .evaluateAll((handles) =>
        handles
          .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
          .map((element) => /Mobile|Work|Pager/.exec(element.ariaLabel ?? '')?.[0]),
      );
  // Asks the service itself for the order it holds. The last entry of its list has no row in the
  // page and is left out.
  const held = async () => {
    const { body } = await (await hospital.as('ada.moreau')).ask(`GET ${LIST}`);
    return body.contactMethods.slice(0, -1).map(({ kind }: { kind: { mnemonic: string } }) => kind.mnemonic);
  };
  const drag = async () => {
    const pager = await handle(page, 'Pager').boundingBox();
    const mobile = await handle(page, 'Mobile').boundingBox();
    if (!pager || !mobile) throw new Error('No rows');
    await page.mouse.move(pager.x + 100, pager.y + 20);
    await page.mouse.down();
    // A row is picked up by being held, so the pointer rests for half a second before it moves.
    // The ten steps let the list follow it past the other rows.
    await page.waitForTimeout(500);
    await page.mouse.move(mobile.x + 100, mobile.y - 20, { steps: 10 });
    await page.mouse.up();
  };
  // The rows stand there before they can be moved, and one that was hardly held goes back.
  await expect(async () => {
    // Another round drags only if the pager isn't on top yet; the service then gets three seconds
    // to hold the same order.
    if ((await places())[0] !== 'Pager') await drag();
    await expect.poll(held, { timeout: 3000 }).toEqual(['pager', 'mobile', 'work']);
  }).toPass();
  await expect.poll(places).toEqual(['Pager', 'Mobile', 'Work']);

  await hospital.fault({ method: 'PUT', path: LIST, status: 500 });
  await chooseOption(page, 'Work (514) 555-0102 #2210', 'Delete');
  await expect(page.getByText('An error occurred.')).toBeVisible();
  // The refused deletion puts the row back in its old place, not at the end.
  await expect.poll(places).toEqual(['Pager', 'Mobile', 'Work']);

  await chooseOption(page, 'Work (514) 555-0102 #2210', 'Delete');
  await expect.poll(places).toEqual(['Pager', 'Mobile']);
  await expect.poll(held).toEqual(['pager', 'mobile']);
});

test('numbers are there, and can be deleted, before they can be moved by hand', async ({ page, signIn }) => {
  // Keeps the part that moves rows from loading. It has to stand before the page starts, or that
  // part could be there already.
  await page.route('**/SortableRows*', (route) => route.abort());
  await signIn('ada.moreau');
  await openNumbers(page);
  await chooseOption(page, 'Work (514) 555-0102 #2210', 'Delete');
  await expect(handle(page, 'Work')).toHaveCount(0);
  await page.unroute('**/SortableRows*');
  await button(page, 'Back').click();
  // Waits from before the click, so that a quick response isn't missed. Opening the page anew has
  // to ask again for what failed the first time.
  const rows = page.waitForResponse('**/SortableRows*');
  await button(page, 'Contact information').click();
  expect((await rows).ok()).toBe(true);
});

test('a row goes on by keys from where it is seen, while the service is still busy', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNumbers(page);
  await hospital.fault({ method: 'PUT', path: LIST, delay: 1000, times: 3 });
  const saves = () => hospital.requests(`PUT ${LIST}`);
  const mobile = handle(page, 'Mobile');
  // From Mobile, Work, Pager, two steps down give Work, Pager, Mobile, and the step up gives Work,
  // Mobile, Pager. Had the last step started from the order after the first save, Mobile would
  // have come out on top.
  await mobile.press('ArrowDown');
  await mobile.press('ArrowDown');
  await expect.poll(saves).toHaveLength(2);
  await mobile.press('ArrowUp');
  await expect.poll(saves).toHaveLength(3);
  expect((await saves())[2]?.body).toMatchObject({
    contactMethods: [{ number: '5145550102' }, { number: '5145550101' }, { number: '5145550103' }],
  });
});

test('whoever leaves the editor is asked first', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNumbers(page);
  await button(page, 'Add a number').click();
  await button(page, 'Close').click();
  await expect(page.getByText('Do you want to cancel all changes?')).toBeVisible();
  // Going on keeps the editor open, so Close can be pressed and asks again. DELETE then drops the
  // changes without any PUT.
  await button(page, 'CONTINUE MODIF.').click();
  await button(page, 'Close').click();
  await button(page, 'DELETE').click();
  await expect(handle(page, 'Mobile (514) 555-0101')).toBeVisible();
  expect(await hospital.requests(`PUT ${LIST}`)).toEqual([]);
});
