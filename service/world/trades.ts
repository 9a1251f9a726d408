/*
 * Builds the trades of shifts that the main user sees. `addTrades` plays a fixed list of steps,
 * each at its own time in the past, in which shifts are assigned, offered, proposed and answered.
 * `fillMarketplace` then picks shifts of colleagues by chance from those already in the store, so
 * the schedule has to be filled before it runs.
 */
import { engagements } from '../calendar/engagements';
import { isQualified, requirementOf, type ShiftFacts } from '../calendar/shifts/shifts';
import { openTrades, type TradeFacts } from '../calendar/shifts/trades';
import { answerTrade, offerShifts, proposeShift } from '../calendar/shifts/trading';
import type { ChangeRequestType } from '../entities/shifts';
import { addDays, type Day, hour, overlap, spanOfDays } from '../frame/time';
import type { Store } from '../store';
import { Chance } from './chance';
import type { Roster } from './schedules';

const [alma, ann, omar, dube, igor, emma, ravi, tom] = [1, 2, 3, 7, 12, 14, 15, 16];
const [ada, luc, mia, ines] = [101, 102, 103, 105];
const [emergency, cardiology, intensiveCare] = [11, 12, 13];

/** What the main user wants to give away or to get, and what she is asked for. `mine` are her shifts by the day. */
export function addTrades(store: Store, roster: Roster, mine: (day: number) => ShiftFacts): void {
  // Bound because `assign` reads the roster's own slots. Each call adds a shift, and it throws if
  // the group has no line of that name on the day: "Ward" exists only in emergency, while
  // cardiology has just the first six lines of the pattern.
  const shiftOf = roster.assign.bind(roster);
  /** Offers by the main user, one for each colleague. */
  const give = (day: number, types: ChangeRequestType[], colleagues: (number | undefined)[], comment = '') =>
    colleagues.map((receiverId) => offerShifts(store, ada, [mine(day)], { types, receiverId, comment }).id);
  // The reverse of `give`: somebody else offers to the main user. `wanted` names the shift of hers
  // that the holder would like in return.
  const ask = (holder: number, shifts: ShiftFacts[], types: ChangeRequestType[], wanted?: ShiftFacts) =>
    offerShifts(store, holder, shifts, { types, receiverId: ada, wantedShiftId: wanted?.id }).id;
  // One offer without a receiver. `give` makes an offer for each entry, so an empty list would
  // make none.
  const marketplace = [undefined];

  // The steps are functions so that nothing happens until the loop at the end runs them in this
  // order, with the clock set for each. Shifts assigned inside a step are therefore added at that
  // step's time too.
  const steps: (() => void)[] = [
    // Both are over: two completed trades and a withdrawn offer among the activities.
    () => answerTrade(store, ask(ann, [shiftOf(ann, cardiology, -1, 'Acute care')], ['transfer']), ada, 'accept'),
    () => {
      const shift = mine(17);
      // Gives away all but the first four hours: a shift from 08:00 to 16:00 would pass on 12:00
      // to 16:00. The shift must be longer than four hours, or no part is left.
      const part = { start: shift.start + 4 * hour, end: shift.end };
      const trade = offerShifts(store, ada, [shift], { types: ['transfer'], receiverId: dube, part });
      answerTrade(store, trade.id, dube, 'accept');
    },
    () => answerTrade(store, ask(omar, [shiftOf(omar, cardiology, 9, 'Evening')], ['transfer']), omar, 'cancel'),

    () => give(5, ['transfer'], [ann], 'My brother is in town.'),
    () => give(6, ['transfer'], [alma, omar, dube], 'Heart congress: who would like this one?'),
    () => give(7, ['exchange'], [ann, igor, luc]),
    () => {
      // `give` returns one id for each colleague, so with one colleague the id is there and the 0
      // only satisfies the type.
      const [id = 0] = give(8, ['exchange'], [omar], 'Any evening of yours suits me.');
      proposeShift(store, id, omar, shiftOf(omar, cardiology, 10, 'Evening').id);
    },
    () => {
      const [id = 0] = give(9, ['exchange'], [alma]);
      proposeShift(store, id, alma, shiftOf(alma, emergency, 11, 'Acute care').id);
    },
    () => {
      const [id = 0] = give(10, ['transfer'], [ann]);
      answerTrade(store, id, ann, 'accept');
    },
    () => give(11, ['marketplace', 'exchange', 'transfer'], marketplace),
    () => {
      const [id = 0] = give(12, ['marketplace', 'exchange'], marketplace);
      // Two colleagues propose a shift for the same offer, which is left without an answer.
      // "Consults" occurs twice a day, and `assign` takes the first, from 08:00 to 12:00.
      proposeShift(store, id, omar, shiftOf(omar, cardiology, 15, 'Evening').id);
      proposeShift(store, id, igor, shiftOf(igor, cardiology, 16, 'Consults').id);
    },
    () => {
      // The same shift stands in three offers at once, to Ann, to Omar and on the marketplace.
      give(13, ['exchange'], [ann]);
      give(13, ['transfer'], [omar]);
      give(13, ['marketplace', 'transfer'], marketplace);
    },
    () => {
      // All three shifts go into a single offer, unlike `give`, which puts one shift into each.
      const shifts = [14, 15, 16].map(mine);
      offerShifts(store, ada, shifts, {
        types: ['mass', 'transfer'],
        receiverId: ann,
        comment: 'Three days at the sea.',
      });
    },
    () => {
      // Luc must hold the shift before the offer can name it as the one wanted.
      const wantedShiftId = shiftOf(luc, cardiology, 18, 'Evening').id;
      offerShifts(store, ada, [mine(19)], { types: ['exchange', 'chosen_task'], receiverId: luc, wantedShiftId });
    },

    () => ask(luc, [shiftOf(luc, cardiology, 12, 'Evening')], ['transfer']),
    () => ask(ann, [shiftOf(ann, cardiology, 14, 'Evening')], ['exchange']),
    () => ask(omar, [shiftOf(omar, cardiology, 13, 'Evening')], ['exchange', 'chosen_task'], mine(1)),
    () => {
      const id = ask(igor, [shiftOf(igor, cardiology, 17, 'Evening')], ['exchange']);
      proposeShift(store, id, ada, mine(26).id);
    },
    () =>
      ask(
        alma,
        [18, 19, 20].map((day) => shiftOf(alma, cardiology, day, 'On-call')),
        ['mass', 'transfer'],
      ),

    // The resident's three, one of which an administrator has approved already.
    () => {
      const ward = (holder: number, day: number) => shiftOf(holder, emergency, day, 'Ward');
      offerShifts(store, mia, [ward(mia, 6)], { types: ['transfer'], receiverId: emma });
      offerShifts(store, ravi, [ward(ravi, 7)], { types: ['exchange'], receiverId: mia });
      // The order matters: Tom proposes a shift, Mia accepts it, and only then does Ines approve.
      const { id } = offerShifts(store, mia, [ward(mia, 9)], { types: ['exchange'], receiverId: tom });
      proposeShift(store, id, tom, ward(tom, 10).id);
      answerTrade(store, id, mia, 'accept');
      answerTrade(store, id, ines, 'approve');
    },
  ];
  // 20 steps, 2.5 hours apart: the first lies 50 hours back, the last 2.5. A new step moves all
  // those before it further into the past.
  steps.forEach((step, index) => {
    store.clock.at(store.clock.now() - (steps.length - index) * 2.5 * hour, step);
  });
}

