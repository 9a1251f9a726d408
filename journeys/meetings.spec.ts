/*
 * Drives the calendar in a browser as an invited or inviting colleague, and checks what a
 * meeting's detail shows when it is answered, moved, cancelled, handed over or closed to the
 * reader. The tests sign in, open a meeting from the agenda or by its address, then act in the
 * page while `hospital` plays the other side: it delays or refuses requests, or changes the
 * meeting as somebody else. What the page shows is compared with the requests that `hospital`
 * recorded. The order matters: a detail has to be loaded before the meeting changes behind it, and
 * a fault has to be set before the tap that is to meet it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

/**
 * A name given as a string matches any part of a button's label, so a row is found although its
 * label may hold more than the meeting's name.
 */
const rows = (page: Page, name: string) => page.getByRole('button', { name });
/** What waits for an answer is hatched in the calendar. */
const hatching = (page: Page, name: string) => rows(page, name).first().locator('img');
/**
 * Leaves an open detail for the calendar it was opened from.
 */
const goBack = (page: Page) => page.getByRole('button', { name: 'Back' }).click();
/**
 * Starts from the tab, so it also works a second time in the same test, after `goBack`. The day is
 * given without its weekday, since part of the label is enough; `first()` then takes the topmost
 * row of that name.
 */
const openMeeting = async (page: Page, name: string, day = 'December 21, 2026') => {
  await page.getByRole('tab', { name: 'Agenda' }).click();
  // A list that no hand has moved returns to the chosen day whenever its items come again.
  await page.getByRole('button', { name: day }).click();
  await rows(page, name).first().click();
};

// The text has 10 seconds to appear while the service is held for 15, so it can't come from the
// service's reply: the page has to show the answer ahead of it.
test('an accepted invitation says so at once, and in the calendar', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Department meeting');
  await hospital.fault({ method: 'PATCH', path: 'api/v2/accounts/*/events/*', delay: 15_000 });
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByText('You accepted this invitation')).toBeVisible({ timeout: 10_000 });

  // Lifts the delay, so that the answer can come through. The recorded list has to match in length
  // as well, so a second PATCH for the same tap would fail here.
  await hospital.endFaults();
  await expect
    .poll(() => hospital.requests('PATCH api/v2/accounts/101/events/401'))
    .toMatchObject([{ body: { answer: true }, status: 204 }]);
  await goBack(page);
  await expect(hatching(page, 'Department meeting')).toHaveCount(0);
});

// The first answer is still held when the detail opens for the second time. The reopened detail
// therefore has to know of an answer that the service hasn't confirmed yet, and must not offer
// Accept again.
test('an answer on a slow line counts where the meeting has been opened again', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Department meeting');
  await hospital.fault({ method: 'PATCH', path: 'api/v2/accounts/*/events/*', delay: 15_000 });
  await page.getByRole('button', { name: 'Accept' }).click();
  await goBack(page);
  await openMeeting(page, 'Department meeting');
  await expect(page.getByText('You accepted this invitation')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Accept' })).toHaveCount(0);
});

test('an open invitation shows the answer that was given elsewhere since', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Department meeting');
  await page.getByRole('button', { name: 'Accept' }).click();
  // Waits until the first answer is settled. Otherwise it could still be on its way when the
  // opposite answer is sent below, and the last one to arrive would win.
  await expect(page.getByRole('button', { name: 'Modify' })).toBeEnabled();
  const ada = await hospital.as('ada.moreau');
  // Sent beside the page, as from another device of the same person. Nothing is tapped in the page
  // afterwards: the push alone has to make the open detail load the answer again.
  await ada.ask(`PATCH api/v2/accounts/${ada.id}/events/401`, { answer: false });
  await hospital.push(ada.id, { title: 'Ines', body: 'A new schedule' });
  await expect(page.getByText('You declined this invitation')).toBeVisible();
});

