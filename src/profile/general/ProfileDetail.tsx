import { View } from 'react-native';
import { t } from '../../i18n';
import { EditButton } from '../../main/components/headers/headerButtons';
import { openRoute } from '../../main/navigation/NavigationService';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { ApplicationStyles } from '../../main/theme';
import { Account } from '../../models/account';
import { DetailRow } from '../DetailRow';
import { ProfilePage } from '../pages';
import { profileStyles } from '../styles';
import { ProfileDetailLicenses } from './ProfileDetailLicenses';
import { useLicenseRules } from './useLicenseRules';

/** Who the user is. */
export default function ProfileDetail() {
  const account = useSelector(getSessionAccount) ?? new Account();
  const { kind } = useLicenseRules(account.kind);
  const rows = [
    { title: t('profile.firstName'), value: account.firstName },
    { title: t('profile.lastName'), value: account.lastName },
    { title: t('profile.city'), value: account.displayLocation() ?? t('profile.noCity') },
    account.kind && { title: t('profile.kind'), value: account.describeKind() },
    account.specialty && { title: t('profile.specialty'), value: account.describeSpecialty() },
  ].filter((row) => typeof row === 'object');

  return (
    <ProfilePage
      title={t('profile.generalInformations')}
      button={<EditButton onPress={() => openRoute('ProfileEditGeneralDetailNavigator')} />}
    >
      <View style={profileStyles.block}>
        {rows.map((row) => (
          <View key={row.title}>
            <DetailRow {...row} />
            <View style={ApplicationStyles.separator} />
          </View>
        ))}
        {kind?.isRequiredToHaveALicense() && <ProfileDetailLicenses account={account} />}
      </View>
    </ProfilePage>
  );
}
