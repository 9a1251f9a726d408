/*
 * Two departments get their rules for absences, with days counted from today, and then a few
 * requests are made to them. The requests are entered with the clock turned back, so that they are
 * hours or days old when the world opens. Some fall on days that the rules name as full, others
 * don't.
 */
import { answerAbsence, askForAbsence, type Objection } from '../calendar/absences/absences';
import { addDays, type Day, hour } from '../frame/time';
import type { Store } from '../store';

const [ada, luc, ines] = [101, 102, 105];
const [emergency, cardiology] = [11, 12];

const categories = [
  { id: 31, text: 'Holiday', default: true },
  { id: 32, text: 'Conference', default: false },
  { id: 33, text: 'Parental leave', default: false },
];

export function addAbsences(store: Store, today: Day): void {
  const day = (distance: number) => addDays(today, distance);
  const needsApproval: Objection = { type: 'limit_exceeded', isError: false, approvalRequired: true };
  const blocks: Objection = { type: 'blocking_limit_exceeded', isError: true, approvalRequired: false };
  // Both departments share this one array, so a change to it would show in both.
  const locked = [{ id: 1, name: 'Schedule in preparation', first: day(40), last: day(46) }];
  // In emergency, days 21 and 30 need approval, each for its own reason, and day 31 is blocked
  // outright.
  store.absenceRules.set(emergency, {
    categories: [...categories, { id: 34, text: 'Union work', default: false }],
    asksForRestriction: true,
    lockedBehaviour: 'prevent_request',
    locked,
    full: new Map([
      [day(21), needsApproval],
      [day(30), { ...needsApproval, type: 'approval_limit_exceeded' }],
      [day(31), blocks],
    ]),
  });
  // Category ids are shifted by 10 here: 31 to 33 become 41 to 43, and the cardiology requests
  // below use 41 and 42.
  store.absenceRules.set(cardiology, {
    categories: categories.map((category) => ({ ...category, id: category.id + 10 })),
    asksForRestriction: false,
    lockedBehaviour: 'force_approval',
    locked,
    full: new Map([
      [day(23), needsApproval],
      [day(30), needsApproval],
    ]),
  });

  const usual = { accountId: ada, slots: [], restriction: 'both', comment: '' } as const;
  // Day 22 is on no list of full days, while day 23 is on cardiology's and needs approval.
  store.clock.at(store.clock.now() - 50 * hour, () => {
    askForAbsence(store, { ...usual, groupId: cardiology, categoryId: 41, days: [day(22)], slots: [] });
    const partial = askForAbsence(store, {
      ...usual,
      groupId: cardiology,
      categoryId: 42,
      days: [day(23)],
      slots: ['morning', 'evening'],
      restriction: 'oncall',
      comment: 'I am giving a talk in the afternoon and can be reached then.',
    });
    // Approved first, then processed, both by ines; the request for day 22 gets no answer here.
    answerAbsence(store, partial, ines, 'approve');
    answerAbsence(store, partial, ines, 'process');
  });
  // Both of these fall on days that need approval, and neither is answered here.
  store.clock.at(store.clock.now() - 8 * hour, () => {
    askForAbsence(store, { ...usual, groupId: emergency, categoryId: 31, days: [day(21)], slots: [] });
    askForAbsence(store, { ...usual, accountId: luc, groupId: cardiology, categoryId: 41, days: [day(30)], slots: [] });
  });
}
