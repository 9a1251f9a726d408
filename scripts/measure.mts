// What users feel, measured on the built preview with a processor slowed four times.
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Locator, type Page, type Route } from '@playwright/test';
import { startService } from '../service/service.ts';
import { logIn } from '../service/testing/client.ts';
import type { LoggedRequest } from '../service/testing/log.ts';

/**
 * Figures gather here in the order of the calls and are printed at the end, because the width of
 * the first column depends on the longest label.
 */
const rows: [what: string, measured: string][] = [];
const note = (what: string, amount: number, unit: string) => rows.push([what, `${Math.round(amount)} ${unit}`]);

const service = await startService();
const address = `http://localhost:${service.port}`;
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

/**
 * Each call makes a context of its own, so nothing that one page stores in the browser reaches the
 * next. The caller closes that context when it is done. prepare runs before the page goes
 * anywhere, so its routes and init scripts already hold for the first request.
 */
async function open(prepare?: (page: Page) => Promise<void>, path = '/') {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, timezoneId: 'America/Toronto' });
  const login = await context.request.post(`${address}/test/login`, { data: { email: 'ada.moreau@example.org' } });
  const { token } = await login.json();
  // An init script runs before the scripts of the page, so the token is in the storage by the time
  // the app starts.
  await context.addInitScript((stored) => {
    localStorage.setItem('token', stored);
    localStorage.setItem('stg', 'localhost');
  }, token);
  const page = await context.newPage();
  await prepare?.(page);
  const client = await context.newCDPSession(page);
  // Set before goto, so the start of the app is slowed as well; a rate of 4 makes the processor
  // four times slower.
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // Returns as soon as the answer begins to arrive. Nothing need be drawn by then, so the callers
  // have to wait for what they need.
  await page.goto(address + path, { waitUntil: 'commit' });
  return page;
}

// The first opening

function sizeBelow(folder: string): number {
  // Adds up bytes through all levels: a folder with files of 300 and 200 bytes and a subfolder
  // holding 500 gives 1000. An empty folder gives 0, the start value of reduce.
  return readdirSync(folder, { withFileTypes: true }).reduce((sum, entry) => {
    const path = join(folder, entry.name);
    return sum + (entry.isDirectory() ? sizeBelow(path) : statSync(path).size);
  }, 0);
}

/** Notes the longest stretch in which the page could not react. */
const watchLongTasks = () => {
  const found = window as unknown as { longestTask: number };
  // The figure is left on window because measureStart reads it from outside with evaluate.
  // Starting at 0 covers a start without any long task, and Math.max would give NaN from
  // undefined.
  found.longestTask = 0;
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) found.longestTask = Math.max(found.longestTask, duration);
  }).observe({ type: 'longtask', buffered: true });
};

async function measureStart() {
  let script = 0;
  await fetch(`${address}/test/requests`, { method: 'DELETE' });
  // The clock starts before open, so the context and the login are part of the landing time.
  const start = Date.now();
  const page = await open(async (opened) => {
    await opened.addInitScript(watchLongTasks);
    opened.on('requestfinished', async (request) => {
      if (request.url().endsWith('.js')) script += (await request.sizes()).responseBodySize;
    });
  });
  await page.getByRole('tablist').waitFor();
  const landed = Date.now() - start;
  // The log and the longest task are read only after the network has gone quiet, so requests that
  // follow the landing are counted too.
  await page.waitForLoadState('networkidle');

  note('Script at first load, compressed', script / 1024, 'KB');
  note('Android bundle', sizeBelow('build/bench/_expo') / 1024, 'KB');
  note('From the address to the landing screen', landed, 'ms');
  const longest = await page.evaluate(() => (window as unknown as { longestTask: number }).longestTask);
  note('Longest task until then', longest, 'ms');

  const received: LoggedRequest[] = await (await fetch(`${address}/test/requests`)).json();
  const requests = received.map(({ method, path, query }) => `${method} ${path} ${JSON.stringify(query)}`);
  await page.context().close();
  // Equal lines become one key. If GET /a {} was asked for twice, both copies set the same key to
  // 2, so the second changes nothing.
  return new Map(requests.map((request) => [request, requests.filter((other) => other === request).length]));
}

// The calendar

