import { type Account, mnemonicOf } from '../../models/account';
import type { AccountKind } from '../../models/accountKind';
import { License } from '../../models/license';
import type { Place } from './GooglePlaces';

/** What the user has changed so far. All else follows the session, also while the form is open. */
export type ProfileFormChanges = Partial<
  Pick<Account, 'firstName' | 'lastName' | 'kind' | 'specialty' | 'licenses'> & { city: Place }
>;

/** A licence that wasn't changed keeps its id and has the state that the session knows; a changed one has none. */
export function applyChanges(saved: Account, changes: ProfileFormChanges) {
  const stateOf = (license: License) =>
    saved.licenses.find((known) => known.id === license.id && License.areEquals(known, license)) ?? license;
  return saved.merge({ ...changes, licenses: changes.licenses?.map(stateOf) ?? saved.licenses });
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
export function licensesToSave(saved: Account, account: Account, needsLicense: boolean) {
  if (needsLicense) return account.licenses;
  return haveSameKind(saved, account) ? saved.licenses : [];
}
