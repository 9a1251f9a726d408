import type { Moment } from 'moment-timezone';
import { tCode } from '../i18n';
import { AccountKind } from './accountKind';
import { AccountLocation } from './accountLocation';
import { AccountStatus } from './accountStatus';
import { ContactMethod } from './contactMethod';
import { Institution } from './institution';
import { License } from './license';
import { type Json, parseList, parseTime, pick, recordOf } from './record';

/** Why somebody may not be free to take a shift. */
export interface Availability {
  absenceInOtherGroup?: boolean;
  absenceInSameGroup?: boolean;
  taskInOtherGroup?: boolean;
  taskInSameGroup?: boolean;
  personalEvent?: boolean;
  text?: string;
}

interface AccountFields {
  id?: number;
  email?: string;
  firstName?: string;
  lastName?: string;
  fullName?: string;
  hasMobileDevice: boolean;
  /** Some answers give no more than the mnemonic. */
  kind?: AccountKind | string;
  kindId?: number;
  specialty?: { id?: number; mnemonic?: string; name?: string } | string;
  status?: AccountStatus;
  isAvailable: boolean;
  isConfirmed: boolean;
  contactMethods: ContactMethod[];
  /** A new address that its owner has yet to confirm. */
  unconfirmedEmail?: string;
  confirmedAt?: string;
  /** The numbers that administrators keep for this person. */
  adminContactMethods: ContactMethod[];
  /** "en" or "fr_CA". */
  language?: string;
  locations: Json[];
  location?: AccountLocation;
  /** Those of Quebec first. */
  licenses: License[];
  formattedLicenses: string[];
  /** Whether "Dr" stands before the name. */
  isMD: boolean;
  communityWelcomeClosed: boolean;
  verified: boolean;
  availability?: Availability;
  timezone?: { tzInfo?: string; mnemonic?: string };
  landingPage?: string;
  startBySunday?: boolean;
  hasMessaging?: boolean;
  /** The person has moved to another messaging product. */
  hasSecureMessaging?: boolean;
  isConversationAdmin: boolean;
  profilePictureUrl?: string;
  institutions?: Institution[];
  state?: string;
  groupLocations?: Json;
  needFillCrisisForm?: boolean;
  /** When this person read the message that the account was listed for. */
  readAt?: Moment;
  needsLicense?: boolean;
}

/**
 * A person. The service tells much about the user and little about people who are named in passing: anything but the
 * id and the name can be missing.
 */