/** From the tap to the frame in which something stands at this XPath. */
async function tap(what: Locator, shown: string) {
  // Not awaited here, because the promise settles only after the click below; awaiting it first
  // would wait for a pointerdown that never comes.
  const drawn = what.page().evaluate(async (xpath) => {
    // Listening in the capture phase on window hears the tap before a handler further down can
    // stop it, and once removes the listener again.
    await new Promise((resolve) => addEventListener('pointerdown', resolve, { capture: true, once: true }));
    const tapped = performance.now();
    // The mark is looked for at once and then in each frame. One that stands there before the tap
    // would end the wait immediately, so callers have to name something that the tap brings about.
    while (!document.evaluate(xpath, document, null, XPathResult.BOOLEAN_TYPE).booleanValue) {
      if (performance.now() - tapped > 20_000) throw new Error(`Nothing drawn at ${xpath}`);
      await new Promise(requestAnimationFrame);
    }
    // A frame callback runs before its frame is painted. The next callback comes after that, so
    // the paint of the mark is in the time.
    await new Promise(requestAnimationFrame);
    return performance.now() - tapped;
  }, shown);
  await what.click();
  return drawn;
}

/** Repeats a month's items, each with an id of its own, until there are as many as a month can hold. */
async function fillMonth(route: Route) {
  const response = await route.fetch();
  const { events }: { events: Record<string, object[]> } = await response.json();
  // With 30 items this gives 14 rounds, since 400 / 30 is 13.3, and so 420 items. The month needs
  // at least one item, as dividing by none leaves no usable length.
  const times = Math.ceil(400 / Object.values(events).flat().length);
  // The ids are unique within a kind: in round 2 the item at index 3 gets 20,003. Round 0 is
  // renumbered as well, so the original ids go too.
  const repeat = (items: object[]) =>
    Array.from({ length: times }, (_, time) => items.map((item, index) => ({ ...item, id: 10_000 * time + index })));
  const full = Object.entries(events).map(([kind, items]) => [kind, repeat(items).flat()]);
  await route.fulfill({ response, json: { events: Object.fromEntries(full) } });
}

/** The start goes on behind the first screen. */
async function startToEnd(shown: Locator) {
  // The order goes from the first sign of the screen to a quiet network and then to a fixed rest,
  // which covers work that makes no requests. Without it, a timed tap would compete with the
  // start.
  await shown.waitFor();
  await shown.page().waitForLoadState('networkidle');
  await shown.page().waitForTimeout(2000);
}

async function measureCalendar(title: string, prepare?: (page: Page) => Promise<void>) {
  const page = await open(prepare);
  const next = page.getByRole('button', { name: 'Next month' });
  await startToEnd(next);

  // The word boundary takes a label such as June 15, 2026 and leaves one where other digits stand
  // right before the 15. first() settles it if more than one month is in the page.
  const day = page.getByRole('button', { name: /\b15, 20\d\d/ }).first();
  note(`${title}: a day`, await tap(day, '//*[contains(@aria-label, " 15, ")][@aria-pressed="true"]'), 'ms');

  // The list follows the day, and would count as the month's.
  await page.waitForTimeout(1000);
  const month = new Intl.DateTimeFormat('en', { month: 'long', year: 'numeric' });
  const following = new Date();
  // Setting the day to 1 in the same call matters: on 31 January, moving the month alone would ask
  // for 31 February and land in March. In December, month 12 rolls over to January of the next
  // year.
  following.setMonth(following.getMonth() + 1, 1);
  note(`${title}: the next month`, await tap(next, `//*[text()="${month.format(following).toUpperCase()}"]`), 'ms');
  await page.context().close();
}

/** The memory in use once everything that nobody holds has been given back. */
async function heap(page: Page) {
  // A session for this reading alone, detached afterwards, so repeated calls don't pile them up.
  // usedSize comes in bytes, and 1,048,576 of them are returned as 1024.
  const client = await page.context().newCDPSession(page);
  await client.send('HeapProfiler.collectGarbage');
  const { usedSize } = await client.send('Runtime.getHeapUsage');
  await client.detach();
  return usedSize / 1024;
}

/** Opens the first row of a tab with that label, until its detail has that heading. */
async function measureDetail(title: string, item: string | RegExp, heading: string, tab = 'Agenda') {
  const page = await open();
  await page.getByRole('tab', { name: tab }).click();
  const row = page.getByRole('button', { name: item }).first();
  const openAndClose = async () => {
    const time = await tap(row, `//h1[text()="${heading}"]`);
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    // The old heading has to be gone, or the next tap would find it in its first look and report
    // almost no time.
    await page.getByRole('heading', { name: heading, level: 1 }).waitFor({ state: 'detached' });
    // So soon after the first tap, another would count as its second half.
    await page.waitForTimeout(750);
    return time;
  };
  const openManyTimes = async () => {
    for (let times = 0; times < 20; times++) await openAndClose();
  };
  await startToEnd(row);
  note(`${title}: the first tap`, await openAndClose(), 'ms');
  // The first times let the browser compile the screen's script and fill what is kept.
  await openManyTimes();
  note(`${title}: its detail`, await openAndClose(), 'ms');
  // By now 22 openings have passed: one, twenty and one. What the app fills once is there already,
  // so the difference after twenty more shows what repeated opening adds.
  const before = await heap(page);
  await openManyTimes();
  note(`${title}: memory that 20 details leave behind`, (await heap(page)) - before, 'KB');
  await page.context().close();
}

