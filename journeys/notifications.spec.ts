/*
 * Works through the notification centre, where cards wait for an answer, and checks when a card
 * goes, stays or comes back. The helpers find a card by its text, scroll to it and press its
 * buttons; `hospital` delays or refuses answers, and acts as other people who invite, move or
 * withdraw. Many tests are about timing: an answer still on its way, a second tap, or a change
 * made by someone else meanwhile. The recorded requests tell how often the lists were loaded and
 * which answers were really sent.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, type Hospital, test } from './fixtures';
import { button } from './shifts';
import { tapTwice } from './taps';

/**
 * Matches the list requests whatever their query is, so pages and activities come out together.
 */
const lists = 'GET api/v2/notifications';
const toast = 'The application has encountered an unknown error.';

/**
 * A pattern with the `s` flag can reach across the line breaks of a card, from its heading down to
 * a name or an hour.
 */
const card = (page: Page, text: string | RegExp) => page.getByRole('article').filter({ hasText: text });
/**
 * Looks inside the given card only, as other cards have buttons of the same name.
 */
const answer = (of: Locator, name: string) => of.getByRole('button', { name, exact: true });
/**
 * This tab also serves as the sign that the centre is on screen, after opening it or coming back
 * to it.
 */
const count = (page: Page) => page.getByRole('tab', { name: /^Action required/ });

/**
 * The bell's label goes on with a number, as in "Notifications 24", so only its beginning is
 * matched.
 */
async function openCentre(page: Page) {
  await page
    .getByRole('button', { name: /^Notifications/ })
    .first()
    .click();
  await expect(count(page)).toBeVisible();
}

/** Scrolls through the cards until that one is in view. */
async function find(page: Page, wanted: Locator) {
  await expect(page.getByRole('article').first()).toBeVisible();
  // The wheel acts on what lies under the pointer, so the pointer has to rest on the list before
  // it is turned.
  await page.getByRole('article').first().hover();
  await expect(async () => {
    // Looks before it scrolls, in steps of 300 pixels, so that a card already there isn't passed.
    // The half second after each step gives further cards time to be drawn or loaded.
    if (!(await wanted.first().isVisible())) await page.mouse.wheel(0, 300);
    await expect(wanted.first()).toBeVisible({ timeout: 500 });
  }).toPass();
  // A card can count as visible while it lies outside the window, so it is brought in at the end.
  await wanted.first().scrollIntoViewIfNeeded();
}

/**
 * The queries of all list requests so far, oldest first. The tests count them to see when the page
 * loads again.
 */
const queries = async (hospital: Hospital) => (await hospital.requests(lists)).map(({ query }) => query);

// The number of list requests is followed all the way: 2 after the start, 4 once the centre is
// open, 5 with the second page, and 8 after a look at a meeting.
test('the bell opens what waits for an answer, and its second page comes near the end', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  const first = { page: '1', per_page: '20' };
  // The start has loaded them once.
  await expect.poll(() => queries(hospital)).toEqual([first, { ...first, logs: 'true' }]);
  await openCentre(page);
  await expect.poll(() => queries(hospital)).toHaveLength(4);
  expect((await queries(hospital)).slice(2)).toEqual([first, { ...first, logs: 'true' }]);

  await find(page, card(page, 'Journal club'));
  await expect.poll(() => queries(hospital)).toHaveLength(5);
  expect((await queries(hospital))[4]).toEqual({ page: '2', per_page: '20' });
  // Far more than the rest of the list, so its end is reached. The count staying at 5 shows that
  // no third page is asked for.
  await page.mouse.wheel(0, 9000);
  const last = card(page, 'Department meeting');
  await expect(last).toBeVisible();
  expect(await queries(hospital)).toHaveLength(5);

  // Who looks closer comes back to the same place: both pages are loaded again, and the activities.
  await last.getByText('Department meeting').click();
  await button(page, 'Back').click();
  await expect.poll(() => queries(hospital)).toHaveLength(8);
  await expect(last).toBeInViewport();
});

