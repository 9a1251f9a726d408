import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button, calendar, follow, linkTo, title } from './shifts';

/** Answers a question. */
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();

test('an exchange that an administrator must approve stays open, with nothing left to answer', async ({
  signIn,
  hospital,
}) => {
  const link = await linkTo(hospital, 'ada.moreau', '2026-12-30');
  const page = await follow(signIn, link);
  await title(page, 'Trade offer received');
  await expect(page.getByText('Waiting for your response')).toBeVisible();
  await button(page, 'Accept').click();

  await title(page, 'Trade offer waiting for approval');
  await expect(page.getByText('Offer accepted')).toBeVisible();
  await expect(page.getByText('Awaiting approbation')).toBeVisible();
  const answers = (await hospital.requests()).filter(({ method }) => method === 'PATCH');
  expect(answers).toMatchObject([{ body: { action: 'accept', for_account_id: 101 }, status: 200 }]);
  for (const name of ['Accept', 'Decline', 'Withdraw', 'Add an offer']) await expect(button(page, name)).toHaveCount(0);

  // Approved, it still has to be carried out.
  const ines = await hospital.as('ines.caron');
  await ines.ask(`PATCH ${answers[0]?.path}`, { action: 'approve', for_account_id: 105 });
  await page.goto(link);
  await title(page, 'Trade offer waiting for approval');
  await expect(page.getByText('Awaiting approbation')).toBeVisible();
  for (const name of ['Accept', 'Decline', 'Withdraw', 'Add an offer']) await expect(button(page, name)).toHaveCount(0);
});

test('an exchange agreed on the marketplace is approved, then carried out', async ({ signIn, hospital }) => {
  const [alma, ann] = [await hospital.as('alma.rivard'), await hospital.as('ann.lee')];
  const idOf = async (name: string, day: string) => Number((await linkTo(hospital, name, day)).split('=')[1]);
  const [offered, returned] = [await idOf('alma.rivard', '2027-01-16'), await idOf('ann.lee', '2027-01-17')];
  const read = async (id: number) => (await alma.ask(`GET api/v2.2/schedule_events/${id}`)).body;
  await alma.ask('POST api/v2/change_requests', {
    schedule_event_id: offered,
    offer_types: ['marketplace', 'exchange'],
    change_request_type: 'exchange',
    marketplace: true,
  });
  const [{ id }] = (await read(offered)).changeRequests;
  await ann.ask(`PATCH api/v2/change_requests/${id}/schedule_events/${returned}`);
  const [proposition] = (await read(offered)).changeRequests[0].propositions;
  await alma.ask(`PATCH api/v2/change_requests/${proposition.id}`, { action: 'accept' });

  const page = await signIn('ines.caron', '/?notifications=1');
  for (const step of ['Approve', 'Process']) {
    const card = page.getByRole('article').filter({ hasText: new RegExp(`trade to ${step}.*Alma Rivard`, 'is') });
    await expect(card).toBeVisible();
    // What has just come has to be read.
    await page.clock.fastForward(3000);
    await card.getByRole('button', { name: step, exact: true }).click();
    await expect(card).toHaveCount(0);
  }
  expect([(await read(offered)).account.id, (await read(returned)).account.id]).toEqual([ann.id, alma.id]);
});

test('a shift accepted from a colleague is in the calendar', async ({ signIn, hospital }) => {
  const page = await follow(signIn, await linkTo(hospital, 'luc.gagnon', '2027-01-02', 'Evening'));
  await title(page, 'Transfer offer received');
  await expect(page.getByText('Assigned to Luc Gagnon')).toBeVisible();
  await button(page, 'Accept').click();
  await calendar(page);
  await page.getByRole('button', { name: 'Next month' }).click();
  await page.getByRole('button', { name: /^Saturday, January 2, 2027/ }).click();
  // Until then it was there as one that waits for her.
  await expect(page.getByRole('button', { name: /^16:00 23:00 Evening/ })).toBeVisible();
});

