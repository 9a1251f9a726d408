/*
 * Looks for people and messages from the chat tab, and checks the searches that go out as well as
 * what is done with the finds: a new conversation, a jump to an old message, an export as PDF.
 * `openChat` waits for the list of conversations, and `beginConversation` builds on it to reach
 * the choice of participants. Requests are read back in the order they were made, refused ones
 * included, so the tests pick the one they mean by its position.
 */
import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';

async function openChat(page: Page) {
  await page.getByRole('tab', { name: 'Message' }).click();
  // Other conversations may begin with the same name, so the first will do as a sign that the list
  // has loaded.
  await expect(page.getByRole('button', { name: /^Ann Lee/ }).first()).toBeVisible();
}

async function beginConversation(page: Page) {
  await openChat(page);
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  // 'Chat' is looked for only inside the dialog, where it can't be confused with text on the page
  // behind.
  await page.getByRole('dialog', { name: 'Add' }).getByText('Chat', { exact: true }).click();
}

const bodiesOf = async (hospital: Hospital, request: string) =>
  (await hospital.requests(request)).map(({ body }) => body);

test('a new conversation begins with people found by name, who stay when it is refused', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await beginConversation(page);
  // Nobody is ticked yet: the one stands for the user herself. Two more people therefore make 3,
  // and three ids in the request.
  await expect(page.getByText('1/150 selected participants')).toBeVisible();
  await page.getByRole('checkbox', { name: /Ann Lee/ }).click();
  // This search replaces the list in which Ann was ticked. She has to stay chosen, as the 3 below
  // shows.
  await page.getByRole('textbox', { name: 'Search' }).fill('rosa');
  await page.getByRole('checkbox', { name: /Rosa Nilsen/ }).click();
  await expect(page.getByText('3/150 selected participants')).toBeVisible();

  const creation = 'POST api/v2/conversations';
  await hospital.fault({ method: 'POST', path: 'api/v2/conversations', status: 500 });
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await confirm.click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(page.getByText('3/150 selected participants')).toBeVisible();

  await confirm.click();
  await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeVisible();
  // The last body is that of the second attempt. The order counts: the user first, then Ann (2)
  // and Rosa (104) as they were ticked.
  expect((await bodiesOf(hospital, creation)).at(-1)).toEqual({ accountIds: [101, 2, 104] });
});

test('people are found by their department, and a choice is not lost by going back', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await beginConversation(page);
  await page.getByRole('button', { name: 'Department' }).click();
  await page.getByRole('radio').filter({ hasText: 'CARD' }).click();
  await page.getByRole('button', { name: 'Show the 13 results' }).click();
  // One fewer than the 13 on the button: the search leaves out account 101, who is signed in.
  await expect(page.getByText('12 results - 1 Department - 1 Institution')).toBeVisible();
  const searches = await hospital.requests('GET api/v2/search/messaging/accounts');
  // Earlier searches may have run without the filter, so the last one is read. Ids arrive as text
  // in a query.
  expect(searches.at(-1)?.query).toMatchObject({
    groupIds: ['12'],
    institutionIds: ['1'],
    excludedAccountIds: ['101'],
  });

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  const question = page.getByRole('dialog', { name: 'Abandon Selection?' });
  await question.getByRole('button', { name: 'Cancel' }).click();
  // The first question has to be gone before Back is tapped again, or it could be taken for the
  // second one.
  await expect(question).toHaveCount(0);
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await question.getByRole('button', { name: 'Abandon Selection' }).click();
  await expect(page.getByRole('button', { name: 'Add', exact: true })).toBeVisible();
});

