/*
 * Builds its fixtures in two layers: plain objects typed by the service's entities, and records
 * that Account.parse and Group.parse make from them while the module loads. Several objects spread
 * an earlier one and override a few fields, so a change to benJson or emergencyJson reaches
 * whatever is derived from it, unless it is overridden there. Spreads are shallow, which means
 * nested objects such as the institution are shared, not copied. The meeting stays plain JSON, so
 * that a test can spread it, alter a field and parse the result. Declarations must stay above
 * their first use, since spreads and parse calls run in order as the module loads.
 */
import type { Meeting } from '../../service/entities/calendar';
import type { Group as GroupJson } from '../../service/entities/groups';
import type {
  AccountKind,
  Assignee,
  ContactMethod as ContactMethodJson,
  OwnAccount,
} from '../../service/entities/people';
import { Account } from './account';
import { Group } from './group';

// The people, groups and the meeting that tests are about: as the service sends them, and as the records read from that.

const doctor: AccountKind = { id: 1, mnemonic: 'doctor', required: { license: true, specialty: true } };
/**
 * Ben's kind, which Dan takes over through the spread of benJson.
 */
const nurse: AccountKind = { id: 2, mnemonic: 'nurse_practitioner', required: { license: true, specialty: true } };
const resident: AccountKind = { id: 3, mnemonic: 'resident2', required: { license: true, specialty: true } };

/**
 * One object stands behind the people and the groups alike: people hold it in a list, groups hold
 * it directly under healthInstitution. Institution.parse reads accountsCount as membersCount, here
 * 190, and shortestName gives "Quillmere" because shortName comes before clusterName.
 */
const quillmere = {
  id: 1,
  name: 'Quillmere Hospital',
  shortName: 'Quillmere',
  code: 'QMH',
  clusterName: 'Quillmere Health',
  address: '100 Quillmere Street',
  city: 'Montreal',
  postalCode: 'H2X 1Y4',
  accountsCount: 190,
};

/**
 * Ana has this very object, while Ben has a copy with id 72 and another number. A changed field
 * therefore shows in both, apart from those two.
 */
export const mobileJson: ContactMethodJson = {
  id: 71,
  number: '514-555-0123',
  extension: null,
  extraInformation: null,
  kind: { mnemonic: 'mobile' },
  displaySequence: 1,
  countryCode: 'CA',
  communicationPreference: 'sms',
  oncallListNumber: true,
  publicVisible: true,
  consoleEnabled: true,
  visibility: 'display',
  managedByAdmin: false,
  hospitalId: null,
  hospitalName: null,
};

/** The user: a cardiologist of Montreal. */
export const anaJson: OwnAccount = {
  id: 1,
  firstName: 'Ana',
  lastName: 'Roy',
  fullName: 'Ana Roy',
  kind: doctor,
  specialty: { id: 5, mnemonic: 'cardiology', name: 'Cardiology' },
  isMD: true,
  is_confirmed: true,
  state: 'confirmed',
  hasMessaging: true,
  hasSecureMessaging: false,
  status: { type: 'online', custom: null },
  profilePictureUrl: null,
  healthInstitutions: [quillmere],
  email: 'ana.roy@example.org',
  unconfirmedEmail: null,
  location: { text: 'Montreal, QC, Canada', country: 'CA', areaLevel1: 'QC', areaLevel2: null, locality: 'Montreal' },
  licenses: [{ id: 81, number: '12345', territory: { mnemonic: 'qc' } }],
  contact_methods: [mobileJson],
  admin_contact_methods: [],
  language: 'en',
  timezone: 'America/Toronto',
  timezoneMnemonic: 'eastern',
  startDaySunday: true,
  landingPage: 'agenda',
  needsLicense: true,
  needFillCrisisForm: false,
  communityWelcomeClosed: true,
};

/** A colleague as a schedule names the one who fills a place. */
export const benJson: Assignee = {
  id: 2,
  firstName: 'Ben',
  lastName: 'Holt',
  fullName: 'Ben Holt',
  kind: nurse,
  specialty: { id: 6, mnemonic: 'emergency', name: 'Emergency' },
  isMD: false,
  is_confirmed: true,
  state: 'confirmed',
  hasMessaging: true,
  hasSecureMessaging: false,
  status: { type: 'busy', custom: 'In surgery' },
  profilePictureUrl: null,
  healthInstitutions: [quillmere],
  licenses: [{ id: 82, number: '1234567', territory: { mnemonic: 'qc' } }],
  contact_methods: [{ ...mobileJson, id: 72, number: '514-555-0144' }],
  admin_contact_methods: [],
  health_institution: { name: 'Quillmere Hospital' },
};

