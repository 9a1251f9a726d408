/*
 * Checks that a tap aimed at one thing doesn't act on another that has come to lie in its place.
 * The tests remember where a button is, stop the clock, let a colleague change something, and have
 * `tapAfter` tap the old place once the page shows the change. For shifts and cards the page must
 * then say that something has changed, and `sent` must find nothing from Ada; in the list of
 * conversations the tap must open no neighbour. The last two tests guard the other side: a change
 * that the user made herself must not hold up her next answer.
 */
import type { Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';
import { button } from './shifts';
import { placeOf, stopClock, tapAfter } from './taps';

// Somebody reads one thing, another one comes to lie there by itself, and the finger is on its way.

const ADA = 101;
const changed = (page: Page) => page.getByText('This has changed in the meantime');
const ok = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'Ok' }).click();
/**
 * The text matches anywhere in the card, so the meetings in one test need names that don't contain
 * each other.
 */
const card = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });
const accept = (page: Page, name: string) => card(page, name).getByRole('button', { name: 'Accept' });

/**
 * Colleagues send PATCH requests too, as when Luc takes the shift, so the account has to be
 * checked as well as the method.
 */
const sent = async (hospital: Hospital) =>
  (await hospital.requests()).filter(({ method, accountId }) => method === 'PATCH' && accountId === ADA);

/** Luc invites to a meeting of half an hour. The card comes on top. */
async function invite(hospital: Hospital, name: string, hour: number) {
  const luc = await hospital.as('luc.gagnon');
  // The hour is put in as it stands and needs two digits: 17 gives 17:00 to 17:30.
  const hours = { start: `2026-12-28T${hour}:00:00-05:00`, end: `2026-12-28T${hour}:30:00-05:00` };
  const meeting = { name, attendees: [ADA], notify: true };
  const { body } = await luc.ask('POST api/v2/accounts/102/events', { ...hours, ...meeting });
  return {
    // The parameter hides the outer `hours`, and the new hours are all that is sent for the time.
    // A caller has to pass both start and end.
    move: (hours: object) => luc.ask(`PUT api/v2/accounts/102/events/${body.id}`, { ...meeting, ...hours }),
    cancel: () => luc.ask(`DELETE api/v2/meeting_events/${body.id}`, { notify: true }),
  };
}

// Runs the same race twice: once the page hears of it by a push, once it has only its own clock,
// moved on by two minutes.
for (const isTold of [true, false]) {
  test(`who takes a shift that a colleague was quicker to take gets no other one, ${isTold ? 'told by a push' : 'found after two minutes'}`, async ({
    signIn,
    hospital,
  }) => {
    const page = await signIn('ada.moreau', '/calendars/my-requests/marketplace');
    const place = (number: number, total = 25) => page.getByText(`${number} / ${total}`, { exact: true });
    for (const number of [1, 2, 3]) {
      // Each number is awaited before the next tap, so that three taps lead exactly to the fourth
      // shift.
      await expect(place(number)).toBeVisible();
      await button(page, 'Next shift').click();
    }
    await expect(place(4)).toBeVisible();
    const take = await placeOf(button(page, 'Take'));
    const luc = await hospital.as('luc.gagnon');
    const { body } = await luc.ask('GET api/v2.2/marketplace?per_page=50');
    // Luc's first offer that can be taken has to be the one Ada sees at 4 / 25. Otherwise the
    // shift under her finger wouldn't be the one that goes.
    const shown = body.marketplaces.find(({ actions }: { actions: string[] }) => actions.includes('take'));

    await stopClock(page);
    await luc.ask(`PATCH api/v2/change_requests/${shown.id}`, { action: 'take', for_account_id: luc.id });
    if (isTold) await hospital.push(ADA, { title: 'Ines', body: 'A new schedule' });
    else await page.clock.fastForward('02:00');
    // Once Luc's shift has gone, 24 remain and place 4 holds the next one. The tap falls where
    // Take stood for the old shift.
    await tapAfter(page, take, () => place(4, 24).isVisible(), 1000);
    await expect(changed(page)).toBeVisible();
    expect(await sent(hospital)).toEqual([]);
    await ok(page);
    // After the notice has been read, a tap is meant for the shift now shown. It is taken, and 24
    // become 23.
    await button(page, 'Take').click();
    await expect(place(4, 23)).toBeVisible();
  });
}

test('a card that a new one has pushed away is not answered in its place', async ({ signIn, hospital }) => {
  await invite(hospital, 'First rounds', 17);
  await invite(hospital, 'Second rounds', 18);
  const page = await signIn('ada.moreau', '/?notifications=1');
  // Second rounds came later and lies above First rounds. A third card on top pushes both down,
  // which brings another Accept towards the place remembered for the first.
  const [first, second] = [await placeOf(accept(page, 'First rounds')), await placeOf(accept(page, 'Second rounds'))];
  await stopClock(page);
  await invite(hospital, 'Third rounds', 19);
  // Only a shift of more than 50 pixels counts. A card without a box yields 0 and so counts as not
  // moved.
  const hasMoved = async () => ((await accept(page, 'Second rounds').boundingBox())?.y ?? 0) > second.y + 50;
  await tapAfter(page, first, hasMoved, 1000);
  await expect(changed(page)).toBeVisible();
  expect(await sent(hospital)).toEqual([]);
  await ok(page);
  await accept(page, 'First rounds').click();
  await expect(card(page, 'First rounds')).toHaveCount(0);
});

