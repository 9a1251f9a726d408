/*
 * Holds a licence as a record, reads it from JSON, and compares and orders lists of them. The
 * state of the validation drives the status methods, while the territory decides whether a licence
 * needs validating at all. Equality rests on number and territory, and haveBeenModified builds on
 * it to compare two lists place by place.
 */
import { type Json, parseText, pick, recordOf } from './record';

export const LICENSE_MAX_LENGTH = 32;

interface LicenseValidation {
  createdAt?: string;
  errorLog?: string;
  /** "pending", "validated", "invalid" or "api_error"; empty for a licence that has not been saved yet. */
  state: string;
  validatedAt?: string;
  validatedBy?: string;
}

interface LicenseFields {
  id?: number;
  number?: string | number;
  territory?: { mnemonic?: string };
  /** Only the service's answer can lack it: that licence has never been validated. */
  validation?: LicenseValidation;
}

/** The number under which somebody may practise in one territory. Only those of "qc" are validated. */
export class License extends recordOf<LicenseFields>({
  id: undefined,
  number: undefined,
  territory: undefined,
  validation: { createdAt: undefined, errorLog: undefined, state: '', validatedAt: undefined, validatedBy: undefined },
}) {
  isValid() {
    const number = String(this.number ?? '');
    // Needs a territory code and at least two characters: "00" passes, "0" does not.
    return !!this.territory?.mnemonic && number.length > 1;
  }

  isQC() {
    return this.territory?.mnemonic === 'qc';
  }

  hasInvalidError() {
    return this.validation?.state === 'invalid';
  }

  hasAPIError() {
    return this.validation?.state === 'api_error';
  }

  isValidated() {
    return this.validation?.state === 'validated';
  }

  isPending() {
    return this.validation?.state === 'pending';
  }

  /**
   * True for a parsed licence without a validation, false for a new one, whose default validation
   * has an empty state.
   */
  isMissingValidation() {
    return !this.validation;
  }

  static formatLicenses(licenses: License[] = []) {
    return licenses.map(({ territory, number }) => `${(territory?.mnemonic ?? '').toUpperCase()} - ${number ?? ''}`);
  }

  static haveUniqueTerritories(licenses: License[]) {
    // Licences without a territory code share the value undefined, so two of them are not unique.
    return new Set(licenses.map((license) => license.territory?.mnemonic)).size === licenses.length;
  }

  static haveBeenModified(before?: License[], after?: License[]) {
    // Two undefined lists are unmodified; a missing list against an empty one is modified.
    if (!before || !after) return before !== after;
    // The lengths are compared first, since the walk over the old list would miss a licence
    // appended to the new one. A mere change of order counts as modified.
    return before.length !== after.length || before.some((license, at) => !License.areEquals(license, after[at]));
  }

  /** Two licences are the same when they say the same, whatever their ids. */
  static override areEquals(a?: License | null, b?: License | null) {
    if (!a || !b) return !a && !b;
    // A licence without a territory equals no other, not even itself.
    if (!a.territory || !b.territory) return false;
    // The comparison is strict, so the number 12345 differs from the text "12345".
    return a.number === b.number && a.territory.mnemonic === b.territory.mnemonic;
  }

  static parse(json: Json) {
    // The territory comes as a bare code or as an object; "qc" becomes { mnemonic: 'qc' }.
    const territory = typeof json.territory === 'string' ? { mnemonic: json.territory } : json.territory;
    return new License({
      id: json.id,
      number: pick(json, 'number', 'license'),
      territory: territory && { ...territory, mnemonic: parseText(territory.mnemonic) },
      validation: json.validation,
    });
  }

  static sort(licenses: License[]) {
    const { licensesWithValidation, licensesWithoutValidation } = License.splitLicensesByValidation(licenses);
    // Sorting in place is harmless here, because the split has just made both arrays; the caller's
    // list keeps its order.
    return [...licensesWithValidation.sort(License.compareIds), ...licensesWithoutValidation.sort(License.compareIds)];
  }

  static compareIds(a: License, b: License) {
    // A licence without an id ties with whatever it is compared to.
    return a.id === undefined || b.id === undefined ? 0 : a.id - b.id;
  }

  /**
   * The split goes by territory, not by state: a "qc" licence that was never validated is still
   * among those with validation.
   */
  static splitLicensesByValidation(licenses: License[]) {
    return {
      licensesWithValidation: licenses.filter((license) => license.isQC()),
      licensesWithoutValidation: licenses.filter((license) => !license.isQC()),
    };
  }
}