test('a name of any length leaves room for the answers', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  // Only the detail gets the long name, 19 characters 55 times, or 1045 in all. The agenda keeps
  // the short one, by which `openMeeting` finds the row. The route has to stand before the meeting
  // is opened, as the detail is requested then.
  await page.route('**/api/v2/meeting_events/401*', async (route) => {
    const answer = await route.fetch();
    await route.fulfill({ json: { ...(await answer.json()), name: 'Department meeting '.repeat(55) } });
  });
  await openMeeting(page, 'Department meeting');
  // The name twice in a row occurs only in the replaced answer, so this shows that the long name
  // is really on the page before the place of the button is checked.
  await expect(page.getByRole('heading', { name: 'Department meeting Department meeting' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Accept' })).toBeInViewport();
});

test('an answer that the service refuses is taken back', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Department meeting');
  // A fault without `times` hits one request. The answer shown ahead of the service has to be
  // withdrawn in the detail, where Accept comes back, and in the calendar, where the row is
  // hatched again.
  await hospital.fault({ method: 'PATCH', path: 'api/v2/accounts/*/events/*', status: 500 });
  await page.getByRole('button', { name: 'Decline' }).click();
  await expect(page.getByText('The application has encountered an unknown error.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Accept' })).toBeVisible();
  await goBack(page);
  await expect(hatching(page, 'Department meeting')).toHaveCount(1);
});

// Each entry makes a test of its own. The last two values build the address of the organizer's
// change: a day of a series needs `answer_kind=current`, so that the other days stay where they
// are.
for (const [what, name, day, path, query] of [
  ['a meeting', 'Department meeting', 'December 21, 2026', 'events/401', ''],
  ['a day of a series', 'Journal club', 'December 22, 2026', 'recurrent_events/402', 'answer_kind=current'],
] as const) {
  test(`who answers ${what} that was moved meanwhile is asked again`, async ({ signIn, hospital }) => {
    const page = await signIn('ada.moreau');
    await openMeeting(page, name, day);
    // The organizer's name comes with the loaded detail. Without this wait the page might load the
    // meeting after it was moved, and the answer would no longer be given for an outdated hour.
    await expect(page.getByText('Organizer')).toBeVisible();
    const organizer = await hospital.as(name === 'Journal club' ? 'omar.diaz' : 'alma.rivard');
    // `selected_date` names the day by the start it had before the move, 12:00 at -05:00, and not
    // by the new one.
    const change = `PUT api/v2/accounts/${organizer.id}/${path}?${query}&selected_date=2026-12-22T12:00:00-05:00`;
    // 22:00 UTC is 17:00 at -05:00, the hour that the detail has to show further down.
    const [start, end] = ['2026-12-22T22:00:00.000Z', '2026-12-22T23:00:00.000Z'];
    // 101 is the reader's own account and has to stay among the attendees, or the move would
    // uninvite her. Nothing here asks for a notification, so the page learns of the move through
    // its own answer.
    const moved = await organizer.ask(change, { name, start, end, attendees: [organizer.id, 101] });
    // Makes a failed preparation show up here, and not as a missing message in the page.
    expect(moved.status).toBeLessThan(300);

    await page.getByRole('button', { name: 'Accept' }).click();
    // Only the day of a series brings up the question which days are meant.
    if (query) await page.getByRole('button', { name: 'This event only' }).click();
    await expect(page.getByText('This meeting no longer takes place at that time.')).toBeVisible();
    await page.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByText('Tuesday, December 22, 2026, 17:00')).toBeVisible();
    // The Accept given for the old hour hasn't counted, so both answers are open again. For the
    // series, too, Decline now goes through without asking which days are meant.
    await page.getByRole('button', { name: 'Decline' }).click();
    await expect(page.getByText('You declined this invitation')).toBeVisible();
  });
}