test('a free shift is taken where one reads of it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openCentre(page);
  const offer = card(page, 'Trauma room');
  await expect(offer).toContainText('MARKETPLACE ASSIGN OFFER');
  await expect(offer).toContainText('Transfer initiated by Ines Caron');
  await answer(offer, 'Take').click();
  await expect(offer).toHaveCount(0);
  // Any answer to a shift or absence goes to this address, so the single match also shows that
  // nothing else was sent.
  const sent = (await hospital.requests()).filter(({ path }) => path.startsWith('api/v2/change_requests/'));
  expect(sent).toMatchObject([{ method: 'PATCH', body: { action: 'take', for_account_id: 101 } }]);
  await button(page, 'Close').click();
  await expect(page.getByRole('button', { name: 'Notifications 24' })).toBeVisible();
});

test('a shift is offered for the one that is wanted, and the card goes only then', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openCentre(page);
  const request = card(page, /TRADE REQUESTED.*Ann Lee/s);
  await find(page, request);
  await answer(request, 'Offer').click();
  // The centre has a Close of its own; the last one belongs to what has opened over it. Closing
  // that sends no offer, so the card must still take one.
  await button(page, 'Close').last().click();
  await expect(answer(request, 'Offer')).toBeVisible();

  await answer(request, 'Offer').click();
  await page
    .getByRole('button', { name: /Acute care/ })
    .last()
    .click();
  await button(page, 'Send').click();
  await expect(request).toHaveCount(0);
  // The address names both the request and the shift offered for it, which tells this offer from a
  // plain answer to the request.
  const sent = (await hospital.requests()).filter(({ path }) =>
    /change_requests\/\d+\/schedule_events\/\d+$/.test(path),
  );
  expect(sent).toMatchObject([{ method: 'PATCH' }]);
});

/** Taps an answer, and the same place again just after its card has gone. */
const answerTwice = (of: Locator, name: string) =>
  tapTwice(answer(of, name), 200, async () => (await of.count()) === 0);

/**
 * Collects the bodies sent to change requests, in order, and drops all else. What `hospital.as`
 * sends for other people is recorded too, so a test has to expect those entries as well.
 */
const answersGiven = async (hospital: Hospital) =>
  (await hospital.requests()).flatMap(({ path, body }) => (path.startsWith('api/v2/change_requests/') ? [body] : []));

test('an absence declined with two taps leaves that of the next person alone', async ({ signIn, hospital }) => {
  const page = await signIn('ines.caron', '/?notifications=1');
  // The card below has to be loaded first: it moves up into the place of the answered one, where
  // the second tap then lands.
  const below = card(page, /ABSENCE TO APPROVE.*Requested by Ada Moreau/s);
  await find(page, below);
  await answerTwice(card(page, /ABSENCE TO APPROVE.*Requested by Luc Gagnon/s), 'Decline');
  await expect(below).toBeVisible();
  // Two taps, but one answer, given by account 105. A second entry would mean that the next
  // person's absence was declined unseen.
  expect(await answersGiven(hospital)).toEqual([{ action: 'decline', for_account_id: 105 }]);
});

test('an absence that was taken back goes while one reads why it can’t be approved', async ({ signIn, hospital }) => {
  const page = await signIn('ines.caron', '/?notifications=1');
  const below = card(page, /ABSENCE TO APPROVE.*Requested by Ada Moreau/s);
  await find(page, below);
  // The number of Luc's request isn't known beforehand, so it is looked up in the same list that
  // the page shows, by kind and by his account, 102. Not every topic has an account.
  const { body } = await (await hospital.as('ines.caron')).ask('GET api/v2/notifications?page=1&per_page=50');
  const { topic } = body.data.notifications.find(
    (entry: { kind: string; topic: { account?: { id: number } } }) =>
      entry.kind === 'absence_to_approve' && entry.topic.account?.id === 102,
  );
  const luc = await hospital.as('luc.gagnon');
  // Withdrawn after the page has loaded its cards, so that the page still offers Approve for it.
  await luc.ask(`PATCH api/v2/change_requests/${topic.changeRequestId}`, { action: 'cancel', for_account_id: 102 });

  await answerTwice(card(page, /ABSENCE TO APPROVE.*Requested by Luc Gagnon/s), 'Approve');
  await expect(page.getByText(/the transaction was cancelled in the meantime/)).toBeVisible();
  await expect(below).toBeVisible();
  // The first entry is Luc's own withdrawal from above, the second the approval tried in the page.
  // The second tap has added none.
  expect(await answersGiven(hospital)).toMatchObject([{ action: 'cancel' }, { action: 'approve' }]);
});

