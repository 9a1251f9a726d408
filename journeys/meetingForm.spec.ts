import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const save = (page: Page) => press(page, 'Save');
const openNew = async (page: Page, title: string) => {
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await press(page, 'Add');
  await press(page, 'Create an event');
  await page.getByPlaceholder('Add event title').fill(title);
};
const inCalendar = (page: Page, name: string) => page.getByRole('button', { name });

test('a meeting stands after a title and a guest, who hears of it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNew(page, 'Handover');
  await press(page, 'Add guests');
  await press(page, 'Ann Lee');
  await press(page, 'Confirm');
  await expect(page.getByRole('button', { name: '1 guest' })).toBeVisible();
  await save(page);
  await expect(page.getByText('Do you wish to notify the new guests of this invitation?')).toBeVisible();
  await press(page, 'Notify');

  await expect(inCalendar(page, 'Handover')).toBeVisible();
  const [created] = await hospital.requests('POST api/v2/accounts/101/events');
  expect(created?.body).toMatchObject({
    // The next half hour.
    start: '2026-12-21T15:00:00.000Z',
    attendees: [2],
    notify: true,
    convocation: false,
    groupList: [],
    distributionList: [],
    attachment_ids: [],
  });
});

test('a meeting is repeated every other week on two days, six times', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNew(page, 'Teaching round');
  await press(page, 'Add event recurrence');
  await page.getByRole('radio', { name: 'Customize...' }).click();
  await page.getByLabel('Repeats every').fill('2');
  await press(page, 'Day(s)');
  await page.getByRole('radio', { name: 'Week(s)' }).click();
  await page.getByRole('checkbox', { name: 'Wednesday' }).click();
  await save(page);
  await expect(page.getByText('Every 2 weeks, on Monday and Wednesday')).toBeVisible();

  await press(page, 'Never');
  await page.getByRole('radio', { name: 'After a certain number of occurrences' }).click();
  await page.getByLabel('Occurrence(s)').fill('6');
  await save(page);
  await expect(page.getByText('for 6 times')).toBeVisible();
  await save(page);

  await expect(inCalendar(page, 'Teaching round').first()).toBeVisible();
  await press(page, 'Wednesday, December 23, 2026');
  await expect(inCalendar(page, 'Teaching round').last()).toBeInViewport();
  const [created] = await hospital.requests('POST api/v2/accounts/101/recurrent_events');
  expect(created?.body).toMatchObject({ rrule: 'FREQ=WEEKLY;INTERVAL=2;BYDAY=MO,WE;COUNT=6' });
  expect(created?.body).not.toHaveProperty('dtend');
});

test('one meeting of a series gets another title, and keeps its guests and files', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=404');
  await press(page, 'Edit');
  await expect(page.getByRole('button', { name: '16 guests' })).toBeVisible();
  await page.getByPlaceholder('Add event title').fill('Round in the annex');
  await save(page);
  await expect(page.getByText('Do you want to apply these modifications to :')).toBeVisible();
  await press(page, 'This event only');

  await expect(page.getByRole('heading', { name: 'Round in the annex' })).toBeVisible();
  const [changed] = await hospital.requests('PUT api/v2/accounts/101/recurrent_events/404');
  expect(changed?.query).toEqual({ answer_kind: 'current', selected_date: '2026-12-09T07:15:00-05:00' });
  const { attendees, attachment_ids: files } = (changed?.body ?? {}) as Record<string, number[]>;
  expect([attendees?.length, files?.length]).toEqual([16, 1]);
  await press(page, 'Back');
  await expect(inCalendar(page, 'Ward round').first()).toBeVisible();
});

test('who was invited from a computer meanwhile stays invited', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=405');
  await expect(page.getByRole('button', { name: 'Coming 2' })).toBeVisible();
  const [start, end] = ['2026-12-24T16:00:00.000Z', '2026-12-24T16:30:00.000Z'];
  const computer = await hospital.as('ada.moreau');
  await computer.ask('PUT api/v2/accounts/101/events/405', {
    name: 'Case review',
    attendees: [101, 1, 2, 3, 4],
    start,
    end,
  });
  await page.clock.fastForward('02:00');
  await press(page, 'Edit');
  await expect(page.getByRole('button', { name: '5 guests' })).toBeVisible();
});

