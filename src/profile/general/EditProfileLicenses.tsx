import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { IconQuarrin, IconTolvix } from '../../main/components/icons/glyphs';
import { DotsMenu } from '../../main/components/overlays/DotsMenu';
import { Spinner } from '../../main/components/overlays/Spinner';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { openRoute } from '../../main/navigation/NavigationService';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import type { RequestFailure } from '../../main/rest/client';
import { useDispatch } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { License } from '../../models/license';
import { DetailRow } from '../DetailRow';
import { ProfileBannerMessage } from '../ProfileBannerMessage';
import { fetchTerritories, validateLicense } from '../profileActions';
import { missingLicenseBanner, validationBanner } from './licenseVerdict';
import { MissingLicenseMark } from './ProfileDetailLicenses';
import { useProfileForm } from './ProfileForm';
import { useLicenseRules } from './useLicenseRules';

const openLicense = (license?: License) => openRoute('editProfileLicense', { license });

function sayRefusal(failure: Partial<RequestFailure>) {
  const isAskedAlready = failure.message?.includes('unprocessable_entity');
  ToastMessage({
    text: t(isAskedAlready ? 'profile.validation.cannotValidateLicense' : 'error.unknownError'),
    failure,
    position: isAskedAlready ? 'center' : undefined,
    duration: isAskedAlready ? 'short' : 'long',
  });
}

/** The licences of the form, each with what can be done with it. */
export function EditProfileLicenses() {
  const dispatch = useDispatch();
  const { account } = useProfileForm();
  const { areValidated, isLinkedToHub } = useLicenseRules(account.kind);
  const { licenses } = account;
  // For the screen of a licence, which then knows them.
  useUpToDate(() => dispatch(fetchTerritories()));

  return (
    <>
      {licenses.map((license, index) => (
        <View key={license.id ?? `new ${index}`}>
          <View style={ApplicationStyles.separator} />
          <LicenseRow license={license} title={`${t('profile.license')} ${index + 1}`} />
        </View>
      ))}
      {licenses.length === 0 && (
        <>
          <View style={ApplicationStyles.separator} />
          <DetailRow title={t('profile.license')} value={t('profile.noLicense')}>
            {areValidated && !isLinkedToHub && <MissingLicenseMark />}
          </DetailRow>
          {areValidated && !isLinkedToHub && <ProfileBannerMessage {...missingLicenseBanner()} />}
        </>
      )}
      {!isLinkedToHub && (
        <>
          <View style={ApplicationStyles.separator} />
          <NavigableListItem hideArrow onPress={() => openLicense()} style={styles.add}>
            <IconTolvix name="plus_circle" size={Metrics.icons.small} color={Colors.linkBlue} />
            <Text style={styles.addText}>{t('profile.addALicense')}</Text>
          </NavigableListItem>
        </>
      )}
    </>
  );
}

function LicenseRow({ license, title }: { license: License; title: string }) {
  const dispatch = useDispatch();
  const { saved, account, changeLicenses } = useProfileForm();
  const { areValidated, isLinkedToHub } = useLicenseRules(account.kind);
  const { id } = license;
  const isValidated = areValidated && license.isQC();
  const canBeValidated = isValidated && id && !license.validation?.state && saved.licenses.includes(license);
  const banner = isValidated && validationBanner(license);
  const value = License.formatLicenses([license])[0];
  const [isAsking, setAsking] = useState(false);

  const ask = async () => {
    setAsking(true);
    await dispatch(validateLicense(id ?? 0)).catch(sayRefusal);
    setAsking(false);
  };
  const validate = { title: t('actions.validateLicense'), icon: 'check_bold', onPress: ask } as const;
  const remove = () => changeLicenses(account.licenses.filter((other) => other !== license));

  if (isValidated && license.isPending()) {
    return (
      <>
        <Touchable onPress={() => openLicense(license)}>
          <DetailRow title={title} value={value}>
            <IconQuarrin name="arrow_10x18" size={Metrics.icons.tiny} color={Colors.linkBlue} />
          </DetailRow>
        </Touchable>
        {banner && <ProfileBannerMessage {...banner} />}
      </>
    );
  }
  return (
    <>
      <DetailRow title={title} value={value}>
        {isAsking && <Spinner size="small" containerStyle={styles.asking} />}
        {!isAsking && (canBeValidated || !isLinkedToHub) && (
          <DotsMenu
            title={title}
            customOptions={canBeValidated ? [validate] : []}
            customOptionsFirst
            onEdit={isLinkedToHub ? undefined : () => openLicense(license)}
            canDelete={!isLinkedToHub && account.licenses.length > 1}
            onDelete={remove}
          />
        )}
      </DetailRow>
      {banner && <ProfileBannerMessage {...banner} />}
    </>
  );
}

const styles = StyleSheet.create({
  add: { justifyContent: 'flex-start', gap: Metrics.smallMargin },
  addText: { ...Fonts.sub(), color: Colors.linkBlue },
  /** In place of the three dots. */
  asking: { flex: 0, width: Metrics.button, height: Metrics.button },
});