test('who looks at a meeting first comes back to the list, without its card once it is answered', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('rosa.nilsen', '/?notifications=1');
  const invitation = card(page, 'Ward round');
  await find(page, invitation);
  await invitation.getByText('Ward round').click();
  await expect(page.getByText('Ward 2')).toBeVisible();
  const [asked] = await hospital.requests('GET api/v2/meeting_events/404');
  // The meeting is a series, so the detail has to ask for the very day named on the card.
  expect(asked?.query.selected_date).toContain('2026-12-23T07:15');

  // The cards behind the detail have Accept buttons too; the last one is that of the detail.
  await button(page, 'Accept').last().click();
  await page.getByRole('dialog').getByRole('button').first().click();
  await expect(page.getByText('You accepted this invitation')).toBeVisible();
  await button(page, 'Back').click();
  // The list has to be back before the missing card means anything.
  await expect(count(page)).toBeVisible();
  await expect(invitation).toHaveCount(0);
});

test('a meeting takes no second answer while the one given on its card is on its way', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openCentre(page);
  const invitation = card(page, 'Department meeting');
  await find(page, invitation);
  // Keeps the card's answer on its way while the detail is opened from the same card. The detail
  // must know of it and lock Decline until the service has replied.
  await hospital.fault({ method: 'PATCH', path: 'api/v2/accounts/101/events/401', delay: 15_000 });
  await answer(invitation, 'Accept').click();
  await invitation.getByText('Department meeting').click();
  await expect(button(page, 'Decline').last()).toBeDisabled();
  await hospital.endFaults();
  await expect(page.getByText('You accepted this invitation')).toBeVisible();
});

test('an answer given in the meeting itself keeps no press on the next card from counting', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  const luc = await hospital.as('luc.gagnon');
  for (const [name, hour] of [['Second rounds', 18] as const, ['First rounds', 17] as const]) {
    // Hour 17 gives 17:00 to 18:00, and 18 gives 18:00 to 19:00, so the two meetings don't
    // overlap.
    const hours = { start: `2026-12-28T${hour}:00:00-05:00`, end: `2026-12-28T${hour + 1}:00:00-05:00` };
    await luc.ask('POST api/v2/accounts/102/events', { ...hours, name, attendees: [101], notify: true });
  }
  await openCentre(page);
  await card(page, 'First rounds').getByText('First rounds').click();
  // The new meetings have no number known in advance, so the fault covers all of this account's
  // events.
  await hospital.fault({ method: 'PATCH', path: 'api/v2/accounts/101/events/*', delay: 15_000 });
  await button(page, 'Accept').last().click();
  await button(page, 'Back').click();
  const next = answer(card(page, 'Second rounds'), 'Accept');
  await expect(next).toBeVisible();
  await hospital.endFaults();
  // The first card goes only now, when its answer comes through, and the next one may move. The
  // press that follows at once is meant for that next card and has to count, unlike the second of
  // two taps on a card.
  await expect(card(page, 'First rounds')).toHaveCount(0);
  await next.click();
  await expect(card(page, 'Second rounds')).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('of two propositions for a shift the other one goes when one is accepted', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openCentre(page);
  const propositions = card(page, /TRADE PROPOSAL.*Jan 2, 2027/s);
  // Waits for the second proposition, so that both are there before one is accepted.
  await find(page, propositions.nth(1));
  await answer(propositions.first(), 'Accept').click();
  await expect(propositions).toHaveCount(0);
  // The other card has gone without an answer of its own being sent.
  expect(await answersGiven(hospital)).toHaveLength(1);
});

test('a trade isn’t asked for once more while the answer given on its card is on its way', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openCentre(page);
  const offer = card(page, /TRANSFER OFFER.*Luc Gagnon/s);
  await find(page, offer);
  // Leaves three seconds in which the card can be tapped while its answer is on its way. The tap
  // must not open the trade: the card goes, and the centre is still on screen.
  await hospital.fault({ method: 'PATCH', path: 'api/v2/change_requests/*', delay: 3000 });
  await answer(offer, 'Accept').click();
  await offer.getByText('Evening').click();
  await expect(offer).toHaveCount(0);
  await expect(count(page)).toBeVisible();
});