/**
 * The spread comes first so that the fields below win. Everything else remains Ben's, including
 * licence 82, contact method 72 and the busy status, so only the id, the names and the kind tell
 * the two apart.
 */
export const cleoJson = {
  ...benJson,
  id: 3,
  firstName: 'Cleo',
  lastName: 'Diaz',
  fullName: 'Cleo Diaz',
  kind: resident,
};

/** Registered, but never signed in. */
export const danJson = {
  ...benJson,
  id: 4,
  firstName: 'Dan',
  lastName: 'Falk',
  fullName: 'Dan Falk',
  is_confirmed: false,
  state: 'activated' as const,
};

/**
 * The base of the other groups. Its id 11 is what the tasks in the group tests refer to, and its
 * 45 members come from membersCount, the first name that countMembers looks for. The flag
 * is_schedule is renamed to isSchedule by Group.parse.
 */
export const emergencyJson: GroupJson = {
  id: 11,
  acronym: 'EMERG',
  name: 'Emergency',
  code: 'emergency',
  kind: 'department',
  permissions: [],
  territory: { countryCode: 'CA' },
  products: ['SHIFT_TRADE', 'MARKETPLACE'],
  is_schedule: true,
  isConsole: false,
  hasMessaging: true,
  hasSecureMessaging: false,
  membersCount: 45,
  healthInstitution: quillmere,
  unpaid: false,
  recurringBillingType: 'paid_by_all',
  timeZone: {
    mnemonic: 'eastern',
    name: 'Eastern time',
    nameEn: 'Eastern time',
    nameFR: "Heure de l'Est",
    tzinfo: 'America/Toronto',
    utcOffset: '-05:00',
  },
};

/**
 * Differs from the emergency group in its id and names alone. "CARD" sorts before "EMERG", so a
 * list of emergency and then cardiology is out of order, which the sorting test relies on.
 */
export const cardiologyJson: GroupJson = {
  ...emergencyJson,
  id: 12,
  acronym: 'CARD',
  name: 'Cardiology',
  code: 'cardiology',
};

/** A console whose hospital lies three hours behind. */
export const westJson: GroupJson = {
  ...emergencyJson,
  id: 32,
  acronym: 'QMW',
  name: 'Quillmere West',
  code: 'west',
  kind: 'hospital',
  isConsole: true,
  timeZone: {
    mnemonic: 'pacific',
    name: 'Pacific time',
    nameEn: 'Pacific time',
    nameFR: 'Heure du Pacifique',
    tzinfo: 'America/Vancouver',
    utcOffset: '-08:00',
  },
};

/** Ben's, every Tuesday; the user has yet to answer. */
export const meetingJson: Meeting = {
  id: 45,
  name: 'Department meeting',
  description: '',
  location: 'Room 4',
  convocation: false,
  group: emergencyJson,
  startTime: '2026-03-10T08:00:00-04:00',
  endTime: '2026-03-10T09:00:00-04:00',
  allDay: false,
  ownerAccountId: benJson.id,
  answer: 'unanswered',
  isRecurrent: true,
  rrule: 'FREQ=WEEKLY;INTERVAL=1;BYDAY=TU',
  countPerAnswers: [
    { answer: 'yes', count: 5 },
    { answer: 'no', count: 2 },
  ],
  notifyOwner: true,
  attachments: [],
  pendingOwnershipTransfer: false,
};

/**
 * Parsed once at import, so the tests of one file share these instances. A test that needs other
 * values parses a changed copy of the JSON instead.
 */
export const ana = Account.parse(anaJson);
export const ben = Account.parse(benJson);
export const cleo = Account.parse(cleoJson);
export const dan = Account.parse(danJson);
export const emergency = Group.parse(emergencyJson);
export const cardiology = Group.parse(cardiologyJson);
export const west = Group.parse(westJson);