test('who reads a day of a series while it is moved is told, and answers that day', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Journal club', 'December 22, 2026');
  await expect(page.getByText('Organizer')).toBeVisible();
  const omar = await hospital.as('omar.diaz');
  const day = 'answer_kind=current&selected_date=2026-12-22T12:00:00-05:00';
  const [start, end] = ['2026-12-22T22:00:00.000Z', '2026-12-22T23:00:00.000Z'];
  // With `notify` set, the open page hears of the change by itself: the message below appears
  // before anything is tapped. The tests that leave it out, or set it to false, need an answer to
  // bring the change to light.
  const change = { name: 'Journal club', start, end, attendees: [omar.id, 101], notify: true };
  await omar.ask(`PUT api/v2/accounts/${omar.id}/recurrent_events/402?${day}`, change);
  await expect(page.getByText('This meeting no longer takes place at that time.')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('Tuesday, December 22, 2026, 17:00')).toBeVisible();
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByText('You accepted this invitation')).toBeVisible();
  // Checked again after the answer, since the detail loads anew and must stay with the moved day
  // at 17:00 instead of falling back to the hour of the series.
  await expect(page.getByText('Tuesday, December 22, 2026, 17:00')).toBeVisible();
});

test('who reads a day of a series while it is cancelled is told, and sees no other day in its place', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Journal club', 'December 22, 2026');
  await expect(page.getByText('Organizer')).toBeVisible();
  const day = 'answer_kind=current&selected_date=2026-12-22T12:00:00-05:00';
  // `answer_kind=current` takes out December 22 alone; the series goes on, which is why another
  // day could slip into the open detail.
  await (await hospital.as('omar.diaz')).ask(`DELETE api/v2/meeting_events/402/recurring?${day}`, { notify: true });
  await expect(page.getByText('This meeting has been cancelled.')).toBeVisible();
  // The pattern covers December 20 to 29 at 12:00, and so both the cancelled day and the next one
  // of the series, December 29.
  await expect(page.getByText(/December 2\d, 2026, 12:00/)).toHaveCount(0);
  for (const name of ['Accept', 'Decline']) await expect(page.getByRole('button', { name })).toHaveCount(0);
});

test('who is uninvited while they read a meeting is told', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Department meeting');
  await expect(page.getByText('Organizer')).toBeVisible();
  const alma = await hospital.as('alma.rivard');
  const [start, end] = ['2026-12-21T15:00:00.000Z', '2026-12-21T16:00:00.000Z'];
  // The attendees sent with a change replace the former ones. Leaving out 101 is what uninvites
  // the reader; the meeting itself goes on existing, so the message differs from that of a
  // cancellation.
  const others = { name: 'Department meeting', start, end, attendees: [alma.id], notify: true };
  await alma.ask(`PUT api/v2/accounts/${alma.id}/events/401`, others);
  await expect(page.getByText('You cannot access this event.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Accept' })).toHaveCount(0);
});

test('who answers a meeting that was cancelled meanwhile is told', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Department meeting');
  await expect(page.getByText('Organizer')).toBeVisible();
  // Without a notification the open detail still offers Accept. The cancellation has to come out
  // through the answer, which the service can no longer take.
  await (await hospital.as('alma.rivard')).ask('DELETE api/v2/meeting_events/401', { notify: false });
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByText('This meeting has been cancelled.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Accept' })).toHaveCount(0);
});

test('who declines one meeting of a series still has to answer the others', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Journal club', 'December 22, 2026');
  await page.getByRole('button', { name: 'Decline' }).click();
  await expect(page.getByText('This event is recurring, decline :')).toBeVisible();
  await page.getByRole('button', { name: 'This event only' }).click();
  await expect(page.getByText('You declined this invitation')).toBeVisible();
  // The scope and the day travel in the query: `no_current` declines a single day, and
  // `selected_datetime` says which, by its start. Exactly one such request may have been sent.
  await expect
    .poll(() => hospital.requests('PATCH api/v2/accounts/101/recurrent_events/402'))
    .toMatchObject([{ query: { answer_kind: 'no_current', selected_datetime: '2026-12-22T12:00:00-05:00' } }]);

  await goBack(page);
  await page.getByRole('button', { name: 'Tuesday, December 29, 2026' }).click();
  // The row of December 22 has the same name and may still stand above in the list, so the last
  // one is taken. The hour and date checked next prove that it is the right day.
  await rows(page, 'Journal club').last().click();
  await expect(page.getByText('Tuesday, December 29, 2026, 12:00')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Accept' })).toBeVisible();
});