test('a refused answer says so once, and can be given again', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openCentre(page);
  const invitation = card(page, 'Department meeting');
  await find(page, invitation);
  await hospital.fault({ method: 'PATCH', path: 'api/v2/accounts/101/events/401', status: 500 });
  // Loading the lists once asks for page 1 twice, for the cards and for the activities. The rise
  // by 2 below therefore stands for a single reload after the refusal.
  const firstPages = async () => (await queries(hospital)).filter(({ page: number }) => number === '1').length;
  const before = await firstPages();
  await answer(invitation, 'Accept').click();
  await expect(page.getByText(toast)).toBeVisible();
  await expect(answer(invitation, 'Accept')).toBeVisible();
  await expect(page.getByText(toast)).toHaveCount(0);
  await expect.poll(firstPages).toBe(before + 2);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a notification tapped above the open centre shows its card first', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openCentre(page);
  const luc = await hospital.as('luc.gagnon');
  const hours = { start: '2026-12-28T17:00:00-05:00', end: '2026-12-28T18:00:00-05:00' };
  // Created while the centre is already open, so the card comes in while other cards are shown.
  // Tapping the notification has to bring it into view without any scrolling.
  await luc.ask('POST api/v2/accounts/102/events', { ...hours, name: 'Night rounds', attendees: [101], notify: true });
  await page.getByText('Open your notifications to answer.').click();
  await expect(card(page, 'Night rounds')).toBeInViewport();
});

test('the open centre shows a meeting at the hour to which it was just moved', async ({ signIn, hospital }) => {
  const luc = await hospital.as('luc.gagnon');
  const meeting = { name: 'Night rounds', attendees: [101], notify: true };
  // Builds a meeting of one hour: 17 gives 17:00 to 18:00, and 21 gives 21:00 to 22:00.
  const at = (hour: number) => ({ start: `2026-12-28T${hour}:00:00-05:00`, end: `2026-12-28T${hour + 1}:00:00-05:00` });
  const { body } = await luc.ask('POST api/v2/accounts/102/events', { ...meeting, ...at(17) });
  const page = await signIn('ada.moreau');
  await openCentre(page);
  await expect(card(page, 'Night rounds')).toContainText('17:00 - 18:00');
  await luc.ask(`PUT api/v2/accounts/102/events/${body.id}`, { ...meeting, ...at(21) });
  await expect(card(page, /Night rounds.*21:00 - 22:00/s)).toBeVisible();
  // The moved meeting replaces its old card; a second one beside it would leave the reader with
  // two hours to choose from.
  await expect(card(page, 'Night rounds')).toHaveCount(1);
});

test('an invitation to a series that was cut names its last day', async ({ signIn, hospital }) => {
  const luc = await hospital.as('luc.gagnon');
  const hours = { start: '2026-12-28T17:00:00-05:00', end: '2026-12-28T18:00:00-05:00' };
  const rounds = { ...hours, name: 'Night rounds', attendees: [101], notify: true, rrule: 'FREQ=WEEKLY;BYDAY=MO' };
  const { body } = await luc.ask('POST api/v2/accounts/102/recurrent_events', rounds);
  // December 28, 2026 is a Monday, so the series falls on January 4, 11, 18 and 25. Cutting it
  // from January 25 on leaves January 18 as its last day.
  const cut = 'answer_kind=current_and_next&selected_date=2027-01-25T17:00:00-05:00';
  await luc.ask(`DELETE api/v2/meeting_events/${body.id}/recurring?${cut}`, {});
  const page = await signIn('ada.moreau');
  await openCentre(page);
  await expect(card(page, 'Night rounds')).toContainText('until January 18, 2027');
});

test('who has never got the lists can ask for them again', async ({ signIn, hospital }) => {
  // Enough failures to outlast the repeated requests, until they are lifted below.
  await hospital.fault({ path: 'api/v2/notifications', status: 500, times: 99 });
  const page = await signIn('ada.moreau', '/?notifications=1');
  await expect(button(page, 'Retry').first()).toBeVisible();
  // A list that couldn't be loaded must not pass for an empty one.
  await expect(page.getByText('No action required')).toHaveCount(0);
  await hospital.endFaults();
  await button(page, 'Retry').first().click();
  await expect(card(page, 'Trauma room')).toBeVisible();
});
