import type { AccountFacts } from '../contacts/people';
import type { Store } from '../store';

type Row = Pick<AccountFacts, 'id' | 'firstName' | 'lastName'> &
  Partial<AccountFacts> & { groups?: number[]; consoles?: number[] };

export const accountRows: Row[] = [
  {
    id: 101,
    firstName: 'Ada',
    lastName: 'Moreau',
    kind: 'doctor',
    specialty: 'cardiology',
    crisisFormDue: true,
    groups: [11, 12, 13, 14, 15, 18],
    consoles: [31, 32],
    preferences: [{ key: 'mobileLandingPage', value: { payload: ['agenda'] } }],
    products: ['MESSAGING', 'MESSAGING_CHAT', 'MESSAGING_HOSPITAL'],
  },
];

export function addAccount(store: Store, row: Row, password: string): void {
  const { groups = [], consoles = [], ...facts } = row;
  store.accounts.set(row.id, {
    email: `${row.firstName}.${row.lastName}@example.org`.toLowerCase(),
    unconfirmedEmail: null,
    password,
    kind: 'doctor',
    confirmed: true,
    hasMessaging: true,
    movedToOtherMessaging: false,
    presence: { type: 'offline', custom: null },
    institutionIds: [1],
    location: null,
    licenses: [],
    contactMethods: [],
    language: 'en',
    timeZone: 'eastern',
    weekStartsOnSunday: true,
    products: [],
    preferences: [],
    crisisFormDue: false,
    communityWelcomeClosed: true,
    managedByRecords: false,
    terms: 'accepted',
    ...facts,
  });
  for (const id of groups) store.group(id).memberIds.add(row.id);
  for (const id of consoles) store.group(id).consoleUserIds?.add(row.id);
}

/** What one is told at the start. */
export const accountsToShow = [
  ['ada.moreau@example.org', 'cardiologist, sees everything'],
  ['luc.gagnon@example.org', 'physician, in French'],
  ['mia.tremblay@example.org', 'resident'],
  ['rosa.nilsen@example.org', 'nurse'],
  ['ines.caron@example.org', 'administrator, approves'],
] as const;
