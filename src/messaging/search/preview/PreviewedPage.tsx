/*
 * Loads one page of a conversation and draws it scrolled to the message that was found.
 * PreviewedPage keeps the messages in its own state, has the conversation fetched first if it is
 * absent, and shows a spinner or a retry until both are there. PreviewedMessages then renders the
 * rows under a cover and learns the height of the view and the place of the found row from their
 * layout events. Once both are known it takes the cover away, scrolls there and blinks the row.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { Spinner } from '../../../main/components/overlays/Spinner';
import { LinedText } from '../../../main/components/text/LinedText';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { useNativeDriver } from '../../../main/platform/system';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import type { Conversation } from '../../conversations/conversation';
import type { ConversationMessage } from '../../conversations/conversationMessage';
import { fetchPreviewConversation } from '../../conversations/conversationsActions';
import { ConversationThreadBannerExportAll } from '../../thread/ConversationThreadBannerExportAll';
import { ConversationThreadFooter } from '../../thread/ConversationThreadFooter';
import { getRowsSelectionActivated, updateSelectableRowsList } from '../../thread/conversationRowsState';
import { ConversationThreadRow } from '../../thread/rows/ConversationThreadRow';
import { ConversationThreadRowSystem } from '../../thread/rows/ConversationThreadRowSystem';
import { keyOfRow, threadRowsOf } from '../../thread/rows/threadRows';
import { loadMessages, MESSAGES_PER_PAGE } from '../../thread/threadActions';

interface Props {
  conversationId: number;
  /** Absent until it is loaded with the page. */
  conversation?: Conversation;
  page: number;
  hitId?: number;
  query: string;
}

/** One page of a thread. It stays out of the open thread, where it would pass for the newest. */
export function PreviewedPage({ conversationId, conversation, page, ...hit }: Props) {
  const dispatch = useDispatch();
  const isSelecting = useSelector(getRowsSelectionActivated);
  const [messages, setMessages] = useState<ConversationMessage[]>();
  const [hasFailed, setFailed] = useState(false);
  // Also serves as the retry, so it clears an earlier failure first. The messages are asked for
  // only when the conversation is held or its fetch gave something truthy; otherwise this ends in
  // the failed state.
  const load = async () => {
    setFailed(false);
    const isHeld = !!conversation || (await dispatch(fetchPreviewConversation(conversationId)));
    const loading = isHeld ? dispatch(loadMessages(conversationId, page, MESSAGES_PER_PAGE, true)) : undefined;
    // A skipped and a rejected load both leave undefined here, so either one leads to the retry
    // instead of an unhandled rejection.
    const loaded = await loading?.catch(() => undefined);
    if (loaded) setMessages(loaded);
    else setFailed(true);
  };
  // Once messages are held, a further call loads nothing and the page stays as it stands.
  useUpToDate(() => !messages && load());
  // Hands this page's messages to the store as the rows to select from, as soon as selecting is on
  // and they are loaded, whichever comes first.
  useEffect(() => {
    if (isSelecting && messages) dispatch(updateSelectableRowsList(messages));
  }, [isSelecting, messages, dispatch]);

  if (hasFailed) {
    return (
      <View style={styles.page}>
        <LoadingFailed onRetry={load} />
      </View>
    );
  }
  if (!messages || !conversation) return <Spinner />;
  // A new hitId mounts the list anew, so measuring, scrolling and blinking start afresh when the
  // next match is on the same page.
  return (
    <>
      {isSelecting && <ConversationThreadBannerExportAll conversationId={conversationId} messages={messages} />}
      <PreviewedMessages key={hit.hitId} conversation={conversation} messages={messages} {...hit} />
    </>
  );
}

/** How far the message found stands above the lower edge. */
const PLACE = 350;

interface ListProps extends Pick<Props, 'hitId' | 'query'> {
  conversation: Conversation;
  messages: ConversationMessage[];
}

/** All rows are drawn at once: so their places are known, and nothing moves afterwards. */
function PreviewedMessages({ conversation, messages, hitId, query }: ListProps) {
  // The footer further down appears only when messagesCount equals the number of messages here,
  // that is, when this page holds the whole thread.
  const { private: isPrivate = false, accountsCount, messagesCount } = conversation;
  const list = useRef<ScrollView>(null);
  const [height, setHeight] = useState(0);
  // Undefined means that the found row has not been laid out yet. If the message is not on this
  // page, no row could report its place and the cover would stay, so top is 0 from the start.
  const [top, setTop] = useState(messages.some(({ id }) => id === hitId) ? undefined : 0);
  const [opacity] = useState(() => new Animated.Value(1));
  // A top of 0 is a real place, hence the comparison with undefined, while a height of 0 means not
  // measured.
  const isPlaced = height > 0 && top !== undefined;

  // As an effect event it reads the latest top and height without making them dependencies, so a
  // later change of layout doesn't pull the reader back to the match.
  const place = useEffectEvent(() => {
    // A row at 2000 in a view 700 high gives 2000 + 350 - 700 = 1650, which puts the row's upper
    // edge 350 above the lower edge of the view.
    list.current?.scrollTo({ y: (top ?? 0) + PLACE - height, animated: false });
    // Down to 0.2 and back to 1 at half a second each, run twice: the blinking takes two seconds
    // and ends fully opaque.
    const fade = (toValue: number) => Animated.timing(opacity, { toValue, duration: 500, useNativeDriver });
    Animated.loop(Animated.sequence([fade(0.2), fade(1)]), { iterations: 2 }).start();
  });
  useEffect(() => {
    if (isPlaced) place();
  }, [isPlaced]);

  const limit = <LinedText small>{t('messaging.threadPreview.limitReached').toUpperCase()}</LinedText>;
  return (
    <View style={styles.page}>
      <ScrollView
        ref={list}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        showsVerticalScrollIndicator={false}
      >
        <View style={styles.limit}>
          {messagesCount === messages.length && <ConversationThreadFooter conversation={conversation} />}
          {limit}
        </View>
        {threadRowsOf(messages).map((row) => {
          const { message } = row;
          if (message.system() || message.migration())
            return <ConversationThreadRowSystem key={keyOfRow(row)} message={message} />;
          // Only the found row reports its place and carries the blinking opacity; the others get
          // neither handler nor style.
          const isHit = message.id === hitId;
          return (
            <Animated.View
              key={keyOfRow(row)}
              onLayout={isHit ? ({ nativeEvent }) => setTop(nativeEvent.layout.y) : undefined}
              style={isHit && { opacity }}
            >
              <ConversationThreadRow
                row={row}
                isPrivate={isPrivate}
                isAlone={accountsCount === 1}
                // Messages are searched for the whole of it.
                query={[query]}
              />
            </Animated.View>
          );
        })}
        <View style={styles.limit}>{limit}</View>
      </ScrollView>
      {!isPlaced && (
        <View style={styles.cover}>
          <Spinner />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  limit: { padding: Metrics.littleMargin },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: Colors.primary },
});