test('a word from last winter is found in its place', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openChat(page);
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await page.getByRole('button', { name: 'Search through messages' }).click();
  await expect(page.getByText('Recent Conversations')).toBeHidden();
  const field = page.getByRole('textbox', { name: 'Search' });
  // The two inputs follow each other at once. Only the finished word may be searched for: a
  // request for 'pr' would be a second entry in the list below.
  await field.fill('pr');
  await field.fill('protocol');
  await page.getByRole('button', { name: /12 results/ }).click();
  const searches = await hospital.requests('GET api/v2/search/messaging/messages');
  expect(searches.map(({ query }) => query)).toEqual([{ query: 'protocol', page: '1' }]);

  await expect(page.getByText('12 results in the conversation')).toBeVisible();
  // `nth` counts from zero, so 4 is the fifth result, shown as 5/12. An older result has the
  // higher number, 6/12.
  await page
    .getByRole('button', { name: /protocol/i })
    .nth(4)
    .click();
  await expect(page.getByText('You are in research mode')).toBeVisible();
  await expect(page.getByText('5/12 results')).toBeVisible();
  await page.getByRole('button', { name: 'Older result' }).click();
  await expect(page.getByText('6/12 results')).toBeVisible();
  // Above the middle, with what was answered below it.
  const foot = page.getByText('You are in research mode');
  const found = page.getByText('I would follow the protocol here.').last();
  await expect(async () => {
    // Measures from the top of the message to the top of the bar: 700 and 400 give 300, which lies
    // between the bounds. A missing element counts as 0. The whole is repeated because the thread
    // may still be scrolling.
    const [{ y: end = 0 } = {}, { y = 0 } = {}] = [(await foot.boundingBox()) ?? {}, (await found.boundingBox()) ?? {}];
    expect(end - y).toBeGreaterThan(260);
    expect(end - y).toBeLessThan(350);
  }).toPass({ timeout: 10_000 });
  const [preview] = await hospital.requests('GET api/v2/conversations/7003/thread/preview');
  // Which page holds the message depends on the thread, so any text will do. What matters is that
  // the place is loaded through the preview.
  expect(preview?.query).toEqual({ page: expect.any(String), perPage: '50' });

  await page.getByRole('link', { name: 'Write in conversation thread' }).click();
  await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeVisible();
  const threads = await hospital.requests('GET api/v2/conversations/7003/thread');
  // Leaving research mode has to begin the thread at its first page, not at the page the search
  // had led to.
  expect(threads[0]?.query).toEqual({ page: '1', perPage: '50' });
});

test('a part of a conversation is handed on as PDF', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openChat(page);
  await page
    .getByRole('button', { name: /^Alma Rivard, Ann Lee, .* and you/ })
    .first()
    .click();
  await expect(page.getByRole('textbox', { name: 'Write a message' })).toBeVisible();
  // Messages are told from other buttons by the full stop at their end, so a message without one
  // is not in this list.
  const messages = page.getByRole('button').filter({ hasText: /\.$/ });
  // Holding for 700 ms makes it a long press, which opens the choice with 'Send as PDF'.
  await messages.last().click({ delay: 700 });
  await page.getByText('Send as PDF').click();
  await expect(page.getByText('1 selection')).toBeVisible();
  await messages.nth(-2).click();
  // The export takes a range from one message to another. One that the filter above passes over
  // may lie between the two, so the exact number is left open.
  await expect(page.getByText(/^[2-9] selections$/)).toBeVisible();
  await page.getByRole('button', { name: 'Send', exact: true }).click();

  const path = 'api/v2/conversations/7003/export/to_conversation';
  // The accessible name stays while the visible text goes from SEND to SENDING to SEE, so one
  // locator follows the button all the way.
  const toMyself = page.getByRole('button', { name: /Ada Moreau \(You\)$/ });
  await hospital.fault({ method: 'POST', path, status: 500 });
  await toMyself.click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  // After a refusal the button has to offer sending again, not stay at SENDING.
  await expect(toMyself).toHaveText('SEND');
  await hospital.fault({ method: 'POST', path, delay: 1000 });
  await toMyself.click();
  await expect(toMyself).toHaveText('SENDING');
  await expect(toMyself).toHaveText('SEE');
  // The first body belongs to the refused attempt.
  const [, body] = await bodiesOf(hospital, `POST ${path}`);
  expect(body).toEqual({ toConversationId: 7010, fromMessageId: expect.any(Number), toMessageId: expect.any(Number) });
  // The same button now leads to the conversation, where the file has to have arrived.
  await toMyself.click();
  await expect(page.getByText('Conversation.pdf').last()).toBeVisible();
});
