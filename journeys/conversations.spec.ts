/*
 * Follows the list of conversations through its paging, its loading and reloading, and the swipes
 * that archive, trash or delete a row and can be taken back. The page acts as the user, while
 * `hospital.as` acts on the server beside it, either to prepare a state before signing in or to
 * change something behind the page's back. Conversation 7005 is the one with Ann Lee and 7006 the
 * one with Alma Rivard. Recorded requests show what the page has asked for, and in which order.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { swipe, uncover } from './swipe';

/** The row of a conversation: its title, then the time. */
const row = (page: Page, title: string) => page.getByRole('button', { name: new RegExp(`^${title} (\\d|yesterday)`) });

/**
 * Returns once the list is loaded, judged by Ann Lee's row. Tests that have put her conversation
 * elsewhere beforehand must open the tab themselves, or they would wait here in vain.
 */
async function openChat(page: Page) {
  await page.getByRole('tab', { name: 'Message' }).click();
  await expect(row(page, 'Ann Lee')).toBeVisible();
}

async function choose(page: Page, entry: string) {
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: entry, exact: true }).click();
}

test('the conversations show who wants what, and go on to the last one', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openChat(page);
  // The computed colour is compared, which browsers give as rgb however the style is written.
  await expect(page.getByText(/and 4 others$/).first()).toHaveCSS('color', 'rgb(228, 19, 0)');
  await expect(row(page, 'Ann Lee')).toHaveText(/You have sent a file/);
  await expect(row(page, 'Ann Lee').getByRole('img', { name: 'Not seen' })).toBeVisible();
  await expect(row(page, 'Parking').getByRole('img', { name: 'Notifications off' })).toBeAttached();

  const pages = async () => (await hospital.requests('GET api/v2/conversations')).map(({ query }) => query.page);
  expect(await pages()).toEqual(['1']);
  // One turn of the wheel may reach only the end of what is loaded, so it is repeated until the
  // last page has come. The exact order also tells that no page is skipped or asked for twice:
  // with '1', '2', '2' this would never pass.
  await expect(async () => {
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, 2000);
    expect(await pages()).toEqual(['1', '2', '3']);
  }).toPass();
});

test('both lists stand before they are opened; when they failed to, they try again', async ({ signIn, hospital }) => {
  const lists = ['api/v2/conversations', 'api/v2/communication/all'];
  // Counts both lists in the order of `lists`, conversations first.
  const loads = async () => Promise.all(lists.map(async (path) => (await hospital.requests(`GET ${path}`)).length));
  const page = await signIn('ada.moreau');
  await expect.poll(loads).toEqual([1, 1]);
  // The tab hasn't been opened yet, so the loads counted above came ahead of it.
  await expect(row(page, 'Ann Lee')).toBeHidden();
  await openChat(page);
  // Opening shows what is already there and asks for nothing more.
  expect(await loads()).toEqual([1, 1]);

  for (const path of lists) await hospital.fault({ method: 'GET', path, status: 500 });
  await page.reload();
  // The second load of each is the one that fails. Waiting for it makes sure that the tabs are
  // opened on lists that have failed.
  await expect.poll(loads).toEqual([2, 2]);
  await openChat(page);
  await page.getByRole('tab', { name: 'Communications' }).click();
  await expect(page.getByRole('button', { name: /New crash cart/ })).toBeVisible();
  // One load at sign-in, one refused after the reload, one repeated on opening.
  expect(await loads()).toEqual([3, 3]);
});

test('who begins with the secure messages loads them once', async ({ page, signIn, hospital }) => {
  // What a late connection may have missed is loaded again.
  await page.route('**/socket.io/**', (route) => route.abort());
  // The blocked connection has to be set up before this, and on the same page that `signIn` uses,
  // which is why the test takes `page` from the fixtures.
  await signIn('rosa.nilsen');
  await expect(page.getByRole('tab', { name: 'Communications' })).toHaveAttribute('aria-selected', 'true');
  // Once the other list has been asked for too, a second load of the secure messages would have
  // had its chance to show.
  await expect.poll(() => hospital.requests('GET api/v2/conversations')).toHaveLength(1);
  expect(await hospital.requests('GET api/v2/communication/all')).toHaveLength(1);
});

