/*
 * Measures the first opening of the app: how long it takes to land, the longest task on the way,
 * the size of the bundle folder and how often each request was made. The request log of the
 * service is emptied first and read once the network is idle, so its counts belong to this
 * opening. The watcher for long tasks is an init script and leaves its result on window, where it
 * is read later.
 */
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { LoggedRequest } from '../../service/testing/log.ts';
import { address, note, open } from './tools.mts';

function sizeBelow(folder: string): number {
  return readdirSync(folder, { withFileTypes: true }).reduce((sum, entry) => {
    const path = join(folder, entry.name);
    return sum + (entry.isDirectory() ? sizeBelow(path) : statSync(path).size);
  }, 0);
}

/** Notes the longest stretch in which the page could not react. */
const watchLongTasks = () => {
  const found = window as unknown as { longestTask: number };
  // Stays 0 if no long task comes, and keeps Math.max from returning NaN.
  found.longestTask = 0;
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) found.longestTask = Math.max(found.longestTask, duration);
  }).observe({ type: 'longtask', buffered: true });
};

export async function measureStart() {
  let script = 0;
  await fetch(`${address}/test/requests`, { method: 'DELETE' });
  const start = Date.now();
  const page = await open(async (opened) => {
    await opened.addInitScript(watchLongTasks);
    opened.on('requestfinished', async (request) => {
      if (request.url().endsWith('.js')) script += (await request.sizes()).responseBodySize;
    });
  });
  await page.getByRole('tablist').waitFor();
  const landed = Date.now() - start;
  await page.waitForLoadState('networkidle');

  note('Script at first load, compressed', script / 1024, 'KB');
  note('Android bundle', sizeBelow('build/bench/_expo') / 1024, 'KB');
  note('From the address to the landing screen', landed, 'ms');
  const longest = await page.evaluate(() => (window as unknown as { longestTask: number }).longestTask);
  note('Longest task until then', longest, 'ms');

  const received: LoggedRequest[] = await (await fetch(`${address}/test/requests`)).json();
  const requests = received.map(({ method, path, query }) => `${method} ${path} ${JSON.stringify(query)}`);
  // Two equal lines of GET /a {} are printed once, as 2 times.
  for (const request of new Set(requests)) {
    note(`Asked for at the start: ${request}`, requests.filter((other) => other === request).length, 'times');
  }
}
