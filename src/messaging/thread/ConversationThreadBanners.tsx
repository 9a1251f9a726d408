import { StyleSheet, Text, View } from 'react-native';
import { t, tCode } from '../../i18n';
import { BannerMessage } from '../../main/components/notices/banners';
import { getAccountStatusById } from '../../main/session/accountsStatus';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Account } from '../../models/account';
import type { Conversation } from '../conversations/conversation';
import { setNotificationsMuting } from '../conversations/conversationActions';
import { markConversationAsRead } from '../conversations/conversationsActions';
import { tellOfFailure } from '../conversations/tellOfFailure';
import { useMuting } from '../conversations/useMuting';
import { ConversationThreadBannerExportAll } from './ConversationThreadBannerExportAll';
import { getRowsSelectionActivated } from './conversationRowsState';

/** What one should know before one reads or writes: who isn't there, what doesn't notify, how much is new. */
export function ConversationThreadBanners({ conversation }: { conversation: Conversation }) {
  const dispatch = useDispatch();
  const { conversationId, conversationAccounts, accountsCount } = conversation;
  const { mutedText } = useMuting(conversation);
  const { notificationMessagesCount: count = 0 } = conversation;
  const isSelecting = useSelector(getRowsSelectionActivated);
  const other = conversation.private && accountsCount === 2 ? conversationAccounts[0] : undefined;
  const markAsRead = () => dispatch(markConversationAsRead(conversationId)).catch(tellOfFailure);
  if (isSelecting) return <ConversationThreadBannerExportAll conversationId={conversationId} />;
  return (
    <>
      {other && <AccountStatusBar account={other} />}
      {mutedText && (
        <BannerMessage
          message={mutedText}
          icon="bell_strike"
          textColor={Colors.primaryText}
          style={styles.muted}
          action={{
            text: t('messaging.actions.activate').toUpperCase(),
            color: Colors.accent,
            onPress: () => dispatch(setNotificationsMuting(conversationId, false)),
          }}
        />
      )}
      {count > 0 && (
        <BannerMessage
          message={t('messaging.thread.unreadMessageCount', { count })}
          style={styles.unread}
          action={{ text: t('messaging.thread.markAsRead').toUpperCase(), onPress: markAsRead }}
        />
      )}
    </>
  );
}

/** Says of somebody who isn't simply there what they do. */
export function AccountStatusBar({ account }: { account: Account }) {
  const status = useSelector((state) => getAccountStatusById(state, account.id ?? 0));
  if (!status?.type || status.isOnline()) return null;
  const color = status.getStatusColor();
  const label = tCode('sharedMessaging.accountStatusType', status.type);
  return (
    <View style={[styles.status, { backgroundColor: Colors.hexToRGBA(color, 0.15) }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text numberOfLines={1} style={styles.statusText}>
        {status.custom ? `${label}: ${status.custom}` : label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  muted: { backgroundColor: Colors.primary },
  unread: { backgroundColor: Colors.accent },
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  dot: { width: Metrics.icons.hairline, height: Metrics.icons.hairline, borderRadius: Metrics.icons.hairline / 2 },
  statusText: { ...Fonts.small(), flexShrink: 1 },
});