test('a refused change stays in the form until it is taken', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=405');
  await press(page, 'Edit');
  await hospital.fault({ method: 'PUT', path: 'api/v2/accounts/*/events/405', status: 500, times: 1 });
  await page.getByPlaceholder('Add event location').fill('Room 7');
  await save(page);
  await press(page, /^No$/);
  await expect(page.getByText('Impossible to edit the event')).toBeVisible();
  await press(page, 'Ok');
  await expect(page.getByPlaceholder('Add event location')).toHaveValue('Room 7');
  await save(page);
  await press(page, /^No$/);
  await expect(page.getByText('Room 7')).toBeVisible();
});

test('a meeting that was handed over meanwhile is no longer one’s own once its form is closed', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=412');
  await press(page, 'Edit');
  await page.getByPlaceholder('Add event location').fill('Room 7');
  const luc = await hospital.as('luc.gagnon');
  await luc.ask('PATCH api/v2/meeting_events/412/ownership_transfer', { action: 'accept' });
  await save(page);
  await press(page, /^No$/);
  await expect(page.getByText('Impossible to edit the event')).toBeVisible();
  await press(page, 'Ok');
  await press(page, 'Cancel');
  await expect(page.getByText('You accepted this invitation')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Edit' })).toHaveCount(0);
});

test('a day of a series is changed although no answer came', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=404');
  await press(page, 'Edit');
  await page.getByPlaceholder('Add event title').fill('Round in the annex');
  await hospital.fault({ method: 'PUT', path: 'api/v2/accounts/*/recurrent_events/404', lose: 'answer' });
  await save(page);
  await press(page, 'This event only');
  await expect(page.getByRole('heading', { name: 'Round in the annex' })).toBeVisible();
  await expect(page.getByText('Every week, on Wednesday')).toHaveCount(0);
});

test("the phone's back key waits for a change that is being saved", async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=405');
  await press(page, 'Edit');
  await page.getByPlaceholder('Add event location').fill('Room 7');
  await hospital.fault({ method: 'PUT', path: 'api/v2/accounts/*/events/405', delay: 1500, times: 1 });
  await save(page);
  await press(page, /^No$/);
  await expect(page.getByTestId('spinner')).toBeVisible();
  await page.goBack();
  await expect(page.getByPlaceholder('Add event location')).toHaveCount(0);
  await expect(page.getByText('Room 7')).toBeVisible();
});

test('a meeting whose creation had no answer stands in the calendar once', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNew(page, 'Bed meeting');
  await hospital.fault({ method: 'POST', path: 'api/v2/accounts/*/events', lose: 'answer', times: 1 });
  await save(page);
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  await expect(inCalendar(page, 'Bed meeting')).toHaveCount(1);
  expect(await hospital.requests('POST api/v2/accounts/101/events')).toHaveLength(1);
});

test('a tapped notification waits until the user has agreed to leave what they write', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openNew(page, 'Half a title');
  const tapNotification = async (id: number) => {
    const notification = page.getByText('Can you call?');
    // The application may still be on its way into the channel.
    await expect(async () => {
      await hospital.push(101, {
        notification_id: id,
        title: 'Luc',
        body: 'Can you call?',
        is_chat_notification: true,
      });
      await expect(notification).toBeVisible({ timeout: 500 });
    }).toPass();
    await notification.click();
    await expect(page.getByText('Do you want to cancel all changes?')).toBeVisible();
  };
  await tapNotification(1);
  await press(page, 'Continue modif.');
  await expect(page.getByPlaceholder('Add event title')).toHaveValue('Half a title');
  await tapNotification(2);
  await page.getByText('DELETE', { exact: true }).click();
  await expect(page.getByPlaceholder('Add event title')).toHaveCount(0);
});

test('who saves again after no answer came has made one meeting, though the first request comes late', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  const save = page.getByRole('button', { name: 'Save' });
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByRole('button', { name: 'Create an event' }).click();
  await page.getByPlaceholder('Add event title').fill('Bed meeting');
  await hospital.fault({ method: 'POST', path: 'api/v2/accounts/*/events', delay: 600_000 });
  await save.click();
  await page.clock.fastForward(21_000);
  await expect(page.getByText('No answer came')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await save.click();
  await hospital.endFaults();
  await expect(save).toHaveCount(0);
  const ada = await hospital.as('ada.moreau');
  const { body } = await ada.ask('GET api/v2.2/schedule_events?startDate=2026-12-21&endDate=2026-12-22');
  const names = body.events.meetings.map(({ name }: { name: string }) => name);
  expect(names.filter((name: string) => name === 'Bed meeting')).toHaveLength(1);
});