export class Account extends recordOf<AccountFields>({
  id: undefined,
  email: undefined,
  firstName: undefined,
  lastName: undefined,
  fullName: undefined,
  hasMobileDevice: false,
  kind: undefined,
  kindId: undefined,
  specialty: undefined,
  status: undefined,
  isAvailable: false,
  isConfirmed: false,
  contactMethods: [],
  unconfirmedEmail: undefined,
  confirmedAt: undefined,
  adminContactMethods: [],
  language: undefined,
  locations: [],
  location: undefined,
  licenses: [],
  formattedLicenses: [],
  isMD: false,
  communityWelcomeClosed: false,
  verified: false,
  availability: undefined,
  timezone: undefined,
  landingPage: undefined,
  startBySunday: undefined,
  hasMessaging: undefined,
  hasSecureMessaging: undefined,
  isConversationAdmin: false,
  profilePictureUrl: undefined,
  institutions: undefined,
  state: undefined,
  groupLocations: undefined,
  needFillCrisisForm: undefined,
  readAt: undefined,
  needsLicense: undefined,
}) {
  initials() {
    return (this.firstName ?? '').charAt(0) + (this.lastName ?? '').charAt(0);
  }

  displayName() {
    return this.fullName || [this.firstName, this.lastName].filter(Boolean).join(' ');
  }

  /** Where there is little room. */
  shortName() {
    return this.firstName || this.displayName();
  }

  displayStatus() {
    return this.status?.type;
  }

  displayKindSpecialty() {
    if (!this.specialty) return this.kind ? this.describeKind() : '';
    return this.kind ? `${this.describeKind(true)} - ${this.describeSpecialty()}` : this.describeSpecialty();
  }

  displayInstitutions() {
    const [first, ...others] = this.institutions ?? [];
    if (!first) return '';
    return others.length ? [first, ...others].map((institution) => institution.code).join(', ') : first.shortestName;
  }

  isDoctor() {
    return this.isMD || this.isPhysician();
  }

  isPhysician() {
    return mnemonicOf(this.kind) === 'doctor';
  }

  isResident() {
    return new AccountKind({ mnemonic: mnemonicOf(this.kind) }).isAResidentKind();
  }

  isFellow() {
    return mnemonicOf(this.kind) === 'fellow';
  }

  isKindOther() {
    return mnemonicOf(this.kind) === 'other';
  }

  hasPhysicianSpecialties() {
    return this.isPhysician() || this.isResident() || this.isFellow();
  }

  isValid() {
    return this.firstName !== '' && this.lastName !== '' && !!this.kind && !!this.specialty;
  }

  /** Registered but never active: may be sent a reminder. */
  get canBeInvited() {
    return this.state === 'activated';
  }

  hasCompletedSubscription() {
    return typeof this.kind === 'object' && this.hasKind();
  }

  getLanguage() {
    return this.language === 'fr_CA' ? 'fr' : this.language;
  }

  hasSpecialty() {
    return isNamed(this.specialty);
  }

  hasKind() {
    return isNamed(this.kind);
  }

  describeSpecialty() {
    return tCode('specialties', mnemonicOf(this.specialty) ?? '');
  }

  describeKind(abbreviated = false) {
    return tCode(abbreviated ? 'accountKinds.abbreviations' : 'accountKinds', mnemonicOf(this.kind) ?? 'undefined');
  }

  hasLocation() {
    return !!this.location;
  }

  displayLocation() {
    return this.location?.text;
  }

  locationIsQC() {
    return this.location?.areaLevel1?.toUpperCase() === 'QC';
  }

  hasId(id?: number) {
    return this.id === id;
  }

  get hasAccessToMessaging() {
    return !!this.hasMessaging && this.isConfirmed;
  }

  canCommunicate(other: Account) {
    return this.hasAccessToMessaging && other.hasAccessToMessaging;
  }

  hasAdmin() {
    return this.isConversationAdmin;
  }

  setAdmin(flag: boolean) {
    return this.set('isConversationAdmin', flag);
  }

  setLandingPage(page?: string) {
    return this.set('landingPage', page);
  }

  setStatus(status?: { type?: string; custom?: string }) {
    if (!status?.type) return this;
    return this.set('status', AccountStatus.parse({ id: this.id, type: status.type, custom: status.custom }));
  }

  setNeedFillCrisisForm(flag: boolean) {
    return this.set('needFillCrisisForm', flag);
  }

  /** The user's own account, whose messaging follows from the products paid for. */
  parseLoggedAccountsByProducts(products: string[]) {
    return this.merge({ isConfirmed: true, hasMessaging: products.includes('MESSAGING') });
  }

  get requiresQCLicense() {
    return !!this.needsLicense && this.location?.areaLevel1 === 'QC';
  }

  get QCLicense() {
    return this.licenses.find((license) => license.isQC());
  }

  get isMissingQCLicense() {
    return this.requiresQCLicense && !this.QCLicense;
  }

  static hasValidLicenses(licenses: License[]) {
    return licenses.every((license) => license.isValid());
  }

  /** Whether the profile's editor holds something to save. */
  static hasBeenModified(before?: Account, after?: Account) {
    if (!before || !after) return before !== after;
    if (!before.hasSpecialty() || !after.hasSpecialty()) return true;
    return (
      before.firstName !== after.firstName ||
      before.lastName !== after.lastName ||
      before.timezone?.mnemonic !== after.timezone?.mnemonic ||
      mnemonicOf(before.specialty) !== mnemonicOf(after.specialty) ||
      mnemonicOf(before.kind) !== mnemonicOf(after.kind) ||
      before.language !== after.language ||
      before.landingPage !== after.landingPage
    );
  }

  static parse(json: Json): Account {
    if (json instanceof Account) return json;
    const licenses = License.sort(parseList(json.licenses, License.parse));
    const timezone = {
      tzInfo: json.timezone || undefined,
      mnemonic: pick(json, 'timezone_mnemonic', 'timezoneMnemonic') || undefined,
    };
    return new Account({
      id: json.id,
      email: json.email,
      firstName: pick(json, 'first_name', 'firstName'),
      lastName: pick(json, 'last_name', 'lastName'),
      fullName: pick(json, 'full_name', 'fullName'),
      kind: json.kind ? AccountKind.parse(json.kind) : undefined,
      kindId: json.kind?.id,
      specialty: json.specialty,
      status: json.status ? AccountStatus.parse({ id: json.id, ...json.status }) : undefined,
      isAvailable: pick(json, 'is_available', 'isAvailable') || false,
      isConfirmed: pick(json, 'is_confirmed', 'activated') || json.state === 'confirmed',
      contactMethods: parseList(json.contact_methods, ContactMethod.parse),
      unconfirmedEmail: pick(json, 'unconfirmed_email', 'unconfirmedEmail'),
      confirmedAt: pick(json, 'confirmedAt', 'confirmed_at'),
      adminContactMethods: parseList(json.admin_contact_methods, ContactMethod.parse),
      language: json.language,
      locations: json.locations || [],
      location: json.location ? AccountLocation.parse(json.location) : undefined,
      licenses,
      formattedLicenses: json.formatted_licenses || License.formatLicenses(licenses),
      isMD: pick(json, 'is_MD', 'isMD', 'isMd') || false,
      communityWelcomeClosed: pick(json, 'community_welcome_closed', 'communityWelcomeClosed') || false,
      verified: json.verified || false,
      availability: json.availability,
      timezone: timezone.tzInfo || timezone.mnemonic ? timezone : undefined,
      landingPage: pick(json, 'landingPage', 'mobileLandingPage'),
      startBySunday: pick(json, 'start_day_sunday', 'startDaySunday'),
      hasMessaging: pick(json, 'has_messaging', 'hasMessaging'),
      hasSecureMessaging: pick(json, 'has_secure_messaging', 'hasSecureMessaging'),
      isConversationAdmin: pick(json, 'isConversationAdmin', 'admin') || false,
      profilePictureUrl: pick(json, 'profilePictureUrl', 'profile_picture_url'),
      institutions: parseList(json.healthInstitutions, Institution.parse),
      state: json.state,
      groupLocations: pick(json, 'groupLocations', 'group_locations'),
      needFillCrisisForm: json.needFillCrisisForm,
      readAt: parseTime(json.readAt),
      needsLicense: pick(json, 'needs_license', 'needsLicense'),
    });
  }

  /** The lighter account of somebody who fills a place in a schedule. */
  static parseAssignee(json: Json): Account {
    return new Account({
      id: json.id,
      firstName: pick(json, 'firstName', 'first_name'),
      lastName: pick(json, 'lastName', 'last_name'),
      kind: json.kind ? AccountKind.parse(json.kind) : undefined,
      specialty: json.specialty,
      adminContactMethods: parseList(json.admin_contact_methods, ContactMethod.parse),
      contactMethods: parseList(pick(json, 'contactMethods', 'contact_methods'), ContactMethod.parse),
      licenses: parseList(json.licenses, License.parse),
      hasMessaging: pick(json, 'has_messaging', 'hasMessaging'),
      hasSecureMessaging: pick(json, 'has_secure_messaging', 'hasSecureMessaging'),
      isConfirmed: json.is_confirmed || false,
      institutions: json.health_institution ? [new Institution({ name: json.health_institution.name })] : [],
      profilePictureUrl: pick(json, 'profilePictureUrl', 'profile_picture_url'),
    });
  }
}

export function mnemonicOf(named: { mnemonic?: string } | string | undefined) {
  return typeof named === 'object' ? named.mnemonic : named;
}

/** An unfinished registration says "undefined". */
function isNamed(named: { mnemonic?: string } | string | undefined) {
  const mnemonic = mnemonicOf(named);
  return !!mnemonic && mnemonic !== 'undefined';
}
