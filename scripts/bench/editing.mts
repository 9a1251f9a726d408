/*
 * Times the forms of a meeting and of an absence, each in a page of its own, and prints the
 * figures through note. The meeting run first opens and closes an empty form many times, then
 * picks a recurrence, then types in the title of an existing meeting whose guest list is answered
 * with 100 copies. Both runs wait with startToEnd before their first timed tap, so that loading in
 * the background doesn't count.
 */
import type { Route } from '@playwright/test';
import { measureKeys, measureOpening, note, open, startToEnd, tap } from './tools.mts';

/** More people than anybody invites one by one. */
async function fillAttendees(route: Route) {
  const response = await route.fetch();
  const [attendee] = await response.json();
  // The ids run from 1000 to 1099, so no two copies share one.
  const json = Array.from({ length: 100 }, (_, id) => ({
    ...attendee,
    account: { ...attendee?.account, id: id + 1000 },
  }));
  await route.fulfill({ response, json: attendee ? json : [] });
}

export async function measureMeetingForm() {
  const page = await open(async (opened) => {
    await opened.route('**/attendees/*', fillAttendees);
  });
  const add = page.getByRole('button', { name: 'Add', exact: true });
  const title = page.getByPlaceholder('Add event title');
  const openForm = async () => {
    await add.click();
    return tap(page.getByRole('button', { name: 'Create an event' }), '//input[@placeholder="Add event title"]');
  };
  const close = async () => {
    await page.getByRole('button', { name: 'Cancel' }).click();
    await title.waitFor({ state: 'detached' });
  };
  await startToEnd(add);
  await measureOpening(page, 'A new meeting', openForm, close);

  await openForm();
  await page.getByRole('button', { name: 'Add event recurrence' }).click();
  await page.waitForTimeout(750);
  // The radio says Everyday and the awaited text is Every day, so the label of the radio itself
  // can't end the wait.
  const everyDay = await tap(page.getByRole('radio', { name: 'Everyday' }), '//*[text()="Every day"]');
  note('A new meeting: a recurrence', everyDay, 'ms');
  await close();
  await page.waitForTimeout(750);

  await page.getByRole('button', { name: 'Case review' }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  await title.waitFor();
  await title.focus();
  await measureKeys(page, 'A meeting with 100 guests: a key in its title');
}

export async function measureAbsence() {
  const page = await open();
  const add = page.getByRole('button', { name: 'Add', exact: true });
  await startToEnd(add);
  await add.click();
  await page.getByRole('button', { name: 'Add an absence' }).click();
  const group = page.getByRole('switch', { name: 'EMERG' });
  await startToEnd(group);
  const isOn = '//*[@role="switch"][@aria-label="EMERG"][@aria-checked="true"]';
  note('An absence: a group takes part', await tap(group, isOn), 'ms');
}
