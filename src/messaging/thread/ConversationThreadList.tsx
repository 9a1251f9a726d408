import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type Ref, type RefObject, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { t } from '../../i18n';
import { Button } from '../../main/components/buttons/Button';
import { ListRow } from '../../main/components/lists/ListRow';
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
import { isNearEnd, NEAR_END, useReading } from './useReading';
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
  const dispatch = useDispatch();
  const rows = useSelector(getThreadRows);
  const list = useRef<FlashListRef<ThreadRow>>(null);

  const newest = rows.at(-1)?.message;
  const hasNew = !!conversation.notificationMessagesCount;
  const firstNew = rows.findIndex(({ message, older }) => message.displayNewMessageLabel(older, hasNew));
  const firstNewId = useLast(rows[firstNew]?.message.id);
  // Of more new messages than were loaded, the oldest that is there.
  const [opening] = useState(hasNew ? rows[Math.max(firstNew, 0)]?.message.id : undefined);
  // For a moment the list keeps going back there, also when older ones have come in front of it.
  const initialScrollIndex = opening ? rows.findIndex(({ message }) => message.id === opening) : undefined;
  const reading = useReading(list, firstNew, conversation, markAsRead);
  const openMenu = (message: ConversationMessage) => dispatch(openMessageMenu(message));

  const isSelecting = useSelector(getRowsSelectionActivated);
  // biome-ignore lint/correctness/useExhaustiveDependencies: those that have come since can be selected too
  useEffect(() => {
    if (isSelecting) dispatch(updateSelectableRowsList());
  }, [isSelecting, rows.length, dispatch]);

  const hideTime = useRef<() => void>(undefined);
  // One message at a time tells when it came.
  const showTime = (hide: () => void) => {
    hideTime.current?.();
    hideTime.current = hide;
  };

  const { stay, onLayout } = useEnd(list);
  useImperativeHandle(ref, () => ({ scrollToEnd: () => list.current?.scrollToEnd({ animated: true }) }));

  const drawRow = (row: ThreadRow) =>
    row.message.system() || row.message.migration() ? (
      <ConversationThreadRowSystem key={keyOfRow(row)} message={row.message} />
    ) : (
      <ConversationThreadRow
        key={keyOfRow(row)}
        row={row}
        isPrivate={isPrivate}
        isAlone={accountsCount === 1}
        isFirstNew={!!firstNewId && row.message.id === firstNewId}
        onLongPress={openMenu}
        onShowTime={showTime}
      />
    );

  return (
    <FlashList
      ref={list}
      {...reading}
      onLayout={onLayout}
      data={rows}
      keyExtractor={keyOfRow}
      initialScrollIndex={initialScrollIndex}
      maintainVisibleContentPosition={{ startRenderingFromBottom: true, autoscrollToBottomThreshold: NEAR_END }}
      onStartReached={pages.loadMore}
      onStartReachedThreshold={1}
      keyboardShouldPersistTaps="handled"
      renderItem={({ item }) => <ListRow record={item} draw={() => drawRow(item)} />}
      ListHeaderComponent={<Beginning conversation={conversation} pages={pages} isNew={rows.length === 1} />}
      ListFooterComponent={
        <>
          {newest && <RenderMentionExternalRow key={newest.id} conversation={conversation} message={newest} />}
          <ConversationThreadHeader conversation={conversation} onLayout={stay} />
        </>
      }
      ListFooterComponentStyle={styles.end}
    />
  );
}

/** Who has the newest message in view keeps it there when something comes below it, or takes room from the thread. */
function useEnd(list: RefObject<FlashListRef<ThreadRow> | null>) {
  const height = useRef(0);
  const stay = () => {
    if (!list.current || height.current === 0) return;
    if (isNearEnd(list.current, height.current)) list.current.scrollToEnd({ animated: false });
  };
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    stay();
    height.current = nativeEvent.layout.height;
  };
  return { stay, onLayout };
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
    // A short thread is moved up by what stands below its messages.
    paddingTop: Metrics.largeMargin,
    paddingBottom: Metrics.xregularMargin,
  },
  end: { paddingBottom: Metrics.largeMargin },
});
