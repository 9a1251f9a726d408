import { dayOf } from '../frame/time';
import type { Store } from '../store';
import { addMeetings } from './meetings';
import { Roster } from './schedules';

const ada = 101;
const [emergency, cardiology, radiology] = [11, 12, 14];

/** Whoever works, meets and is away: the main user's calendar by hand, everybody else's by the weekly pattern. */
export function addCalendars(store: Store): void {
  const today = dayOf(store.clock.now());
  const roster = new Roster(store, today);
  addOwnShifts(roster);
  // Around these days she takes her turns in cardiology like the others.
  roster.fill((accountId, groupId, day) => accountId !== ada || (groupId === cardiology && (day < -1 || day > 24)));
  addMeetings(store, today);
}

function addOwnShifts(roster: Roster): void {
  const work = roster.assign.bind(roster, ada);
  work(cardiology, 0, 'Acute care');
  work(emergency, 0, 'On-call');
  work(cardiology, 1, 'Acute care', {
    splittable: true,
    traineeIds: [14, 16],
    note: 'Handover in room 3, ten minutes early.',
    comment: 'Two residents come along for the rounds.',
  });
  work(cardiology, 2, 'Acute care', { transferable: false });
  work(cardiology, 3, 'Evening', { unassignable: true });
  work(emergency, 4, 'Acute care', { remote: true, annotation: 'AM' });
  for (const day of [5, 6, 7, 8, 11, 12, 13, 14, 15, 16, 19]) work(cardiology, day, 'Acute care');
  for (const day of [9, 10]) work(emergency, day, 'Acute care');
  work(radiology, 18, 'Acute care');
}