// The notification centre

async function measureNotifications() {
  const page = await open();
  const bell = page.getByRole('button', { name: /^Notifications/ }).first();
  const openAndClose = async () => {
    const time = await tap(bell, '//*[@role="article"]');
    await page.getByRole('button', { name: 'Close', exact: true }).click();
    await page.getByRole('article').first().waitFor({ state: 'detached' });
    // So soon after the first tap, another would count as its second half.
    await page.waitForTimeout(750);
    return time;
  };
  const openManyTimes = async () => {
    for (let times = 0; times < 20; times++) await openAndClose();
  };
  await startToEnd(bell);
  note('Notifications: the first tap', await openAndClose(), 'ms');
  await openManyTimes();
  note('Notifications: the centre', await openAndClose(), 'ms');
  const before = await heap(page);
  await openManyTimes();
  note('Notifications: memory that 20 openings leave behind', (await heap(page)) - before, 'KB');

  await bell.click();
  await page.waitForTimeout(3000);
  const activity = page.getByRole('tab', { name: /^Activity/ });
  note('Notifications: the other tab', await tap(activity, '//*[@role="tab"][2][@aria-selected="true"]'), 'ms');
  await page.getByRole('tab', { name: /^Action required/ }).click();
  await page.waitForTimeout(1000);
  // Playwright refuses to click when a locator fits more than one element, so exactly one Take has
  // to be in the page.
  const take = page.getByRole('button', { name: 'Take', exact: true });
  const sent = await tap(take, '//*[@role="article"]//*[@data-testid="spinner"]');
  note('Notifications: the spinner of an answer', sent, 'ms');
  await page.context().close();
}

// The form of a meeting

/** From the key to the frame that shows its letter. */
async function press(field: Locator) {
  // The promise is put on window, since evaluate would wait for one that it gets back, and the key
  // is pressed only afterwards.
  await field.evaluate((input) => {
    const pressed = new Promise<Event>((resolve) => input.addEventListener('keydown', resolve, { once: true }));
    // timeStamp and performance.now count from the same origin. The event's own stamp also takes
    // in the time the key waited for a busy page.
    const drawn = pressed.then(async ({ timeStamp }) => {
      await new Promise(requestAnimationFrame);
      // A timeout set after a frame callback runs as a task of its own, so the rendering of that
      // frame can come before it.
      await new Promise((resolve) => setTimeout(resolve));
      return performance.now() - timeStamp;
    });
    Object.assign(window, { drawn });
  });
  await field.press('a');
  return field.page().evaluate(() => (window as unknown as { drawn: Promise<number> }).drawn);
}

/** More people than anybody invites one by one. */
async function fillAttendees(route: Route) {
  const response = await route.fetch();
  const [attendee] = await response.json();
  // With a guest in the answer, 100 copies go out with the ids 1000 to 1099. Without one the
  // copies would hold nothing but an id, so an empty list stays empty.
  const json = Array.from({ length: 100 }, (_, id) => ({
    ...attendee,
    account: { ...attendee?.account, id: id + 1000 },
  }));
  await route.fulfill({ response, json: attendee ? json : [] });
}

