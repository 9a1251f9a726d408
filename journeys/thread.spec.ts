import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';

/** Opens a conversation by its title in the list. */
async function openThread(page: Page, title: string | RegExp) {
  await page.getByRole('tab', { name: 'Message' }).click();
  const start = typeof title === 'string' ? new RegExp(`^${title} (\\d|yesterday)`) : title;
  await page.getByRole('button', { name: start }).first().click();
}

const field = (page: Page) => page.getByRole('textbox', { name: 'Write a message' });
const send = (page: Page) => page.getByRole('button', { name: 'Send', exact: true }).click();

/** How often something was asked for, once it was. */
const countOf = async (hospital: Hospital, request: string) => (await hospital.requests(request)).length;
const bodiesOf = async (hospital: Hospital, request: string) =>
  (await hospital.requests(request)).map(({ body }) => body as { [key: string]: unknown });

test.describe('on a short phone', () => {
  test.use({ viewport: { width: 360, height: 640 } });

  test('a thread opens at the first new message, and is read by scrolling down', async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await openThread(page, /and 4 others/);
    const label = page.getByText('New messages', { exact: true });
    await expect(label).toBeInViewport();
    await expect(page.getByText('12 new messages')).toBeVisible();
    await expect(page.getByRole('button', { name: 'MARK AS READ' })).toBeVisible();
    const [thread] = await hospital.requests('GET api/v2/conversations/7002/thread');
    expect(thread?.query).toEqual({ page: '1', perPage: '50' });
    expect(await countOf(hospital, 'PATCH api/v2/conversations/7002/read')).toBe(0);

    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 100);
    await expect(page.getByText('12 new messages')).toBeHidden();
    expect(await countOf(hospital, 'PATCH api/v2/conversations/7002/read')).toBe(1);
  });
});

test('of more new messages than a page holds, the thread stays at the first one when older ones come', async ({
  signIn,
  hospital,
}) => {
  const ann = await hospital.as('ann.lee');
  for (let number = 1; number <= 80; number++) {
    await ann.ask('POST api/v2/conversations/7004', { messageText: `News ${number}.`, mentions: [] });
  }
  const page = await signIn('ada.moreau');
  await openThread(page, /^Ann Lee, Luc Gagnon, .* and you/);
  await expect(page.getByText('News 30.', { exact: true })).toBeAttached();
  await expect(page.getByText('News 31.', { exact: true })).toBeInViewport();
});

test('what is sent before the first page has come shows at once', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await hospital.fault({ path: 'api/v2/conversations/*/thread', status: 500 });
  await openThread(page, /and 4 others/);
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await field(page).fill('On my way');
  await send(page);
  await expect(page.getByText('On my way', { exact: true })).toBeInViewport();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Two ambulances in five minutes')).toBeVisible();
  await expect(page.getByText('On my way', { exact: true })).toHaveCount(1);
});

test('a refused "mark as read" leaves its button', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page, /and 4 others/);
  const button = page.getByRole('button', { name: 'MARK AS READ' });
  await hospital.fault({ method: 'PATCH', path: 'api/v2/conversations/7002/read', status: 500 });
  await button.click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(button).toBeVisible();
  await button.click();
  await expect(button).toBeHidden();
});

/** Scrolls up to the beginning of a conversation with some pages of messages. */
async function openAtBeginning(page: Page) {
  await openThread(page, /^Alma Rivard, Ann Lee, .* and you/);
  await expect(field(page)).toBeVisible();
  const beginning = page.getByText('Beginning of your group conversation');
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, -1500);
    await expect(beginning).toBeInViewport({ timeout: 200 });
  }).toPass();
  return beginning;
}

test('who reads further up stays there while others write', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  const beginning = await openAtBeginning(page);
  const pages = await hospital.requests('GET api/v2/conversations/7003/thread');
  const numbers = pages.map(({ query }) => query.page);
  // The first one also comes again when the channel was joined late.
  expect(numbers.filter((page, index) => index === 0 || page !== '1')).toEqual(['1', '2', '3']);

  const ann = await hospital.as('ann.lee');
  await ann.ask('POST api/v2/conversations/7003', { messageText: 'Anybody here?', mentions: [] });
  await expect(page.getByText('1 new message')).toBeVisible();
  await expect(beginning).toBeInViewport();

  await field(page).fill('I am.');
  await send(page);
  await expect(page.getByText('I am.', { exact: true })).toBeInViewport();
  await expect(page.getByText('1 new message')).toBeHidden();
});

