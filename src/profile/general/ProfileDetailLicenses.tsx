import { View } from 'react-native';
import { t } from '../../i18n';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { CoordinatesListItemTag } from '../../main/components/labels/CoordinatesListItemTag';
import { ApplicationStyles, Colors, Metrics } from '../../main/theme';
import type { Account } from '../../models/account';
import { License } from '../../models/license';
import { DetailRow } from '../DetailRow';
import { ProfileBannerMessage } from '../ProfileBannerMessage';
import { missingLicenseBanner, validationBanner } from './licenseVerdict';
import { useLicenseRules } from './useLicenseRules';

/** Says that a licence waits for the user. */
export const MissingLicenseMark = () => (
  <IconTolvix name="error_full" size={Metrics.icons.small} color={Colors.redOrange} />
);

/** The user's licences, and how far their validation is. */
export function ProfileDetailLicenses({ account }: { account: Account }) {
  const { areValidated, isLinkedToHub } = useLicenseRules(account.kind);
  const mustValidate = areValidated && !isLinkedToHub;
  const { licenses } = account;
  const isIncomplete = mustValidate && (licenses.length ? account.isMissingQCLicense : account.locationIsQC());

  return (
    <>
      {licenses.map((license, index) => (
        <LicenseRow
          key={license.id}
          license={license}
          title={`${t('profile.license')} ${index + 1}`}
          isValidated={areValidated && license.isQC()}
          isMissing={mustValidate && license.isQC() && license.isMissingValidation()}
        />
      ))}
      {licenses.length === 0 && (
        <DetailRow title={t('profile.license')} value={t('profile.noLicense')}>
          {isIncomplete && <MissingLicenseMark />}
        </DetailRow>
      )}
      {isIncomplete && <ProfileBannerMessage {...missingLicenseBanner()} />}
    </>
  );
}

interface LicenseRowProps {
  license: License;
  title: string;
  /** The service validates it. */
  isValidated: boolean;
  /** The user has yet to ask for that. */
  isMissing: boolean;
}

function LicenseRow({ license, title, isValidated, isMissing }: LicenseRowProps) {
  const hasError = license.hasInvalidError() || license.hasAPIError();
  const banner = isMissing
    ? missingLicenseBanner()
    : isValidated && license.isValidated()
      ? validationBanner(license)
      : undefined;
  const tag = isValidated && (
    <>
      {license.isPending() && (
        <CoordinatesListItemTag
          tag={t('profile.licenseValidation.pending')}
          backgroundColor={Colors.paleTigerOrange}
          textStyle={{ color: Colors.blackNight }}
        />
      )}
      {hasError && (
        <CoordinatesListItemTag tag={t('profile.licenseValidation.error')} backgroundColor={Colors.redOrange} />
      )}
    </>
  );
  return (
    <>
      <DetailRow title={title} value={License.formatLicenses([license])[0]} tag={tag}>
        {isMissing && <MissingLicenseMark />}
      </DetailRow>
      {banner ? <ProfileBannerMessage {...banner} /> : <View style={ApplicationStyles.separator} />}
    </>
  );
}
