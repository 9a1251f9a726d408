import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { Account } from '../../models/account';
import type { Notification } from '../notification';
import { NotificationHistory } from './NotificationHistory';
import { NotificationEventSummary } from './summaries';

/** The shift given in return. */
export function NotificationInExchangeOf({ notification, me }: { notification: Notification; me?: Account }) {
  const [task] = notification.exchanges;
  const isRecipient = notification.hasAccountAsExchangeRecipient(me);
  const target = notification.getTargetAccount();
  return (
    <>
      <Text style={styles.banner}>{t(`notification.${bannerOf(notification, me)}`)}</Text>
      <View style={styles.summary}>{task && <NotificationEventSummary task={task} />}</View>
      {!isRecipient && target && (
        <NotificationHistory notification={notification} lines={[{ account: target, part: 'assignedTo' }]} />
      )}
    </>
  );
}

function bannerOf(notification: Notification, me?: Account) {
  const isHolder = Account.areEquals(notification.getTaskAccount(), me);
  if (notification.isMarketPlace && isHolder) return 'marketplaceInExchangeOf';
  return notification.hasAccountAsExchangeRecipient(me) ? 'inExchangeOfYourTask' : 'inExchangeOf';
}

const styles = StyleSheet.create({
  banner: {
    ...Fonts.small(),
    lineHeight: 20,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1),
  },
  summary: { paddingVertical: Metrics.littleMargin, paddingHorizontal: Metrics.xregularMargin },
});
