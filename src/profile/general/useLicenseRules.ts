import { getLicenseValidationAvailable } from '../../main/session/products';
import { getSessionHubGroups } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import type { Account } from '../../models/account';
import { AccountKind } from '../../models/accountKind';
import { getProfileKinds } from '../profileState';

/** What the kind of an account means for its licences. Until the kinds are loaded the account's own tells enough. */
export function useLicenseRules(accountKind: Account['kind']) {
  const kinds = useSelector(getProfileKinds);
  const isValidationOffered = useSelector(getLicenseValidationAvailable);
  /** Another application keeps the licences of such an account. */
  const isLinkedToHub = useSelector(getSessionHubGroups).length > 0;
  const own = typeof accountKind === 'string' ? new AccountKind({ mnemonic: accountKind }) : accountKind;
  const kind = AccountKind.findKind(kinds, own) ?? own;
  const areValidated = isValidationOffered && !!kind?.requiresLicenseValidation();
  return { kind, isLinkedToHub, isValidationOffered, areValidated };
}