test('what comes below the messages that one reads is seen by nobody until one is down there', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openAtBeginning(page);
  const ann = await hospital.as('ann.lee');
  await ann.ask('POST api/v2/conversations/7003', { messageText: 'Bed 3!', messageType: 'urgent', mentions: [] });
  const [{ messageId }] = (await ann.ask('GET api/v2/conversations/7003/thread')).body;
  const readers = async () =>
    (await ann.ask(`GET api/v2/conversations/7003/read?messageId=${messageId}`)).body.readAccounts;
  await expect(page.getByText('1 new message')).toBeVisible();
  await page.mouse.wheel(0, 300);
  await page.waitForTimeout(1000);
  expect(await readers()).toEqual([2]);

  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('1 new message')).toBeHidden({ timeout: 200 });
  }).toPass();
  await expect(page.getByRole('button', { name: /^Bed 3!/ })).toBeInViewport();
  expect(await readers()).toEqual([101, 2]);
});

test('a member is mentioned by the first letters of the name', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'Ann Lee');
  await field(page).pressSequentially('Hi @an');
  await expect(page.getByRole('heading', { name: 'Participants' })).toBeVisible();
  await page.getByRole('button', { name: /Ann Lee MD/ }).click();
  await expect(field(page)).toBeFocused();
  await expect(field(page)).toHaveValue('Hi @Ann Lee');
  await page.keyboard.type(' now');
  await send(page);
  await expect(field(page)).toHaveValue('');
  await expect(page.getByRole('link', { name: '@Ann Lee' }).last()).toBeVisible();
  const [body] = await bodiesOf(hospital, 'POST api/v2/conversations/7005');
  expect(body).toMatchObject({
    messageText: 'Hi @Ann Lee now',
    mentions: [{ accountId: 2, firstIndex: 3, lastIndex: 11, text: '@Ann Lee' }],
  });
});

test('half a sentence stays with its conversation', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'Ann Lee');
  await field(page).fill('Tell nobody, but');
  const alma = await hospital.as('alma.rivard');
  const notification = page.getByRole('alert').getByRole('button', { name: 'Alma Rivard' });
  await expect(async () => {
    await alma.ask('POST api/v2/conversations/7006', { messageText: 'Can you call?', mentions: [] });
    await expect(notification).toBeVisible({ timeout: 500 });
  }).toPass();
  await notification.click();
  await expect(page.getByRole('heading', { name: 'Alma Rivard' })).toBeVisible();
  await expect(field(page)).toHaveValue('');
  // All that is new is in view.
  await expect.poll(() => countOf(hospital, 'PATCH api/v2/conversations/7006/read')).toBe(1);

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openThread(page, 'Ann Lee');
  await expect(field(page)).toHaveValue('Tell nobody, but');
});

/** Chooses a picture from the gallery of the phone. */
async function joinPicture(page: Page) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Gallery' }).click();
  const pixel = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
  await (await chooser).setFiles({ name: 'wound.png', mimeType: 'image/png', buffer: Buffer.from(pixel, 'base64') });
  const picture = page.getByRole('button', { name: 'Remove' });
  await expect(picture).toBeVisible();
  return picture;
}

const post = { method: 'POST', path: 'api/v2/conversations/7005' };

test('a refused picture is still there, and one whose answer was lost comes once', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'Ann Lee');
  const picture = await joinPicture(page);
  await field(page).fill('Since this morning');

  await hospital.fault({ ...post, status: 500 });
  await send(page);
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await expect(picture).toBeVisible();
  await expect(field(page)).toHaveValue('Since this morning');

  await hospital.fault({ ...post, lose: 'answer' });
  await send(page);
  await expect(field(page)).toHaveValue('');
  await expect(picture).toBeHidden();
  await expect(page.getByText('Since this morning', { exact: true })).toHaveCount(1);
  const handshakes = (await bodiesOf(hospital, 'POST api/v2/conversations/7005')).map(({ handshake }) => handshake);
  expect(new Set(handshakes).size).toBe(1);
});

test('what is said of a picture without an answer is taken back when it comes', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'Ann Lee');
  const picture = await joinPicture(page);
  await hospital.fault({ ...post, delay: 3_600_000 });
  await send(page);
  await expect.poll(() => countOf(hospital, 'POST api/v2/conversations/7005')).toBe(1);
  await page.clock.fastForward(20_000);
  const doubt = page.getByText(/^No answer came/);
  await expect(doubt).toBeVisible();
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await hospital.endFaults();
  await expect(picture).toBeHidden();
  await expect(doubt).toBeHidden();
});