test('the list goes on when its end was reached while it was being refreshed', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openChat(page);
  const pages = async () => (await hospital.requests('GET api/v2/conversations')).map(({ query }) => query.page);
  await hospital.fault({ method: 'GET', path: 'api/v2/conversations', delay: 2000 });
  // The lost connection makes the page refresh its list, and the delay set before keeps that
  // refresh under way while the wheel turns.
  await hospital.cutSockets(101);
  await expect.poll(pages).toEqual(['1', '1']);
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 2000);
  // The end was reached during the refresh, and no further scroll follows. Page 2 therefore comes
  // only if the list remembers that it was wanted.
  await expect.poll(pages).toEqual(['1', '1', '2']);
});

test('a refused archive leaves the row, an accepted one can be taken back', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openChat(page);
  const place = async (title: string) => (await row(page, title).boundingBox())?.y ?? 0;
  // From the top of one row to the top of the next, so it needs EMERG team to stand right below
  // Ann Lee. It is measured before the swipe to have something to compare with.
  const height = async () => (await place('EMERG team')) - (await place('Ann Lee'));
  const before = await height();
  await hospital.fault({ method: 'PATCH', path: 'api/v2/conversations/7005/archive', status: 500 });
  await swipe(row(page, 'Ann Lee'), 'Archive');
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(row(page, 'Ann Lee')).toBeVisible();
  // With the line below it.
  await expect.poll(height).toBe(before);

  await swipe(row(page, 'Ann Lee'), 'Archive');
  await expect(page.getByText('1 conversation moved to the archives')).toBeVisible();
  await expect(row(page, 'Ann Lee')).toBeHidden();
  // The refused attempt and the accepted one.
  expect(await hospital.requests('PATCH api/v2/conversations/7005/archive')).toHaveLength(2);
  await page.getByRole('button', { name: 'CANCEL' }).click();
  await expect(row(page, 'Ann Lee')).toBeVisible();
});

test('a row that was left open is closed when one comes back from another conversation', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openChat(page);
  // Uncovers the action without pressing it, so the row is left open when another conversation is
  // entered.
  const archive = await uncover(row(page, 'Ann Lee'), 'Archive');
  await row(page, 'Alma Rivard').click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  // Makes sure the list is back before the uncovered action is counted; inside the conversation
  // its absence would say little.
  await expect(row(page, 'Alma Rivard')).toBeInViewport();
  await expect(archive).toHaveCount(0);
});

test('what comes out of the trash again goes back to the archives', async ({ signIn, hospital }) => {
  const ada = await hospital.as('ada.moreau');
  await ada.ask('PATCH api/v2/conversations/7005/archive');
  const page = await signIn('ada.moreau');
  // `openChat` won't do here: it waits for Ann Lee's row, which is in the archives.
  await page.getByRole('tab', { name: 'Message' }).click();
  await choose(page, 'Archives');
  await swipe(row(page, 'Ann Lee'), 'Send to trash');
  await expect(page.getByText('1 conversation moved to the trash')).toBeVisible();
  await page.getByRole('button', { name: 'CANCEL' }).click();
  await expect(row(page, 'Ann Lee')).toBeVisible();
  // The server is asked as well, since a row on the screen doesn't tell what state was saved.
  expect((await ada.ask('GET api/v2/conversations/7005')).body.state).toBe('archived');
});

test('two deletions are taken back together', async ({ signIn, hospital }) => {
  const ada = await hospital.as('ada.moreau');
  for (const id of [7005, 7006]) await ada.ask(`PATCH api/v2/conversations/${id}/trash`);
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await choose(page, 'Trash');
  await swipe(row(page, 'Ann Lee'), 'Delete');
  await expect(page.getByText('1 conversation deleted')).toBeVisible();
  // Joins the first deletion in one notice, which then counts two and whose single CANCEL brings
  // both rows back.
  await swipe(row(page, 'Alma Rivard'), 'Delete');
  await expect(page.getByText('2 conversations deleted')).toBeVisible();
  await page.getByRole('button', { name: 'CANCEL' }).click();
  await expect(row(page, 'Ann Lee')).toBeVisible();
  await expect(row(page, 'Alma Rivard')).toBeVisible();
});

