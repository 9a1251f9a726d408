/*
 * Times trading: the offer of an own shift from its link to the comment on it, and paging through
 * the marketplace. The shift isn't fixed; linkToShift asks the service for one three days ahead
 * and the page opens at its address. The exported list holds functions without parameters, as
 * attempt calls them.
 */
import { logIn } from '../../service/testing/client.ts';
import { measureDetail, measureKeys, note, now, open, service, startToEnd, tap } from './tools.mts';

/** The link to a shift of the main user that is free to be offered. */
async function linkToShift() {
  const ada = await logIn(service.port, 'ada.moreau');
  // en-CA writes dates as year-month-day. From 21 December 2026, 09:30 in Toronto, this gives
  // 2026-12-24.
  const day = new Date(now() + 3 * 86_400_000).toLocaleDateString('en-CA', { timeZone: 'America/Toronto' });
  const answer = await ada.ask(`GET api/v2.2/schedule_events/?startDate=${day}&endDate=${day}`);
  return `/calendars/all?scheduleEventId=${answer.body.events.schedules[0].id}`;
}

async function measureOffering() {
  const page = await open(undefined, await linkToShift());
  const trade = page.getByRole('button', { name: 'Trade', exact: true });
  await startToEnd(trade);
  await trade.click();
  await page.getByRole('checkbox').first().click();
  await page.getByRole('textbox', { name: 'Search' }).focus();
  await measureKeys(page, 'A key in the search of recipients', 'omar');

  const form = await tap(page.getByRole('button', { name: 'Continue' }), '//*[text()="Offered shift"]');
  note('The form of a trade', form, 'ms');
  await page.getByRole('textbox', { name: 'Comment on the offer' }).focus();
  await measureKeys(page, 'A key in its comment', 'please');
}

async function measureMarketplace() {
  const page = await open(undefined, '/calendars/my-requests/marketplace');
  await startToEnd(page.getByText('1 / 25'));
  // Places 2 to 5 give four times, and the slowest becomes the figure.
  const times = [];
  for (const place of [2, 3, 4, 5]) {
    times.push(await tap(page.getByRole('button', { name: 'Next shift' }), `//*[text()="${place}"]`));
    await page.waitForTimeout(1000);
  }
  note('The next shift of the marketplace', Math.max(...times), 'ms');
}

export const shifts = [
  () => measureDetail('A shift with trades', /Acute care CARD Trade in progress/, 'Trade offer received'),
  measureOffering,
  measureMarketplace,
];