for (const way of ['Back', 'restart'] as const) {
  test(`a picture with words, refused after one has left by ${way}, goes out once with the next visit`, async ({
    signIn,
    hospital,
  }) => {
    const page = await signIn('ada.moreau');
    await openThread(page, 'Ann Lee');
    await joinPicture(page);
    await field(page).fill('Since this morning');
    await hospital.fault({ ...post, status: 403, delay: 1000 });
    await hospital.fault({ ...post, lose: 'answer' });
    await send(page);
    await expect.poll(() => countOf(hospital, 'POST api/v2/conversations/7005')).toBe(1);
    if (way === 'Back') {
      await page.getByRole('button', { name: 'Back', exact: true }).click();
      await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
    } else await page.reload();
    await openThread(page, 'Ann Lee');
    await expect.poll(() => countOf(hospital, 'POST api/v2/conversations/7005')).toBeGreaterThan(1);
    await expect(field(page)).toHaveValue('');
    await expect(page.getByText('Since this morning', { exact: true })).toHaveCount(1);
    await expect(page.getByRole('button', { name: 'wound.png' })).toBeInViewport();
    await expect(page.getByText('Not delivered. Tap to try again.')).toBeHidden();
    const [first, ...others] = await bodiesOf(hospital, 'POST api/v2/conversations/7005');
    for (const other of others) expect(other).toEqual(first);
  });
}

test('what was not delivered goes out by a tap on its words, its sign or its bubble', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'Ann Lee');
  const words = page.getByText('Not delivered. Tap to try again.');
  const sign = page.getByRole('button', { name: 'Not sent' });
  const bubble = page.getByText('Bed 9', { exact: true });
  await hospital.fault({ ...post, status: 500, times: 3 });
  await field(page).fill('Bed 9');
  await send(page);
  let tries = 1;
  for (const target of [words, sign, bubble]) {
    await expect(words).toBeVisible();
    await target.click();
    tries += 1;
    await expect.poll(() => countOf(hospital, 'POST api/v2/conversations/7005')).toBe(tries);
  }
  await expect(words).toBeHidden();
  await expect(bubble).toHaveCount(1);
});

test.describe('a text that one has left behind', () => {
  const texts = ['Bed 9 is worse', 'Can you come?'];
  /** What Ann Lee reads of them, the oldest first. */
  const readByAnn = async (hospital: Hospital) => {
    const { body } = await (await hospital.as('ann.lee')).ask('GET api/v2/conversations/7005/thread');
    const read: string[] = body.map(({ messageText }: { messageText: string }) => messageText);
    return read.filter((text) => texts.includes(text)).reverse();
  };
  const oops = (page: Page) => page.getByText('Oops. An unexpected error occurred.');
  const back = (page: Page) => page.getByRole('button', { name: 'Back', exact: true }).click();

  for (const way of ['list', 'restart'] as const) {
    test(`goes out by itself after a ${way}, in its order and once`, async ({ signIn, hospital }) => {
      const page = await signIn('ada.moreau');
      await openThread(page, 'Ann Lee');
      await expect(field(page)).toBeEnabled();
      // The second text waits for the first one, which is tried once more.
      await hospital.fault({ ...post, lose: 'request', times: 2 });
      await hospital.fault({ ...post, lose: 'answer' });
      for (const [index, text] of texts.entries()) {
        await field(page).fill(text);
        await send(page);
        await expect(page.getByText('Not delivered. Tap to try again.')).toHaveCount(index + 1);
      }
      await expect.poll(() => countOf(hospital, 'POST api/v2/conversations/7005')).toBe(2);
      await back(page);
      if (way === 'restart') await page.reload();
      else {
        await page.context().setOffline(true);
        await page.getByRole('tab', { name: 'Contacts' }).click();
        await page.context().setOffline(false);
      }
      // A start that gets no answer for a minute ends at the login.
      await expect(page.getByRole('tab', { name: 'Contacts' })).toBeVisible();
      // The answer to the first one is lost: the next try is due in a minute.
      await expect(async () => {
        await page.clock.fastForward(60_000);
        expect(await readByAnn(hospital)).toEqual(texts);
      }).toPass();
      const handshakes = (await bodiesOf(hospital, 'POST api/v2/conversations/7005')).map((body) => body.handshake);
      expect(new Set(handshakes).size).toBe(2);
    });
  }

  test('is told of once when it is refused, and waits in its thread', async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await openThread(page, 'Ann Lee');
    await hospital.fault({ ...post, status: 403, delay: 1000 });
    await field(page).fill('Bed 9 is worse');
    await send(page);
    await back(page);
    await expect(oops(page)).toBeVisible();
    await page.reload();
    await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
    await page.waitForLoadState('networkidle');
    expect(await readByAnn(hospital)).toEqual([]);
    await openThread(page, 'Ann Lee');
    await expect.poll(() => readByAnn(hospital)).toEqual(['Bed 9 is worse']);
  });
});

