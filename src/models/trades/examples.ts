/*
 * Builds raw shifts and trade requests in the form the service sends, as plain JSON for the
 * parsers to read. One function fills in a whole daytime shift, and the requests place the shifts
 * made with it in their offers and propositions. The other requests are spread from the transfer,
 * directly or through one another, so a field changed there reaches each of them that does not
 * override it.
 */
import type { Group } from '../../../service/entities/groups';
import type { Person } from '../../../service/entities/people';
import type { ChangeRequest, Offer, Shift, TradedShift } from '../../../service/entities/shifts';
import { anaJson, benJson, cleoJson, emergencyJson } from '../examples';

// The shifts that tests are about, and every kind of trade on Ana's night as the service tells her of it.

function shiftOf(id: number, account: Person | undefined, name: string, day: string, group: Group = emergencyJson) {
  // The event has the same id as the shift, while the requirement stays apart, as 1501 for shift
  // 501. isOwner compares by reference, so it holds only for the very anaJson object and not for a
  // copy of it.
  const shift: TradedShift = {
    id,
    scheduleEventId: id,
    requirementId: id + 1000,
    name,
    description: '',
    annotation: '',
    note: '',
    comment: '',
    account,
    group,
    startTime: `${day}T08:00:00-05:00`,
    endTime: `${day}T16:00:00-05:00`,
    allDay: false,
    onCall: false,
    pending: false,
    remote: false,
    transferable: true,
    unassignable: false,
    splittable: true,
    splitted: false,
    allowCustomMoments: false,
    isOwner: account === anaJson,
    residents: [],
  };
  return shift;
}

/**
 * The later keys win over the spread ones: the night runs twelve hours, from 20:00 to 08:00 of the
 * next day, instead of 08:00 to 16:00.
 */
export const nightJson: TradedShift = {
  ...shiftOf(501, anaJson, 'Night', '2026-12-21'),
  startTime: '2026-12-21T20:00:00-05:00',
  endTime: '2026-12-22T08:00:00-05:00',
};
export const clinicJson = shiftOf(502, anaJson, 'Clinic', '2026-12-23');
export const wardJson = shiftOf(640, benJson, 'Ward', '2026-12-24');
export const triageJson = shiftOf(641, cleoJson, 'Triage', '2026-12-25');
/**
 * Without an account nobody holds it, and isOwner is false.
 */
export const openJson = shiftOf(700, undefined, 'Open', '2026-12-26');

/** The full form: what the service answers when that shift alone is asked for. */
export function detailOf(shift: TradedShift, ...changeRequests: ChangeRequest[]): Shift {
  // With no requests given, the rest parameter is an empty array, so the list is present even
  // then.
  return { ...shift, isMultiCore: false, changeRequests };
}

/**
 * Neither half names a task; the offers that spread them add a task or tasks.
 */
const toBen = { from: { account: anaJson }, to: { account: benJson } };
const toGroup = { from: { account: anaJson }, to: { group: emergencyJson } };

const transfer: ChangeRequest = {
  id: 80,
  types: ['transfer'],
  state: 'acceptance',
  actions: ['cancel'],
  initiatedBy: anaJson,
  group: emergencyJson,
  splitted: false,
  offer: { ...toBen, task: nightJson },
  propositions: [],
};

/**
 * It has no id, so parsing gives it its changeRequestId, 81. A request that reuses it has to
 * override that number, as 82 does.
 */
const wardInReturn: Offer = {
  changeRequestId: 81,
  from: { account: benJson },
  to: { account: anaJson },
  task: wardJson,
  actions: ['accept', 'decline'],
};

/**
 * Keeps the empty propositions and the lone cancel action of the transfer: no shift has been named
 * in return yet.
 */
const exchange: ChangeRequest = { ...transfer, id: 81, types: ['exchange'], state: 'exchange_proposal' };
const marketplace: ChangeRequest = {
  ...transfer,
  id: 83,
  types: ['marketplace', 'transfer'],
  state: 'marketplace_proposal',
  targetedPeopleCount: 12,
  offer: { ...toGroup, task: nightJson },
};

/**
 * satisfies checks the entries against ChangeRequest yet keeps their exact keys, so tests can
 * destructure them by name. An overridden offer is replaced whole: that of the mass transfer has
 * tasks and no single task.
 */
export const requestJson = {
  transfer,
  exchange,
  exchangeAnswered: {
    ...exchange,
    state: 'acceptance',
    actions: ['accept', 'decline'],
    propositions: [wardInReturn],
  },
  exchangeForWard: {
    ...exchange,
    id: 82,
    types: ['exchange', 'chosen_task'],
    state: 'acceptance',
    propositions: [{ ...wardInReturn, changeRequestId: 82, actions: [] }],
  },
  marketplaceTransfer: marketplace,
  marketplaceEither: { ...marketplace, id: 84, types: ['marketplace', 'exchange', 'transfer'] },
  /** Two colleagues have proposed shifts; each proposition is answered by its own id. */
  marketplaceExchange: {
    ...marketplace,
    id: 85,
    types: ['marketplace', 'exchange'],
    propositions: [
      { ...wardInReturn, id: 851, changeRequestId: 85 },
      { ...wardInReturn, id: 852, changeRequestId: 85, from: { account: cleoJson }, task: triageJson },
    ],
  },
  massTransfer: {
    ...transfer,
    id: 86,
    types: ['mass', 'transfer'],
    offer: { ...toBen, tasks: [nightJson, clinicJson] },
  },
  approval: { ...transfer, id: 87, state: 'approval', actions: [] },
  /** A planner's, for a task that nobody holds. */
  shortage: {
    ...marketplace,
    id: 88,
    types: ['marketplace', 'assign'],
    actions: ['take'],
    initiatedBy: cleoJson,
    offer: { ...toGroup, from: { account: cleoJson }, task: openJson },
  },
  leaving: { ...transfer, id: 89, types: ['unassign'], state: 'approval', actions: ['cancel'] },
} satisfies Record<string, ChangeRequest>;
