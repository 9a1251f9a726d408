/*
 * Exercises what one can do with a group conversation: leave it, add people, rename it, see who
 * has read a message and recover it from the trash. The tests share one group, found in the list
 * by the pattern `group` and addressed on the server as 7003. Most go through `openGroup` to the
 * thread and from there through `openDetails` to its information. The counts they expect rest on
 * four members at the start, the user among them.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/** In a group of four that the user alone administers. */
async function openGroup(page: Page) {
  await page.getByRole('tab', { name: 'Message' }).click();
  // `group` is declared further down, which works because this runs only when a test calls it,
  // after the whole module has been evaluated.
  await page.getByRole('button', { name: group }).click();
}

/**
 * Leaves the names in the middle open and has no end, since the row's name may go on after the
 * members.
 */
const group = /^Alma Rivard, Ann Lee, .* and you/;
const openDetails = (page: Page) => page.getByRole('button', { name: 'Information' }).click();
/**
 * Exact, as a partial match ignores case: 'LEAVE' would also find 'Leave the conversation'.
 */
const choose = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('the last administrator appoints another one before leaving', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openGroup(page);
  await openDetails(page);
  // The first attempt doesn't leave: as the sole administrator, the user is sent to appoint
  // somebody first.
  await choose(page, 'Leave the conversation');
  await expect(page.getByText('Choose a new administrator')).toBeVisible();
  await choose(page, 'CHOOSE AN ADMINISTRATOR');
  await page.getByRole('button', { name: 'More options: Ann Lee' }).click();
  await choose(page, 'Appoint administrator');
  await page.getByRole('tab', { name: 'Administrators' }).click();
  await expect(page.getByRole('button', { name: 'More options: Ann Lee' })).toBeVisible();
  // Account 2 is Ann Lee, whose options were opened above.
  const [appointed] = await hospital.requests('PATCH api/v2/conversations/7003/conversers/admin/add');
  expect(appointed?.body).toEqual({ accountId: 2 });

  // With a second administrator the same wish now leads to a plain confirmation.
  await page.getByRole('button', { name: 'More options: Ada Moreau' }).click();
  await choose(page, 'Leave the conversation');
  await choose(page, 'LEAVE');
  // Waits for the list to be back. The group's absence would prove nothing before that, because a
  // row that isn't there at all counts as hidden.
  await expect(page.getByRole('button', { name: /^EMERG team/ })).toBeVisible();
  await expect(page.getByRole('button', { name: group })).toBeHidden();
  expect(await hospital.requests('DELETE api/v2/conversations/7003/conversers/left')).toHaveLength(1);
});

test('who is added takes part at once', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openGroup(page);
  await openDetails(page);
  await choose(page, '4 participants');
  await choose(page, 'Add participants');
  await page.getByRole('textbox').fill('noah');
  await page.getByRole('checkbox', { name: /Noah Berg/ }).click();
  await choose(page, 'Confirm');
  // The button carries the number in its name: four and Noah Berg make five, without a reload.
  await choose(page, '5 participants');
  await expect(page.getByRole('button', { name: 'More options: Noah Berg' })).toBeVisible();
});

test('who goes back while people are being added waits, and is asked nothing', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openGroup(page);
  await openDetails(page);
  await page.getByRole('button', { name: 'Add participants' }).click();
  await page.getByRole('textbox').fill('noah');
  await page.getByRole('checkbox', { name: /Noah Berg/ }).click();
  // Kept in one place so that the delayed request and the counted one can't drift apart.
  const add = { method: 'PATCH', path: 'api/v2/conversations/7003/conversers/add' };
  await hospital.fault({ ...add, delay: 3000 });
  await choose(page, 'Confirm');
  // Going back before the request has reached the server would test something else: leaving a
  // selection that isn't confirmed yet.
  await expect.poll(() => hospital.requests(`${add.method} ${add.path}`)).toHaveLength(1);
  await page.goBack();
  // `isVisible` answers at once without waiting, so the question gets half a second to appear.
  // That is well within the three seconds for which the request is held.
  await page.waitForTimeout(500);
  expect(await page.getByText('Abandon Selection?').isVisible()).toBe(false);
  // Appears once the held request is answered, which shows that going back didn't undo the adding.
  await expect(page.getByRole('button', { name: '5 participants' })).toBeVisible();
});

test('a refused name stays in its field', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openGroup(page);
  await openDetails(page);
  await choose(page, 'Modify conversation name');
  const name = page.getByRole('textbox', { name: 'Conversation name' });
  await name.fill('Night team');
  await hospital.fault({ method: 'PATCH', path: 'api/v2/conversations/7003', status: 500 });
  await choose(page, 'SAVE');
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(name).toHaveValue('Night team');
  // Saved again without typing, so the kept name is what gets sent. The test counts on the fault
  // striking once, as nothing lifts it in between.
  await choose(page, 'SAVE');
  await expect(name).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Night team' })).toBeVisible();
});

test('one sees who has read a message and who has yet to', async ({ signIn, hospital }) => {
  const ada = await hospital.as('ada.moreau');
  // Written on the server before the page signs in, so that the thread opens with the user's own
  // message as the latest.
  await ada.ask('POST api/v2/conversations/7003', { messageText: 'Who is awake?', mentions: [] });
  const page = await signIn('ada.moreau');
  await openGroup(page);
  // The members may still come: with them the readers are asked for again.
  await hospital.fault({ path: 'api/v2/conversations/7003/read', method: 'GET', status: 500, times: 9 });
  await choose(page, 'Not seen');
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();
  // Once the members are there, they can't set off another request for the readers. Were the
  // faults lifted earlier, such a request could succeed and take the Retry button away before it
  // is clicked.
  await expect.poll(() => hospital.requests('GET api/v2/conversations/7003/accounts')).toHaveLength(1);
  await hospital.endFaults();
  await retry.click();
  // The user is the one reader, and the other three of the four members are unseen.
  await expect(page.getByRole('tab', { name: 'Seen (1)' })).toBeVisible();
  await expect(page.getByRole('button', { name: /Ada Moreau/ })).toBeVisible();
  await page.getByRole('tab', { name: 'Unseen (3)' }).click();
  await expect(page.getByRole('button', { name: /Ann Lee/ })).toBeVisible();
});

test('a thread stays open when its way out of the trash is refused', async ({ signIn, hospital }) => {
  const ada = await hospital.as('ada.moreau');
  // Done on the server before signing in, so the page finds the thread in the trash from the
  // start.
  await ada.ask('PATCH api/v2/conversations/7003/trash');
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Trash', exact: true }).click();
  await page.getByRole('button', { name: group }).click();
  const recover = page.getByRole('button', { name: 'Recover the conversation' });
  await hospital.fault({ method: 'PATCH', path: 'api/v2/conversations/7003/recover', status: 500 });
  await recover.click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  // The same button is pressed again without opening the thread anew, which works only if the
  // refusal left it open.
  await recover.click();
  await expect(page.getByText('1 conversation moved to My messages - Chat')).toBeVisible();
  await expect(recover).toBeHidden();
});
