import { type CountryCode, parsePhoneNumberFromString } from 'libphonenumber-js/min';
import { tCode } from '../i18n';
import type { Account } from './account';
import type { Group } from './group';
import { type Json, type Mnemonic, parseText, pick, recordOf } from './record';

export const ContactMethodKindTypes = {
  WORK: 'work',
  MOBILE: 'mobile',
  PAGER: 'pager',
  HOME: 'home',
  CODEPAGER: 'codepager',
  FAX: 'fax',
  SPEED_DIAL: 'speed_dial',
  PRIVATE_LINE: 'private_line',
  ALPHANUMERIC_PAGER: 'alphanumeric_pager',
} as const;

/** The kinds whose numbers are telephone numbers, formatted while they are typed. */
export const ContactMethodKindFormattable: string[] = [
  ContactMethodKindTypes.WORK,
  ContactMethodKindTypes.HOME,
  ContactMethodKindTypes.MOBILE,
  ContactMethodKindTypes.PAGER,
  ContactMethodKindTypes.PRIVATE_LINE,
  ContactMethodKindTypes.FAX,
  ContactMethodKindTypes.ALPHANUMERIC_PAGER,
];

const kindsWithExtension: string[] = [
  ContactMethodKindTypes.WORK,
  ContactMethodKindTypes.HOME,
  ContactMethodKindTypes.PRIVATE_LINE,
];

/** Who sees a number in the phone registry of the hospital console. */
export const ContactMethodVisibilityTypes = {
  HIDE: 'hide',
  /** Everybody, on the public console too. */
  DISPLAY: 'display',
  /** Only members with access to the registry. */
  REGISTRY_ONLY: 'registry_only',
} as const;

export class ContactMethodKind extends recordOf<{ mnemonic?: string }>({ mnemonic: undefined }) {
  isAlphanumericPager() {
    return this.mnemonic === ContactMethodKindTypes.ALPHANUMERIC_PAGER;
  }

  isPager() {
    return this.mnemonic === ContactMethodKindTypes.PAGER;
  }

  describe() {
    return tCode('contactMethod', this.mnemonic ?? '');
  }

  /** The order of the kinds' names in the user's language. */
  static compareByName(a: ContactMethodKind, b: ContactMethodKind) {
    return a.describe().localeCompare(b.describe());
  }

  static override areEquals(a?: Mnemonic | null, b?: Mnemonic | null) {
    return a && b ? a.mnemonic === b.mnemonic : !a && !b;
  }

  static parse(json: Json) {
    return new ContactMethodKind({ mnemonic: typeof json === 'string' ? json : json?.mnemonic });
  }
}

export interface ContactMethodFields {
  id?: number;
  /** As it was typed. */
  number: string;
  extension: string;
  extraInformation: string;
  /** Shown in the on-call lists of the hospital console. */
  consoleEnabled?: boolean;
  /** Its place among the person's numbers, from 1. */
  displaySequence?: number;
  hospitalId?: number;
  hospitalName: string;
  kind: ContactMethodKind;
  managedByAdmin: boolean;
  /** Shown in the schedule groups. */
  oncallListNumber: boolean;
  /** Shown in the contacts. */
  publicVisible: boolean;
  visibility?: string;
  countryCode?: string;
  /** "voice", "sms" or "none". */
  communicationPreference?: string;
}

/** A number under which somebody can be reached. Its defaults are those of a number that the user adds. */
export class ContactMethod extends recordOf<ContactMethodFields>({
  id: undefined,
  number: '',
  extension: '',
  extraInformation: '',
  consoleEnabled: true,
  displaySequence: 1,
  hospitalId: 1317,
  hospitalName: '',
  kind: new ContactMethodKind(),
  managedByAdmin: false,
  oncallListNumber: false,
  publicVisible: false,
  visibility: undefined,
  countryCode: undefined,
  communicationPreference: undefined,
}) {
  isValid() {
    if (this.displaySequence === undefined || !this.kind.mnemonic) return false;
    return !!readNumber(this.number, this.countryCode);
  }

  withExtension() {
    return kindsWithExtension.includes(this.kind.mnemonic ?? '');
  }

  getCountryCode(account?: Account) {
    return this.countryCode || account?.location?.country;
  }

  /** The number as it is shown: with its country's prefix when the group, or the number itself, is in another country. */
  parseNumber(account?: Account, group?: Group) {
    const country = this.getCountryCode(account);
    const number = readNumber(this.number, country);
    if (!number) return this.number;
    const national = number.formatNational();
    const isForeign = group && group.territory?.countryCode !== country;
    const reachesTheSame = readNumber(national, country)?.number === number.number;
    return isForeign || !reachesTheSame ? number.formatInternational() : national;
  }

  /** The address that dials it: the extension has to be keyed in by hand. */
  getAddress(account?: Account) {
    return `tel:${readNumber(this.number, this.getCountryCode(account))?.number ?? encodeURIComponent(this.number)}`;
  }

  static areValid(contactMethod: ContactMethod) {
    return contactMethod.isValid();
  }

  static parse(json: Json) {
    return new ContactMethod({
      id: json.id,
      number: parseText(json.number) ?? '',
      extension: parseText(json.extension) ?? '',
      extraInformation: parseText(pick(json, 'extra_information', 'extraInformation')) ?? '',
      consoleEnabled: json.consoleEnabled,
      displaySequence: json.displaySequence || 0,
      hospitalId: json.hospitalId,
      hospitalName: json.hospitalName || '',
      kind: ContactMethodKind.parse(json.kind),
      managedByAdmin: json.managedByAdmin || false,
      oncallListNumber: json.oncallListNumber || false,
      publicVisible: json.publicVisible || false,
      visibility: json.visibility || ContactMethodVisibilityTypes.REGISTRY_ONLY,
      countryCode: parseText(pick(json, 'countryCode', 'country_code')) || undefined,
      communicationPreference: json.communicationPreference || undefined,
    });
  }
}

/** The valid telephone number that a text holds, if any. */
function readNumber(text: string, country?: string) {
  const number = parsePhoneNumberFromString(text, country as CountryCode | undefined);
  return number?.isValid() ? number : undefined;
}
