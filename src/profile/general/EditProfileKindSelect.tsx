import { t, tCode } from '../../i18n';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { AccountKind } from '../../models/accountKind';
import { ChoiceRow, ProfilePicker } from '../ProfilePicker';
import { fetchAccountKinds } from '../profileActions';
import { getProfileKinds } from '../profileState';
import { useProfileForm } from './ProfileForm';
import { chooseKind } from './profileChanges';
import { useLicenseRules } from './useLicenseRules';

/** Those that stand for no profession. */
const notOffered = ['other', 'undefined'];

export function EditProfileKindSelect() {
  const dispatch = useDispatch();
  const { saved, account, change } = useProfileForm();
  const { kind, areValidated } = useLicenseRules(account.kind);
  const kinds = useSelector(getProfileKinds);
  const isBeingValidated = areValidated && account.requiresQCLicense && !!account.QCLicense?.isPending();

  const trigger = {
    title: t('profile.kind'),
    buttonText: account.hasKind() ? account.describeKind() : t('profile.selectAKind'),
  };
  if (saved.isPhysician() || saved.isKindOther() || isBeingValidated) {
    return <ChoiceRow {...trigger} disabled />;
  }
  return (
    <ProfilePicker
      {...trigger}
      options={kinds.length ? kinds.filter(({ mnemonic = '' }) => !notOffered.includes(mnemonic)) : undefined}
      onLoad={() => dispatch(fetchAccountKinds())}
      format={({ mnemonic = '' }) => tCode('accountKinds', mnemonic)}
      value={kind}
      compare={AccountKind.areEquals}
      onSubmit={(chosen) => change(chooseKind(saved, account, chosen))}
    />
  );
}
