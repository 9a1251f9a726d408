import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { t } from '../i18n';
import { GlyphButton } from '../main/components/buttons/GlyphButton';
import { Badge } from '../main/components/tabs/Badge';
import { useSelector } from '../main/store/hooks';
import { openNotifications } from './openNotifications';

/** The bell of the headers: counts what the user is asked for, and opens the notification centre. */
export function NotificationsIcon({ style }: { style?: StyleProp<ViewStyle> }) {
  const actionsRequired = useSelector((state) => state.notificationActions.total);
  const hasActivities = useSelector((state) => state.notificationActivities.notifications.length > 0);

  return (
    <GlyphButton
      name="bell"
      label={[t('notification.notifications'), actionsRequired || ''].join(' ').trim()}
      onPress={openNotifications}
      style={style}
    >
      {(actionsRequired > 0 || hasActivities) && (
        <Badge notificationsCount={actionsRequired} style={styles.count} emptyStyle={styles.dot} />
      )}
    </GlyphButton>
  );
}

const styles = StyleSheet.create({
  count: { right: 6 },
  dot: { top: 9, right: 11 },
});