const marketOffers: ChangeRequestType[][] = [
  ['marketplace', 'exchange'],
  ['marketplace', 'transfer'],
  ['marketplace', 'exchange', 'transfer'],
];

/** The accounts that one logs in with don't offer anything by chance. */
const isColleague = (store: Store, id: number) => store.account(id).confirmed && (id < 101 || id > 200);

/** 24 shifts of colleagues, one a day, the earliest offer first. For that one the main user has proposed one of hers. */
export function fillMarketplace(store: Store, today: Day, proposed: ShiftFacts): TradeFacts[] {
  const chance = new Chance('trades');
  const main = store.account(ada);
  // Read once, before the first offer. It reaches one day past the last shift on day 24, because a
  // night shift that begins then ends on day 25.
  const engaged = engagements(store, ada, spanOfDays(today, addDays(today, 25)));
  return Array.from({ length: 24 }, (_, index) => {
    // The groups change with each offer and the types after every three, so in nine offers each
    // group meets each set of types once.
    const groupId = [cardiology, emergency, intensiveCare][index % 3];
    const day = addDays(today, index + 1);
    const { start, end } = spanOfDays(day, day);
    const shifts = [...store.shifts.values()].filter((shift) => {
      const isOnDay = start <= shift.start && shift.start < end;
      // Open shifts have no holder and drop out before `isColleague` looks up an account. A night
      // shift belongs to the day on which it starts.
      if (!isOnDay || !shift.holderId || !isColleague(store, shift.holderId)) return false;
      const requirement = requirementOf(store, shift);
      // A shift that is already in an open trade isn't offered a second time.
      const isFree = openTrades(store, shift).length === 0;
      return requirement.groupId === groupId && isQualified(store, main, requirement) && isFree;
    });
    // Most of them fit into her own days.
    const fitting = shifts.filter((shift) => !engaged.some((other) => overlap(other, shift)));
    // Falls back to shifts that clash with her own when none fits. At least one candidate is
    // needed for each day, since the offer reads its holder and times.
    const shift = chance.pick(fitting.length ? fitting : shifts);
    const types = marketOffers[Math.floor(index / 3) % 3] ?? [];
    // The first offer is 100 hours old and the last 100 - 4 * 23 = 8. `at` hands back what the
    // callback returns, so the trades end up in the array.
    return store.clock.at(store.clock.now() - (100 - 4 * index) * hour, () => {
      const trade = offerShifts(store, shift.holderId ?? 0, [shift], { types });
      return index === 0 ? proposeShift(store, trade.id, ada, proposed.id) : trade;
    });
  });
}
