import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';
import { linkTo } from './shifts';
import { tapTwice } from './taps';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const star = (page: Page, name: string) =>
  page
    .locator('div', { has: page.getByRole('button', { name: new RegExp(name) }) })
    .last()
    .getByRole('button', { name: 'Favorites' });

async function openGroup(page: Page, name: string) {
  await button(page, 'Menu').click();
  await page.getByRole('button', { name, exact: true }).click();
  await expect(heading(page, name)).toBeVisible();
}

/** The first words of the rows, from the top: they stand in the page in any order. */
const names = (page: Page) =>
  page
    .getByRole('button', { name: /^\d\d:\d\d/ })
    .evaluateAll((rows) =>
      rows
        .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
        .map((row) => /[A-Z][a-z]+/.exec(row.textContent ?? '')?.[0]),
    );

test('a group shows its day, with the hours of whoever comes for a part of it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Emergency');
  await expect(button(page, /Acute care/)).toBeVisible();
  const asked = async (path: string) => (await hospital.requests(`GET ${path}`)).map(({ query }) => query);
  expect(await asked('api/v2.0.1/groups/11/events/requirements')).toEqual([{ start_date: '2026-12-21' }]);
  expect(await asked('api/v2/groups/11/events')).toEqual([
    { start_date: '2026-11-01', end_date: '2027-03-04', summary: 'true' },
  ]);

  await button(page, 'Show the week').click();
  await page.mouse.wheel(0, 500);
  await expect(button(page, /^09:00\*\s*12:00\s*Clinic/)).toBeVisible();

  await page.reload();
  await expect(heading(page, 'Emergency')).toBeVisible();
  await expect(button(page, /Acute care/)).toBeVisible();
});

test('a second tap in the menu reaches no day below it', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await button(page, 'Menu').click();
  const isClosed = async () => ((await heading(page, 'Calendars').boundingBox())?.x ?? -1) < 0;
  await tapTwice(page.getByRole('button', { name: 'Emergency', exact: true }), 200, isClosed);
  await expect(button(page, /Acute care/)).toBeVisible();
  await expect(button(page, /December 21, 2026/)).toHaveAttribute('aria-pressed', 'true');
});

test('a day without anything says so', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Emergency');
  await expect(button(page, /Acute care/)).toBeVisible();
  await button(page, 'Next month').click();
  await button(page, 'Next month').click();
  await button(page, /February 20, 2027/).click();
  await expect(page.getByText('Empty schedule')).toBeVisible();
});

test.describe('on a short phone', () => {
  test.use({ viewport: { width: 360, height: 640 } });

  test('a day that was refused can be asked for again below the month', async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await page.getByRole('tab', { name: 'Agenda' }).click();
    await hospital.fault({ path: 'api/v2.0.1/groups/11/events/requirements', status: 500 });
    await openGroup(page, 'Emergency');
    await expect(button(page, 'Retry')).toBeInViewport({ ratio: 1 });
    await button(page, 'Retry').click();
    await expect(button(page, /Acute care/)).toBeVisible();
  });
});

test('favourites come first, in the order that the user gives them', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Emergency');
  await button(page, 'Show the week').click();
  await star(page, 'Consults').first().click();
  await expect.poll(async () => (await names(page)).slice(0, 3)).toEqual(['Consults', 'Consults', 'Acute']);

  await button(page, 'Favorites').first().click();
  await button(page, 'Favorites: Night').click();
  const handle = (name: string) => page.getByRole('slider', { name: `Move ${name}` });
  await expect(handle('Night')).toBeVisible();
  await handle('Night').press('ArrowUp');
  await button(page, 'SAVE').click();
  await expect.poll(async () => (await names(page)).slice(0, 3)).toEqual(['Night', 'Consults', 'Consults']);

  await button(page, 'Favorites').first().click();
  await button(page, 'Favorites: Night').click();
  await button(page, 'Cancel').click();
  await page.reload();
  await expect.poll(async () => (await names(page)).slice(0, 3)).toEqual(['Night', 'Consults', 'Consults']);
});

test('somebody of several opens with their numbers', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Cardiology');
  await button(page, /Acute care/).click();
  await expect(button(page, 'Write a message')).toBeVisible();
});

/** A notification leads to a meeting, and from there one goes on elsewhere. */
async function lookAtMeeting(page: Page, hospital: Hospital) {
  const message = { notification_id: 1, title: 'Luc Gagnon', body: 'Take it over?' };
  await hospital.push(101, { ...message, is_ot_notification: true, target_id: 411 });
  await page.getByText(message.body).click();
  await button(page, 'Back').click();
}

test('a group opens at its list, whatever was left open of another one', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Cardiology');
  await button(page, /Acute care/).click();
  await expect(button(page, 'Write a message')).toBeVisible();
  await lookAtMeeting(page, hospital);
  await openGroup(page, 'Emergency');
  await expect(button(page, /Acute care/)).toBeVisible();
  await expect(button(page, 'Write a message')).toHaveCount(0);
});

test('another group opens only once one has agreed to lose favourites, and they stay those of their group', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Emergency');
  await button(page, 'Favorites').first().click();
  await button(page, 'Favorites: Night').click();
  await lookAtMeeting(page, hospital);
  await button(page, 'Menu').click();
  await page.getByRole('button', { name: 'Cardiology', exact: true }).click();
  await button(page, 'Continue modif.').click();
  await button(page, 'SAVE').click();
  await openGroup(page, 'Emergency');
  await expect.poll(async () => (await names(page))[0]).toBe('Night');
});

/** One of the group takes over what another one does on that day. */
async function handOver(hospital: Hospital, day: string, from: string, to: string) {
  const taker = await hospital.as(to);
  const [, id] = (await linkTo(hospital, from, day, 'Acute care')).split('=');
  const offer = { schedule_event_id: Number(id), offer_types: ['transfer'], to_account_ids: [taker.id] };
  await (await hospital.as(from)).ask('POST api/v2/change_requests', offer);
  const { body } = await taker.ask(`GET api/v2.2/schedule_events/${id}`);
  const request = `PATCH api/v2/change_requests/${body.changeRequests[0].id}`;
  await taker.ask(request, { action: 'accept' });
  await (await hospital.as('ines.caron')).ask(request, { action: 'approve' });
  await hospital.push(101, { title: 'Ines', body: 'A new schedule' });
}
const shown = (page: Page, name: string) => page.getByText(name).filter({ visible: true });

test('who reads how to reach somebody on duty sees whoever takes over', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Emergency');
  await button(page, /Acute care/).click();
  await button(page, 'Maya Beaulieu').click();
  await expect(button(page, 'Write a message')).toBeVisible();
  await handOver(hospital, '2026-12-21', 'maya.beaulieu', 'oscar.walsh');
  await expect(shown(page, 'Oscar Walsh')).toBeVisible();
  await expect(shown(page, 'Maya Beaulieu')).toHaveCount(0);
  await button(page, 'Back').click();
  await expect(button(page, 'Oscar Walsh')).toBeVisible();
  await expect(button(page, 'Maya Beaulieu')).toHaveCount(0);
});

test('nobody takes over from a trainee', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await openGroup(page, 'Cardiology');
  await button(page, /December 22, 2026/).click();
  await button(page, /Acute care.*Ada Moreau/).click();
  await button(page, 'Emma Voss').click();
  await handOver(hospital, '2026-12-22', 'ada.moreau', 'ann.lee');
  await page.waitForLoadState('networkidle');
  await expect(shown(page, 'Emma Voss')).toBeVisible();
  await button(page, 'Back').click();
  await expect(shown(page, 'Ann Lee')).toBeVisible();
});