test('the trash is emptied after a question, but for what has come there meanwhile', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Message' }).click();
  await choose(page, 'Trash');
  await page.getByRole('button', { name: 'CLEAN THE TRASH' }).click();
  await expect(page.getByText('Delete permanently the 2 conversations?')).toBeVisible();
  const ada = await hospital.as('ada.moreau');
  // Comes in while the question about two conversations is still open, so the answer below no
  // longer fits what the trash holds.
  await ada.ask('PATCH api/v2/conversations/7005/trash');
  await page.getByRole('button', { name: 'DELETE' }).click();
  await expect(page.getByText('This has changed in the meantime')).toBeVisible();
  await expect(row(page, 'Ann Lee')).toBeVisible();

  await page.getByRole('button', { name: 'CLEAN THE TRASH' }).click();
  // The two from before and the one that came since: the refused cleaning has deleted nothing.
  await expect(page.getByText('Delete permanently the 3 conversations?')).toBeVisible();
  await page.getByRole('button', { name: 'DELETE' }).click();
  await expect(page.getByText('The trash got cleaned with success')).toBeVisible();
  await expect(page.getByText('There are no message in the trash.')).toBeVisible();
});

test('what was written while the connection was lost is there when it returns', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openChat(page);
  const ann = await hospital.as('ann.lee');
  const write = (messageText: string) => ann.ask('POST api/v2/conversations/7005', { messageText, mentions: [] });
  await write('Are you there?');
  await expect(row(page, 'Ann Lee')).toHaveText(/Are you there\?/);
  // The tab's label and its count, read as one text without a space.
  await expect(page.getByRole('tab', { name: 'Chat' })).toHaveText('Chat2');

  // Offline first, then the cut: the other way round the page could reconnect before the message
  // is written. Ann writes directly to the server, so the page's lost network doesn't stop her.
  await page.context().setOffline(true);
  await hospital.cutSockets(101);
  await write('Never mind, solved.');
  await page.context().setOffline(false);
  await expect(row(page, 'Ann Lee')).toHaveText(/Never mind, solved\./);
});

test('a tapped notification about an archived conversation opens it, above the list', async ({ signIn, hospital }) => {
  const ada = await hospital.as('ada.moreau');
  await ada.ask('PATCH api/v2/conversations/7005/archive');
  const page = await signIn('ada.moreau');
  // The application may still be on its way into the channel; of several messages one could replace the other in the tap.
  const messages = page.getByRole('tab', { name: 'Message' });
  // Counts sent before the page has joined may be lost, so each round sends them again and looks
  // for half a second. Once the tab shows them, the page is listening and Ann's message can be
  // sent a single time.
  await expect(async () => {
    await hospital.emit('presence-badges-101', 'badges', { messaging: { communication: { total: 0 } } });
    await expect(messages).toHaveText('1Message', { timeout: 500 });
  }).toPass();
  const ann = await hospital.as('ann.lee');
  await ann.ask('POST api/v2/conversations/7005', { messageText: 'Can you call?', mentions: [] });
  const notification = page.getByRole('alert').getByRole('button', { name: 'Ann Lee' });
  // It slides in, and a tap counts only where it begins and ends on it.
  await expect(notification).toBeInViewport({ ratio: 1 });
  await notification.click();
  // The conversation lies over the list and covers the tabs.
  await expect(messages).toBeHidden();
  await page.goBack();
  // Going back uncovers the list. Alma Rivard's row stands for it, as Ann Lee's conversation was
  // archived at the start.
  await expect(row(page, 'Alma Rivard')).toBeVisible();
});
