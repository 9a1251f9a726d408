import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { FormattedTime } from '../../../main/components/dates/FormattedTime';
import { Icon } from '../../../main/components/icons/Icon';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { SwipeRow } from '../../../main/components/rows/SwipeRow';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { MessagingAvatars } from '../../MessagingAvatars';
import { MessagingStatus } from '../../MessagingStatus';
import { getUnsentMessages } from '../../thread/conversationThreadState';
import type { Conversation } from '../conversation';
import type { ListedState } from '../conversationsActions';
import { getConversationById } from '../conversationsState';
import { openConversation } from '../openConversation';
import { useMuting } from '../useMuting';
import { ACTIONS_WIDTH, ConversationQuickActions } from './ConversationQuickActions';

export const ROW_HEIGHT = 70;

/** A conversation of the list. It reads its own record, so that news of one redraw no other. */
export function ConversationRow({ conversationId, listed }: { conversationId: number; listed: ListedState }) {
  const conversation = useSelector((state) => getConversationById(state, conversationId));
  if (!conversation) return null;
  return (
    <SwipeRow
      height={ROW_HEIGHT}
      openWidth={ACTIONS_WIDTH[listed]}
      renderActions={(row) => <ConversationQuickActions {...row} conversation={conversation} listed={listed} />}
    >
      {(press) => (
        <ConversationsListItem
          conversation={conversation}
          onSelect={() => press(() => openConversation(conversationId))}
        />
      )}
    </SwipeRow>
  );
}

export function ConversationsListItem({
  conversation,
  onSelect,
}: {
  conversation: Conversation;
  onSelect: () => void;
}) {
  const { read, unreadUrgent, createdAt } = conversation;
  const weight = read ? 'regular' : 'medium';
  const color = (unreadUrgent && Colors.kiss) || (read ? Colors.primaryText : Colors.wood);
  return (
    <NavigableListItem hideArrow unread={!read} onPress={onSelect} style={styles.row}>
      <MessagingAvatars
        accounts={conversation.conversationAccounts}
        accountsCount={conversation.accountsCount}
        privateConversation={!!conversation.private}
      />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[Fonts.sub(weight), styles.title, { color }]}>
            {conversation.displayConversationTitle()}
          </Text>
          {createdAt && <FormattedTime time={createdAt} style={[Fonts.xsmall(weight), { color }]} />}
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.preview}>
            {conversation.textPreview}
          </Text>
          <ShowIcons conversation={conversation} />
        </View>
      </View>
    </NavigableListItem>
  );
}

/** What is special about the conversation. What was written here and hasn't been sent stands above all else. */
function ShowIcons({ conversation }: { conversation: Conversation }) {
  const { authorAccountInfo, accountId, read, readStatus } = conversation;
  const isOwn = !!accountId && authorAccountInfo?.id === accountId;
  const { notificationsOn } = useMuting(conversation);
  const hasUnsent = useSelector((state) =>
    getUnsentMessages(state).some(
      ({ conversationId, status }) => conversationId === conversation.conversationId && status === 'failure',
    ),
  );
  if (hasUnsent) return <MessagingStatus status="failure" />;
  if (conversation.draft) return <Mark label={t('spoken.draft')} icon="pen_full" color={Colors.accent} />;
  return (
    <View style={styles.icons}>
      {conversation.isUnreadUrgent() && (
        <Mark label={t('messaging.thread.urgent')} icon="error_full" color={Colors.kiss} />
      )}
      {!notificationsOn && (
        <Mark
          label={t('spoken.notificationsOff')}
          icon="bell_strike"
          color={Colors.hexToRGBA(Colors.primaryText, 0.5)}
        />
      )}
      {read && isOwn && !conversation.lastMessageIsSystem() && <MessagingStatus status={readStatus} />}
    </View>
  );
}

const Mark = ({ label, icon, color }: { label: string; icon: string; color: string }) => (
  <View role="img" aria-label={label}>
    <Icon iconName={icon} size={Metrics.icons.smaller} color={color} />
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1 },
  texts: { flex: 1, gap: Metrics.tightMargin },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  title: { flex: 1 },
  preview: { ...Fonts.small(), flex: 1, opacity: 0.8 },
  icons: { flexDirection: 'row', gap: Metrics.tightMargin },
});
