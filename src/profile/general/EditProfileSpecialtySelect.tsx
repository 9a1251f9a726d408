import { useState } from 'react';
import { locale, setSpecialties, t, tCode } from '../../i18n';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { getUserToken } from '../../main/session/authenticationState';
import { useSelector } from '../../main/store/hooks';
import { mnemonicOf } from '../../models/account';
import { ProfileAPI } from '../ProfileAPI';
import { ProfilePicker } from '../ProfilePicker';
import { Specialty } from '../specialty';
import { useProfileForm } from './ProfileForm';

/** What somebody of that kind can be trained in; without a kind, everything. */
export function EditProfileSpecialtySelect({ kindId }: { kindId?: number }) {
  const token = useSelector(getUserToken);
  const { account, change } = useProfileForm();
  const [options, setOptions] = useState<Specialty[]>();

  const load = async () => {
    const specialties = await (kindId
      ? ProfileAPI.fetchSpecialtiesByKind(token, kindId)
      : ProfileAPI.fetchSpecialties(token));
    // The login names only those that somebody has.
    setSpecialties(
      specialties.map(({ mnemonic = '', name }) => ({ code: mnemonic, descriptions: { [locale]: name } })),
    );
    setOptions(specialties.sort(Specialty.compareInAlphabeticalOrder));
  };
  useUpToDate(() => !options && load());

  return (
    <ProfilePicker<Specialty>
      title={t('profile.specialty')}
      buttonText={account.hasSpecialty() ? account.describeSpecialty() : t('profile.selectASpecialty')}
      options={options}
      onLoad={load}
      format={({ mnemonic = '' }) => tCode('specialties', mnemonic)}
      value={options?.find(({ mnemonic }) => mnemonic === mnemonicOf(account.specialty))}
      compare={Specialty.areEquals}
      onSubmit={({ id, mnemonic }) => change({ specialty: { id, mnemonic } })}
    />
  );
}
