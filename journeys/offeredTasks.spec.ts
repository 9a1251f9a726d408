import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();

async function openOffers(page: Page) {
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await page.getByRole('button', { name: 'Tuesday, December 22, 2026' }).click();
  await press(page, 'Add');
  await press(page, 'Add a shift');
  await page.getByRole('button', { name: 'EMERG' }).click();
  await page.getByRole('button', { name: 'CARD' }).click();
}

test('tasks of two groups are taken at once, although they overlap something', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openOffers(page);
  await page.getByRole('checkbox', { name: 'Phone advice' }).first().click();
  await page.getByRole('checkbox', { name: 'Extra clinic' }).last().click();
  await hospital.fault({ method: 'POST', path: 'api/v2.1/schedule_events', status: 500, times: 1 });
  const add = async () => {
    await press(page, 'Add');
    await expect(page.getByText('You have selected overlapping shifts. Do you want to continue ?')).toBeVisible();
    await answer(page, 'Continue');
  };
  await add();
  await answer(page, 'Ok');
  await add();

  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  const taken = await hospital.requests('POST api/v2.1/schedule_events');
  expect(taken.at(-1)?.body).toMatchObject({ groups: [{ id: '11' }, { id: '12' }] });
  await expect(page.getByRole('button', { name: /Extra clinic/ }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: /Phone advice/ }).first()).toBeVisible();
});

test('tasks that were taken without an answer close the form', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openOffers(page);
  await page.getByRole('checkbox', { name: 'Phone advice' }).first().click();
  await hospital.fault({ method: 'POST', path: 'api/v2.1/schedule_events', lose: 'answer', times: 1 });
  await press(page, 'Add');
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  await expect(page.getByRole('button', { name: /Phone advice/ }).first()).toBeVisible();
});

test('a task on offer is adjusted before it is taken', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openOffers(page);
  await page.getByRole('checkbox', { name: 'Phone advice' }).first().click();
  await page.getByRole('button', { name: 'Edit Phone advice' }).first().click();
  await page.getByPlaceholder('Add an annotation (Max. 6 charac.)').fill('A short one');
  await page.getByPlaceholder('Add a comment for the planner').fill('From home');
  await press(page, 'MODIFY');
  await expect(page.getByText('A shor')).toBeVisible();
  await press(page, 'Add');
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  const [taken] = await hospital.requests('POST api/v2.1/schedule_events');
  expect(taken?.body).toMatchObject({
    groups: [{ request_comment: 'From home', requirements: [{ annotation: 'A shor' }] }],
  });
});

test("a shift of one's own gets a note, and its hours stay", async ({ signIn, hospital }) => {
  const { body } = await (await hospital.as('ada.moreau')).ask(
    'GET api/v2.2/schedule_events/?startDate=2026-12-20&endDate=2026-12-20',
  );
  const shift = body.events.schedules.find(({ startTime }: { startTime: string }) =>
    startTime.startsWith('2026-12-20'),
  );
  const page = await signIn('ada.moreau', `/calendars/all?scheduleEventId=${shift.id}`);
  await press(page, 'Edit');
  await page.getByPlaceholder('Add an annotation (Max. 6 charac.)').fill('Bay 2');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Save' })).toHaveCount(0);
  const [changed] = (await hospital.requests()).filter(({ method }) => method === 'PATCH');
  expect(changed?.body).toMatchObject({
    annotation: 'Bay 2',
    startTime: '2026-12-20T08:00:00-05:00',
    endTime: '2026-12-20T16:00:00-05:00',
  });
});
