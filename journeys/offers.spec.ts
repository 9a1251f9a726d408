import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';
import { button, follow, linkTo, title } from './shifts';
import { swipe } from './swipe';

const offers = 'POST api/v2/change_requests';
const idIn = (link: string) => Number(link.split('=')[1]);
const bodies = async (hospital: Hospital, line: string) => (await hospital.requests(line)).map(({ body }) => body);

/** Ada's shift of that day, opened by a link. */
async function openShift(signIn: (name: string, link: string) => Promise<Page>, hospital: Hospital, day: string) {
  const link = await linkTo(hospital, 'ada.moreau', day);
  return { page: await follow(signIn, link), id: idIn(link) };
}

test('a shift that is free says what can be done with it', async ({ signIn, hospital }) => {
  const { page, id } = await openShift(signIn, hospital, '2026-12-24');
  await title(page, 'CARD');
  await expect(page.getByText('CARD - Assigned to You')).toBeVisible();
  for (const name of ['Remove', 'Edit', 'Trade', 'Transfer', 'Marketplace']) {
    await expect(button(page, name)).toBeVisible();
  }
  expect(await hospital.requests(`GET api/v2.2/schedule_events/${id}`)).toHaveLength(1);

  // Its group doesn't trade.
  await page.goto(await linkTo(hospital, 'ada.moreau', '2027-01-08'));
  await expect(button(page, 'Transfer, exchange and marketplace shift offering')).toBeVisible();
  await expect(button(page, 'Trade')).toHaveCount(0);
});

test('the company on a shift: trainees, who can be written to, and what was written about it', async ({
  signIn,
  hospital,
}) => {
  const link = await linkTo(hospital, 'ada.moreau', '2026-12-22');
  const ada = await hospital.as('ada.moreau');
  const { body } = await ada.ask(`GET api/v2.2/schedule_events/${idIn(link)}`);
  for (const { id } of body.changeRequests) {
    await ada.ask(`PATCH api/v2/change_requests/${id}`, { action: 'decline', for_account_id: 101 });
  }
  const page = await follow(signIn, link);
  await expect(page.getByText('Residents (2)')).toBeVisible();
  await expect(page.getByText('Comment on the assignment')).toBeVisible();
  await expect(page.getByText('Task note')).toBeVisible();
  await swipe(page.getByRole('button', { name: /^Emma Voss/ }), 'Message');
  await expect(page.getByText('Residents (2)')).toBeHidden();
  expect(await bodies(hospital, 'POST api/v2/conversations')).toHaveLength(1);
});

