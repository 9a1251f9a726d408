/*
 * Adds the accounts to log in with, ids 101 to 117, and the clinics around some of them. The main
 * rows go to addAccount as they stand and name groups that exist already. Each particular row
 * first gets a clinic of its own from addGroup, then an account in it, with defaults that the row
 * can override. Permissions are set at the end by account id, on groups 11 and 12, so addGroups
 * has to have run before.
 */
import type { Store } from '../store';
import { type AccountRow, addAccount } from './accounts';
import { addGroup } from './groups';

/**
 * The products of an ordinary account. Other rows are derived from this list with a spread or a
 * filter, so an addition here reaches them as well. Person 106 names no products and leaves them
 * to addAccount.
 */
const usual = [
  'MESSAGING',
  'MESSAGING_CHAT',
  'MESSAGING_HOSPITAL',
  'CHAT_AUDIO_RECORD',
  'CALENDAR_MY_REQUESTS',
  'CALENDAR_RECURRING_EVENTS',
  'CALENDAR_RECURRING_EVENTS_RELEASE2',
  'CALENDAR_CHANGE_OWNER',
];

/** Every product but those that lead away from this application. */
const every = [
  ...usual,
  'CHAT_EXPORT_PDF',
  'SHIFT_TRADE',
  'MARKETPLACE',
  'UNRESTRICTED_PROPOSITIONS',
  'MASS_SHIFTS',
  'SCHEDULE_MANAGE_ABSENCES',
  'CALENDAR_INITIATE_CONVOCATION',
  'SYNC_EXTERNAL_CALENDAR',
  'HOSPITAL_REMOTE_TASK',
  'HOSPITAL_REORDER_ASSIGNMENT',
  'HOSPITAL_CONTACT_PHONE_REGISTRY',
  'HOSPITAL_MDAVAILABILITY',
];

/** The accounts to log in with, each set up to show something. */
const main: AccountRow[] = [
  {
    id: 101,
    firstName: 'Ada',
    lastName: 'Moreau',
    specialty: 'cardiology',
    institutionIds: [1, 2],
    products: every,
    groups: [11, 12, 13, 14, 15, 18],
    consoles: [31, 32],
    landingPage: 'agenda',
    license: { number: '12345', state: 'validated' },
    crisisFormDue: true,
    statusTexts: ['In surgery', 'Back at 2'],
    numbers: [
      { kind: 'mobile', number: '5145550101', communicationPreference: 'sms' },
      { kind: 'work', number: '5145550102', extension: '2210' },
      { kind: 'pager', number: '5145550103', publicVisible: false, visibility: 'registry_only' },
      {
        kind: 'private_line',
        number: '5145550104',
        managedByAdmin: true,
        hospitalId: 31,
        hospitalName: 'Quillmere Hospital',
      },
    ],
  },
  {
    id: 102,
    firstName: 'Luc',
    lastName: 'Gagnon',
    specialty: 'emergency_medicine',
    language: 'fr_CA',
    weekStartsOnSunday: false,
    timeZone: 'pacific',
    products: every.filter((product) => product !== 'CALENDAR_RECURRING_EVENTS_RELEASE2'),
    groups: [11, 12],
    consoles: [31],
    landingPage: 'hospital',
    numbers: [{ kind: 'mobile', number: '5145550111' }],
  },
  {
    id: 103,
    firstName: 'Mia',
    lastName: 'Tremblay',
    kind: 'resident2',
    specialty: 'emergency_medicine',
    products: usual.filter((product) => product !== 'MESSAGING_HOSPITAL'),
    groups: [11],
    landingPage: 'chat',
    license: { number: 'R12345', state: 'pending' },
    numbers: [{ kind: 'mobile', number: '5145550121' }],
  },
  {
    id: 104,
    firstName: 'Rosa',
    lastName: 'Nilsen',
    kind: 'nurse_practitioner',
    specialty: 'acute_care_nursing',
    products: usual,
    groups: [11, 12],
    landingPage: 'communication',
    numbers: [{ kind: 'work', number: '5145550131', extension: '340' }],
  },
  {
    id: 105,
    firstName: 'Ines',
    lastName: 'Caron',
    kind: 'administrator',
    products: every,
    groups: [11, 12],
    consoles: [31],
    numbers: [{ kind: 'work', number: '5145550141', extension: '100' }],
  },
  {
    id: 106,
    firstName: 'Tobias',
    lastName: 'Varga',
    specialty: 'family_medicine',
    license: { number: '10600', state: 'validated' },
  },
];

