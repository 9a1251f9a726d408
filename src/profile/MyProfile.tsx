import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n';
import { Button } from '../main/components/buttons/Button';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { IconTolvix } from '../main/components/icons/glyphs';
import { confirm } from '../main/components/overlays/confirm';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { openRoute } from '../main/navigation/NavigationService';
import type { OpenableRoute } from '../main/navigation/routes';
import { useUpToDate } from '../main/navigation/useUpToDate';
import { warnMessage } from '../main/reporting/errorReporter';
import { areChangesWaiting } from '../main/rest/changes';
import { logout } from '../main/session/authenticationActions';
import { getMDAvailabilityFormAvailable, getShouldFillAvailabiltyForm } from '../main/session/products';
import { getSessionAccount, updateLicenseState } from '../main/session/sessionState';
import { SocketService } from '../main/sockets/SocketService';
import { clearUnsentMessages } from '../main/storage/authStorage';
import { useDispatch, useSelector } from '../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';
import { getUnsentMessages } from '../messaging/thread/conversationThreadState';
import { Account } from '../models/account';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { useLicenseRules } from './general/useLicenseRules';
import { CONTEXT, LicenseValidationSocket } from './LicenseValidationSocket';
import { fetchCoordinates } from './numbers/coordinatesActions';
import { ProfileAvatarOptionsMenu } from './ProfileAvatarOptionsMenu';
import { fetchAccountKinds, refreshAccount } from './profileActions';

/** Keeps the account right, also below an open editor: its licences are validated while one waits. */
function useLiveAccount(account: Account) {
  const dispatch = useDispatch();
  const { id } = account;

  useUpToDate(() =>
    Promise.all([dispatch(refreshAccount()), dispatch(fetchAccountKinds()), dispatch(fetchCoordinates())]),
  );
  useEffect(() => {
    const channel = new Account({ id });
    LicenseValidationSocket.joinChannelLicenseValidation(channel);
    const ends = [
      LicenseValidationSocket.connectLicenseValidationStateUpdate((state, date) =>
        dispatch(updateLicenseState(state, date)),
      ),
      SocketService.onReturn(() => dispatch(refreshAccount()), CONTEXT),
    ];
    return () => {
      for (const end of ends) end();
      LicenseValidationSocket.leaveChannelLicenseValidation(channel);
    };
  }, [dispatch, id]);
}

/** The user's own page: who they are, and the way to all that they can change about it. */
export default function MyProfile() {
  const account = useSelector(getSessionAccount);
  return (
    <>
      <CustomizableSceneHeader
        testID="UIProfileHeader"
        noElevation
        leftSection={<HeaderTitle text={t('profile.myProfile')} />}
        leftSectionStyle={styles.title}
        rightSection={<NotificationsIcon />}
      />
      <ScrollView style={styles.page}>{account && <Profile account={account} />}</ScrollView>
    </>
  );
}

function Profile({ account }: { account: Account }) {
  const dispatch = useDispatch();
  useLiveAccount(account);
  const { isLinkedToHub, areValidated } = useLicenseRules(account.kind);
  const lacksLicense = account.isMissingQCLicense || !!account.QCLicense?.isMissingValidation();
  const hasCrisisForm = useSelector(getMDAvailabilityFormAvailable) && account.isDoctor();
  const crisisFormIsDue = useSelector(getShouldFillAvailabiltyForm);

  const unsent = useSelector(getUnsentMessages);
  const leave = () => {
    openRoute('Authentication');
    dispatch(logout());
    // A session that ends by itself leaves them for its user's next login.
    clearUnsentMessages().catch(warnMessage);
  };
  const askToLeave = () => {
    if (!unsent.length && !areChangesWaiting()) return leave();
    confirm({
      title: t('profile.unsentTitle'),
      description: t('profile.unsentDescription'),
      buttons: [
        { text: t('actions.logout'), icon: 'logout', onPress: leave },
        { text: t('actions.cancel'), icon: 'close' },
      ],
    });
  };

  return (
    <>
      <View style={styles.head}>
        <ProfileAvatarOptionsMenu account={account} />
        <Text role="heading" style={styles.name}>
          {account.displayName()}
        </Text>
        <Text style={styles.kind}>{account.displayKindSpecialty()}</Text>
      </View>
      <View style={styles.entries}>
        <Entry
          text={t('profile.profile')}
          route="profileDetail"
          mark={areValidated && !isLinkedToHub && lacksLicense ? Colors.redOrange : undefined}
        />
        <Entry text={t('profile.loginInformations')} route="loginDetail" />
        <Entry text={t('profile.displaySettings')} route="displayDetail" />
        <Entry text={t('profile.coordinatesInformations')} route="coordinatesDetail" />
        <Entry text={t('profile.notificationPreferences')} route="notificationPreferences" />
        {hasCrisisForm && (
          <Entry
            text={t('profile.covidAvailabilityForm')}
            route="crisisAvailabilityForm"
            mark={crisisFormIsDue ? Colors.foxOrange : undefined}
          />
        )}
        <Entry text={t('profile.aboutApplication')} route="aboutApplication" />
      </View>
      <Button theme="lightBlue" text={t('actions.logout')} onPress={askToLeave} style={styles.button} />
    </>
  );
}

interface EntryProps {
  text: string;
  route: OpenableRoute;
  /** The colour of a sign that something behind it waits for the user. */
  mark?: string;
}

const Entry = ({ text, route, mark }: EntryProps) => (
  <>
    <NavigableListItem hideArrow onPress={() => openRoute(route)}>
      <Text style={styles.entry}>{text}</Text>
      {mark && <IconTolvix name="error_full" size={Metrics.icons.small} color={mark} />}
    </NavigableListItem>
    <View style={ApplicationStyles.separator} />
  </>
);

const styles = StyleSheet.create({
  title: { paddingHorizontal: Metrics.littleMargin },
  page: { backgroundColor: Colors.paleBlueBackground },
  head: { alignItems: 'center', padding: Metrics.largerMargin },
  name: { ...Fonts.main('medium'), marginTop: Metrics.regularMargin, textAlign: 'center' },
  kind: { ...Fonts.sub(), color: Colors.onSurface.secondary, textAlign: 'center' },
  entries: { backgroundColor: Colors.primary },
  entry: { ...Fonts.sub(), flex: 1, color: Colors.linkBlue },
  button: { margin: Metrics.xregularMargin, marginTop: Metrics.largerMargin },
});
