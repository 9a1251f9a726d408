import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('a meeting is handed to a colleague, who has yet to accept it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=405');
  await press(page, 'Ownership transfer');
  await page.getByRole('button', { name: 'Luc Gagnon' }).click();
  await press(page, 'Confirm');
  await press(page, 'No');

  await expect(page.getByText('Pending ownership transfer (sent to Luc Gagnon)')).toBeVisible();
  const [sent] = await hospital.requests('POST api/v2/meeting_events/405/ownership_transfer');
  expect(sent?.query).toEqual({ keep_owner_as_attendee: 'true', notify_receiver: 'false', notify_owner: 'true' });
  expect(sent?.body).toEqual({
    to_account_id: 102,
    message: 'I would like to transfer ownership of this event to you.',
  });
});

test('a refused transfer says so, and one whose answer was lost counts as sent', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=405');
  await press(page, 'Ownership transfer');
  await page.getByRole('button', { name: 'Luc Gagnon' }).click();
  const path = 'api/v2/meeting_events/405/ownership_transfer';
  await hospital.fault({ method: 'POST', path, status: 500, times: 1 });
  await press(page, 'Confirm');
  await press(page, 'No');
  await expect(page.getByText('Impossible to transfer ownership')).toBeVisible();

  await hospital.fault({ method: 'POST', path, lose: 'answer', times: 1 });
  await press(page, 'Confirm');
  await press(page, 'No');
  await expect(page.getByText('Pending ownership transfer (sent to Luc Gagnon)')).toBeVisible();
});

const offer = 'Luc Gagnon wishes to transfer the ownership of this event to you.';

test('an offer that was taken back meanwhile goes when it is accepted', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=411');
  await expect(page.getByText(offer)).toBeVisible();
  const luc = await hospital.as('luc.gagnon');
  await luc.ask('PATCH api/v2/meeting_events/411/ownership_transfer', { action: 'cancel' });
  await press(page, 'Accept');
  await expect(page.getByText('Impossible to transfer ownership')).toBeVisible();
  await expect(page.getByText(offer)).toHaveCount(0);
});

test('an offer that was accepted meanwhile can’t be taken back', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=412');
  await page.getByText('Pending ownership transfer', { exact: true }).click();
  const luc = await hospital.as('luc.gagnon');
  await luc.ask('PATCH api/v2/meeting_events/412/ownership_transfer', { action: 'accept' });
  await press(page, 'Remove transfer without notifying');
  await expect(page.getByText('Impossible to cancel the ownership transfer')).toBeVisible();
  await expect(page.getByText('Pending ownership transfer')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Edit' })).toHaveCount(0);
});

test('a meeting is taken over although no answer came', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=411');
  await expect(page.getByText(offer)).toBeVisible();
  await hospital.fault({ method: 'PATCH', path: 'api/v2/meeting_events/411/ownership_transfer', lose: 'answer' });
  await press(page, 'Accept');
  await expect(page.getByRole('button', { name: 'Edit' })).toBeVisible();
  await expect(page.getByText('Impossible to transfer ownership')).toHaveCount(0);
});

test('who loses the network with the answer reads that it may have been done, and nothing over it', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau', '/calendars/all?meetingId=411');
  await expect(page.getByText(offer)).toBeVisible();
  const meeting = 'api/v2/meeting_events/411';
  await hospital.fault({ method: 'PATCH', path: `${meeting}/ownership_transfer`, lose: 'answer' });
  await hospital.fault({ path: meeting, lose: 'request', times: 100 });
  const asked = async () => (await hospital.requests(`GET ${meeting}`)).length;
  const before = await asked();
  await press(page, 'Accept');
  await expect(page.getByText(/^No answer came/)).toBeVisible();
  // Once to find out, once more for what the other side may have done.
  await expect.poll(asked).toBeGreaterThan(before + 1);
  await expect(page.getByRole('button', { name: 'Ok' })).toHaveCount(0);
});
