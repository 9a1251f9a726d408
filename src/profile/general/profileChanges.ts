import { type Account, mnemonicOf } from '../../models/account';
import type { AccountKind } from '../../models/accountKind';
import { License } from '../../models/license';
import type { Place } from './GooglePlaces';

/** What the user has changed so far. All else follows the session, also while the form is open. */
export type ProfileFormChanges = Partial<
  Pick<Account, 'firstName' | 'lastName' | 'kind' | 'specialty' | 'licenses'> & {
    /** The session's licences when those of the form were changed. */
    formerLicenses: License[];
    city: Place;
  }
>;

/**
 * The licences of the form, with what has become of the others since: an unchanged one is as the session knows it, perhaps
 * gone, and what was added elsewhere is there. A changed one has no state.
 */
function mergeLicenses(saved: License[], changed: License[], former: License[]) {
  const merged = changed.flatMap((license) => {
    const isSame = ({ id }: License) => id === license.id;
    if (former.includes(license)) return saved.filter(isSame);
    return saved.find((known) => License.areEquals(known, license) && (!license.id || isSame(known))) ?? license;
  });
  const added = saved.filter(({ id }) => ![...former, ...merged].some((known) => known.id === id));
  return [...merged, ...added];
}

export function applyChanges(saved: Account, { licenses, formerLicenses = [], ...others }: ProfileFormChanges) {
  const account = saved.merge(others);
  return licenses ? account.set('licenses', mergeLicenses(saved.licenses, licenses, formerLicenses)) : account;
}

/** What a save sends. All else stays as the service has it. */
export function changesToSave(saved: Account, changes: ProfileFormChanges, needsLicense: boolean) {
  const { city: _, licenses: __, formerLicenses: ___, ...others } = changes;
  const licenses = licensesToSave(saved, applyChanges(saved, changes), needsLicense);
  return { ...others, ...(License.haveBeenModified(saved.licenses, licenses) && { licenses }) };
}

const haveSameKind = (one: Account, other: Account) => mnemonicOf(one.kind) === mnemonicOf(other.kind);

/** The specialty goes with its kind, unless both are of physicians, and comes back with the saved kind. */
export function chooseKind(saved: Account, account: Account, kind: AccountKind): ProfileFormChanges {
  const chosen = account.set('kind', kind);
  if (haveSameKind(chosen, account)) return {};
  if (account.hasPhysicianSpecialties() && chosen.hasPhysicianSpecialties()) return { kind };
  return { kind, specialty: haveSameKind(chosen, saved) ? saved.specialty : undefined };
}

/** What stands in the form of a kind that needs no licence is no longer shown there: only a new kind deletes licences. */
function licensesToSave(saved: Account, account: Account, needsLicense: boolean) {
  if (needsLicense) return account.licenses;
  return haveSameKind(saved, account) ? saved.licenses : [];
}
