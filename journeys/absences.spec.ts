import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const toggle = (page: Page, group: string) => page.getByRole('switch', { name: group }).click();

/** The form of an absence on that day of January, four weeks ahead. */
async function openForm(page: Page, day: string) {
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await press(page, 'Next month');
  await press(page, day);
  await press(page, 'Add');
  await press(page, 'Add an absence');
  await page.getByRole('switch', { name: 'EMERG' }).waitFor();
}

test('an absence is asked for in two groups, which both have to approve it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openForm(page, 'Wednesday, January 20, 2027');
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await toggle(page, 'EMERG');
  await toggle(page, 'CARD');
  await expect(page.getByText('Limit reached for EMERG')).toBeVisible();
  await expect(page.getByText('Limit reached for CARD')).toBeVisible();
  await expect(page.getByText('Approval required')).toHaveCount(2);
  await page.getByPlaceholder('Add a comment').fill('Family');
  await page.getByRole('button', { name: 'Save' }).click();

  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  const [added] = await hospital.requests('POST api/v2.1/mass_absences');
  expect(added?.query).toEqual({ force: '1' });
  expect(added?.body).toMatchObject({
    accountId: 101,
    comment: 'Family',
    dates: [{ startDate: '2027-01-20', endDate: '2027-01-20' }],
    groups: [{ groupId: 12 }, { groupId: 11 }],
  });
  await expect(page.getByRole('button', { name: 'Wednesday, January 20, 2027, Absence' })).toBeVisible();
});

test("a day that is closed can't be saved, and the form is left only after a question", async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await openForm(page, 'Thursday, January 21, 2027');
  await toggle(page, 'EMERG');
  await expect(page.getByText('Cannot make an entry')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();

  const answer = (name: string) => page.getByRole('dialog').getByRole('button', { name }).click();
  await press(page, 'Cancel');
  await answer('Continue modif.');
  await expect(page.getByRole('switch', { name: 'EMERG' })).toBeChecked();
  await press(page, 'Cancel');
  await answer('Delete');
  await expect(page.getByRole('switch', { name: 'EMERG' })).toHaveCount(0);
});

test('whoever corrects an absence after no answer came learns that the first one stands', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openForm(page, 'Wednesday, January 20, 2027');
  await toggle(page, 'EMERG');
  await expect(page.getByText('Limit reached for EMERG')).toBeVisible();
  await hospital.fault({ method: 'POST', path: 'api/v2.1/mass_absences', lose: 'answer' });
  await hospital.fault({ method: 'GET', path: 'api/v2.2/schedule_events', status: 500 });
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('No answer came')).toBeVisible();
  await press(page, 'OK');
  await toggle(page, 'EMERG');
  await toggle(page, 'CARD');
  await expect(page.getByText('Limit reached for CARD')).toBeVisible();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('has arrived after all')).toBeVisible();
  await press(page, 'OK');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  const ada = await hospital.as('ada.moreau');
  const { body } = await ada.ask('GET api/v2.2/schedule_events?startDate=2027-01-20&endDate=2027-01-21');
  expect(body.events.absences.map(({ group }: { group: { acronym: string } }) => group.acronym).sort()).toEqual([
    'CARD',
    'EMERG',
  ]);
});
