import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { FormattedTime } from '../../../main/components/dates/FormattedTime';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import type { Query } from '../../../main/components/text/HighlightedText';
import { LinedText } from '../../../main/components/text/LinedText';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getChatExportPDF } from '../../../main/session/products';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { ConversationMessage } from '../../conversations/conversationMessage';
import { MessagingStatus } from '../../MessagingStatus';
import { getRowsSelectionActivated, isRowSelected, selectConversationRow } from '../conversationRowsState';
import { getMessageStatus } from '../conversationThreadState';
import { retrySendingMessage } from '../sendingMessages';
import { ConversationThreadMediaBubble } from './ConversationThreadMediaBubble';
import { ConversationThreadTextBubble, ConversationThreadTextContent } from './ConversationThreadTextBubble';
import type { ThreadRow } from './threadRows';

interface Props {
  row: ThreadRow;
  /** Between two people: it goes without saying who the other one is. */
  isPrivate: boolean;
  /** Of a conversation with nobody else. */
  isAlone?: boolean;
  /** The first of those that the user hasn't seen yet. */
  isFirstNew?: boolean;
  /** What a search has found, which is marked. */
  query?: Query;
  onLongPress?: (message: ConversationMessage) => void;
  /** It shows its time now, until that is hidden. Without it a tap does nothing. */
  onShowTime?: (hide: () => void) => void;
}

/** A message with its files, as one sees it between its neighbours. */
export function ConversationThreadRow({ row, isPrivate, isAlone, isFirstNew, query, onLongPress, onShowTime }: Props) {
  const { message, older, isContinued } = row;
  const dispatch = useDispatch();
  const isSelecting = useSelector(getRowsSelectionActivated);
  const isSelected = useSelector((state) => isRowSelected(state, message.id));
  const canExport = useSelector((state) => getChatExportPDF(state));
  const status = useSelector((state) => getMessageStatus(state, message));
  const [showsTime, setShowsTime] = useState(false);

  const isOwn = message.isOwner();
  const isUrgent = message.isUrgent();
  const isJoined = message.previousTo(older);
  const files = message.attachments.filter(({ contentType }) => contentType);
  const isMarked = isSelected || (showsTime && !isSelecting);

  const select = () => {
    if (canExport) dispatch(selectConversationRow(message.id));
  };
  const hasFailed = status === 'failure';
  const retry = () => dispatch(retrySendingMessage(message));
  const showReaders = () => openRoute('conversationThreadMessageInfo', { message, context: 'lastReadStatus' });
  const press = () => {
    if (isSelecting) return select();
    if (hasFailed) retry();
    if (!onShowTime) return;
    if (!showsTime) onShowTime(() => setShowsTime(false));
    setShowsTime(!showsTime);
  };
  const hold = () => (isSelecting ? select() : onLongPress?.(message));
  const blocks = [
    !!message.text && (
      <Touchable key="text" delayLongPress={200} onPress={press} onLongPress={hold} style={styles.text}>
        <ConversationThreadTextBubble
          isOwn={isOwn}
          isUrgent={isUrgent}
          isJoinedAbove={isJoined}
          isJoinedBelow={isContinued || files.length > 0}
          selected={isMarked}
        >
          <ConversationThreadTextContent
            message={message}
            query={query}
            isLight={isUrgent || (isOwn && isMarked)}
            onLongPress={hold}
            disabled={isSelecting}
          />
        </ConversationThreadTextBubble>
      </Touchable>
    ),
    ...files.map((file) => (
      <ConversationThreadMediaBubble
        key={file.id ?? file.name}
        message={message}
        attachment={file}
        disabled={isSelecting}
      />
    )),
  ].filter(Boolean);
  const separator = <Separator row={row} isFirstNew={isFirstNew} />;
  // The first message of a conversation only tells when it began.
  if (blocks.length === 0) return <View style={styles.apart}>{separator}</View>;

  return (
    <View style={isJoined ? styles.joined : styles.apart}>
      {separator}
      {message.displayAuthorName(isPrivate, older) && (
        <Text numberOfLines={1} style={styles.author}>
          {message.getAuthorName()}
        </Text>
      )}
      <View style={styles.line}>
        {!isOwn && (
          <View style={styles.avatar}>
            {message.displayAvatar(older) && message.authorAccountInfo && (
              <AccountAvatar
                account={message.authorAccountInfo}
                size={Metrics.avatar}
                showChipStatus
                defaultAvatar={isAlone && !isPrivate}
              />
            )}
          </View>
        )}
        <View style={[styles.bubbles, isOwn && styles.own]}>{blocks}</View>
        <State>
          {isSelecting ? (
            !!message.id && message.isSelectable() && <Check isSelected={isSelected} />
          ) : (
            <MessagingStatus status={status} onPress={hasFailed ? retry : message.id ? showReaders : undefined} />
          )}
        </State>
      </View>
      {hasFailed && (
        <Touchable disabled={isSelecting} delayLongPress={200} onPress={retry} onLongPress={hold} style={styles.retry}>
          <Text style={styles.failure}>{t('messaging.thread.unsentMessage')}</Text>
        </Touchable>
      )}
      {showsTime && !isSelecting && message.createdAt && (
        <FormattedTime time={message.createdAt} isTimeStamp capitalize style={[styles.time, isOwn && styles.ownTime]} />
      )}
    </View>
  );
}

