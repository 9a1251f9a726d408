import type { Page } from '@playwright/test';
import { expect, type Hospital } from './fixtures';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
export const title = (page: Page, name: string) =>
  expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
export const calendar = (page: Page) => title(page, 'My calendar');

/** The link to the shift that somebody holds on that day, the first one unless it is named. */
export async function linkTo(hospital: Hospital, name: string, day: string, shift?: string) {
  const person = await hospital.as(name);
  const { body } = await person.ask(`GET api/v2.2/schedule_events/?startDate=${day}&endDate=${day}`);
  const { id } = body.events.schedules.find(
    (other: { name: string; startTime: string; account?: { id: number } }) =>
      (!shift || other.name === shift) && other.startTime.startsWith(day) && other.account?.id === person.id,
  );
  return `/calendars/all?scheduleEventId=${id}`;
}

/** The application as the link opens it. Its start takes the longest on a busy machine. */
export async function follow(signIn: (name: string, link: string) => Promise<Page>, link: string) {
  const page = await signIn('ada.moreau', link);
  await button(page, 'Back').waitFor();
  return page;
}