test('a meeting of one’s own is cancelled, and its guests hear of it', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Case review', 'December 24, 2026');
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByText('Do you wish to notify the guests of this cancellation?')).toBeVisible();
  await page.getByRole('button', { name: 'Notify' }).click();
  await expect(page.getByText('Are you sure you want to delete this event?')).toBeVisible();

  // The service may fail first: the meeting stays open, to be deleted again.
  await hospital.fault({ method: 'DELETE', path: 'api/v2/meeting_events/405', status: 503, times: 1 });
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('Impossible to remove this event')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('button', { name: 'Notify' }).click();
  await page.getByRole('button', { name: 'Delete' }).click();

  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  // Waits for a row that has to be there. Only then does the missing one count as deleted, and not
  // as a list that is still loading.
  await expect(rows(page, 'Department meeting')).toBeVisible();
  await expect(rows(page, 'Case review')).toHaveCount(0);
  expect(await hospital.requests('DELETE api/v2/meeting_events/405')).toMatchObject([
    { status: 503 },
    { body: { notify: true }, status: 204 },
  ]);
});

test('a detail closes when its meeting has been deleted, also behind another tab', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  await openMeeting(page, 'Ward round');
  // Holds the deletion, so that the detail is still open when the tab changes. It then has to
  // close while it is out of sight, and the agenda must show the calendar on return.
  await hospital.fault({ method: 'DELETE', path: 'api/v2/meeting_events/404/recurring', delay: 15_000 });
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('button', { name: 'All events' }).click();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await hospital.endFaults();
  await expect
    .poll(() => hospital.requests('DELETE api/v2/meeting_events/404/recurring'))
    .toMatchObject([{ status: 204 }]);
  await page.getByRole('tab', { name: 'Agenda' }).click();
  await expect(page.getByRole('heading', { name: 'My calendar' })).toBeVisible();
  await expect(rows(page, 'Department meeting')).toBeVisible();
  await expect(rows(page, 'Ward round')).toHaveCount(0);
});

test('who takes a meeting over owns it from then on', async ({ signIn, hospital }) => {
  const page = await signIn('ada.moreau');
  // The address opens the detail directly, without the agenda.
  await page.goto('/calendars/all?meetingId=411');
  await expect(page.getByText('Luc Gagnon wishes to transfer the ownership of this event to you.')).toBeVisible();
  await hospital.fault({ method: 'PATCH', path: 'api/v2/meeting_events/411/ownership_transfer', status: 500 });
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByText('Impossible to transfer ownership')).toBeVisible();
  // The one refusal is used up, so this second try succeeds. Edit, which is offered to the owner,
  // then takes the place of the answers.
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByRole('button', { name: 'Edit' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Accept' })).toHaveCount(0);
});

test('a meeting whose guests can’t be loaded is not edited, since that would uninvite them', async ({
  signIn,
  hospital,
}) => {
  const page = await signIn('ada.moreau');
  // Two requests for the guests fail in a row, so asking once more doesn't help either. A change
  // sends the full list of attendees, and one sent without them would leave everybody out, as in
  // the test of the uninvited reader.
  await hospital.fault({ path: 'api/v2/attendees/405', status: 500, times: 2 });
  await openMeeting(page, 'Case review', 'December 24, 2026');
  await page.getByRole('button', { name: 'Edit' }).click();
  await expect(page.getByText('Oops. An unexpected error occurred.')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  // The refusal concerns editing alone: removing the meeting stays possible and still asks about
  // the guests.
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByText('Do you wish to notify the guests of this cancellation?')).toBeVisible();
});

test('a meeting of others can’t be seen, changed or removed', async ({ signIn }) => {
  const page = await signIn('ada.moreau');
  await page.goto('/calendars/all?meetingId=403');
  await expect(page.getByText('You cannot access this event.')).toBeVisible();
  // Back is awaited first, so that the missing buttons are looked for on a page that has finished
  // drawing its message.
  await expect(page.getByRole('button', { name: 'Back' })).toBeVisible();
  for (const name of ['Edit', 'Remove', 'Accept']) await expect(page.getByRole('button', { name })).toHaveCount(0);
});
