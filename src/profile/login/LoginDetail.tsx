import { View } from 'react-native';
import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { InformationMessage } from '../../main/components/notices/banners';
import { openRoute } from '../../main/navigation/NavigationService';
import type { OpenableRoute } from '../../main/navigation/routes';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors } from '../../main/theme';
import { DetailRow } from '../DetailRow';
import { ProfilePage } from '../pages';
import { profileStyles } from '../styles';

/** With what the user signs in. */
export default function LoginDetail() {
  const { email, unconfirmedEmail } = useSelector(getSessionAccount) ?? {};
  return (
    <ProfilePage title={t('profile.loginInformations')}>
      <View style={profileStyles.block}>
        <LoginDetailItem title={t('profile.email')} value={email} editor="profileEditLoginEmail" />
        <View style={ApplicationStyles.separator} />
        <LoginDetailItem title={t('password')} value="●●●●●●●●" editor="profileEditLoginPassword" />
      </View>
      {unconfirmedEmail && (
        <InformationMessage
          icon={{ name: 'check_circle_full', color: Colors.brightGreen }}
          message={t('profile.validation.emailConfirmationSent', { email: unconfirmedEmail })}
        />
      )}
    </ProfilePage>
  );
}

const LoginDetailItem = ({ title, value, editor }: { title: string; value?: string; editor: OpenableRoute }) => (
  <DetailRow title={title} value={value}>
    <GlyphButton
      name="pen_full"
      label={`${t('actions.edit')}, ${title}`}
      color={Colors.accent}
      onPress={() => openRoute(editor)}
    />
  </DetailRow>
);
