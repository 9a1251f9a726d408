import { useIsFocused } from '@react-navigation/native';
import { View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { ask } from '../../main/navigation/ask';
import { useDispatch } from '../../main/store/hooks';
import { ApplicationStyles, Colors } from '../../main/theme';
import { Account } from '../../models/account';
import { DetailRow } from '../DetailRow';
import { MaterialInput } from '../MaterialInput';
import { EditorPage, useGuardedEditor } from '../pages';
import { updateProfile } from '../profileActions';
import { profileStyles } from '../styles';
import { sayFailure, useSaving } from '../useSaving';
import { EditProfileKindSelect } from './EditProfileKindSelect';
import { EditProfileLicenses } from './EditProfileLicenses';
import { EditProfileSpecialtySelect } from './EditProfileSpecialtySelect';
import { useProfileForm } from './ProfileForm';
import { changesToSave } from './profileChanges';
import { useLicenseRules } from './useLicenseRules';

/** Who the user is, to be changed and saved in one go. */
export default function EditProfileDetail() {
  const dispatch = useDispatch();
  const { saved, changes, account, change } = useProfileForm();
  const { kind } = useLicenseRules(account.kind);
  const { saving, save } = useSaving();

  const needsSpecialty = !!kind?.isRequiredToHaveASpecialty();
  const needsLicense = !!kind?.isRequiredToHaveALicense();
  const toSave = (latest: Account) => changesToSave(latest, changes, needsLicense);
  const { city } = changes;
  const isChanged = Account.hasBeenModified(saved, account) || 'licenses' in toSave(saved) || !!city;
  // What is typed in a screen above isn't in the form yet.
  const isCovered = !useIsFocused();
  const lacksName = (['firstName', 'lastName'] as const).some((name) => saved[name] && !account[name]?.trim());
  useGuardedEditor(isChanged || isCovered, saving);

  const press = () => {
    save(
      () => dispatch(updateProfile(toSave, city)),
      (failure) => {
        if (failure.status !== 403) return sayFailure(failure);
        ToastMessage({ text: t('profile.licenseValidation.emrManagedError'), position: 'center', duration: 'long' });
      },
    );
  };

  const shownCity = city?.formatted_address ?? account.displayLocation();
  const searchCity = async () => {
    const found = await ask('editProfileCity', { currentLocation: shownCity ?? '' });
    if (found) change({ city: found });
  };

  return (
    <EditorPage
      title={t('profile.edit')}
      disabled={saving || !isChanged || lacksName || (needsSpecialty && !account.hasSpecialty())}
      onSave={press}
      saving={saving}
    >
      <View style={profileStyles.block}>
        <MaterialInput
          header={t('profile.firstName')}
          autoCapitalize="words"
          showBottomBorder={false}
          value={account.firstName}
          onChangeText={(firstName) => change({ firstName })}
        />
        <View style={ApplicationStyles.separator} />
        <MaterialInput
          header={t('profile.lastName')}
          autoCapitalize="words"
          showBottomBorder={false}
          value={account.lastName}
          onChangeText={(lastName) => change({ lastName })}
        />
        <View style={ApplicationStyles.separator} />
        <Touchable onPress={searchCity}>
          <DetailRow
            title={shownCity && t('profile.city')}
            value={shownCity ?? t('profile.addACity')}
            color={Colors.accent}
          />
        </Touchable>
        <View style={ApplicationStyles.separator} />
        <EditProfileKindSelect />
        {needsSpecialty && (
          <>
            <View style={ApplicationStyles.separator} />
            {/* Each kind has specialties of its own. */}
            <EditProfileSpecialtySelect key={kind?.id} kindId={kind?.id} />
          </>
        )}
        {needsLicense && <EditProfileLicenses />}
      </View>
    </EditorPage>
  );
}