async function measureMeetingForm() {
  const page = await open(async (opened) => {
    await opened.route('**/attendees/*', fillAttendees);
  });
  const add = page.getByRole('button', { name: 'Add', exact: true });
  const title = page.getByPlaceholder('Add event title');
  const openForm = async () => {
    await add.click();
    return tap(page.getByRole('button', { name: 'Create an event' }), '//input[@placeholder="Add event title"]');
  };
  const close = async () => {
    await page.getByRole('button', { name: 'Cancel' }).click();
    await title.waitFor({ state: 'detached' });
    // So soon after the first tap, another would count as its second half.
    await page.waitForTimeout(750);
  };
  const openManyTimes = async () => {
    for (let times = 0; times < 20; times++) {
      await openForm();
      await close();
    }
  };
  await startToEnd(add);
  note('A new meeting: the first tap', await openForm(), 'ms');
  await close();
  await openManyTimes();
  const before = await heap(page);
  await openManyTimes();
  note('A new meeting: memory that 20 forms leave behind', (await heap(page)) - before, 'KB');
  note('A new meeting: its form', await openForm(), 'ms');

  await page.getByRole('button', { name: 'Add event recurrence' }).click();
  await page.waitForTimeout(750);
  const everyDay = await tap(page.getByRole('radio', { name: 'Everyday' }), '//*[text()="Every day"]');
  note('A new meeting: a recurrence', everyDay, 'ms');
  await close();

  // This meeting exists already, so its guests come through the route set above, a hundred of
  // them.
  await page.getByRole('button', { name: 'Case review' }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  await title.waitFor();
  // The first key is typed without noting it, so the figure is that of a second key.
  await press(title);
  note('A meeting with 100 guests: a key in its title', await press(title), 'ms');
  await page.context().close();
}

// Absences

async function measureAbsence() {
  const page = await open();
  const add = page.getByRole('button', { name: 'Add', exact: true });
  await startToEnd(add);
  await add.click();
  await page.getByRole('button', { name: 'Add an absence' }).click();
  const group = page.getByRole('switch', { name: 'EMERG' });
  await startToEnd(group);
  const isOn = '//*[@role="switch"][@aria-label="EMERG"][@aria-checked="true"]';
  note('An absence: a group takes part', await tap(group, isOn), 'ms');
  await page.context().close();
}

// The chat

/** As many conversations as somebody gathers in years, on one page. */
async function fillConversations(route: Route) {
  const response = await route.fetch();
  const list: object[] = await response.json();
  // The list goes from new to old in steps of a minute: conversation 0 is the newest and 299 is 4
  // hours and 59 minutes older. The ids start at 10,000, so the sixth row is 10,005, which
  // measureChat lifts.
  const json = Array.from({ length: 300 }, (_, index) => ({
    ...list[index % list.length],
    conversationId: 10_000 + index,
    conversationName: `Conversation ${index}`,
    createdAt: new Date(Date.now() - index * 60_000).toISOString(),
    read: true,
    unreadUrgent: false,
    unreadMessagesCount: 0,
  }));
  await route.fulfill({ response, json, headers: { ...response.headers(), 'x-total-conversations': '300' } });
}

/** Notes when the news of a message or a comment reach the page. */
const watchNews = () => {
  const found = window as unknown as { newsAt: number };
  // Kept before the global is replaced, as the subclass has to extend the real one. It has to run
  // as an init script, because sockets that are open already aren't watched.
  const Original = window.WebSocket;
  window.WebSocket = class extends Original {
    constructor(...args: ConstructorParameters<typeof Original>) {
      super(...args);
      // Added in the constructor, this listener stands before any that the page adds, so the
      // moment is taken before the page starts on the message.
      this.addEventListener('message', ({ data }) => {
        // A later match overwrites the moment, so the page must get no second one before the row
        // has risen.
        if (/list_new|add_comment/.test(data)) found.newsAt = performance.now();
      });
    }
  };
};

/**
 * The tap on the tab waits for the text of the given row, so the time covers the list as well as
 * the tab. prepare is passed on to open and can fill that list.
 */
async function openChat(row: string, prepare?: (page: Page) => Promise<void>) {
  const page = await open(prepare);
  const tab = page.getByRole('tab', { name: 'Message' });
  await tab.waitFor();
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(2000);
  return { page, time: await tap(tab, `//*[text()="${row}"]`) };
}

/** From the news to the frame in which their row, which says "Risen", is the first one. */
const rise = (page: Page) =>
  page.evaluate(async () => {
    for (;;) {
      const found = document.evaluate(
        '//button[contains(., "Risen")]',
        document,
        null,
        XPathResult.ANY_UNORDERED_NODE_TYPE,
      );
      const row = found.singleNodeValue as HTMLElement | null;
      // A row counts as first when its upper edge is less than 200 pixels below the top: at 640
      // the loop goes on, at 120 it ends. Both conditions are looked at again in each frame, as
      // the row may be drawn low and move up later.
      if (row && row.getBoundingClientRect().top < 200) break;
      await new Promise(requestAnimationFrame);
    }
    await new Promise(requestAnimationFrame);
    return performance.now() - (window as unknown as { newsAt: number }).newsAt;
  });

async function measureChat() {
  const first = await openChat('Alma Rivard');
  note('Chat: its list', first.time, 'ms');
  await first.page.context().close();

  const { page } = await openChat('Conversation 3', async (opened) => {
    await opened.addInitScript(watchNews);
    await opened.route('**/conversations?*', fillConversations);
  });
  await page.waitForTimeout(2000);
  // Awaited only after the event has been sent: until then no row says Risen and the loop would
  // never end.
  const risen = rise(page);
  const message = { accountId: 2, firstName: 'Ann', lastName: 'Lee', messageType: 'normal', messageText: 'Risen' };
  // 10,005 is the id that fillConversations gives the sixth row, so the row has a way to go up.
  const payload = { ...message, conversationId: 10_005, attachments: [], createdAt: new Date().toISOString() };
  const event = { channel: 'presence-messaging_global-101', event: 'list_new', payload };
  await page.request.post(`${address}/test/events`, { data: event });
  note('Chat with 300 conversations: a message lifts its row', await risen, 'ms');
  await page.context().close();
}

/** From the key to the frame that shows it. */
async function type(page: Page, key: string) {
  // It has to listen before the key comes.
  const watch = await page.evaluateHandle(() => ({
    drawn: new Promise((resolve) => addEventListener('keydown', resolve, { capture: true, once: true })).then(
      async () => {
        const pressed = performance.now();
        // A key that changes nothing sends no input event and would leave the measurement waiting,
        // so callers focus a field first and use keys that write.
        await new Promise((resolve) => addEventListener('input', resolve, { once: true }));
        await new Promise(requestAnimationFrame);
        // The first frame callback comes before the paint of the new letter, the second after it.
        await new Promise(requestAnimationFrame);
        return performance.now() - pressed;
      },
    ),
  }));
  await page.keyboard.press(key);
  // The promise is wrapped in an object so that evaluateHandle returns at once with the listener
  // in place; here evaluate waits for the promise itself.
  return watch.evaluate(({ drawn }) => drawn);
}

async function measureKeys(page: Page, title: string, text = 'alma') {
  const keys = [];
  for (const key of text) keys.push(await type(page, key));
  note(title, Math.max(...keys), 'ms');
}

/** With all the 3,000 messages of a conversation in the thread. */
async function measureThread() {
  const row = /^EMERG team/;
  const { page: usual } = await openChat('EMERG team');
  await usual.waitForTimeout(2000);
  const opened = await tap(usual.getByRole('button', { name: row }), '//button[contains(., "Fine by me.")]');
  note('A thread: its messages', opened, 'ms');
  await usual.context().close();

  const { page } = await openChat('EMERG team', async (wanted) => {
    // The real service answers, only with a larger page. An address without perPage=50 goes
    // through unchanged.
    await wanted.route('**/conversations/7001/thread?*', (route) =>
      route.continue({ url: route.request().url().replace('perPage=50', 'perPage=3000') }),
    );
  });
  await page.getByRole('button', { name: row }).click();
  const field = page.getByRole('textbox', { name: 'Write a message' });
  await field.click();
  // Gives the long thread time to be drawn, so that this work doesn't fall into the first key.
  await page.waitForTimeout(5000);
  const keys = async (text: string) => {
    const times = [];
    for (const key of text) times.push(await type(page, key));
    return Math.max(...times);
  };
  note('A thread with 3,000 messages: a key in its field', await keys('Coming'), 'ms');
  // The space parts the sign from the word before. These two keys go untimed, so the figure is for
  // the letters of the name.
  await page.keyboard.type(' @');
  await page.waitForTimeout(1000);
  note('A thread with 3,000 messages: a key of a name', await keys('ann'), 'ms');
  await field.fill('Ready when you are');
  const send = page.getByRole('button', { name: 'Send', exact: true });
  // The words are in the field already; the mark asks for a button that contains them, which is
  // how the thread shows a message.
  const sent = await tap(send, '//button[contains(., "Ready when you are")]');
  note('A thread with 3,000 messages: an own message', sent, 'ms');
  await page.context().close();
}

// Secure messages

/** All on one page. The one that gets a comment stands among them. */
async function fillMail(route: Route) {
  const response = await route.fetch();
  const list: { discussion: { id: number } }[] = await response.json();
  const json = Array.from({ length: 300 }, (_, index) => {
    const row = list[index % list.length];
    return index < list.length ? row : { ...row, discussion: { ...row?.discussion, id: 10_000 + index } };
  });
  await route.fulfill({ response, json, headers: { ...response.headers(), 'x-total-count': '20' } });
}

async function openMail(prepare?: (page: Page) => Promise<void>) {
  const { page } = await openChat('Alma Rivard', prepare);
  await page.waitForTimeout(2000);
  const tab = page.getByRole('tab', { name: 'Communications' });
  const time = await tap(tab, '//*[@role="tab"][2][@aria-selected="true"]');
  await page.waitForTimeout(1000);
  return { page, time };
}

async function measureMail() {
  const { page, time } = await openMail();
  note('Secure messages: their tab', time, 'ms');
  const row = page.getByRole('button', { name: /Weekend rota/ });
  note('Secure messages: a subject', await tap(row, '//h1[text()="Weekend rota"]'), 'ms');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.waitForTimeout(1000);
  note('Secure messages: a thread', await tap(row, '//*[starts-with(text(), "Opened by")]'), 'ms');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.waitForTimeout(1000);

  const text = page.getByPlaceholder('Message', { exact: true });
  const openForm = async () => {
    await page.getByRole('button', { name: 'Add', exact: true }).click();
    // The role tells this button from the tab of the same name.
    const item = page.getByRole('button', { name: 'Communications', exact: true });
    return tap(item, '//textarea[@placeholder="Message"]');
  };
  const close = async () => {
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await text.waitFor({ state: 'detached' });
    // So soon after the first tap, another would count as its second half.
    await page.waitForTimeout(750);
  };
  const openManyTimes = async () => {
    for (let times = 0; times < 20; times++) {
      await openForm();
      await close();
    }
  };
  note('A new secure message: the first tap', await openForm(), 'ms');
  await close();
  await openManyTimes();
  const before = await heap(page);
  await openManyTimes();
  note('A new secure message: memory that 20 forms leave behind', (await heap(page)) - before, 'KB');
  note('A new secure message: its form', await openForm(), 'ms');
  await text.focus();
  await measureKeys(page, 'A new secure message: a key');
  await text.fill('Bed 4 is free again '.repeat(1000));
  await page.waitForTimeout(1000);
  await measureKeys(page, 'A new secure message of 20,000 characters: a key');
  await page.context().close();

  const { page: full } = await openMail(async (opened) => {
    await opened.addInitScript(watchNews);
    await opened.route('**/communication/all?*', fillMail);
  });
  const risen = rise(full);
  // The comment comes from another account over the service, not from the page that is watched.
  const luc = await logIn(service.port, 'luc.gagnon');
  await luc.ask('PUT api/1.1.6/accounts/102/messages/8006', { text: 'Risen', attachment_ids: [], state: 'comment' });
  note('300 secure messages: a comment lifts its row', await risen, 'ms');
  await full.context().close();
}

// Contacts

async function measureSearch() {
  const page = await open();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  // The wheel turns whatever is under the mouse, so it is put on the list before scrolling.
  await page.getByRole('button', { name: 'Clara Ahmed' }).hover();
  // isVisible answers at once without waiting, so the loop scrolls and looks again. It ends only
  // when this name comes into view.
  while (!(await page.getByRole('button', { name: 'Oscar Walsh' }).isVisible())) {
    await page.mouse.wheel(0, 2000);
    await page.waitForTimeout(200);
  }
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('textbox', { name: 'Search' }).focus();
  await measureKeys(page, 'Search of 155 contacts: a key');
  await page.context().close();
}

async function measurePicker() {
  const page = await open();
  await page.getByRole('tab', { name: 'Agenda' }).click();
  for (const name of ['Add', 'Create an event', 'Add guests']) {
    await page.getByRole('button', { name, exact: true }).click();
    await page.waitForTimeout(1000);
  }
  await startToEnd(page.getByRole('button', { name: /^Ann Lee/ }));
  // Two guests are picked and the second is noted, when a chip is there already.
  for (const name of ['Ann Lee', 'Omar Diaz']) {
    const chip = await tap(
      page.getByRole('button', { name: new RegExp(`^${name}`) }),
      `//*[@aria-label="Remove ${name}"]`,
    );
    if (name === 'Omar Diaz') note('Guests: the chip of somebody picked', chip, 'ms');
    await page.waitForTimeout(1000);
  }
  await page.getByRole('searchbox').focus();
  await measureKeys(page, 'Guests: a key in the search');
  await page.context().close();
}

// Shifts and trades

/** The link to a shift of the main user that is free to be offered. */
async function linkToShift() {
  const login = await fetch(`${address}/test/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ email: 'ada.moreau@example.org' }),
  });
  const { token } = await login.json();
  // Toronto's date counts, not that of this machine: at 02:00 UTC on 10 June 2026 the result is
  // 2026-06-12, as it is still 9 June there. en-CA writes year, month and day in that order.
  const day = new Date(Date.now() + 3 * 86_400_000).toLocaleDateString('en-CA', { timeZone: 'America/Toronto' });
  const answer = await fetch(`${address}/api/v2.2/schedule_events/?startDate=${day}&endDate=${day}`, {
    headers: { Authorization: `Bearer ${token}` },
  });
  const { events } = await answer.json();
  return `/calendars/all?scheduleEventId=${events.schedules[0].id}`;
}

async function measureOffering() {
  const page = await open(undefined, await linkToShift());
  const trade = page.getByRole('button', { name: 'Trade', exact: true });
  await startToEnd(trade);
  await trade.click();
  await page.getByRole('checkbox').first().click();
  await page.getByRole('textbox', { name: 'Search' }).focus();
  const keys = [];
  for (const key of 'omar') keys.push(await type(page, key));
  note('A key in the search of recipients', Math.max(...keys), 'ms');

  const form = await tap(page.getByRole('button', { name: 'Continue' }), '//*[text()="Offered shift"]');
  note('The form of a trade', form, 'ms');
  await page.getByRole('textbox', { name: 'Comment on the offer' }).focus();
  const letters = [];
  for (const key of 'please') letters.push(await type(page, key));
  note('A key in its comment', Math.max(...letters), 'ms');
  await page.context().close();
}

async function measureMarketplace() {
  const page = await open(undefined, '/calendars/my-requests/marketplace');
  await startToEnd(page.getByText('1 / 25'));
  const times = [];
  // The first offer is in view at the start, so places 2 to 5 take four taps, each with its own
  // number as mark.
  for (const place of [2, 3, 4, 5]) {
    times.push(await tap(page.getByRole('button', { name: 'Next shift' }), `//*[text()="${place}"]`));
    await page.waitForTimeout(1000);
  }
  note('The next shift of the marketplace', Math.max(...times), 'ms');
  await page.context().close();
}

// Who is on duty

/** As many rows as a page can hold. */
async function fillConsole(route: Route) {
  const response = await route.fetch();
  const items: { group?: object }[] = await response.json();
  // Rows without a group are left out, so the copies are made from rows with one alone.
  const found = items.filter(({ group }) => group);
  // With 4 such rows, number 6 repeats the one at index 2. id and displaySequence are both the
  // index, so the rows stay distinct and in order.
  const json = Array.from({ length: 150 }, (_, id) => ({ ...found[id % found.length], id, displaySequence: id }));
  await route.fulfill({ response, json });
}

async function measureConsole() {
  const page = await open(async (opened) => {
    await opened.route('**/console_layout_rows?*', fillConsole);
  });
  const tab = page.getByRole('tab', { name: 'Hospital' });
  await startToEnd(tab);
  note('A console: its header', await tap(tab, '//h1[text()="Quillmere Hospital"]'), 'ms');
  // That of the other tabs' menus is hidden.
  const row = page.getByRole('heading', { name: 'Emergency' }).first();
  await startToEnd(row);
  // Registered before the tap, so that a quick answer isn't missed.
  const answered = page.waitForResponse('**/console_layout_rows?*').then(() => Date.now());
  const day = page.getByRole('button', { name: /day, /, pressed: false }).last();
  // Read before the tap: the locator asks for a day that isn't pressed, and afterwards it would
  // point at another one.
  const label = await day.getAttribute('aria-label');
  note('A console: another day', await tap(day, `//*[@aria-label="${label}"][@aria-pressed="true"]`), 'ms');
  await row.waitFor();
  // The left side is evaluated first, so the moment the row stands is taken before the await.
  note('A console: 150 rows after their answer', Date.now() - (await answered), 'ms');
  await page.context().close();
}

async function measureStar() {
  const page = await open();
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Cardiology', exact: true }).click();
  const stars = page.getByRole('button', { name: 'Favorites' });
  await startToEnd(stars.nth(1));
  // nth counts from 0, so this is the second star. The mark fits a pressed star anywhere, so none
  // may be pressed before.
  note('A group: a star', await tap(stars.nth(1), '//*[@aria-label="Favorites"][@aria-pressed="true"]'), 'ms');
  await page.context().close();
}

// Documents and support

async function measureMore() {
  const page = await open();
  const openEntry = async (name: string) => {
    await page.getByRole('button', { name: 'More', exact: true }).click();
    await page.waitForTimeout(1000);
    await page.getByRole('button', { name, exact: true }).click();
  };
  await startToEnd(page.getByRole('tablist'));
  await openEntry('Documents');
  const folder = page.getByRole('button', { name: /^protocols/ });
  await startToEnd(folder);
  note('A folder of documents', await tap(folder, '//*[@role="heading" and text()="protocols"]'), 'ms');

  await openEntry('Help');
  const ticket = page.getByRole('button', { name: /^A number that never goes/ });
  await startToEnd(ticket);
  const title = '//*[@role="heading" and text()="A number that never goes"]';
  note('A support ticket', await tap(ticket, title), 'ms');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: 'Create a ticket' }).click();
  await page.getByRole('textbox', { name: 'Description' }).focus();
  await measureKeys(page, "A ticket's description: a key");
  await page.context().close();
}

