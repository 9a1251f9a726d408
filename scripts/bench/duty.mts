import type { Route } from '@playwright/test';
import { measureDetail, note, open, startToEnd, tap } from './tools.mts';

/** As many rows as a page can hold. */
async function fillConsole(route: Route) {
  const response = await route.fetch();
  const items: { group?: object }[] = await response.json();
  const found = items.filter(({ group }) => group);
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
  const row = page.getByRole('heading', { name: 'Emergency' }).first();
  await startToEnd(row);
  const stood = page.evaluate(async () => {
    const started = performance.now();
    const before = new Set(document.querySelectorAll('h1, h2, h3'));
    let drawn = 0;
    for (;;) {
      await new Promise(requestAnimationFrame);
      const come = [...document.querySelectorAll('h1, h2, h3')].filter((title) => !before.has(title));
      const rows = come.filter((title) => title.textContent === 'Emergency');
      // That of the other tabs' menus is hidden.
      if (rows.some((row) => row.checkVisibility({ visibilityProperty: true }))) drawn ||= performance.now();
      // An answer that is read in parts is noted late, when the rows have long been there.
      const answer = performance
        .getEntriesByType('resource')
        .findLast(({ name, startTime }) => name.includes('console_layout_rows') && startTime > started);
      if (drawn && answer) return drawn - (answer as PerformanceResourceTiming).responseEnd;
    }
  });
  const day = page.getByRole('button', { name: /day, /, pressed: false }).last();
  const label = await day.getAttribute('aria-label');
  note('A console: another day', await tap(day, `//*[@aria-label="${label}"][@aria-pressed="true"]`), 'ms');
  note('A console: 150 rows after their answer', await stood, 'ms');
}

async function measureStar() {
  const page = await open();
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Cardiology', exact: true }).click();
  const stars = page.getByRole('button', { name: 'Favorites' });
  await startToEnd(stars.nth(1));
  note('A group: a star', await tap(stars.nth(1), '//*[@aria-label="Favorites"][@aria-pressed="true"]'), 'ms');
}

export const duty = [
  measureConsole,
  () => measureDetail('Somebody on call', 'Ada Moreau', 'Emergency', 'Hospital'),
  measureStar,
];