test('who reads the offers of a shift that is accepted meanwhile is led back to the calendar', async ({
  signIn,
  hospital,
}) => {
  const page = await follow(signIn, await linkTo(hospital, 'ada.moreau', '2027-01-03'));
  await button(page, 'See offers details').click();
  await page.getByRole('button', { name: /^Exchange/ }).click();
  await button(page, 'Withdraw').waitFor();
  const omar = await hospital.as('omar.diaz');
  await omar.ask('PATCH api/v2/change_requests/10050', { action: 'accept', for_account_id: omar.id });
  await page.clock.fastForward(121_000);
  await expect(page.getByText('This shift has been changed')).toBeVisible();
  await calendar(page);
});

test('who is asked for a shift too late learns so, and is led back to the calendar', async ({ signIn, hospital }) => {
  const link = await linkTo(hospital, 'luc.gagnon', '2027-01-02', 'Evening');
  const page = await follow(signIn, link);
  await expect(button(page, 'Accept')).toBeVisible();
  const luc = await hospital.as('luc.gagnon');
  const { body } = await luc.ask(`GET api/v2.2/schedule_events/${link.split('=')[1]}`);
  await luc.ask(`PATCH api/v2/change_requests/${body.changeRequests[0].id}`, { action: 'cancel', for_account_id: 102 });
  await button(page, 'Accept').click();
  await expect(page.getByText('The shift is no longer available')).toBeVisible();
  await expect(button(page, 'Retry')).toHaveCount(0);
  await answer(page, 'Ok');
  await calendar(page);
});

test('an answer to a trade that got lost is told as a failure only if nothing was done', async ({
  signIn,
  hospital,
}) => {
  const page = await follow(signIn, await linkTo(hospital, 'luc.gagnon', '2027-01-02', 'Evening'));
  const accept = async (lose: 'request' | 'answer') => {
    await hospital.fault({ method: 'PATCH', path: 'api/v2/change_requests/*', lose });
    await button(page, 'Accept').click();
  };
  const failed = page.getByText('There was a network error. Please try again.');
  await accept('request');
  await expect(failed).toBeVisible();
  await answer(page, 'Ok');
  await accept('answer');
  await calendar(page);
  await expect(failed).toHaveCount(0);
});

test('a shift taken without an answer is the only one taken', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/calendars/my-requests/marketplace');
  for (const place of [1, 2, 3]) {
    await expect(page.getByText(`${place} / 25`, { exact: true })).toBeVisible();
    await button(page, 'Next shift').click();
  }
  const place = page.getByText('4 / 25', { exact: true });
  const answers = async () => (await hospital.requests()).filter(({ method }) => method === 'PATCH').length;
  const take = async () => {
    await page.clock.fastForward(1000);
    await button(page, 'Take').click();
  };
  await expect(place).toBeVisible();

  // Neither the answer comes, nor anything about the shift.
  await hospital.fault({ method: 'PATCH', path: 'api/v2/change_requests/*', delay: 1000, lose: 'answer' });
  await take();
  await expect.poll(answers).toBe(1);
  await hospital.fault({ method: 'GET', path: 'api/v2.2/schedule_events/*', lose: 'request' });
  await expect(page.getByText('No answer came.')).toBeVisible();
  // News from elsewhere leave the card below these words.
  await hospital.push(101, { title: 'Ines', body: 'A new schedule' });
  await expect(page.getByText('A new schedule')).toBeVisible();
  await answer(page, 'Ok');
  await expect(place).toBeVisible();
  await take();
  await expect(page.getByText('4 / 24', { exact: true })).toBeVisible();
  expect(await answers()).toBe(1);
});

