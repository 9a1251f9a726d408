import type { MessagingSettings } from '../entities/chat';
import type {
  Assignee,
  Contact,
  ContactMethod,
  Institution,
  Language,
  License,
  Location,
  OwnAccount,
  Person,
  Presence,
  Trainee,
} from '../entities/people';
import type { CrisisForm, NotificationPreferences } from '../entities/profile';
import type { Preference } from '../entities/session';
import { fileAddress, storedFile } from '../files/files';
import { hospitalZone } from '../frame/time';
import { accountKind, specialties, zoneName } from '../profile/references';
import { shownPresence } from '../session/presence';
import type { Store, Viewer } from '../store';

/** What the hospital knows about somebody; colleagues and the accounts one logs in with are alike. */
export interface AccountFacts {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
  /** A new address that its owner hasn't confirmed yet. */
  unconfirmedEmail: string | null;
  password: string;
  /** The latest first. */
  formerPasswords: string[];
  /** Mnemonics, as in profile/references.ts. */
  kind: string;
  specialty?: string;
  /** Has activated the account; who hasn't can't chat. */
  confirmed: boolean;
  hasMessaging: boolean;
  movedToOtherMessaging: boolean;
  /** As the person has chosen it, also while they are away. */
  presence: Presence;
  present: boolean;
  /** The words that they have shown beside their presence, the latest first. */
  statusTexts: string[];
  messagingSettings: Record<'messaging' | 'communication', MessagingSettings>;
  pictureId?: number;
  institutionIds: number[];
  location: Location | null;
  licenses: License[];
  /** One's own numbers and, marked so, those kept by administrators. */
  contactMethods: ContactMethod[];
  language: Language;
  /** The service's own key of the zone. */
  timeZone: string | null;
  weekStartsOnSunday: boolean;
  products: string[];
  preferences: Preference[];
  crisisFormDue: boolean;
  /** Absent until it has been filled in. */
  crisisForm?: CrisisForm;
  notificationPreferences: NotificationPreferences;
  communityWelcomeClosed: boolean;
  /** Licences come from an electronic record system and can't be changed here. */
  managedByRecords: boolean;
  terms: 'accepted' | 'new' | 'refused';
}

export const fullName = (account: AccountFacts) => `${account.firstName} ${account.lastName}`;

/** Without accents and capitals, for searches. */
export const plain = (text: string) =>
  text
    .normalize('NFD')
    .replace(/\p{Mn}/gu, '')
    .toLowerCase();

/** Whether each word of a search begins a word of the name, whatever its accents and capitals. */
export function isCalled(name: string, query: string): boolean {
  const words = plain(name).split(/[ -]/);
  return plain(query)
    .split(/[ -]/)
    .every((start) => words.some((word) => word.startsWith(start)));
}

export const isNamed = (account: AccountFacts, query: string) => isCalled(fullName(account), query);

/** By last and first name, whatever their accents and capitals. */
export function byName(a: AccountFacts, b: AccountFacts): number {
  const [first, second] = [a, b].map(({ lastName, firstName }) => plain(`${lastName} ${firstName}`));
  return (first ?? '').localeCompare(second ?? '');
}

/** By whose clocks somebody's days begin. */
export const zoneOf = ({ timeZone }: AccountFacts) => (timeZone ? zoneName(timeZone) : hospitalZone);

export function institution(store: Store, id: number): Institution {
  const found = store.institutions.find((candidate) => candidate.id === id);
  if (!found) throw new Error(`No institution ${id}`);
  return found;
}

export function person({ store, me }: Viewer, account: AccountFacts): Person {
  const specialty = specialties.find(({ mnemonic }) => mnemonic === account.specialty);
  return {
    id: account.id,
    firstName: account.firstName,
    lastName: account.lastName,
    fullName: fullName(account),
    kind: accountKind(account.kind),
    ...(specialty && {
      specialty: {
        id: specialty.id,
        mnemonic: specialty.mnemonic,
        name: me.language === 'en' ? specialty.en : specialty.fr,
      },
    }),
    isMD: account.kind === 'doctor' || account.kind === 'fellow',
    is_confirmed: account.confirmed,
    state: account.confirmed ? 'confirmed' : 'activated',
    hasMessaging: account.hasMessaging,
    hasSecureMessaging: account.movedToOtherMessaging,
    status: account.id === me.id ? account.presence : shownPresence(account),
    profilePictureUrl:
      account.pictureId === undefined ? null : fileAddress(store, storedFile(store, account.pictureId)),
    healthInstitutions: account.institutionIds.map((id) => institution(store, id)),
  };
}

/** Somebody who learns beside the holder of a shift. */
export function trainee(viewer: Viewer, id: number): Trainee {
  const account = viewer.store.account(id);
  return { ...person(viewer, account), kind: account.kind };
}

/** The numbers of somebody that a screen may show, and apart from them those kept by administrators. */
function numbers(account: AccountFacts, shown: (method: ContactMethod) => boolean) {
  return {
    contact_methods: account.contactMethods.filter((method) => !method.managedByAdmin && shown(method)),
    admin_contact_methods: account.contactMethods.filter((method) => method.managedByAdmin),
  };
}

export function contact(viewer: Viewer, account: AccountFacts): Contact {
  return {
    ...person(viewer, account),
    email: account.email,
    location: account.location,
    licenses: account.licenses,
    ...numbers(account, (method) => method.publicVisible),
  };
}

export function assignee(viewer: Viewer, account: AccountFacts, shown: (method: ContactMethod) => boolean): Assignee {
  const [mainInstitution = 0] = account.institutionIds;
  return {
    ...person(viewer, account),
    licenses: account.licenses,
    ...numbers(account, shown),
    health_institution: { name: institution(viewer.store, mainInstitution).name },
  };
}

export function ownAccount(viewer: Viewer): OwnAccount {
  const { me } = viewer;
  const landing = me.preferences.find((preference) => preference.key === 'mobileLandingPage');
  return {
    ...contact(viewer, me),
    ...numbers(me, () => true),
    unconfirmedEmail: me.unconfirmedEmail,
    language: me.language,
    timezone: me.timeZone && zoneName(me.timeZone),
    timezoneMnemonic: me.timeZone,
    startDaySunday: me.weekStartsOnSunday,
    landingPage: landing?.value.payload[0] ?? null,
    needsLicense: accountKind(me.kind).required.license,
    needFillCrisisForm: me.crisisFormDue,
    communityWelcomeClosed: me.communityWelcomeClosed,
  };
}
