import { StyleSheet, Text, View } from 'react-native';
import { MessagingMember } from '../../contacts/members/MessagingMember';
import { t } from '../../i18n';
import { FormattedTime } from '../../main/components/dates/FormattedTime';
import { openRoute } from '../../main/navigation/NavigationService';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { getShownConversation } from '../thread/conversationThreadState';
import {
  ConversationThreadTextBubble,
  ConversationThreadTextContent,
} from '../thread/rows/ConversationThreadTextBubble';

interface Props {
  message: ConversationMessage;
  isConversationPrivate: boolean;
  /** By the other one of a private conversation. */
  seen: boolean;
}

/** The message whose readers stand below. */
export function ConversationThreadMessageInfoHeader({ message, isConversationPrivate, seen }: Props) {
  const { authorAccountInfo, createdAt, text } = message;
  const isOwn = message.isOwner();
  const viewer = useSelector(getSessionAccount);
  const member = useSelector(getShownConversation)?.getConverser(authorAccountInfo?.id);
  // What came while the thread was open tells no more of its author than the name.
  const author = (isOwn ? viewer : member) ?? authorAccountInfo;
  return (
    <View style={[styles.header, (seen || !isConversationPrivate) && styles.line]}>
      {author && (
        <MessagingMember account={author} onPress={() => openRoute('messagingProfile', { account: author })} />
      )}
      {createdAt && <FormattedTime time={createdAt} isLongFormat isUppercase style={styles.time} />}
      {!!text && (
        <View style={[styles.bubble, isOwn && styles.own]}>
          <ConversationThreadTextBubble isOwn={isOwn} isUrgent={message.isUrgent()}>
            <ConversationThreadTextContent message={message} />
          </ConversationThreadTextBubble>
        </View>
      )}
      {isConversationPrivate && seen && <Text style={styles.seen}>{t('messaging.threadReadStatus.seenBy')}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { backgroundColor: Colors.primary },
  line: { borderBottomWidth: 1, borderColor: Colors.divider },
  time: { ...Fonts.xsmall('medium'), color: Colors.onSurface.secondary, textAlign: 'center' },
  bubble: {
    alignSelf: 'flex-start',
    maxWidth: '85%',
    paddingVertical: Metrics.littleMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  own: { alignSelf: 'flex-end' },
  seen: {
    ...Fonts.small('medium'),
    color: Colors.onSurface.secondary,
    paddingBottom: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
});
