import type { Page, Route } from '@playwright/test';
import { measureDetail, note, now, open, startToEnd, tap } from './tools.mts';

/** Repeats a month's items, each with an id of its own, until there are as many as a month can hold. */
async function fillMonth(route: Route) {
  const response = await route.fetch();
  const { events }: { events: Record<string, object[]> } = await response.json();
  const times = Math.ceil(400 / Object.values(events).flat().length);
  const repeat = (items: object[]) =>
    Array.from({ length: times }, (_, time) => items.map((item, index) => ({ ...item, id: 10_000 * time + index })));
  const full = Object.entries(events).map(([kind, items]) => [kind, repeat(items).flat()]);
  await route.fulfill({ response, json: { events: Object.fromEntries(full) } });
}

async function measureDays(title: string, prepare?: (page: Page) => Promise<unknown>) {
  const page = await open(prepare);
  const next = page.getByRole('button', { name: 'Next month' });
  await startToEnd(next);

  const day = page.getByRole('button', { name: /\b15, 20\d\d/ }).first();
  note(`${title}: a day`, await tap(day, '//*[contains(@aria-label, " 15, ")][@aria-pressed="true"]'), 'ms');

  // The list follows the day, and would count as the month's.
  await page.waitForTimeout(1000);
  const month = new Intl.DateTimeFormat('en', { month: 'long', year: 'numeric' });
  const following = new Date(now());
  following.setMonth(following.getMonth() + 1, 1);
  note(`${title}: the next month`, await tap(next, `//*[text()="${month.format(following).toUpperCase()}"]`), 'ms');
}

export const calendar = [
  () => measureDays('Calendar'),
  () => measureDays('Calendar with 400 items', (page) => page.route('**/schedule_events/?*', fillMonth)),
  () => measureDetail('A meeting', 'Department meeting', 'Department meeting'),
];
