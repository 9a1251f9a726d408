import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { tCode } from '../../../i18n';
import type { Account } from '../../../models/account';
import { AccountStatusTypes } from '../../../models/accountStatus';
import { getAccountStatusById } from '../../session/accountsStatus';
import { useSelector } from '../../store/hooks';
import { Colors, Metrics } from '../../theme';

interface Props {
  account: Account;
  hideOffline?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The dot that says whether somebody is there, as it is known at this moment. */
export function ChipStatus({ account, hideOffline = false, style }: Props) {
  const status = useSelector((state) => (account.id ? getAccountStatusById(state, account.id) : undefined));
  if (!status?.type) return null;
  const isAway = status.type === AccountStatusTypes.OFFLINE || status.type === AccountStatusTypes.HIDDEN;
  if (hideOffline && isAway) return null;
  return (
    <View
      role="img"
      aria-label={tCode('sharedMessaging.accountStatusType', status.type)}
      style={[styles.dot, { backgroundColor: status.getStatusColor() }, style]}
    />
  );
}

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: Metrics.icons.hairline,
    height: Metrics.icons.hairline,
    borderRadius: Metrics.radius.circle,
    boxShadow: `0 0 0 2px ${Colors.primary}`,
  },
});