test('a proposal that its author has changed meanwhile is shown, not accepted', async ({ signIn, hospital }) => {
  const page = await follow(signIn, await linkTo(hospital, 'ada.moreau', '2026-12-30'));
  const proposed = page.getByText('Assigned to Alma Rivard').locator('..');
  await expect(proposed).toContainText('Acute care');
  const alma = await hospital.as('alma.rivard');
  const days = 'startDate=2026-12-22&endDate=2027-01-20';
  const { body: shifts } = await alma.ask(
    `GET api/v2.2/schedule_events/skilled_tasks?${days}&fromAccountId=${alma.id}`,
  );
  const { body } = await alma.ask('GET api/v2.2/change_requests/pending');
  const request = body.changeRequests.find(({ actions }: { actions: string[] }) =>
    actions.includes('change_proposition'),
  );
  const other = shifts.find(
    ({ name, transferable, group }: { name: string; transferable: boolean; group: { id: number } }) =>
      transferable && name !== 'Acute care' && group.id === request.group.id,
  );
  // The news of it are slow.
  await hospital.fault({ method: 'GET', path: 'api/v2.2/schedule_events/*', delay: 15_000 });
  await alma.ask(`PATCH api/v2/change_requests/${request.id}`, {
    action: 'change_proposition',
    schedule_event_id: other.id,
  });

  const answers = async () => (await hospital.requests(`PATCH api/v2/change_requests/${request.id}`)).length;
  const before = await answers();
  await button(page, 'Accept').click();
  await hospital.endFaults();
  await expect(page.getByText('This has changed in the meantime')).toBeVisible();
  await expect(proposed).toContainText(other.name);
  expect(await answers()).toBe(before);
  await answer(page, 'Ok');
  await button(page, 'Accept').click();
  await title(page, 'Trade offer waiting for approval');
});

test('a proposition that was withdrawn leaves one’s own shift open, with the other one', async ({
  signIn,
  hospital,
}) => {
  const link = await linkTo(hospital, 'ada.moreau', '2027-01-02');
  const page = await follow(signIn, link);
  await expect(button(page, 'Accept')).toHaveCount(2);
  const { body } = await (await hospital.as('ada.moreau')).ask(`GET api/v2.2/schedule_events/${link.split('=')[1]}`);
  const [first] = body.changeRequests[0].propositions;
  const omar = await hospital.as('omar.diaz');
  await omar.ask(`PATCH api/v2/change_requests/${first.id}`, { action: 'cancel' });
  await button(page, 'Accept').first().click();
  await expect(page.getByText('This has changed in the meantime')).toBeVisible();
  await answer(page, 'Ok');
  await expect(page.getByText('Assigned to Igor Falk')).toBeVisible();
  await expect(button(page, 'Accept')).toHaveCount(1);
});

test('who has no shift any more once it is decided is led back to the calendar', async ({ signIn, hospital }) => {
  const ada = await hospital.as('ada.moreau');
  const link = await linkTo(hospital, 'ada.moreau', '2026-12-25');
  const shift = `api/v2.2/schedule_events/${link.split('=')[1]}`;
  await ada.ask(`DELETE ${shift.replace('v2.2', 'v2')}`);
  const page = await follow(signIn, link);
  await expect(page.getByText('Awaiting approval')).toBeVisible();
  const ines = await hospital.as('ines.caron');
  const [{ id }] = (await ada.ask(`GET ${shift}`)).body.changeRequests;
  await ines.ask(`PATCH api/v2/change_requests/${id}`, { action: 'approve' });
  await hospital.push(ada.id, { title: 'Ines', body: 'A new schedule' });
  await calendar(page);
});

test('a proposition declined with two taps leaves that of the next colleague alone', async ({ signIn, hospital }) => {
  const page = await follow(signIn, await linkTo(hospital, 'ada.moreau', '2027-01-02'));
  const declines = button(page, 'Decline');
  await expect(declines).toHaveCount(2);
  await page.clock.fastForward(1000);
  const box = await declines.first().boundingBox();
  if (!box) throw new Error('There is nothing to tap.');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  // The clock only goes on by these steps, so that a busy machine taps no slower.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 5000);
  // The first tap lies so far back that it alone doesn't rule out the second one.
  await hospital.fault({ method: 'PATCH', path: 'api/v2/change_requests/*', delay: 3000 });
  await page.mouse.click(x, y);
  await page.clock.runFor(900);
  await expect(async () => {
    await page.clock.runFor(10);
    expect(await declines.count()).toBe(1);
  }).toPass({ intervals: [20] });
  await page.clock.runFor(200);
  await page.mouse.click(x, y);
  await page.clock.runFor(1000);
  await page.clock.resume();
  await expect(page.getByText('Assigned to Igor Falk')).toBeVisible();
  expect((await hospital.requests()).filter(({ method }) => method === 'PATCH')).toHaveLength(1);
});

