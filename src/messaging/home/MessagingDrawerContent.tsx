import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t, tCode } from '../../i18n';
import { AccountAvatar } from '../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../main/components/buttons/Touchable';
import { DrawerMenu } from '../../main/components/rows/DrawerMenu';
import { DrawerMenuItem } from '../../main/components/rows/DrawerMenuItem';
import { openRoute } from '../../main/navigation/NavigationService';
import { getCurrentSceneState } from '../../main/navigation/navigationState';
import { getAccountStatusById } from '../../main/session/accountsStatus';
import { getSessionAccount } from '../../main/session/sessionState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { openSounds } from '../openSounds';
import { getMessagingMenuSelectedMenuType, selectMenu } from '../sharedMessagingState';

const rows = [
  { key: 'messaging', icon: 'messages', label: 'myMessages' },
  { key: 'messagingNotifications', icon: 'bell', label: 'messagingNotifications' },
  { key: 'archives', icon: 'archives', label: 'archives' },
  { key: 'trash', icon: 'trash', label: 'trash' },
] as const;

/** What both lists show, the sounds of messages and the presence that colleagues see. */
export function MessagingDrawerContent({ navigation }: DrawerContentComponentProps) {
  const dispatch = useDispatch();
  const menu = useSelector(getMessagingMenuSelectedMenuType);
  const showsSounds = useSelector(getCurrentSceneState) === 'messagingNotifications';

  const choose = (key: (typeof rows)[number]['key']) => {
    navigation.closeDrawer();
    if (key === 'messagingNotifications') return openSounds();
    dispatch(selectMenu(key));
    openRoute('messaging');
  };

  return (
    <DrawerMenu title={t('messaging.contextualMenu.message')}>
      <MessagingDrawerHeader />
      {rows.map(({ key, icon, label }) => (
        <Fragment key={key}>
          <DrawerMenuItem
            subItem
            iconName={icon}
            selectedIconColor={Colors.nightSky}
            label={t(`messaging.contextualMenu.${label}`)}
            selected={key === (showsSounds ? 'messagingNotifications' : menu)}
            onPress={() => choose(key)}
          />
          <View style={ApplicationStyles.separator} />
        </Fragment>
      ))}
    </DrawerMenu>
  );
}

/** The user as colleagues see them, and the way to change that. */
function MessagingDrawerHeader() {
  const account = useSelector(getSessionAccount);
  const status = useSelector((state) => getAccountStatusById(state, account?.id ?? 0));
  if (!account) return null;
  const label = status?.type && tCode('sharedMessaging.accountStatusType', status.type);
  const text = status?.type === 'busy' && status.custom ? `${label}: ${status.custom}` : label;
  return (
    <View style={styles.header}>
      <AccountAvatar account={account} size={Metrics.images.large} showChipStatus />
      <View style={styles.texts}>
        <Touchable onPress={() => openRoute('messagingStatusPreferences')} style={styles.link}>
          <Text style={styles.linkText}>{t('messaging.contextualMenu.modifyStatus')}</Text>
        </Touchable>
        {!!text && (
          <Text numberOfLines={2} style={Fonts.small()}>
            {text}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    paddingVertical: Metrics.xregularMargin,
    paddingHorizontal: Metrics.largeMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
  },
  texts: { flex: 1 },
  link: { justifyContent: 'center', minHeight: Metrics.button },
  linkText: { ...Fonts.sub('medium'), color: Colors.linkBlue },
});
