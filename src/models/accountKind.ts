import { LICENSE_MAX_LENGTH } from './license';
import { type Json, type Mnemonic, recordOf } from './record';

interface AccountKindFields {
  id?: number;
  /** "doctor", "resident1" … "resident7", "nurse_practitioner" …; "undefined" while a registration is unfinished. */
  mnemonic?: string;
  /** What an account of this kind must have. */
  required?: { license?: boolean; specialty?: boolean };
}

const residentKind = /^resident\d$/;

const licenseRules: Record<string, { length: number; format: RegExp }> = {
  nurse_practitioner: { length: 7, format: /^\d{7}$/ },
  doctor: { length: 5, format: /^\d{5}$/ },
  podiatrist: { length: 5, format: /^\d{5}$/ },
  midwife: { length: 4, format: /^\d{4}$/ },
};
const residentLicense = { length: 6, format: /^R\d{5}$/ };
const anyLicense = { length: LICENSE_MAX_LENGTH, format: /^\w+$/ };

/** What somebody does: their profession, with the rules of its licence numbers. */
export class AccountKind extends recordOf<AccountKindFields>({
  id: undefined,
  mnemonic: undefined,
  required: undefined,
}) {
  isAResidentKind() {
    return residentKind.test(this.mnemonic ?? '');
  }

  isRequiredToHaveALicense() {
    return !!this.required?.license;
  }

  isRequiredToHaveASpecialty() {
    return !!this.required?.specialty;
  }

  /** Whether the service validates the licences of this kind. */
  requiresLicenseValidation() {
    return this.mnemonic === 'doctor' || this.mnemonic === 'nurse_practitioner' || this.isAResidentKind();
  }

  getLicenseRequiredLength() {
    return licenseRule(this).length;
  }

  getLicenseRequiredFormat() {
    return licenseRule(this).format;
  }

  hasLicenseFormat() {
    return this.getLicenseRequiredLength() !== LICENSE_MAX_LENGTH;
  }

  static findKind(kinds: AccountKind[], kind?: AccountKind) {
    return kinds.find((candidate) => AccountKind.areEquals(candidate, kind));
  }

  static override areEquals(a?: Mnemonic | null, b?: Mnemonic | null) {
    return a && b ? a.mnemonic === b.mnemonic : !a && !b;
  }

  /** Some answers give the bare mnemonic, which stays the text it is. */
  static parse(json: Json): AccountKind | string {
    return typeof json === 'object' ? new AccountKind(json) : json;
  }
}

function licenseRule(kind: AccountKind) {
  if (kind.isAResidentKind()) return residentLicense;
  return licenseRules[kind.mnemonic ?? ''] ?? anyLicense;
}
