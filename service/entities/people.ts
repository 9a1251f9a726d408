export type AccountState = 'confirmed' | 'activated';
export type PresenceType = 'online' | 'absent' | 'busy' | 'offline' | 'hidden';
export type Language = 'en' | 'fr_CA';
export type LandingPage = 'chat' | 'communication' | 'agenda' | 'hospital';

export interface Presence {
  type: PresenceType;
  /** The user's own words beside the type. */
  custom: string | null;
}

export interface AccountKind {
  id: number;
  mnemonic: string;
  required: { license: boolean; specialty: boolean };
}

export interface Specialty {
  id: number;
  mnemonic: string;
  /** In the asker's language. */
  name: string;
}

export interface Institution {
  id: number;
  name: string;
  shortName: string;
  code: string;
  clusterName: string;
  address: string;
  city: string;
  postalCode: string;
  accountsCount: number;
}

/** How a person is named wherever one appears. */
export interface Person {
  id: number;
  firstName: string;
  lastName: string;
  fullName: string;
  kind: AccountKind;
  specialty?: Specialty;
  isMD: boolean;
  is_confirmed: boolean;
  /** Never "confirmed" while `is_confirmed` is false: the client would take the person for active. */
  state: AccountState;
  hasMessaging: boolean;
  /** Moved to another messaging product: greyed out everywhere. */
  hasSecureMessaging: boolean;
  status: Presence;
  profilePictureUrl: string | null;
  healthInstitutions: Institution[];
}

/** Someone beside a shift's holder; their kind is the bare mnemonic. */
export type Trainee = Omit<Person, 'kind'> & { kind: string };

export interface Location {
  text: string;
  country: string | null;
  areaLevel1: string | null;
  areaLevel2: string | null;
  locality: string | null;
}

export interface LicenseValidation {
  state: 'pending' | 'validated' | 'invalid' | 'api_error';
  createdAt: string;
  validatedAt?: string;
  validatedBy?: string;
  errorLog?: string;
}

export interface License {
  id: number;
  number: string;
  territory: { mnemonic: string };
  /** Absent, not null, while nobody has asked for one. */
  validation?: LicenseValidation;
}

export type ContactMethodKind =
  'work' | 'mobile' | 'pager' | 'home' | 'codepager' | 'fax' | 'speed_dial' | 'private_line' | 'alphanumeric_pager';

export interface ContactMethod {
  id: number;
  number: string;
  extension: string | null;
  extraInformation: string | null;
  kind: { mnemonic: ContactMethodKind };
  displaySequence: number;
  countryCode: string;
  communicationPreference: 'none' | 'voice' | 'sms';
  oncallListNumber: boolean;
  publicVisible: boolean;
  consoleEnabled: boolean;
  visibility: 'hide' | 'display' | 'registry_only';
  managedByAdmin: boolean;
  /** The console's group of an administrator's number, null for one's own. */
  hospitalId: number | null;
  hospitalName: string | null;
}

export interface Contact extends Person {
  email: string;
  location: Location | null;
  licenses: License[];
  contact_methods: ContactMethod[];
  admin_contact_methods: ContactMethod[];
}

/** Whoever fills a requirement. */
export interface Assignee extends Person {
  licenses: License[];
  contact_methods: ContactMethod[];
  admin_contact_methods: ContactMethod[];
  health_institution: { name: string };
}

/** The signed-in account about itself. The client replaces what it holds, so every key is always there. */
export interface OwnAccount extends Contact {
  unconfirmedEmail: string | null;
  language: Language;
  timezone: string | null;
  timezoneMnemonic: string | null;
  startDaySunday: boolean;
  landingPage: LandingPage | null;
  needsLicense: boolean;
  needFillCrisisForm: boolean;
  communityWelcomeClosed: boolean;
}

export interface TimeZone {
  mnemonic: string;
  name: string;
  nameEn: string;
  nameFR: string;
  tzinfo: string;
  utcOffset: string;
}
