import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { AccountAvatar } from '../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../main/components/buttons/Touchable';
import { openRoute } from '../../main/navigation/NavigationService';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { Fonts, Metrics } from '../../main/theme';
import { Account } from '../../models/account';
import type { Notification } from '../notification';
import type { Part } from './people';

interface Line {
  account: Account;
  part: Part;
}

/** The people of a notification, below what it is about. */
export function NotificationHistory({ notification, lines }: { notification: Notification; lines: Line[] }) {
  if (!lines.length) return null;
  return (
    <View style={styles.lines}>
      {lines.map((line) => (
        <NotificationHistoryItem key={line.part} notification={notification} {...line} />
      ))}
    </View>
  );
}

/** Somebody who has to do with a notification, and what. The name leads to their profile. */
function NotificationHistoryItem({ account, part, notification }: Line & { notification: Notification }) {
  const name = determineNameToDisplay(account, useSelector(getSessionAccount));
  if (notification.isAOwnershipTransfer() && !notification.isOwnershipPending()) {
    return (
      <View style={styles.row}>
        <AccountAvatar account={account} size={Metrics.icons.normal} />
        <Text numberOfLines={1} style={styles.text}>
          {t(`notification.ownershipTransfer.${part as 'requestedBy' | 'accepted' | 'refused'}`, { name })}
        </Text>
      </View>
    );
  }
  return (
    <Touchable onPress={() => openRoute('notificationProfile', { account })} style={styles.row}>
      <AccountAvatar account={account} size={Metrics.icons.normal} />
      <Text numberOfLines={1} style={styles.text}>
        {t(`notification.historic.${part as Exclude<Part, 'accepted' | 'refused'>}`)}{' '}
        <Text style={styles.name}>{name}</Text>
      </Text>
    </Touchable>
  );
}

export const determineNameToDisplay = (account: Account, me?: Account) =>
  Account.areEquals(account, me) ? t('trades.you') : account.displayName();

const styles = StyleSheet.create({
  // Each line has room for a finger around it.
  lines: { marginTop: -Metrics.smallerMargin, paddingHorizontal: Metrics.xregularMargin },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin, minHeight: Metrics.button },
  text: { ...Fonts.small(), flexShrink: 1, lineHeight: 20 },
  name: Fonts.small('medium'),
});