/** Plain physicians in small groups of their own, each with one thing about them. */
const particular: AccountRow[] = [
  { id: 107, firstName: 'Unpaid', lastName: 'One' },
  { id: 108, firstName: 'Unpaid', lastName: 'Two' },
  { id: 109, firstName: 'No', lastName: 'Kind', kind: 'undefined', specialty: undefined, license: undefined },
  { id: 110, firstName: 'No', lastName: 'Zone', timeZone: null },
  { id: 111, firstName: 'New', lastName: 'Terms', terms: 'new' },
  { id: 112, firstName: 'Refused', lastName: 'Terms', terms: 'refused' },
  { id: 113, firstName: 'Moved', lastName: 'Chat', products: [...usual, 'MESSAGING_CHAT_V2'] },
  {
    id: 114,
    firstName: 'Moved',
    lastName: 'Console',
    products: [...usual, 'CONSOLE_MOBILE_MIGRATION'],
    consoles: [31],
  },
  { id: 115, firstName: 'Moved', lastName: 'All', products: [...usual, 'LEGACY_MOBILE_MIGRATION'] },
  { id: 116, firstName: 'Booking', lastName: 'Hub', email: 'hub@example.org' },
  { id: 117, firstName: 'Electronic', lastName: 'Records', email: 'records@example.org', managedByRecords: true },
];

export function addLogins(store: Store, password: string): void {
  // These rows get no defaults here, unlike the particular ones below: what a row leaves out is up
  // to addAccount.
  for (const row of main) addAccount(store, row, password);

  for (const row of particular) {
    // Runs from 1 for account 107 to 11 for account 117, which gives the groups 51 to 61. It also
    // spaces the colleagues by three, so no two clinics share one: the first has 204 to 206, the
    // last 234 to 236. Group 70 is taken below, and an account 126 would run into it.
    const number = row.id - 106;
    // Made before the account, whose row needs the group's id. Clinics 1 and 2 are both unpaid and
    // differ in billing, 'paid_by_one' against 'paid_by_all'. 'BOOKING_HUB' is a product of the
    // clinic of 116, not of the account, which has the usual ones.
    const group = addGroup(store, {
      id: 50 + number,
      acronym: `CLIN${number}`,
      name: `Clinic ${number}`,
      kind: 'clinic',
      calendarColour: '#4B5563',
      products: row.id === 116 ? ['BOOKING_HUB'] : [],
      unpaid: row.id === 107 || row.id === 108,
      billing: row.id === 107 ? 'paid_by_one' : 'paid_by_all',
    });
    // Some colleagues to write to.
    for (const colleague of [201, 202, 203]) group.memberIds.add(colleague + 3 * number);
    // The row is spread last, and a key that is there wins even if its value is undefined. So 109
    // has neither specialty nor license; without those two keys it would get 'family_medicine' and
    // the number 10900. Products are replaced, not joined, which is why the rows with one more
    // product spread the usual ones themselves.
    addAccount(
      store,
      {
        specialty: 'family_medicine',
        products: usual,
        license: { number: String(row.id * 100), state: 'validated' },
        groups: [group.id],
        ...row,
      },
      password,
    );
  }

  // A second unpaid group for account 108, which is already in the unpaid Clinic 2. Account 107
  // has only the one.
  const second = { id: 70, acronym: 'CLIN70', name: 'Clinic 70', kind: 'clinic', unpaid: true } as const;
  // Only the group is told of this member: the row that went to addAccount named group 52 alone.
  addGroup(store, second).memberIds.add(108);

  const [emergency, cardiology] = [store.group(11), store.group(12)];
  // set replaces the whole list that an account had in a group, so all its permissions there have
  // to stand in one call. Account 101 may do different things in the two groups, and therefore
  // gets two calls.
  emergency.permissions.set(101, ['access_phone_registry']);
  cardiology.permissions.set(101, ['post_as_group', 'initiate_convocations']);
  for (const group of [emergency, cardiology]) {
    // The array is written inside the loop, so each group holds its own, and a change to one
    // leaves the other as it is.
    group.permissions.set(105, ['edit_assignments', 'manage_phone_registry', 'access_phone_registry']);
  }
  // Her duty physician decides too, so that one of the two can be quicker.
  emergency.permissions.set(13, ['edit_assignments']);
}

/** Of every account, unless another is set. */
export const usualPassword = 'Quillmere#1';

/** Who there is to log in as: told at the start and on the login page. */
export const accountsToShow = [
  { email: 'ada.moreau@example.org', en: 'cardiologist, sees everything', fr: 'cardiologue, voit tout' },
  { email: 'luc.gagnon@example.org', en: 'physician, in French', fr: 'médecin, en français' },
  { email: 'mia.tremblay@example.org', en: 'resident', fr: 'résidente' },
  { email: 'rosa.nilsen@example.org', en: 'nurse', fr: 'infirmière' },
  {
    email: 'ines.caron@example.org',
    en: 'administrator, approves requests',
    fr: 'approuve les demandes',
  },
];
