/*
 * Puts the institutions, the groups and the contact lists in the store. addGroup completes a row
 * with defaults, and the logins use it too for their small clinics. Groups start without members,
 * so addGroups has to run before the accounts are added, and addLists after them, once group 11
 * has its people.
 */
import type { GroupFacts } from '../contacts/groups';
import type { Store } from '../store';

const trades = ['SHIFT_TRADE', 'MARKETPLACE'];
/**
 * Emergency and cardiology hold this very array, since addGroup copies only the top level of a
 * row. Changing it in place for one group would change it for the other.
 */
const tradesAndAbsences = [...trades, 'SCHEDULE_MANAGE_ABSENCES'];

type Row = Pick<GroupFacts, 'id' | 'acronym' | 'name' | 'kind'> & Partial<GroupFacts>;

/**
 * Refer to a group by its id: the acronym ICU belongs to both 13 and 15.
 */
const rows: Row[] = [
  {
    id: 11,
    acronym: 'EMERG',
    name: 'Emergency',
    kind: 'department',
    products: tradesAndAbsences,
    calendarColour: '#C2410C',
    approvesTrades: true,
  },
  {
    id: 12,
    acronym: 'CARD',
    name: 'Cardiology',
    kind: 'department',
    products: tradesAndAbsences,
    calendarColour: '#1D6FA5',
  },
  { id: 13, acronym: 'ICU', name: 'Intensive care', kind: 'department', products: trades, calendarColour: '#7C3AED' },
  { id: 14, acronym: 'RADIO', name: 'Radiology', kind: 'department', calendarColour: '#0F766E' },
  {
    id: 15,
    acronym: 'ICU',
    name: 'Intermediate care',
    kind: 'clinic',
    institutionId: 2,
    products: ['SHIFT_TRADE'],
    calendarColour: '#B45309',
  },
  { id: 18, acronym: 'PHYS', name: "Physicians' association", kind: 'association' },
  { id: 19, acronym: 'LAB', name: 'Laboratory', kind: 'centre' },
  { id: 31, acronym: 'QMH', name: 'Quillmere Hospital', kind: 'hospital', consoleUserIds: new Set() },
  {
    id: 32,
    acronym: 'QMW',
    name: 'Quillmere West',
    kind: 'hospital',
    institutionId: 2,
    timeZone: 'pacific',
    consoleUserIds: new Set(),
  },
];

export function addGroups(store: Store): void {
  const common = { clusterName: 'Quillmere Health', city: 'Montreal', postalCode: 'H2X 1Y4', accountsCount: 0 };
  store.institutions.push(
    {
      id: 1,
      name: 'Quillmere Hospital',
      shortName: 'Quillmere',
      code: 'QMH',
      address: '100 Quillmere Street',
      ...common,
    },
    { id: 2, name: 'Quillmere West', shortName: 'West', code: 'QMW', address: '8 West Quay', ...common },
    { id: 3, name: 'Quillmere Annex', shortName: 'Annex', code: 'QMA', address: '102 Quillmere Street', ...common },
  );
  for (const row of rows) addGroup(store, row);
}

export function addGroup(store: Store, row: Row): GroupFacts {
  // The row beats the defaults. memberIds and permissions are made anew on each call, but a set of
  // console users comes from the constant above and is copied, so that stores filled one after the
  // other do not share it.
  const group: GroupFacts = {
    institutionId: 1,
    products: [],
    memberIds: new Set(),
    permissions: new Map(),
    timeZone: 'eastern',
    unpaid: false,
    billing: 'paid_by_all',
    ...row,
    ...(row.consoleUserIds && { consoleUserIds: new Set(row.consoleUserIds) }),
  };
  store.groups.push(group);
  return group;
}

export function addLists(store: Store): void {
  // The three who joined last, as a Set keeps the order of insertion. It is a snapshot: later
  // members do not get into the list, and an empty group gives an empty array.
  const emergency = [...store.group(11).memberIds].slice(-3);
  // The first list has the same id as the cardiology group, so an id alone does not tell a list
  // from a group.
  store.lists.push(
    { id: 12, name: 'Cardiology on call', ownerId: 1, accountIds: [1, 2, 3, 7, 12, 101, 102, 104], groups: [] },
    { id: 41, name: 'Journal club', ownerId: 3, accountIds: [2, 3, 4, 9, 101], groups: [] },
    {
      id: 42,
      name: 'Quality committee',
      ownerId: 105,
      accountIds: [1, 4, 6, 105],
      groups: [{ groupId: 11, accountIds: emergency }],
    },
  );
}