test('a card whose meeting was moved is read again before it is answered', async ({ signIn, hospital, page }) => {
  // Some services keep the notification that they change.
  await page.route(/api\/v2\/notifications\?/, async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    // A fixed id makes the card look the same before and after the move, so the page has to notice
    // the change by the hours. The route is set before the sign-in, so that the first list passes
    // through it too.
    for (const entry of answer.data?.notifications ?? []) if (entry.topic?.name === 'Night rounds') entry.id = 999_999;
    await route.fulfill({ response, json: answer });
  });
  const { move } = await invite(hospital, 'Night rounds', 17);
  await signIn('ada.moreau', '/?notifications=1');
  // The old hours must have been on show, or there would be nothing that has changed since.
  await expect(card(page, 'Night rounds')).toContainText('17:00 - 17:30');
  const place = await placeOf(accept(page, 'Night rounds'));
  await stopClock(page);
  await move({ start: '2026-12-28T21:00:00-05:00', end: '2026-12-28T22:00:00-05:00' });
  await tapAfter(page, place, () => card(page, 'Night rounds').getByText('21:00 - 22:00').isVisible(), 1000);
  await expect(changed(page)).toBeVisible();
  expect(await sent(hospital)).toEqual([]);
});

test('what is read after a look at one’s own shifts is told when it goes', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau', '/?notifications=1');
  const exchange = card(page, 'Trade requested');
  await exchange.getByRole('button', { name: 'Offer' }).click();
  await page.goBack();
  // Measured only after the return, as the way to one's own shifts and back draws the list anew.
  const decline = await placeOf(exchange.getByRole('button', { name: 'Decline' }));
  const ann = await hospital.as('ann.lee');
  const { body } = await ann.ask('GET api/v2.2/change_requests/pending');
  // Joining the types accepts a request that has 'exchange' as its only one; two types would give
  // a text with a comma. Ann must also be able to cancel it.
  const { id } = body.changeRequests.find(
    ({ types, actions }: { types: string[]; actions: string[] }) =>
      types.join() === 'exchange' && actions.includes('cancel'),
  );

  await stopClock(page);
  await ann.ask(`PATCH api/v2/change_requests/${id}`, { action: 'cancel', for_account_id: ann.id });
  await hospital.push(ADA, { title: 'Ines', body: 'A new schedule' });
  // The tap waits until the card has gone altogether, and then falls where Decline was.
  await tapAfter(page, decline, async () => (await exchange.count()) === 0, 1000);
  await expect(changed(page)).toBeVisible();
  expect(await sent(hospital)).toEqual([]);
});

for (const way of [0, 40]) {
  test(`a conversation that a message has pushed away opens no neighbour, scrolled by ${way}`, async ({
    signIn,
    hospital,
  }) => {
    const page = await signIn('ada.moreau');
    await page.getByRole('tab', { name: 'Message' }).click();
    const ann = page.getByRole('button', { name: /^Ann Lee (\d|yesterday)/ });
    // The wheel acts on what lies under the pointer, so the pointer has to be over the list first.
    await ann.hover();
    // Step by step, as a finger does.
    for (let gone = 0; gone < way; gone += 10) {
      await page.mouse.wheel(0, 10);
      await page.waitForTimeout(50);
    }
    // Taken after the scrolling, since that moves the row as well.
    const place = await placeOf(ann);
    await stopClock(page);
    const alma = await hospital.as('alma.rivard');
    await alma.ask('POST api/v2/conversations/7006', { messageText: 'Bed 12 is free', mentions: [] });
    await tapAfter(page, place, async () => ((await ann.boundingBox())?.y ?? 0) > place.y, 100);
    // The early tap must have opened nothing: the row is still there, and a tap on its new place
    // leads to Ann.
    await expect(ann).toBeVisible();
    await ann.click();
    await expect(page.getByRole('heading', { name: 'Ann Lee' })).toBeVisible();
  });
}

// What the user has done is no news.

test('who has put away a cancelled meeting can answer the next one', async ({ signIn, hospital }) => {
  // Invited first, so that it lies below First rounds and moves up when that card is removed. This
  // move is the user's own doing and must not bring the notice.
  await invite(hospital, 'Second rounds', 18);
  const first = await invite(hospital, 'First rounds', 17);
  await first.cancel();
  const page = await signIn('ada.moreau', '/?notifications=1');
  await card(page, 'First rounds').getByRole('button', { name: 'Remove' }).click();
  await expect(card(page, 'First rounds')).toHaveCount(0);
  await accept(page, 'Second rounds').click();
  // Two requests: one for the removal, one for the answer. They are polled because the tap returns
  // before its request is recorded.
  await expect.poll(() => sent(hospital)).toHaveLength(2);
});

test('who has answered in the meeting itself can answer the next one', async ({ signIn, hospital }) => {
  await invite(hospital, 'Second rounds', 18);
  await invite(hospital, 'First rounds', 17);
  const page = await signIn('ada.moreau', '/?notifications=1');
  await card(page, 'First rounds').getByRole('button', { name: 'First rounds' }).click();
  // The cards may have an Accept as well; the last one is taken as that of the opened meeting.
  await button(page, 'Accept').last().click();
  await expect(page.getByText('You accepted this invitation')).toBeVisible();
  await button(page, 'Back').click();
  await accept(page, 'Second rounds').click();
  // One answer came from the meeting and one from the card. A second tap that was held back would
  // leave it at one.
  await expect.poll(() => sent(hospital)).toHaveLength(2);
});
