import { Fragment, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t, tCode } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../../main/components/icons/glyphs';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { Alert } from '../../main/components/overlays/Alert';
import { Selector } from '../../main/components/pickers/Selector';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { useLoaded } from '../../main/navigation/useLoaded';
import { failureText, sendChange } from '../../main/rest/changes';
import { getUserToken } from '../../main/session/authenticationState';
import { getMessagingAvailable, getMessagingChatAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { openSounds } from '../../messaging/openSounds';
import type { Json } from '../../models/record';
import { ProfilePage } from '../pages';
import { profileStyles } from '../styles';
import { NotificationsPreferencesAPI } from './NotificationsPreferencesAPI';
import {
  type Channel,
  type NotificationPreference,
  NotificationPreferenceCategory,
  parseNotificationPreferences,
} from './notificationPreference';

const { MESSAGING, AGENDA, EMAIL_SUBSCRIPTION } = NotificationPreferenceCategory;

/** The service's own object, with the keys whose change is under way. */
function usePreferences() {
  const token = useSelector(getUserToken);
  const {
    value: preferences,
    hasFailed,
    load,
    keep,
  } = useLoaded<Json>(() => NotificationsPreferencesAPI.getNotificationsPreferences(token));
  const [saving, setSaving] = useState<string[]>([]);

  const toggle = async ({ key, value }: Channel) => {
    setSaving((keys) => [...keys, key]);
    try {
      const saved = await sendChange(
        `preference notifications: ${key} ${!value}`,
        () => NotificationsPreferencesAPI.saveNotificationsPreferences(token, key, !value),
        async () => {
          const now = await NotificationsPreferencesAPI.getNotificationsPreferences(token);
          return now[key] !== value && now;
        },
      );
      keep(saved);
    } catch (failure) {
      Alert.alert(failureText(failure, t('networkError')));
    }
    setSaving((keys) => keys.filter((other) => other !== key));
  };
  return { preferences, hasFailed, load, saving, toggle };
}

/** What the service tells the user by e-mail, and what on the phone. */
export default function NotificationPreferencesDetail() {
  const { preferences, hasFailed, load, saving, toggle } = usePreferences();
  const hasMessaging = useSelector(getMessagingAvailable);
  const hasChat = useSelector(getMessagingChatAvailable);
  const rows = parseNotificationPreferences(preferences);
  const list = (category: NotificationPreference['category']) =>
    rows
      .filter((row) => row.category === category)
      .map((row) => (
        <NotificationPreferenceListItem key={row.type} notificationPreference={row} saving={saving} onToggle={toggle} />
      ));

  return (
    <ProfilePage title={t('profile.notificationPreferences')}>
      {!preferences && hasFailed && <LoadingFailed onRetry={load} />}
      {!preferences && !hasFailed && <PlaceholderRows avatarSize={0} />}
      {preferences && (
        <>
          {hasChat && <ChatInformation />}
          {hasMessaging && !hasChat && (
            <View style={profileStyles.block}>
              <SectionTitle category={MESSAGING} />
              {list(MESSAGING)}
            </View>
          )}
          <View style={profileStyles.block}>
            <SectionTitle category={AGENDA} />
            {list(AGENDA)}
          </View>
          <View style={profileStyles.block}>
            <SectionTitle category={EMAIL_SUBSCRIPTION} />
            {list(EMAIL_SUBSCRIPTION)}
          </View>
        </>
      )}
    </ProfilePage>
  );
}

/** The chat has settings of its own. */
const ChatInformation = () => (
  <View style={profileStyles.block}>
    <View style={styles.titleRow}>
      <Text role="heading" style={styles.title}>
        {t(`profile.notificationsPreferences.category.${MESSAGING}`)}
      </Text>
    </View>
    <View style={ApplicationStyles.separator} />
    <Text style={styles.information}>
      {t('profile.notificationsPreferences.messagingChatInformation')}
      <Text role="link" onPress={openSounds} style={styles.link}>
        {t('profile.notificationsPreferences.messagingChatInformationHyperlink')}
      </Text>
    </Text>
  </View>
);

/** Over each column stands what it is about. */
const SectionTitle = ({ category }: { category: NotificationPreference['category'] }) => (
  <View style={styles.titleRow}>
    <Text role="heading" style={styles.title}>
      {t(`profile.notificationsPreferences.category.${category}`)}
    </Text>
    {category !== EMAIL_SUBSCRIPTION && <ColumnMark glyph="cellphone" />}
    <ColumnMark glyph="envelope" />
  </View>
);

const ColumnMark = ({ glyph }: { glyph: TolvixGlyph }) => (
  <View style={styles.zone}>
    <IconTolvix name={glyph} size={Metrics.icons.small} color={Colors.wood} />
  </View>
);

interface ItemProps {
  notificationPreference: NotificationPreference;
  /** The keys whose change is under way. */
  saving: string[];
  onToggle: (channel: Channel) => void;
}

function NotificationPreferenceListItem({ notificationPreference, saving, onToggle }: ItemProps) {
  const { type, push, email } = notificationPreference;
  const label = tCode('profile.notificationsPreferences', type);
  const zone = (channel: Channel, name: string) => (
    <Touchable
      role="checkbox"
      aria-label={`${label}, ${name}`}
      aria-checked={channel.value}
      disabled={saving.includes(channel.key)}
      onPress={() => onToggle(channel)}
      style={[styles.zone, channel.value && styles.on, saving.includes(channel.key) && styles.saving]}
    >
      <Selector multiple selected={channel.value} color={Colors.linkBlue} />
    </Touchable>
  );
  return (
    <Fragment>
      <View style={ApplicationStyles.separator} />
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        {push && zone(push, t('spoken.onPhone'))}
        {email ? zone(email, t('spoken.byEmail')) : <View style={styles.zone} />}
      </View>
    </Fragment>
  );
}

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'center', minHeight: Metrics.listItem.small },
  title: {
    ...Fonts.small('medium'),
    flex: 1,
    paddingHorizontal: Metrics.xregularMargin,
    color: Colors.onSurface.secondary,
  },
  information: { ...Fonts.sub(), lineHeight: 22, padding: Metrics.xregularMargin },
  link: { color: Colors.linkBlue, textDecorationLine: 'underline' },
  row: { flexDirection: 'row', minHeight: Metrics.listItem.normal },
  label: { ...Fonts.sub(), flex: 1, alignSelf: 'center', paddingHorizontal: Metrics.xregularMargin },
  zone: { width: Metrics.listItem.large, alignItems: 'center', justifyContent: 'center' },
  on: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.07) },
  saving: { opacity: 0.5 },
});