test('a shift is offered to a colleague', async ({ signIn, hospital }) => {
  const { page, id } = await openShift(signIn, hospital, '2026-12-24');
  await button(page, 'Transfer').click();
  await expect(page.getByText('Select one or more of the eligible members')).toBeVisible();
  expect((await hospital.requests('GET api/v2/search')).map(({ query }) => query)).toMatchObject([
    { filterId: `${id}`, filterType: 'request', page: '1', offer_types: 'transfer' },
  ]);
  await expect(button(page, 'Continue')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Omar Diaz' }).click();
  await button(page, 'Continue').click();
  await expect(button(page, 'Send')).toBeVisible();
  await button(page, 'Send').click();

  await title(page, 'Transfer offer sent');
  for (const text of ['In transfer to', 'Awaiting a response', 'Omar Diaz']) {
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  }
  for (const name of ['Withdraw', 'Add an offer']) await expect(button(page, name)).toBeVisible();
  expect(await bodies(hospital, offers)).toEqual([
    { schedule_event_id: id, offer_types: ['transfer'], change_request_type: 'transfer', to_account_ids: [3] },
  ]);
});

test('whoever corrects an offer after no answer came learns that the first one stands', async ({
  signIn,
  hospital,
}) => {
  const { page, id } = await openShift(signIn, hospital, '2026-12-24');
  await button(page, 'Transfer').click();
  await page.getByRole('checkbox', { name: 'Omar Diaz' }).click();
  await button(page, 'Continue').click();
  await hospital.fault({ method: 'POST', path: offers.replace('POST ', ''), lose: 'answer' });
  await hospital.fault({ path: `api/v2.2/schedule_events/${id}`, lose: 'request', times: 99 });
  await button(page, 'Send').click();
  await expect(page.getByText('No answer came')).toBeVisible();
  await page.getByRole('dialog').getByRole('button').click();

  await hospital.endFaults();
  await page.getByRole('button', { name: /^Recipient/ }).click();
  await button(page, 'Remove Omar Diaz').click();
  await page.getByRole('checkbox', { name: 'Igor Falk' }).click();
  await button(page, 'Continue').click();
  await button(page, 'Send').click();
  await expect(page.getByText('has arrived after all')).toBeVisible();
  await page.getByRole('dialog').getByRole('button').click();
  await title(page, 'Transfer offer sent');
  await expect(page.getByText('Omar Diaz', { exact: true })).toBeVisible();
  await expect(page.getByText('Igor Falk', { exact: true })).toHaveCount(0);
});

test('a shift is offered for a certain one of a colleague, with the words that stand in the form', async ({
  signIn,
  hospital,
}) => {
  const { page, id } = await openShift(signIn, hospital, '2026-12-24');
  await button(page, 'Trade').click();
  await page.getByRole('checkbox', { name: 'Omar Diaz' }).click();
  await button(page, 'Continue').click();
  await hospital.fault({ path: 'api/v2.2/schedule_events/skilled_tasks', status: 500 });
  await page.getByText('Choose the shift in return (optional)').click();
  await expect(page.getByText('Select shift to exchange in return')).toBeVisible();
  await button(page, 'Retry').click();
  const shift = page
    .getByRole('button', { name: /^\d\d:\d\d \d\d:\d\d / })
    .and(page.locator(':enabled'))
    .first();
  await shift.click();
  expect((await hospital.requests('GET api/v2.2/schedule_events/skilled_tasks'))[0]?.query).toMatchObject({
    groupId: '12',
    skillAccountId: '101',
    fromAccountId: '3',
  });

  await page.getByRole('textbox', { name: 'Comment on the offer' }).fill('My daughter has her recital');
  await button(page, 'Send').click();
  await title(page, 'Trade offer sent');
  await expect(page.getByText('In exchange of')).toBeVisible();
  await expect(page.getByText('Assigned to Omar Diaz')).toBeVisible();
  expect(await bodies(hospital, offers)).toEqual([
    {
      schedule_event_id: id,
      offer_types: ['exchange', 'chosen_task'],
      change_request_type: 'exchange',
      to_account_ids: [3],
      comment: 'My daughter has her recital',
      to_schedule_event_id: expect.any(Number),
    },
  ]);
});

test('a colleague’s wish is answered with a shift of one’s own', async ({ signIn, hospital }) => {
  const own = await linkTo(hospital, 'ada.moreau', '2026-12-24');
  const page = await follow(signIn, await linkTo(hospital, 'ann.lee', '2027-01-04', 'Evening'));
  await title(page, 'Trade offer received');
  await expect(button(page, 'One of your shifts')).toBeVisible();
  await expect(page.getByText('Waiting for your response')).toBeVisible();
  await button(page, 'Propose').click();
  await expect(page.getByText('Select shift to propose in return')).toBeVisible();
  await page.getByRole('button', { name: /^Thursday, December 24, 2026/ }).click();
  await page
    .getByRole('button', { name: /^16:00 23:00 Evening CARD/ })
    .first()
    .click();
  await expect(page.getByText('Shift offered by Ann Lee')).toBeVisible();

  // Another one can still be chosen, or not.
  await page.getByRole('button', { name: /^Trade for/ }).click();
  await title(page, 'Select a shift');
  await button(page, 'Back').click();
  await button(page, 'Send').click();
  await title(page, 'Trade offer sent');
  await expect(page.getByText('Awaiting a response')).toBeVisible();
  await expect(button(page, 'Edit')).toBeVisible();
  const sent = (await hospital.requests()).filter(({ method }) => method === 'PATCH');
  expect(sent).toHaveLength(1);
  expect(sent[0]?.path).toMatch(new RegExp(`^api/v2/change_requests/\\d+/schedule_events/${idIn(own)}$`));
  expect(sent[0]?.body).toEqual({});
});

test('a shift is offered to the whole group', async ({ signIn, hospital }) => {
  const { page, id } = await openShift(signIn, hospital, '2027-01-07');
  await hospital.fault({ path: `api/v2/schedule_events/${id}/eligible_physicians`, status: 500 });
  await button(page, 'Marketplace').click();
  await button(page, 'Retry').click();
  await expect(page.getByText('CARD (9 members)')).toBeVisible();
  await expect(button(page, 'Send')).toBeDisabled();
  await page.getByRole('button', { name: /^Offer type/ }).click();
  await page.getByRole('radio', { name: 'Trade or transfer' }).click();
  await button(page, 'Send').click();
  await title(page, 'Task offered on the marketplace');
  await expect(page.getByText('In transfer or exchange of')).toBeVisible();
  await expect(page.getByText('Awaiting a response')).toBeVisible();
  expect(await bodies(hospital, offers)).toEqual([
    {
      schedule_event_id: id,
      offer_types: ['marketplace', 'exchange', 'transfer'],
      change_request_type: 'either',
      marketplace: true,
    },
  ]);
});

test('a shift is taken from the marketplace, where the next one follows', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await button(page, 'Menu').click();
  await button(page, 'Shift trades').click();
  await expect(page.getByText('1 / 23', { exact: true })).toBeVisible();
  const marketplace = page.getByRole('tab', { name: 'Marketplace shifts' });
  await marketplace.click();
  await expect(marketplace).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByText('1 / 25', { exact: true })).toBeVisible();
  expect((await hospital.requests('GET api/v2.2/marketplace'))[0]?.query).toEqual({ page: '1', per_page: '20' });

  for (const place of [2, 3, 4]) {
    await button(page, 'Next shift').click();
    await expect(page.getByText(`${place} / 25`, { exact: true })).toBeVisible();
  }
  await expect(page.getByText('A member of CARD')).toBeVisible();
  await button(page, 'Take').click();
  await expect(page.getByText('4 / 24', { exact: true })).toBeVisible();
  expect((await hospital.requests()).filter(({ method }) => method === 'PATCH')).toMatchObject([
    { body: { action: 'take', for_account_id: 101 }, status: 200 },
  ]);

  for (let place = 5; place <= 24; place++) {
    await button(page, 'Next shift').click();
    await expect(page.getByText(`${place} / 24`, { exact: true })).toBeVisible();
  }
  await expect(button(page, 'Next shift')).toBeDisabled();
});

test('who has no pending requests is told so', async ({ signIn }) => {
  const page = await signIn('rosa.nilsen', '/calendars/my-requests/pending');
  await expect(page.getByText('No pending requests')).toBeVisible();
});

test('without the product the trades are a promotion', async ({ signIn }) => {
  const page = await signIn('tobias.varga');
  await button(page, 'Menu').click();
  await button(page, 'Shift trades').click();
  await title(page, 'Transfer, exchange and marketplace shift offering');
  await expect(page.getByRole('tab', { name: 'Offers' })).toHaveCount(0);
});
