// What users feel, measured on the built preview with a processor slowed four times.
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { startService } from '../service/service.ts';

const rows: [what: string, measured: string][] = [];
const kilobytes = (bytes: number) => `${Math.round(bytes / 1024)} KB`;
const milliseconds = (time: number) => `${Math.round(time)} ms`;

function sizeBelow(folder: string): number {
  return readdirSync(folder, { withFileTypes: true }).reduce((sum, entry) => {
    const path = join(folder, entry.name);
    return sum + (entry.isDirectory() ? sizeBelow(path) : statSync(path).size);
  }, 0);
}

/** Notes the longest stretch in which the page could not react. */
const watchLongTasks = () => {
  const found = window as unknown as { longestTask: number };
  found.longestTask = 0;
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) found.longestTask = Math.max(found.longestTask, duration);
  }).observe({ type: 'longtask', buffered: true });
};
const longestTask = (page: Page) => page.evaluate(() => (window as unknown as { longestTask: number }).longestTask);

const service = await startService();
const address = `http://localhost:${service.port}`;
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

async function open(path = '/') {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, timezoneId: 'America/Toronto' });
  const login = await fetch(`${address}/test/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ email: 'ada.moreau@example.org' }),
  });
  const { token } = (await login.json()) as { token: string };
  await context.addInitScript((stored) => {
    localStorage.setItem('token', stored);
    localStorage.setItem('stg', 'localhost');
  }, token);
  await context.addInitScript(watchLongTasks);
  const page = await context.newPage();
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(address + path, { waitUntil: 'commit' });
  return page;
}

// The first opening

let script = 0;
const start = Date.now();
await fetch(`${address}/test/requests`, { method: 'DELETE' });
const page = await open();
page.on('response', async (response) => {
  if (!response.url().includes('.js')) return;
  script += (await response.request().sizes()).responseBodySize;
});
await page.getByRole('tablist').waitFor();
const landed = Date.now() - start;
await page.waitForLoadState('networkidle');

rows.push(['Script at first load, compressed', kilobytes(script)]);
rows.push(['Android bundle', kilobytes(sizeBelow('build/bench/_expo'))]);
rows.push(['From the address to the landing screen', milliseconds(landed)]);
rows.push(['Longest task until then', milliseconds(await longestTask(page))]);

const received = (await (await fetch(`${address}/test/requests`)).json()) as { method: string; path: string }[];
const asked = new Map<string, number>();
for (const { method, path } of received) {
  const request = `${method} ${path}`;
  asked.set(request, (asked.get(request) ?? 0) + 1);
}

await browser.close();
await service.close();

const width = Math.max(...rows.map(([what]) => what.length));
console.log(`\n${rows.map(([what, measured]) => `${what.padEnd(width)}  ${measured}`).join('\n')}`);
console.log('\nRequests at start');
for (const [request, times] of asked) console.log(`${String(times).padStart(3)}  ${request}`);
