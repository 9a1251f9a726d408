import { ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '../i18n';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { Button } from '../main/components/buttons/Button';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { openRoute } from '../main/navigation/NavigationService';
import { logout } from '../main/session/authenticationActions';
import { getSessionAccount } from '../main/session/sessionState';
import { useDispatch, useSelector } from '../main/store/hooks';
import { Colors, Fonts, Metrics } from '../main/theme';

/** The user's own page. */
export default function MyProfile() {
  const account = useSelector(getSessionAccount);
  const dispatch = useDispatch();

  const leave = () => {
    openRoute('Authentication');
    dispatch(logout());
  };

  return (
    <>
      <CustomizableSceneHeader
        testID="UIProfileHeader"
        noElevation
        leftSection={<HeaderTitle text={t('profile.myProfile')} />}
        leftSectionStyle={styles.title}
      />
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        {account && (
          <>
            <AccountAvatar account={account} size={Metrics.icons.extraLarge} />
            <Text style={styles.name}>{account.displayName()}</Text>
            <Text style={styles.kind}>{account.displayKindSpecialty()}</Text>
          </>
        )}
        <Button theme="lightBlue" text={t('actions.logout')} onPress={leave} style={styles.button} />
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: Metrics.littleMargin },
  page: { backgroundColor: Colors.paleBlueBackground },
  content: { alignItems: 'center', padding: Metrics.largerMargin },
  name: { ...Fonts.main(), marginTop: Metrics.regularMargin, textAlign: 'center' },
  kind: { ...Fonts.sub(), textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: Metrics.xxlargeMargin },
});
