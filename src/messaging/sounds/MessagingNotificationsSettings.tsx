import { ScrollView, StyleSheet } from 'react-native';
import { t } from '../../i18n';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { useLoaded } from '../../main/navigation/useLoaded';
import { useParams } from '../../main/navigation/useParams';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import { NotificationsSettingsItem, SettingsBlock, SettingsChoice } from './NotificationsSettingsItem';
import { notificationModes } from './notificationChoices';
import { type Category, getNotificationsModeSetting } from './notificationSettings';
import { fetchNotificationsSettings, setNotificationsMode } from './notificationSettingsActions';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    messagingNotificationsColleagues: { category: Category };
    messagingNotificationsHospital: { category: Category };
  }
}

/** Which messages notify the phone, and how. */
export default function MessagingNotificationsSettings() {
  const { category } = useParams<'messagingNotificationsColleagues'>();
  const title = category === 'conversations' ? 'colleagues' : 'hospital';
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t(`messaging.notifications.${title}.title`)} />}
      />
      <ScrollView style={styles.screen}>
        <Settings category={category} />
      </ScrollView>
    </>
  );
}

function Settings({ category }: { category: Category }) {
  const dispatch = useDispatch();
  const stored = useSelector((state) => getNotificationsModeSetting(state, category));
  const { hasFailed, load } = useLoaded(() => dispatch(fetchNotificationsSettings(category)), category);
  if (!stored) return hasFailed ? <LoadingFailed onRetry={load} /> : <PlaceholderRows count={6} avatarSize={0} />;

  const mode = notificationModes.find((known) => known === stored) ?? 'mobileAllMessages';
  const modes = notificationModes.map((key) => ({
    key,
    text: t(`messaging.notifications.settings.notificationFrequency.${key}`),
  }));
  const label = t('messaging.notifications.settings.labels.notificationFrequency');
  return (
    <>
      <SettingsBlock icon="bell" title={t('messaging.notifications.settings.generalTitle')}>
        <SettingsChoice
          label={label}
          dialogTitle={label}
          options={modes}
          selected={mode}
          onSubmit={(chosen) => dispatch(setNotificationsMode(chosen, category))}
        />
      </SettingsBlock>
      {mode === 'mobileAllMessages' && <NotificationsSettingsItem mode="all" category={category} />}
      <NotificationsSettingsItem mode="urgent" category={category} />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.paleBlueBackground },
});
