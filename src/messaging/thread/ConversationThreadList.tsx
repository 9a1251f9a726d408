import { useIsFocused } from '@react-navigation/native';
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { Button } from '../../main/components/buttons/Button';
import { useHandScroll } from '../../main/platform/handScroll';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Metrics } from '../../main/theme';
import type { Conversation } from '../conversations/conversation';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { ConversationThreadFooter } from './ConversationThreadFooter';
import { ConversationThreadHeader } from './ConversationThreadHeader';
import { getRowsSelectionActivated, updateSelectableRowsList } from './conversationRowsState';
import { getThreadRows } from './conversationThreadState';
import { openMessageMenu } from './messageMenu';
import { RenderMentionExternalRow, RenderSendInviteRow } from './OnlyForYou';
import { ConversationThreadRow } from './rows/ConversationThreadRow';
import { ConversationThreadRowSystem } from './rows/ConversationThreadRowSystem';
import { keyOfRow, type ThreadRow } from './rows/threadRows';
import type { ThreadPages } from './useThreadPages';

export interface ThreadListHandle {
  scrollToEnd: () => void;
}

interface Props {
  ref?: Ref<ThreadListHandle>;
  conversation: Conversation;
  pages: ThreadPages;
  markAsRead: () => void;
}

/** The messages of a conversation, the newest at the bottom. It opens at the first that the user hasn't seen. */
export function ConversationThreadList({ ref, conversation, pages, markAsRead }: Props) {
  const { accountsCount, private: isPrivate = false } = conversation;
  const { unreadMessagesCount = 0, notificationMessagesCount = 0 } = conversation;
  const dispatch = useDispatch();
  const rows = useSelector(getThreadRows);
  const list = useRef<FlashListRef<ThreadRow>>(null);

  const newest = rows.at(-1)?.message;
  const hasNew = notificationMessagesCount > 0;
  const firstNew = rows.findIndex(({ message, older }) => message.displayNewMessageLabel(older, hasNew));
  const firstNewId = useLast(rows[firstNew]?.message.id);
  // Of more new messages than were loaded, the oldest that is there.
  const [initialScrollIndex] = useState(hasNew ? Math.max(firstNew, 0) : undefined);
  const openMenu = (message: ConversationMessage) => dispatch(openMessageMenu(message, isPrivate));

  const isSelecting = useSelector(getRowsSelectionActivated);
  // biome-ignore lint/correctness/useExhaustiveDependencies: those that have come since can be selected too
  useEffect(() => {
    if (isSelecting) dispatch(updateSelectableRowsList());
  }, [isSelecting, rows.length, dispatch]);

  const isFocused = useIsFocused();
  const isLoaded = useRef(false);
  const place = useRef({ offset: 0, byHand: false });
  const hideTime = useRef<() => void>(undefined);
  // One message at a time tells when it came.
  const showTime = (hide: () => void) => {
    hideTime.current?.();
    hideTime.current = hide;
  };

  /** New messages that are all in view have been seen. Those that only tell of members needn't be. */
  const readWhenSeen = () => {
    if (!isFocused || !isLoaded.current || !list.current || unreadMessagesCount === 0) return;
    const { startIndex, endIndex } = list.current.computeVisibleIndices();
    if (!hasNew || (startIndex <= firstNew && endIndex === rows.length - 1)) markAsRead();
  };
  const look = useEffectEvent(readWhenSeen);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the user comes back, or something new has come
  useEffect(() => look(), [isFocused, unreadMessagesCount]);

  const handScroll = useHandScroll(() => {
    place.current.byHand = true;
  });
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset;
    const isDown = y > place.current.offset;
    place.current.offset = y;
    if (unreadMessagesCount > 0 && place.current.byHand && isDown) markAsRead();
    else readWhenSeen();
  };

  useImperativeHandle(ref, () => ({ scrollToEnd: () => list.current?.scrollToEnd({ animated: true }) }));

  return (
    <FlashList
      ref={list}
      {...handScroll}
      data={rows}
      keyExtractor={keyOfRow}
      initialScrollIndex={initialScrollIndex}
      maintainVisibleContentPosition={{ startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.1 }}
      onLoad={() => {
        isLoaded.current = true;
        readWhenSeen();
      }}
      onScroll={onScroll}
      onStartReached={pages.loadMore}
      onStartReachedThreshold={1}
      keyboardShouldPersistTaps="handled"
      renderItem={({ item }) =>
        item.message.system() || item.message.migration() ? (
          <ConversationThreadRowSystem key={keyOfRow(item)} message={item.message} />
        ) : (
          <ConversationThreadRow
            key={keyOfRow(item)}
            row={item}
            isPrivate={isPrivate}
            isAlone={accountsCount === 1}
            isFirstNew={!!firstNewId && item.message.id === firstNewId}
            onLongPress={openMenu}
            onShowTime={showTime}
          />
        )
      }
      ListHeaderComponent={<Beginning conversation={conversation} pages={pages} isNew={rows.length === 1} />}
      ListFooterComponent={
        <>
          {newest && <RenderMentionExternalRow key={newest.id} conversation={conversation} message={newest} />}
          <ConversationThreadHeader conversation={conversation} />
        </>
      }
      ListFooterComponentStyle={styles.end}
    />
  );
}

/** What was there last: the line above the new messages stays when they have been read. */
function useLast<Value>(value: Value | undefined) {
  const [last, setLast] = useState(value);
  if (value !== undefined && value !== last) setLast(value);
  return value ?? last;
}

/** Room for the beginning of the conversation, from the start on: nothing moves when it has been reached. */
function Beginning({ conversation, pages, isNew }: Pick<Props, 'conversation' | 'pages'> & { isNew: boolean }) {
  return (
    <View style={styles.beginning}>
      {!pages.hasMore && <ConversationThreadFooter conversation={conversation} />}
      {isNew && <RenderSendInviteRow conversation={conversation} />}
      {pages.hasMore && pages.load === 'failed' && <Button theme="light" text={t('retry')} onPress={pages.retry} />}
      {pages.hasMore && pages.load !== 'failed' && <ActivityIndicator color={Colors.tertiaryText} />}
    </View>
  );
}

const styles = StyleSheet.create({
  beginning: {
    minHeight: 240,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: Metrics.xregularMargin,
  },
  end: { paddingBottom: Metrics.largeMargin },
});
