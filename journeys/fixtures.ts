import { type APIRequestContext, test as base, type Locator, type Page, type Request } from '@playwright/test';
import { type Service, startService } from '../service/service';
import { logIn } from '../service/testing/client';
import type { Fault } from '../service/testing/faults';
import type { LoggedRequest } from '../service/testing/log';

/** The controls of the stand-in, by which a journey changes the hospital behind the application. */
export class Hospital {
  readonly address: string;

  constructor(
    private readonly request: APIRequestContext,
    private readonly port: number,
  ) {
    this.address = `http://localhost:${port}`;
  }

  private async send(method: string, path: string, data?: object) {
    const answer = await this.request.fetch(`${this.address}/test/${path}`, { method, data });
    if (!answer.ok()) throw new Error(`${method} /test/${path}: ${answer.status()} ${await answer.text()}`);
    return answer.text().then((text) => (text ? JSON.parse(text) : undefined));
  }

  /** The hospital as at the start, at this moment. */
  reset = (now: string) => this.send('POST', 'reset', { now });
  /** A colleague, who acts by requests: `(await hospital.as('luc.gagnon')).ask('PATCH …')`. */
  as = (name: string) => logIn(this.port, name);
  fault = (fault: Omit<Fault, 'times'> & { times?: number }) => this.send('POST', 'faults', fault);
  endFaults = () => this.send('DELETE', 'faults');
  change = (accountId: number, change: object) => this.send('PATCH', `accounts/${accountId}`, change);
  emit = (channel: string, event: string, payload: object) => this.send('POST', 'events', { channel, event, payload });
  push = (accountId: number, notification: object) => this.send('POST', 'push', { accountId, notification });
  cutSockets = (accountId?: number) => this.send('POST', 'sockets/close', { accountId });

  /** What the application has asked for since the last reset, oldest first; "GET api/v2.1/session" narrows it. */
  async requests(only?: string): Promise<LoggedRequest[]> {
    const received: LoggedRequest[] = await this.send('GET', 'requests');
    return only ? received.filter(({ method, path }) => `${method} ${path}` === only) : received;
  }
}

/**
 * People look at what has come before they tap it, and the application takes a tap that comes sooner for the second half
 * of the last one. Half of this time lets what moves come to rest. Only the page's clock goes on by it.
 */
const GLANCE = 1000;

/** Lets a journey tap and go back like a person; one that is about quick taps uses `page.mouse`. Gives back what ends it. */
function takeTime(page: Page) {
  const glance = async () => {
    for (const _half of [1, 2]) await page.clock.fastForward(GLANCE / 2);
  };
  const goBack = page.goBack.bind(page);
  page.goBack = (options) => glance().then(() => goBack(options));

  /** What the page waits for since something was last typed. */
  const awaited = new Set<Request>();
  page.on('request', (request) => awaited.add(request));
  page.on('requestfinished', (request) => awaited.delete(request));
  page.on('requestfailed', (request) => awaited.delete(request));

  const locators: Locator = Object.getPrototypeOf(page.locator('html'));
  const { click, dblclick, fill } = locators;
  /** A search begins after a pause, and what it finds would come under the next tap. */
  const fillAndLook = async function (this: Locator, ...typed: Parameters<Locator['fill']>) {
    awaited.clear();
    await fill.call(this, ...typed);
    await page.clock.fastForward(GLANCE / 2);
    for (let times = 0; awaited.size > 0 && times < 50; times++) await page.waitForTimeout(20);
  };
  const afterGlance = (tap: Locator['click']): Locator['click'] =>
    function (this: Locator, options) {
      const glanceAndTap = async () => {
        await click.call(this, { ...options, trial: true });
        await glance();
        await tap.call(this, options);
      };
      // A failure then names the line of the journey.
      return base.step(`Tap ${this}`, glanceAndTap, { box: true });
    };
  Object.assign(locators, { click: afterGlance(click), dblclick: afterGlance(dblclick), fill: fillAndLook });
  return () => Object.assign(locators, { click, dblclick, fill });
}

interface Fixtures {
  /** The moment at which the journey begins, for the hospital and the browser alike. */
  now: string;
  hospital: Hospital;
  /** Opens the application with somebody signed in already, perhaps by a link. */
  signIn: (name: string, link?: string) => Promise<Page>;
}

export const test = base.extend<Fixtures, { service: Service }>({
  service: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the needed fixtures from the pattern
    async ({}, use) => {
      const service = await startService({ preview: process.env.PREVIEW, metro: process.env.METRO });
      await use(service);
      await service.close();
    },
    { scope: 'worker' },
  ],

  now: ['2026-12-21T09:30:00-05:00', { option: true }],

  hospital: async ({ service, request, now }, use) => {
    const hospital = new Hospital(request, service.port);
    await hospital.reset(now);
    await use(hospital);
  },

  page: async ({ page, hospital, now }, use) => {
    await page.clock.install({ time: now });
    const goto = page.goto.bind(page);
    page.goto = (path, options) => goto(new URL(path, hospital.address).href, options);
    const hurry = takeTime(page);
    await use(page);
    hurry();
  },

  signIn: async ({ page, hospital }, use) => {
    await use(async (name, link = '/') => {
      const { token } = await hospital.as(name);
      await page.addInitScript((stored) => {
        // Only at the first start: what the application does with the login counts afterwards.
        if (sessionStorage.getItem('started')) return;
        sessionStorage.setItem('started', 'true');
        localStorage.setItem('token', stored);
        localStorage.setItem('stg', 'localhost');
      }, token);
      await page.goto(link);
      return page;
    });
  },
});

export { expect } from '@playwright/test';