/** What divides a message from the one before it. */
function Separator({ row: { message, older }, isFirstNew }: Pick<Props, 'row' | 'isFirstNew'>) {
  if (isFirstNew) {
    return (
      <LinedText small color={Colors.linkBlue}>
        {t('messaging.thread.newMessage')}
      </LinedText>
    );
  }
  if (!message.displayTime(older) || !message.createdAt) return null;
  return <FormattedTime time={message.createdAt} isLongFormat isUppercase style={styles.day} />;
}

const State = ({ children }: { children: ReactNode }) => <View style={styles.state}>{children}</View>;

function Check({ isSelected }: { isSelected: boolean }) {
  return (
    <IconTolvix
      name={isSelected ? 'check_circle_full' : 'circle'}
      size={Metrics.icons.tiny}
      color={isSelected ? Colors.accent : Colors.hexToRGBA(Colors.accent, 0.7)}
    />
  );
}

const AVATAR_COLUMN = 38;
const STATE_COLUMN = 20;

const styles = StyleSheet.create({
  apart: { paddingTop: Metrics.littleMargin, paddingHorizontal: Metrics.littleMargin },
  joined: { paddingTop: Metrics.hairlineMargin, paddingHorizontal: Metrics.littleMargin },
  day: {
    ...Fonts.xsmall('medium'),
    color: Colors.onSurface.secondary,
    textAlign: 'center',
    marginTop: Metrics.smallerMargin,
    marginBottom: Metrics.tightMargin,
  },
  author: {
    ...Fonts.xsmall('medium'),
    color: Colors.onSurface.secondary,
    marginLeft: AVATAR_COLUMN + Metrics.littleMargin,
    marginBottom: Metrics.tightMargin,
  },
  line: { flexDirection: 'row' },
  avatar: { width: AVATAR_COLUMN, alignItems: 'flex-start' },
  // At most three quarters of the window are filled.
  bubbles: { flex: 1, alignItems: 'flex-start', gap: Metrics.hairlineMargin, paddingRight: '5%' },
  // A browser breaks a long address only where the bubble has to end.
  text: { maxWidth: '100%' },
  own: { alignItems: 'flex-end', paddingLeft: '15%', paddingRight: 0 },
  state: {
    width: STATE_COLUMN,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    paddingBottom: Metrics.tightMargin,
  },
  retry: {
    alignSelf: 'flex-end',
    minHeight: Metrics.button,
    paddingTop: Metrics.tightMargin,
    paddingRight: STATE_COLUMN,
  },
  failure: { ...Fonts.xsmall(), color: Colors.kiss, textAlign: 'right' },
  time: { ...Fonts.xsmall(), marginTop: Metrics.tightMargin, marginLeft: AVATAR_COLUMN },
  ownTime: { textAlign: 'right', marginRight: STATE_COLUMN },
});
