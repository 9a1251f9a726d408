import { forgetTrade } from '../calendar/shifts/notices';
import type { ShiftFacts } from '../calendar/shifts/shifts';
import type { TradeFacts } from '../calendar/shifts/trades';
import { dayOf, hour } from '../frame/time';
import { noticesOf } from '../notifications/notifications';
import type { Store } from '../store';
import { addAbsences } from './absences';
import { addMeetings } from './meetings';
import { Roster } from './schedules';
import { addTasks } from './tasks';
import { addTrades, fillMarketplace } from './trades';

const ada = 101;
const [emergency, cardiology, intensiveCare, radiology] = [11, 12, 13, 14];

/** Whoever works, meets and is away: the main user's calendar by hand, everybody else's by the weekly pattern. */
export function addCalendars(store: Store): void {
  const today = dayOf(store.clock.now());
  const roster = new Roster(store, today);
  const mine = addOwnShifts(roster);
  addTrades(store, roster, mine);
  fillEmergencyOfToday(store, roster);
  // Accents in searches of the hospital's console.
  roster.assign(4, intensiveCare, 0, 'On-call');
  // Around these days she takes her turns in cardiology like the others.
  roster.fill((accountId, groupId, day) => accountId !== ada || (groupId === cardiology && (day < -1 || day > 27)));
  addMeetings(store, today);
  addAbsences(store, today);
  const offers = fillMarketplace(store, today, mine(27));
  addTasks(store, today);
  hideOldOffers(store, offers);
}

/** One shift a day, by the day. */
function addOwnShifts(roster: Roster): (day: number) => ShiftFacts {
  const shifts = new Map<number, ShiftFacts>();
  const work = (groupId: number, day: number, name: string, facts?: Partial<ShiftFacts>) =>
    shifts.set(day, roster.assign(ada, groupId, day, name, facts));
  work(emergency, 0, 'On-call');
  work(cardiology, 0, 'Acute care');
  work(cardiology, 1, 'Acute care', {
    splittable: true,
    traineeIds: [14, 16],
    note: 'Handover in room 3, ten minutes early.',
    comment: 'Two residents come along for the rounds.',
  });
  work(cardiology, 2, 'Acute care', { transferable: false });
  work(cardiology, 3, 'Evening', { unassignable: true });
  work(emergency, 4, 'Acute care', { remote: true, annotation: 'AM', splittable: true, unassignable: true });
  for (const day of [5, 6, 7, 8, 11, 12, 13, 14, 15, 16, 19, 26, 27]) work(cardiology, day, 'Acute care');
  for (const day of [9, 10]) work(emergency, day, 'Acute care');
  work(cardiology, 17, 'Acute care', { splittable: true });
  work(radiology, 18, 'Acute care');
  return (day) => {
    const shift = shifts.get(day);
    if (!shift) throw new Error(`No shift on day ${day}`);
    return shift;
  };
}

/** Today the emergency department shows whatever a shift can have. */
function fillEmergencyOfToday(store: Store, roster: Roster): void {
  const now = store.clock.now();
  const replacement = (id: number, from: number, to: number, accountId?: number) => ({
    id,
    accountId,
    start: now + from * hour,
    end: now + to * hour,
  });
  roster.assign(13, emergency, 0, 'Duty physician', {
    remote: true,
    comment: 'I answer from home and can be there in twenty minutes.',
    assistantNote: 'Call the mobile first, then the pager.',
    replacements: [
      replacement(1, -3, -1, 2),
      replacement(2, -0.5, 1, 1),
      replacement(3, 2, 3, 9),
      replacement(4, 4, 5),
    ],
  });
  roster.assign(2, emergency, 0, 'Ward', { annotation: 'Beds A' });
  roster.assign(1, emergency, 0, 'Ward', { note: 'Leaves at three.' });
  roster.assign(9, emergency, 0, 'Ward', { traineeIds: [14, 15, 16] });
  roster.assign(8, emergency, 0, 'Ward');
}

/** The main user has looked through part of the marketplace: so many actions are left to her. */
function hideOldOffers(store: Store, offers: TradeFacts[]): void {
  const excess = noticesOf(store, ada, false).length - 25;
  // She has answered the first one.
  for (const offer of offers.slice(1, 1 + excess)) forgetTrade(store, offer, ada);
}
