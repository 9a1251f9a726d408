// biome-ignore-all lint/correctness/noComponentHookFactories: navigators are made once, when the application loads
import { createContext, useContext, useState } from 'react';
import { type Navigator, type Screens, stack } from '../../main/navigation/navigators';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { Account } from '../../models/account';
import { License } from '../../models/license';
import type { Place } from './GooglePlaces';

/** What the user has changed so far. All else follows the session, also while the form is open. */
export type ProfileFormChanges = Partial<
  Pick<Account, 'firstName' | 'lastName' | 'kind' | 'specialty' | 'licenses'> & { city: Place }
>;

interface ProfileForm {
  changes: ProfileFormChanges;
  change: (changes: ProfileFormChanges) => void;
}

const ProfileFormContext = createContext<ProfileForm>({ changes: {}, change: () => {} });

/** A licence that wasn't changed keeps its id and has the state that the session knows; a changed one has none. */
export function applyChanges(saved: Account, changes: ProfileFormChanges) {
  const stateOf = (license: License) =>
    saved.licenses.find((known) => known.id === license.id && License.areEquals(known, license)) ?? license;
  return saved.merge({ ...changes, licenses: changes.licenses?.map(stateOf) ?? saved.licenses });
}

/** The form that the screen belongs to, with the account as it is saved and as it would be. */
export function useProfileForm() {
  const { changes, change } = useContext(ProfileFormContext);
  const saved = useSelector(getSessionAccount) ?? new Account();
  return { saved, account: applyChanges(saved, changes), city: changes.city, change };
}

/** The screens that fill the general information together. */
export function profileForm(screens: Screens): Navigator {
  const { Container } = stack(screens);
  return { screens, Container: () => <ProfileFormStack Container={Container} /> };
}

function ProfileFormStack({ Container }: Pick<Navigator, 'Container'>) {
  const [changes, setChanges] = useState<ProfileFormChanges>({});
  const change = (more: ProfileFormChanges) => setChanges((before) => ({ ...before, ...more }));
  return (
    <ProfileFormContext value={{ changes, change }}>
      <Container />
    </ProfileFormContext>
  );
}
