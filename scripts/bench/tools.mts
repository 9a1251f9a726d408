import { chromium, type Locator, type Page } from '@playwright/test';
import { startService } from '../../service/service.ts';
import { logIn } from '../../service/testing/client.ts';

const print = (what: string, measured: string) => console.log(`${what.padEnd(70)}  ${measured}`);
export const note = (what: string, amount: number, unit: string) => print(what, `${Math.round(amount)} ${unit}`);

/** What there is to see depends on the hour: each measurement begins at the moment of the journeys. */
const beginning = '2026-12-21T09:30:00-05:00';
/** How far the clocks of hospital and page are ahead of the real one. */
let ahead = 0;
export const now = () => Date.now() + ahead;

const shiftClock = (by: number) => {
  // Methods, since functions with a name of their own lean on a helper that the page doesn't have.
  globalThis.Date = new Proxy(Date, {
    construct(real, given) {
      return Reflect.construct(real, given.length > 0 ? given : [real.now() + by]);
    },
    get(real, name) {
      return name === 'now' ? () => real.now() + by : Reflect.get(real, name);
    },
  });
};

export const service = await startService();
export const address = `http://localhost:${service.port}`;
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

export async function open(prepare?: (page: Page) => Promise<unknown>, path = '/') {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, timezoneId: 'America/Toronto' });
  await context.addInitScript(shiftClock, ahead);
  const login = await context.request.post(`${address}/test/login`, { data: { email: 'ada.moreau@example.org' } });
  const { token } = await login.json();
  await context.addInitScript((stored) => {
    localStorage.setItem('token', stored);
    localStorage.setItem('stg', 'localhost');
  }, token);
  const page = await context.newPage();
  await prepare?.(page);
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(address + path, { waitUntil: 'commit' });
  return page;
}

/** From the tap to the frame in which something stands at this XPath. */
export async function tap(what: Locator, shown: string) {
  const drawn = what.page().evaluate(async (xpath) => {
    await new Promise((resolve) => addEventListener('pointerdown', resolve, { capture: true, once: true }));
    const tapped = performance.now();
    while (!document.evaluate(xpath, document, null, XPathResult.BOOLEAN_TYPE).booleanValue) {
      if (performance.now() - tapped > 20_000) throw new Error(`Nothing drawn at ${xpath}`);
      await new Promise(requestAnimationFrame);
    }
    await new Promise(requestAnimationFrame);
    return performance.now() - tapped;
  }, shown);
  await what.click();
  return drawn;
}

/** The start goes on behind the first screen: what is likely to be opened next is fetched then. */
export async function startToEnd(shown: Locator) {
  await shown.waitFor();
  await shown.page().waitForLoadState('networkidle');
  await shown.page().waitForTimeout(3000);
}

/** The memory in use once everything that nobody holds has been given back. */
async function heap(page: Page) {
  const client = await page.context().newCDPSession(page);
  await client.send('HeapProfiler.collectGarbage');
  const { usedSize } = await client.send('Runtime.getHeapUsage');
  await client.detach();
  return usedSize / 1024;
}

/**
 * Opens something and closes it again: how long the first time takes, and how long the later ones, once the browser has
 * compiled the script and what is kept is there; then what twenty times leave in the memory.
 */
export async function measureOpening(
  page: Page,
  title: string,
  openIt: () => Promise<number>,
  close: () => Promise<void>,
) {
  const openAndClose = async () => {
    const time = await openIt();
    await close();
    // So soon after the first tap, another would count as its second half.
    await page.waitForTimeout(750);
    return time;
  };
  const openManyTimes = async () => {
    for (let times = 0; times < 20; times++) await openAndClose();
  };
  note(`${title}: the first tap`, await openAndClose(), 'ms');
  await openManyTimes();
  note(`${title}: a later one`, await openAndClose(), 'ms');
  const before = await heap(page);
  await openManyTimes();
  note(`${title}: memory that 20 openings leave behind`, (await heap(page)) - before, 'KB');
}

/** Opens the first row of a tab with that label, until its detail has that heading. */
export async function measureDetail(title: string, item: string | RegExp, heading: string, tab = 'Agenda') {
  const page = await open();
  await page.getByRole('tab', { name: tab }).click();
  const row = page.getByRole('button', { name: item }).first();
  await startToEnd(row);
  await measureOpening(
    page,
    title,
    () => tap(row, `//h1[text()="${heading}"]`),
    async () => {
      await page.getByRole('button', { name: 'Back', exact: true }).click();
      await page.getByRole('heading', { name: heading, level: 1 }).waitFor({ state: 'detached' });
    },
  );
}

/** From the key to the frame that shows it. */
async function type(page: Page, key: string) {
  // It has to listen before the key comes.
  const watch = await page.evaluateHandle(() => ({
    drawn: new Promise((resolve) => addEventListener('keydown', resolve, { capture: true, once: true })).then(
      async () => {
        const pressed = performance.now();
        await new Promise((resolve) => addEventListener('input', resolve, { once: true }));
        await new Promise(requestAnimationFrame);
        await new Promise(requestAnimationFrame);
        return performance.now() - pressed;
      },
    ),
  }));
  await page.keyboard.press(key);
  return watch.evaluate(({ drawn }) => drawn);
}

/** The slowest letter of a text that is written where the focus is. */
export async function measureKeys(page: Page, title: string, text = 'alma') {
  const keys = [];
  for (const key of text) keys.push(await type(page, key));
  note(title, Math.max(...keys), 'ms');
}

/** Measures with a hospital and pages of its own. What fails leaves the others their figures. */
export async function attempt(area: string, measure: () => Promise<void>) {
  ahead = Date.parse(beginning) - Date.now();
  try {
    await (await logIn(service.port, 'ada.moreau')).ask('POST test/reset', { now: beginning });
    await measure();
  } catch (error) {
    print(`${area}: failed`, String(error).split('\n', 1).join());
    process.exitCode = 1;
  }
  for (const context of browser.contexts()) await context.close();
}

export async function finish() {
  await browser.close();
  await service.close();
}
