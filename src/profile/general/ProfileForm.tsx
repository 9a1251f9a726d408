// biome-ignore-all lint/correctness/noComponentHookFactories: navigators are made once, when the application loads
import { createContext, useContext, useState } from 'react';
import { type Navigator, type Screens, stack } from '../../main/navigation/navigators';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { Account } from '../../models/account';
import type { License } from '../../models/license';
import { applyChanges, type ProfileFormChanges } from './profileChanges';

interface ProfileForm {
  changes: ProfileFormChanges;
  change: (changes: ProfileFormChanges) => void;
}

const ProfileFormContext = createContext<ProfileForm>({ changes: {}, change: () => {} });

/** The form that the screen belongs to, with the account as it is saved and as it would be. */
export function useProfileForm() {
  const { changes, change } = useContext(ProfileFormContext);
  const saved = useSelector(getSessionAccount) ?? new Account();
  const changeLicenses = (licenses: License[]) => change({ licenses, formerLicenses: saved.licenses });
  return { saved, changes, account: applyChanges(saved, changes), change, changeLicenses };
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
