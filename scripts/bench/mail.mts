/*
 * Times the secure messages: opening their tab and a thread, writing a new one, and the rise of a
 * row when a comment arrives. Each run gets a fresh page from openMail, which goes through the
 * chat first and then selects the second tab. The last run fills the list to 300 rows and lets
 * another account comment while the page watches.
 */
import type { Page, Route } from '@playwright/test';
import { logIn } from '../../service/testing/client.ts';
import { openChat, rise, watchNews } from './chat.mts';
import { measureKeys, measureOpening, note, service, tap } from './tools.mts';

/** All on one page. The one that gets a comment stands among them. */
async function fillMail(route: Route) {
  const response = await route.fetch();
  const list: { discussion: { id: number } }[] = await response.json();
  const json = Array.from({ length: 300 }, (_, index) => {
    // For a list of 20, index 25 repeats row 5 with the id 10025, while indexes 0 to 19 keep their
    // own ids, so the thread that gets the comment stays recognizable.
    const row = list[index % list.length];
    return index < list.length ? row : { ...row, discussion: { ...row?.discussion, id: 10_000 + index } };
  });
  await route.fulfill({ response, json, headers: { ...response.headers(), 'x-total-count': '20' } });
}

async function openMail(prepare?: (page: Page) => Promise<unknown>) {
  const { page } = await openChat('Alma Rivard', prepare);
  await page.waitForTimeout(2000);
  const tab = page.getByRole('tab', { name: 'Communications' });
  const time = await tap(tab, '//*[@role="tab"][2][@aria-selected="true"]');
  await page.waitForTimeout(1000);
  return { page, time };
}

async function measureMessages() {
  const { page, time } = await openMail();
  note('Secure messages: their tab', time, 'ms');
  const row = page.getByRole('button', { name: /Weekend rota/ });
  note('Secure messages: a subject', await tap(row, '//h1[text()="Weekend rota"]'), 'ms');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.waitForTimeout(1000);
  // tap waits for one mark, so the row is opened a second time to time the text of the thread
  // instead of the heading.
  note('Secure messages: a thread', await tap(row, '//*[starts-with(text(), "Opened by")]'), 'ms');
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.waitForTimeout(1000);
}

async function measureForm() {
  const { page } = await openMail();
  const text = page.getByPlaceholder('Message', { exact: true });
  const openForm = async () => {
    await page.getByRole('button', { name: 'Add', exact: true }).click();
    const item = page.getByRole('button', { name: 'Communications', exact: true });
    return tap(item, '//textarea[@placeholder="Message"]');
  };
  const close = async () => {
    await page.getByRole('button', { name: 'Back', exact: true }).click();
    await text.waitFor({ state: 'detached' });
  };
  await measureOpening(page, 'A new secure message', openForm, close);
  await openForm();
  await text.focus();
  await measureKeys(page, 'A new secure message: a key');
  // The phrase has 20 characters with its last space, and 1000 of them make the 20,000 of the
  // label.
  await text.fill('Bed 4 is free again '.repeat(1000));
  await page.waitForTimeout(1000);
  await measureKeys(page, 'A new secure message of 20,000 characters: a key');
}

async function measureNews() {
  const { page } = await openMail(async (opened) => {
    await opened.addInitScript(watchNews);
    await opened.route('**/communication/all?*', fillMail);
  });
  // Started before the comment is sent, so that the watch is on when the news comes.
  const risen = rise(page);
  const luc = await logIn(service.port, 'luc.gagnon');
  await luc.ask('PUT api/1.1.6/accounts/102/messages/8006', { text: 'Risen', attachment_ids: [], state: 'comment' });
  note('300 secure messages: a comment lifts its row', await risen, 'ms');
}

export const mail = [measureMessages, measureForm, measureNews];
