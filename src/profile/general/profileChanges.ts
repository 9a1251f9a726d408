import { type Account, mnemonicOf } from '../../models/account';
import type { AccountKind } from '../../models/accountKind';
import type { ProfileFormChanges } from './ProfileForm';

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