test('a shift offered in several ways: the last offer of a kind closes it when it is withdrawn', async ({
  signIn,
  hospital,
}) => {
  const page = await follow(signIn, await linkTo(hospital, 'ada.moreau', '2027-01-03'));
  await title(page, 'Exchange, transfer and marketplace');
  await expect(page.getByText('No offer received')).toBeVisible();
  await button(page, 'See offers details').click();
  for (const [kind, members] of [
    ['Exchange', '1 member'],
    ['Transfer', '1 member'],
    ['Marketplace - Transfer only', '9 members'],
  ]) {
    await expect(page.getByRole('button', { name: `${kind} ${members}` })).toBeVisible();
  }
  await page.getByRole('button', { name: 'Transfer 1 member' }).click();
  await expect(page.getByText('Omar Diaz', { exact: true })).toBeVisible();
  await button(page, 'Withdraw').click();
  await expect(page.getByText('Do you really want to withdraw this offer?')).toBeVisible();
  await answer(page, 'Withdraw');
  await calendar(page);
  expect((await hospital.requests()).filter(({ method }) => method === 'PATCH')).toMatchObject([
    { body: { action: 'cancel', for_account_id: 101 }, status: 200 },
  ]);
});

test('tasks are taken out of a mass transfer until one is left', async ({ signIn, hospital }) => {
  const page = await follow(signIn, await linkTo(hospital, 'ada.moreau', '2027-01-04'));
  await title(page, 'Multiple transfer sent');
  await button(page, '3 offered tasks').click();
  for (const left of ['2 offered tasks', '1 offered task']) {
    await button(page, 'Withdraw').first().click();
    await expect(page.getByText('Do you really want to withdraw this task?')).toBeVisible();
    await answer(page, 'Withdraw');
    await title(page, left);
  }
  await expect(button(page, 'Withdraw')).toHaveCount(0);
  const removed = await hospital.requests('DELETE api/v2/change_requests/mass');
  expect(removed).toMatchObject([{ status: 204 }, { status: 204 }]);

  // The shift itself was the first.
  await button(page, 'Back').click();
  await title(page, 'CARD');
});

test('one shift opened from another lies above it, and each keeps what it shows', async ({ signIn, hospital }) => {
  const page = await follow(signIn, await linkTo(hospital, 'omar.diaz', '2027-01-05', 'Evening'));
  await button(page, 'Your task is in many offers').click();
  await title(page, 'Trade offered on the marketplace');
  await button(page, 'Back').click();
  await title(page, '2 trade offers received');
  await expect(button(page, 'Accept')).toBeVisible();
});

test('a notification leads to all the ways in which a shift is offered', async ({ signIn }) => {
  const page = await signIn('ann.lee');
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await page.getByRole('button', { name: /^Notifications/ }).click();
  const card = page.getByRole('article').filter({ hasText: /^trade requested.*Jan 3/i });
  await card.getByText('Jan 3, 2027').click();
  await title(page, 'Offers received for this shift');
  for (const way of ['Exchange', 'Marketplace - Transfer only']) await expect(button(page, way)).toBeVisible();
});

test('a shift that can’t be loaded shows what is known, and is asked for again', async ({ signIn, hospital }) => {
  const link = await linkTo(hospital, 'ada.moreau', '2026-12-26');
  await hospital.fault({
    path: link.replace('/calendars/all?scheduleEventId=', 'api/v2.2/schedule_events/'),
    status: 500,
  });
  const page = await signIn('ada.moreau', link);
  await button(page, 'Retry').click();
  await title(page, 'Transfer offer sent');
});
