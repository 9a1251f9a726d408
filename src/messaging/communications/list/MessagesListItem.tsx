import { StyleSheet, Text, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { GroupAvatar } from '../../../main/components/avatars/GroupAvatar';
import { FormattedTime } from '../../../main/components/dates/FormattedTime';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { SwipeRow } from '../../../main/components/rows/SwipeRow';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { MessagingAvatars } from '../../MessagingAvatars';
import { deselectItem, getItemsSelected, getToggleMultiselection, selectItem } from '../../sharedMessagingState';
import type { Message } from '../message';
import { markMessages } from '../messageChanges';
import { chip, FolderChips, MessageMarks } from '../messageMarks';
import { getFolders, getSelectedFolder } from '../messagesMenuState';
import { getMessage } from '../messagesState';
import { openMessage, writeMessage } from '../openMessage';
import { participantsText } from '../participantsText';
import { oneLine, plainText } from '../plainText';
import { AcknowledgementPreviewLabel } from './AcknowledgementPreviewLabel';
import { getMessageFolderBadges } from './folderBadges';
import { actionsWidth, MessageQuickActions } from './MessageQuickActions';

const HEIGHT = 75;

/** A message of the list. It reads its own record, so that news of one redraw no other. */
export function MessageRow({ messageId }: { messageId: number }) {
  const dispatch = useDispatch();
  const message = useSelector((state) => getMessage(state, messageId));
  const isSelecting = useSelector(getToggleMultiselection);
  const isSelected = useSelector((state) => getItemsSelected(state).includes(messageId));
  if (!message) return null;

  const open = () => {
    if (isSelecting) {
      dispatch((isSelected ? deselectItem : selectItem)(messageId));
      return;
    }
    if (message.draft) return writeMessage({ messageId });
    // Its thread marks it again.
    dispatch(markMessages('read', message)).catch(() => {});
    openMessage(messageId);
  };
  return (
    <SwipeRow
      height={HEIGHT}
      openWidth={actionsWidth(message)}
      renderActions={(row) => <MessageQuickActions {...row} message={message} />}
    >
      {(press) => (
        <MessagesListItem
          message={message}
          isSelected={isSelected}
          onPress={() => press(open)}
          onLongPress={() => dispatch(selectItem(messageId))}
        />
      )}
    </SwipeRow>
  );
}

interface Props {
  message: Message;
  isSelected?: boolean;
  onPress: () => void;
  onLongPress?: () => void;
}

export function MessagesListItem({ message, isSelected = false, onPress, onLongPress }: Props) {
  const viewer = useSelector(getSessionAccount);
  const { unread, urgent, draft, lastComment } = message;
  const text = (draft ? oneLine : plainText)(lastComment.text);
  const quiet = unread ? Colors.primaryText : Colors.hexToRGBA(Colors.primaryText, 0.8);
  const subjectColor = unread ? (urgent ? Colors.kiss : Colors.wood) : Colors.primaryText;
  return (
    <NavigableListItem
      hideArrow
      unread={unread && !isSelected}
      onPress={onPress}
      onLongPress={onLongPress}
      style={[styles.row, isSelected && styles.selected]}
    >
      <MessageAvatar message={message} isSelected={isSelected} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.people, { color: quiet }]}>
            {draft && <Text style={styles.draft}>{t('communications.draftLabel').toUpperCase()} </Text>}
            {participantsText(message, viewer)}
          </Text>
          {lastComment.createdAt && (
            <FormattedTime time={lastComment.createdAt} style={[Fonts.xsmall(), { color: quiet }]} />
          )}
        </View>
        <View style={styles.line}>
          <Text
            numberOfLines={1}
            style={[Fonts.sub(unread ? 'medium' : 'regular'), styles.subject, { color: subjectColor }]}
          >
            {message.topic || `(${t('communications.noSubject')})`}
          </Text>
          <MessageMarks message={message} />
          {message.commentsCount > 1 && <Text style={styles.count}>{message.commentsCount}</Text>}
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.preview}>
            {text || (draft && t('communications.noBody'))}
          </Text>
          {message.acknowledgementRequired ? (
            <AcknowledgementPreviewLabel message={message} />
          ) : (
            <FolderBadges message={message} />
          )}
        </View>
      </View>
    </NavigableListItem>
  );
}

function MessageAvatar({ message, isSelected }: { message: Message; isSelected: boolean }) {
  const { draft, group, lastComment } = message;
  if (isSelected || draft || !(group || lastComment.account)) {
    return <MessagingAvatars isSelected={isSelected} privateConversation={false} />;
  }
  if (group) return <GroupAvatar group={group} size={Metrics.icons.big} />;
  return lastComment.account && <AccountAvatar account={lastComment.account} size={Metrics.icons.big} showChipStatus />;
}

/** The folders are loaded anew with all news: few rows show one. */
function FolderBadges({ message }: { message: Message }) {
  const folders = useSelector(
    (state) => getMessageFolderBadges(message, getFolders(state), getSelectedFolder(state)),
    shallowEqual,
  );
  return <FolderChips folders={folders} />;
}

const styles = StyleSheet.create({
  row: { flex: 1 },
  selected: { backgroundColor: Colors.hexToRGBA(Colors.brightGreen, 0.07) },
  texts: { flex: 1, gap: Metrics.hairlineMargin },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  people: { ...Fonts.xsmall(), flex: 1 },
  draft: { ...Fonts.xsmall('medium'), color: Colors.kiss },
  subject: { flex: 1 },
  preview: { ...Fonts.xsmall(), flex: 1, lineHeight: 16, color: Colors.hexToRGBA(Colors.primaryText, 0.8) },
  count: { ...Fonts.xsmall(), ...chip },
});
