import { expect, test } from './fixtures';
import { button } from './shifts';
import { standStillUntil } from './standStill';

// A connection that dies between the headers of an answer and its end.

test('a list whose answer stands still half way can be asked for again', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await hospital.fault({ method: 'GET', path: 'api/v2/contacts', half: 'stands still' });
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await expect.poll(() => hospital.requests('GET api/v2/contacts')).toHaveLength(1);
  await standStillUntil(button(page, 'Retry'));
  await button(page, 'Retry').click();
  await expect(page.getByRole('button', { name: /Clara Ahmed/ })).toBeVisible();
});

test('requests whose answer breaks off are not told to be none', async ({ signIn, hospital }) => {
  const line = 'api/v2.2/change_requests/pending';
  await hospital.fault({ method: 'GET', path: line, half: 'ends' });
  const page = await signIn('ada.moreau', '/calendars/my-requests/pending');
  await button(page, 'Retry').click();
  await expect(page.getByText('1 / 23', { exact: true })).toBeVisible();
});
