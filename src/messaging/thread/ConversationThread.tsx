import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { checkPermissions, permissionMessage } from '../../main/components/attachments/checkPermissions';
import { useThrottledTap } from '../../main/components/buttons/useThrottledTap';
import { KeyboardAwareView } from '../../main/components/lifecycle/KeyboardAwareView';
import { ListRow } from '../../main/components/lists/ListRow';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { openRoute } from '../../main/navigation/NavigationService';
import { useLoaded } from '../../main/navigation/useLoaded';
import { useParams } from '../../main/navigation/useParams';
import { hideKeyboard } from '../../main/platform/keyboard';
import { Layer } from '../../main/platform/Layer';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Metrics } from '../../main/theme';
import { MessagingBetaCard } from '../../promo/MessagingBetaCard';
import { fetchConversation, markConversationAsRead } from '../conversations/conversationsActions';
import { getConversationById } from '../conversations/conversationsState';
import { MovedAccountWarning } from '../conversations/MovedAccountWarning';
import { ConversationNavBar } from '../details/ConversationNavBar';
import { SkeletonLayout } from '../SkeletonLayout';
import { AudioRecorder } from './audio/AudioRecorder';
import { threadPlayer } from './audio/threadPlayer';
import { ConversationThreadBanners } from './ConversationThreadBanners';
import { ConversationThreadList, type ThreadListHandle } from './ConversationThreadList';
import { ConversationThreadMentionMembersList } from './composer/ConversationThreadMentionMembersList';
import { ConversationThreadToolBar } from './composer/ConversationThreadToolBar';
import { getRowsSelectionActivated } from './conversationRowsState';
import { getIsMentionning, getThreadRows, resetConversationThreadState } from './conversationThreadState';
import { ConversationThreadRow } from './rows/ConversationThreadRow';
import { keyOfRow } from './rows/threadRows';
import { retryFailedMessages } from './sendingMessages';
import { selectConversation } from './threadActions';
import { useThreadNews } from './threadNews';
import { useThreadPages } from './useThreadPages';

/** One conversation: its messages, and the field to write the next one. */
export default function ConversationThread() {
  const { conversationId } = useParams<'conversationThread'>();
  // Nothing of one conversation may stay in another.
  return <Thread key={conversationId} conversationId={conversationId} />;
}

function Thread({ conversationId }: { conversationId: number }) {
  const dispatch = useDispatch();
  const { conversation, hasFailed, retry } = useOpenConversation(conversationId);
  const pages = useThreadPages(conversationId);
  useThreadNews(conversationId, pages.refresh);
  const list = useRef<ThreadListHandle>(null);
  const markAsRead = useThrottledTap(() => dispatch(markConversationAsRead(conversationId)).catch(() => {}), 350);
  const isMentioning = useSelector(getIsMentionning);
  const isSelecting = useSelector(getRowsSelectionActivated);
  const [isRecording, setRecording] = useState(false);
  const record = async () => {
    await hideKeyboard();
    setRecording(await checkPermissions(['microphone'], permissionMessage('microphone')));
  };
  const showSent = () => list.current?.scrollToEnd();
  const hasMoved = !!conversation?.conversationAccounts.some((account) => account.hasSecureMessaging);

  const content = () => {
    if (hasFailed) return <LoadingFailed onRetry={retry} />;
    if (conversation && pages.hasFirst) {
      return <ConversationThreadList ref={list} conversation={conversation} pages={pages} markAsRead={markAsRead} />;
    }
    return (
      <>
        {!pages.hasFirst && pages.load === 'failed' ? (
          <LoadingFailed onRetry={pages.retry} />
        ) : (
          <SkeletonLayout preset="conversationThread" />
        )}
        <WrittenMeanwhile isPrivate={!!conversation?.private} />
      </>
    );
  };
  return (
    <>
      <ConversationNavBar conversation={conversation} />
      <KeyboardAwareView>
        {hasMoved && !conversation?.private && (
          <MessagingBetaCard onPress={() => openRoute('conversationDetailsMembers')} />
        )}
        {conversation && <ConversationThreadBanners conversation={conversation} />}
        <View style={styles.list}>
          <Layer covered={isMentioning} style={styles.list}>
            {content()}
          </Layer>
          {isMentioning && conversation && (
            <ConversationThreadMentionMembersList members={conversation.conversationAccounts} />
          )}
        </View>
        {conversation && (
          // What has been written there outlives a selection and a recording.
          <View style={(isSelecting || isRecording) && styles.hidden}>
            {hasMoved && conversation.private ? (
              <MovedAccountWarning />
            ) : (
              <ConversationThreadToolBar conversation={conversation} toggleRecording={record} onSent={showSent} />
            )}
          </View>
        )}
        {isRecording && (
          <AudioRecorder conversationId={conversationId} onSent={showSent} onClose={() => setRecording(false)} />
        )}
      </KeyboardAwareView>
    </>
  );
}

/** What has been sent, or has come, before the first page. */
function WrittenMeanwhile({ isPrivate }: { isPrivate: boolean }) {
  const rows = useSelector(getThreadRows).filter(({ message }) => !message.system());
  return (
    rows.length > 0 && (
      <View style={styles.meanwhile}>
        {rows.map((row) => (
          <ListRow
            key={keyOfRow(row)}
            record={row}
            draw={() => <ConversationThreadRow row={row} isPrivate={isPrivate} />}
          />
        ))}
      </View>
    )
  );
}

/** Opens the conversation in the store as long as its thread is there, and keeps up to date what nobody tells of, such as its name. */
function useOpenConversation(conversationId: number) {
  const dispatch = useDispatch();
  const conversation = useSelector((state) => getConversationById(state, conversationId));
  const { hasFailed, load } = useLoaded(() => dispatch(fetchConversation(conversationId)), conversationId);
  useEffect(() => {
    dispatch(selectConversation(conversationId));
    dispatch(retryFailedMessages(conversationId));
    return () => {
      threadPlayer.stop();
      dispatch(resetConversationThreadState());
    };
  }, [conversationId, dispatch]);
  return { conversation, hasFailed: hasFailed && !conversation, retry: load };
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  meanwhile: { paddingBottom: Metrics.largeMargin },
  hidden: { display: 'none' },
});