// Profile and settings

async function measureProfile() {
  const page = await open();
  const pause = () => page.waitForTimeout(1000);
  const more = page.getByRole('button', { name: 'More', exact: true });
  await startToEnd(more);
  await more.click();
  await pause();
  const name = page.getByRole('button', { name: /Dr Ada Moreau/ });
  note('The profile', await tap(name, '//h1[text()="My profile"]'), 'ms');
  const display = page.getByRole('button', { name: 'Display settings' });
  await startToEnd(display);
  const edit = page.getByRole('button', { name: 'Edit', exact: true });

  await page.getByRole('button', { name: 'Profile', exact: true }).click();
  await pause();
  note('General information: its editor', await tap(edit, '//input[@aria-label="First name"]'), 'ms');
  await pause();
  await page.getByRole('textbox', { name: 'First name' }).focus();
  await measureKeys(page, 'General information: a key');
  // Each of these buttons is pressed on what the one before has left, and the last has to lead to
  // a screen with the display settings.
  for (const name of ['Close', 'DELETE', 'Back']) {
    await page.getByRole('button', { name, exact: true }).click();
    await pause();
  }

  await display.click();
  await pause();
  note('Display settings: their editor', await tap(edit, '//*[@role="button"]//*[text()="Save"]'), 'ms');
  await pause();
  await page.getByRole('button', { name: /^Language/ }).click();
  await page.getByRole('radio', { name: 'French' }).click();
  await pause();
  await page.getByRole('button', { name: 'Save' }).click();
  await pause();
  const next = page.getByRole('button', { name: 'Continue' });
  note('From English to the French calendar', await tap(next, '//h1[text()="Mon calendrier"]'), 'ms');
  await page.context().close();
}

