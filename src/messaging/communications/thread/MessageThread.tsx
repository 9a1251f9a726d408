import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { useClose } from '../../../main/navigation/useClose';
import { useLoaded } from '../../../main/navigation/useLoaded';
import { useParams } from '../../../main/navigation/useParams';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { getUserToken } from '../../../main/session/authenticationState';
import { CONTEXTS } from '../../../main/sockets/AppSocketController';
import { SocketService } from '../../../main/sockets/SocketService';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import { SkeletonLayout } from '../../SkeletonLayout';
import { CommunicationsAPI } from '../CommunicationsAPI';
import { fetchMessageThread, updateMessages } from '../messagesActions';
import { getMessage, threadClosed, threadOpened } from '../messagesState';
import { writeMessage } from '../openMessage';
import { MessageComment } from './MessageComment';
import { MessageHeader } from './MessageHeader';
import { MessageNavBar } from './MessageNavBar';
import { MessageReplyButton } from './MessageReplyButton';

/** A secure message with all that was written in it. */
export default function MessageThread() {
  const { messageId } = useParams<'messageThread'>();
  // A notification can bring another message into the same screen.
  return <Thread key={messageId} messageId={messageId} />;
}

function Thread({ messageId }: { messageId: number }) {
  const message = useSelector((state) => getMessage(state, messageId));
  // The row of the list knows the subject and the people.
  const hasCome = !!message && message.comments.length > 0;
  const { hasFailed, load } = useThread(messageId, hasCome);
  const readCounts = useReadCounts(messageId, hasFailed);
  useDraftForm(messageId, !!message?.draft);
  return (
    <>
      <MessageNavBar message={message} />
      <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
        {message && <MessageHeader message={message} load={hasCome ? 'loaded' : hasFailed ? 'failed' : 'loading'} />}
        {hasCome ? (
          message.comments.map((comment, index) => (
            <MessageComment
              key={comment.id}
              message={message}
              comment={comment}
              readCount={readCounts[index]?.readCommentCount ?? 0}
              isLast={index === message.comments.length - 1}
            />
          ))
        ) : hasFailed ? (
          <LoadingFailed onRetry={load} />
        ) : (
          <View style={styles.placeholder}>
            <SkeletonLayout preset="messagesThread" />
          </View>
        )}
      </ScrollView>
      {hasCome && <MessageReplyButton message={message} />}
    </>
  );
}

/** Loads the message as long as it is open. New comments come through the list; what a lost connection kept back doesn't. */
function useThread(messageId: number, isHeld: boolean) {
  const dispatch = useDispatch();
  const { isFocused } = useNavigation();
  const [hasFailed, setFailed] = useState(false);
  const load = async () => {
    setFailed(false);
    if (await dispatch(fetchMessageThread(messageId))) return;
    setFailed(true);
    // Who has left doesn't wait for it any more, and without any text the page says it itself.
    if (isHeld && isFocused()) ToastMessage({ text: t('communications.errorMessage') });
  };
  // Nothing tells who has confirmed it meanwhile.
  const keepUp = () => dispatch(fetchMessageThread(messageId, true));
  useUpToDate((occasion) => (occasion === 'opened' || (hasFailed && !isHeld) ? load() : keepUp()), messageId);
  useEffect(() => {
    dispatch(threadOpened(messageId));
    const end = SocketService.onReturn(() => dispatch(updateMessages(messageId)), CONTEXTS.GLOBAL_CONTEXT);
    return () => {
      end();
      dispatch(threadClosed(messageId));
    };
  }, [dispatch, messageId]);
  return { hasFailed, load };
}

/** How many have opened each comment. Without an answer it is nobody; when the message is tried again, so are they. */
function useReadCounts(messageId: number, hasFailed: boolean) {
  const token = useSelector(getUserToken);
  const { value } = useLoaded(
    () => CommunicationsAPI.fetchCommentsReadCount(token, messageId),
    `${messageId} ${hasFailed}`,
  );
  return value ?? [];
}

/** What turns out to be a draft is written on, in place of being read. */
function useDraftForm(messageId: number, isDraft: boolean) {
  const close = useClose();
  const open = useEffectEvent(() => {
    close();
    writeMessage({ messageId });
  });
  useEffect(() => {
    if (isDraft) open();
  }, [isDraft]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  content: { flexGrow: 1, paddingBottom: Metrics.largeMargin },
  placeholder: { flex: 1, paddingTop: Metrics.xregularMargin },
});
