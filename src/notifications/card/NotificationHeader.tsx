import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { useToday } from '../../main/components/dates/clock';
import { Icon } from '../../main/components/icons/Icon';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Notification } from '../notification';
import { getNotificationTitle, retrieveNotificationIcon } from './rules';

/** What kind of notification it is, and since when. */
export function NotificationHeader({ notification }: { notification: Notification }) {
  const { initiatedAt } = notification;
  const icon = retrieveNotificationIcon(notification);
  const today = useToday();
  const isOfToday = initiatedAt?.isSame(today, 'day');
  return (
    <View style={[styles.header, notification.canBeDiscarded() && styles.besideButton]}>
      {icon && <Icon iconName={icon.name} color={icon.color} size={icon.size} />}
      <Text style={styles.title}>{getNotificationTitle(notification).toUpperCase()}</Text>
      {initiatedAt && (
        <Text style={styles.date}>{displayDate(isOfToday ? 'hour_minute' : 'short_month_date', initiatedAt)}</Text>
      )}
    </View>
  );
}

/** Puts the notification away. */
export const DiscardButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable aria-label={t('actions.remove')} onPress={onPress} style={styles.discard}>
    <Icon iconName="close_circle_full" color={Colors.nightSky} size={Metrics.icons.small} />
  </Touchable>
);

export const DiscardFailure = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <View role="alert" style={styles.failure}>
    <Text style={styles.failureText}>{text}</Text>
    <Touchable onPress={onPress} style={styles.ok}>
      <View style={styles.pill}>
        <Text style={styles.pillText}>{t('notification.ok').toUpperCase()}</Text>
      </View>
    </Touchable>
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    minHeight: Metrics.button,
    paddingHorizontal: Metrics.xregularMargin,
  },
  besideButton: { paddingRight: Metrics.button },
  title: { ...Fonts.xsmall('medium'), flex: 1, lineHeight: 16 },
  date: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  discard: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: Metrics.button,
    height: Metrics.button,
    alignItems: 'center',
    justifyContent: 'center',
  },
  failure: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.kiss,
  },
  failureText: { ...Fonts.small('medium'), color: Colors.secondaryText, flexShrink: 1 },
  ok: { minWidth: Metrics.button, minHeight: Metrics.button, alignItems: 'flex-end', justifyContent: 'center' },
  pill: {
    paddingVertical: Metrics.tightMargin,
    paddingHorizontal: Metrics.littleMargin,
    borderRadius: Metrics.radius.bubble,
    backgroundColor: Colors.primary,
  },
  pillText: { ...Fonts.xsmall('medium'), color: Colors.kiss },
});