async function measureNumbers() {
  const page = await open();
  const pause = () => page.waitForTimeout(1000);
  const openEntry = async (name: string | RegExp) => {
    await page.getByRole('button', { name, exact: true }).click();
    await pause();
  };
  await startToEnd(page.getByRole('tablist'));
  await openEntry('More');
  await openEntry(/Dr Ada Moreau/);
  await openEntry('Contact information');
  const add = page.getByRole('button', { name: 'Add a number' });
  await startToEnd(add);
  note('A phone number: its editor', await tap(add, '//*[@role="heading" and text()="Number 4"]'), 'ms');
  await startToEnd(page.getByRole('button', { name: /^Type/ }));
  await openEntry(/^Type/);
  await page.getByRole('radio', { name: 'Mobile' }).click();
  await pause();
  await page.getByRole('textbox', { name: 'Number', exact: true }).focus();
  await measureKeys(page, 'A phone number: a key', '5145550199');
  await page.context().close();
}

/**
 * Kept until the end, because its lines are printed below the table. The measurements run one
 * after the other, so none takes processor time from another.
 */
const requestsAtStart = await measureStart();
await measureCalendar('Calendar');
await measureCalendar('Calendar with 400 items', async (page) => {
  await page.route('**/schedule_events/?*', fillMonth);
});
await measureDetail('A meeting', 'Department meeting', 'Department meeting');
await measureNotifications();
await measureMeetingForm();
await measureDetail('A shift with trades', /Acute care CARD Trade in progress/, 'Trade offer received');
await measureOffering();
await measureMarketplace();
await measureAbsence();
await measureChat();
await measureThread();
await measureDetail('A thread', /^EMERG team/, 'EMERG team', 'Message');
await measureMail();
await measureDetail('A colleague', 'Clara Ahmed', 'Clara Ahmed', 'Contacts');
await measureSearch();
await measurePicker();
await measureConsole();
await measureDetail('Somebody on call', 'Ada Moreau', 'Emergency', 'Hospital');
await measureStar();
await measureMore();
await measureNumbers();
// Last in the row, since it ends by saving French and the measurements above look for English
// names.
await measureProfile();

await browser.close();
await service.close();

/**
 * The longest label sets the width, and padEnd fills the others up to it.
 */
const width = Math.max(...rows.map(([what]) => what.length));
console.log(`\n${rows.map(([what, measured]) => `${what.padEnd(width)}  ${measured}`).join('\n')}`);
console.log('\nRequests at start');
// padStart lines up the counts: 7 is printed as two spaces and 7, while 1000 is left as it is.
for (const [request, times] of requestsAtStart) console.log(`${String(times).padStart(3)}  ${request}`);