test('what comes while another screen lies over the thread stays new until one is back', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'Ann Lee');
  await expect(page.getByText('Plan.pdf').last()).toBeVisible();
  await page.getByRole('button', { name: 'Information' }).click();
  await expect(field(page)).toBeHidden();
  const ann = await hospital.as('ann.lee');
  await ann.ask('POST api/v2/conversations/7005', { messageText: 'Are you there?', mentions: [] });
  // It has come to the thread below.
  await expect(page.getByText('Are you there?', { exact: true }).last()).toBeAttached();
  expect(await countOf(hospital, 'PATCH api/v2/conversations/7005/read')).toBe(0);
  await page.goBack();
  await expect(page.getByText('Are you there?', { exact: true }).last()).toBeVisible();
  await expect.poll(() => countOf(hospital, 'PATCH api/v2/conversations/7005/read')).toBe(1);
});

test('all that was written while the connection was lost is there when it returns', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'EMERG team');
  await expect(field(page)).toBeVisible();
  const ann = await hospital.as('ann.lee');
  await page.context().setOffline(true);
  await hospital.cutSockets(101);
  for (let number = 1; number <= 60; number++) {
    await ann.ask('POST api/v2/conversations/7001', { messageText: `News ${number}.`, mentions: [] });
  }
  await page.context().setOffline(false);
  const seen = new Set<string>();
  await page.mouse.move(200, 400);
  await expect(async () => {
    for (const text of await page.getByText(/^News \d+\.$/).allTextContents()) seen.add(text);
    await page.mouse.wheel(0, seen.has('News 60.') ? -300 : 300);
    expect(seen.size).toBe(60);
  }).toPass();
});

test('who was removed from a group while the connection was lost is told when it returns', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openThread(page, /^Ann Lee, Luc Gagnon, .* and you/);
  await expect(field(page)).toBeVisible();
  await page.context().setOffline(true);
  await hospital.cutSockets(101);
  const ann = await hospital.as('ann.lee');
  await ann.ask('PATCH api/v2/conversations/7004/conversers/remove', { accountId: 101 });
  await page.context().setOffline(false);
  await expect(page.getByText('You are no longer a member of this conversation.')).toBeVisible();
  await expect(field(page)).toBeHidden();
});

test('who is at the end of a thread stays there while somebody types, and while one records', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openThread(page, 'Ann Lee');
  const newest = page.getByText('Plan.pdf').last();
  await expect(newest).toBeInViewport();
  const ann = await hospital.as('ann.lee');
  const typing = page.getByRole('status', { name: /^Ann / });
  await expect(async () => {
    await ann.ask('POST api/v2/conversations/7005/typing', { active: true });
    await expect(typing).toBeInViewport({ ratio: 1, timeout: 1000 });
  }).toPass();
  await ann.ask('POST api/v2/conversations/7005/typing', { active: false });
  await expect(typing).toBeHidden();

  await page.getByRole('button', { name: 'Record a message' }).click();
  const panel = await page.getByText('Press to start recording').boundingBox();
  await expect(async () => {
    const { y = 0, height = 0 } = (await newest.boundingBox()) ?? {};
    expect(y + height).toBeLessThan(panel?.y ?? 0);
  }).toPass();
});

test('a name is looked for as fast as it is typed', async ({ browser, hospital }) => {
  // By the real time: the list measures its rows too late by the other one.
  const page = await browser.newPage();
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  const { token } = await hospital.as('ada.moreau');
  await page.addInitScript((stored) => {
    localStorage.setItem('token', stored);
    localStorage.setItem('stg', 'localhost');
  }, token);
  await page.goto(hospital.address);
  await openThread(page, /^EMERG team/);
  // With all its members.
  await page.waitForLoadState('networkidle');
  await field(page).pressSequentially('@el');
  await expect(page.getByRole('button', { name: /Raphaël/ }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: /Rosa Nilsen/ })).toBeHidden();
  await page.waitForTimeout(500);
  expect(errors).toEqual([]);
  await page.close();
});

test.describe('by touch', () => {
  test.use({ hasTouch: true });

  test('the menu that opens under a held finger waits for the next tap', async ({ signIn }) => {
    const page = await signIn('ada.moreau');
    const bubble = page.getByText('Parfait, merci !').last();
    await page.getByRole('tab', { name: 'Message' }).click();
    // The list may be drawn anew under the first tap.
    await expect(async () => {
      if (!(await bubble.isVisible())) await page.getByRole('button', { name: /^Ann Lee \d/ }).click({ timeout: 2000 });
      await expect(bubble).toBeVisible({ timeout: 3000 });
    }).toPass();
    const { x = 0, y = 0 } = (await bubble.boundingBox()) ?? {};
    const touches = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
      touches.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', [{ x: x + 20, y: y + 10 }]);
    const option = page.getByRole('button', { name: 'Send as PDF' });
    await expect(option).toBeVisible();
    // The menu stands by then, and takes taps.
    await page.waitForTimeout(700);
    await touch('touchEnd', []);
    await option.tap();
    await expect(page.getByText('1 selection')).toBeVisible();
  });
});
