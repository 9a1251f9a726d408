import type { Page, Route } from '@playwright/test';
import { address, measureDetail, measureKeys, note, now, open, startToEnd, tap } from './tools.mts';

/** As many conversations as somebody gathers in years, on one page. */
async function fillConversations(route: Route) {
  const response = await route.fetch();
  const list: object[] = await response.json();
  const json = Array.from({ length: 300 }, (_, index) => ({
    ...list[index % list.length],
    conversationId: 10_000 + index,
    conversationName: `Conversation ${index}`,
    createdAt: new Date(now() - index * 60_000).toISOString(),
    read: true,
    unreadUrgent: false,
    unreadMessagesCount: 0,
  }));
  await route.fulfill({ response, json, headers: { ...response.headers(), 'x-total-conversations': '300' } });
}

/** Notes when the news of a message or a comment reach the page. */
export const watchNews = () => {
  const found = window as unknown as { newsAt: number };
  const Original = window.WebSocket;
  window.WebSocket = class extends Original {
    constructor(...args: ConstructorParameters<typeof Original>) {
      super(...args);
      this.addEventListener('message', ({ data }) => {
        if (/list_new|add_comment/.test(data)) found.newsAt = performance.now();
      });
    }
  };
};

export async function openChat(row: string, prepare?: (page: Page) => Promise<unknown>) {
  const page = await open(prepare);
  const tab = page.getByRole('tab', { name: 'Message' });
  await startToEnd(tab);
  return { page, time: await tap(tab, `//*[text()="${row}"]`) };
}

/** From the news to the frame in which their row, which says "Risen", is the first one. */
export const rise = (page: Page) =>
  page.evaluate(async () => {
    for (;;) {
      const found = document.evaluate(
        '//button[contains(., "Risen")]',
        document,
        null,
        XPathResult.ANY_UNORDERED_NODE_TYPE,
      );
      const row = found.singleNodeValue as HTMLElement | null;
      if (row && row.getBoundingClientRect().top < 200) break;
      await new Promise(requestAnimationFrame);
    }
    await new Promise(requestAnimationFrame);
    return performance.now() - (window as unknown as { newsAt: number }).newsAt;
  });

async function measureList() {
  const { time } = await openChat('Alma Rivard');
  note('Chat: its list', time, 'ms');
}

async function measureNews() {
  const { page } = await openChat('Conversation 3', async (opened) => {
    await opened.addInitScript(watchNews);
    await opened.route('**/conversations?*', fillConversations);
  });
  await page.waitForTimeout(2000);
  const risen = rise(page);
  const message = { accountId: 2, firstName: 'Ann', lastName: 'Lee', messageType: 'normal', messageText: 'Risen' };
  const payload = { ...message, conversationId: 10_005, attachments: [], createdAt: new Date(now()).toISOString() };
  const event = { channel: 'presence-messaging_global-101', event: 'list_new', payload };
  await page.request.post(`${address}/test/events`, { data: event });
  note('Chat with 300 conversations: a message lifts its row', await risen, 'ms');
}

const team = /^EMERG team/;

async function measureThread() {
  const { page } = await openChat('EMERG team');
  await page.waitForTimeout(2000);
  const opened = await tap(page.getByRole('button', { name: team }), '//button[contains(., "Fine by me.")]');
  note('A thread: its messages', opened, 'ms');
}

/** With all the 3,000 messages of a conversation in the thread. */
async function measureLongThread() {
  const { page } = await openChat('EMERG team', async (wanted) => {
    await wanted.route('**/conversations/7001/thread?*', (route) =>
      route.continue({ url: route.request().url().replace('perPage=50', 'perPage=3000') }),
    );
  });
  await page.getByRole('button', { name: team }).click();
  const field = page.getByRole('textbox', { name: 'Write a message' });
  await field.click();
  await page.waitForTimeout(5000);
  await measureKeys(page, 'A thread with 3,000 messages: a key in its field', 'Coming');
  await page.keyboard.type(' @');
  await page.waitForTimeout(1000);
  await measureKeys(page, 'A thread with 3,000 messages: a key of a name', 'ann');
  await field.fill('Ready when you are');
  const send = page.getByRole('button', { name: 'Send', exact: true });
  const sent = await tap(send, '//button[contains(., "Ready when you are")]');
  note('A thread with 3,000 messages: an own message', sent, 'ms');
}

export const chat = [
  measureList,
  measureNews,
  measureThread,
  measureLongThread,
  () => measureDetail('A thread', team, 'EMERG team', 'Message'),
];
