import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { BannerMessage } from '../../../main/components/notices/banners';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';
import type { Conversation } from '../../conversations/conversation';
import { onArchive, onUntrash } from '../../conversations/conversationActions';
import { MESSAGE_TYPES } from '../../conversations/conversationMessage';
import {
  resetConversationDraft,
  setConversationDraft,
  unarchiveNoRollback,
} from '../../conversations/conversationsState';
import { tellOfFailure } from '../../conversations/tellOfFailure';
import { getConversationMessages, removePendingAction } from '../conversationThreadState';
import { newHandshake, sendMessage, sendMessageWithFiles } from '../sendingMessages';
import { ConversationThreadComposer, MOST_CHARACTERS } from './ConversationThreadComposer';
import { ConversationThreadImagePreview } from './ConversationThreadImagePreview';
import { ConversationThreadTools } from './ConversationThreadTools';
import { nothingWritten, trimStart, type Written } from './mentions';
import { useTypingSignal } from './useTypingSignal';

interface Props {
  conversation: Conversation;
  toggleRecording: () => void;
  /** An own message has come to the thread, or is about to. */
  onSent: () => void;
}

/** The foot of a thread: where one answers, or why one can't. */
export function ConversationThreadToolBar(props: Props) {
  const { conversationId, conversationAccounts, private: isPrivate, state } = props.conversation;
  const dispatch = useDispatch();
  const [other] = conversationAccounts;
  if (isPrivate && other && !other.hasMessaging) {
    return (
      <Unavailable
        text={t('messaging.information.unavailableThreadToolboxNoProduct')}
        link={state === 'archived' ? undefined : t('messaging.actions.archive')}
        onPress={() => dispatch(onArchive(conversationId))}
      />
    );
  }
  if (state === 'trashed') {
    return (
      <Unavailable
        text={t('messaging.information.unavailableThreadToolboxTrash')}
        link={t('messaging.actions.restore')}
        onPress={() => dispatch(onUntrash(conversationId))}
      />
    );
  }
  return <NewMessage {...props} />;
}

const Bar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

function Unavailable({ text, link, onPress }: { text: string; link?: string; onPress: () => void }) {
  return (
    <Bar>
      <Text numberOfLines={3} style={styles.unavailable}>
        {`${text} `}
        {link && (
          <Text role="link" onPress={onPress} style={styles.link}>
            {link}
          </Text>
        )}
      </Text>
    </Bar>
  );
}

function NewMessage({ conversation, toggleRecording, onSent }: Props) {
  const { conversationId, conversationAccounts, draft = '' } = conversation;
  const dispatch = useDispatch();
  const account = useSelector(getSessionAccount);
  const [written, setWritten] = useState<Written>({ ...nothingWritten, text: draft });
  const [urgent, setUrgent] = useState(false);
  const [attachments, setAttachments] = useState<Attachment[]>([]);
  /** How far a message with files has come. */
  const [state, setState] = useState<'unsent' | 'sending' | 'refused'>('unsent');
  const [isUploading, setUploading] = useState(false);
  const [isExpanded, setExpanded] = useState(true);
  const [isFull, setFull] = useState(false);
  const { text, mentions } = written;
  const isSending = state === 'sending';

  useTypingSignal(conversationId, text);

  /** Of a message with files that was sent, and is perhaps refused: the same for each try, until the message is changed. */
  const handshake = useRef<string>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are the message
  useEffect(() => {
    if (handshake.current) dispatch(removePendingAction(handshake.current, 'addMessage'));
    handshake.current = undefined;
    setState('unsent');
  }, [text, urgent, attachments]);
  // What was refused and hasn't changed waits in its thread.
  useUnsavedForm(isUploading || (attachments.length > 0 && state === 'unsent'), { asksOnBack: true });
  useDraft(conversationId, draft, () => (handshake.current ? '' : text));
  useEffect(() => {
    if (/^\s/.test(text)) setWritten(trimStart);
  }, [text]);

  const reset = () => {
    setWritten(nothingWritten);
    setUrgent(false);
    setAttachments([]);
    onSent();
  };
  const messages = useSelector(getConversationMessages);
  const takeFailureBack = useRef(() => {});
  const empty = useEffectEvent(() => {
    const hasComeBack = messages.some((message) => message.handshake && message.handshake === handshake.current);
    if (!hasComeBack) return;
    takeFailureBack.current();
    reset();
  });
  // Its answer may be late, or lost.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it may be among them
  useEffect(() => empty(), [messages]);
  const send = async () => {
    const messageType = urgent ? MESSAGE_TYPES.URGENT : null;
    if (attachments.length === 0) {
      const sending = dispatch(sendMessage(conversationId, text, messageType, mentions));
      reset();
      return sending;
    }
    // Not with `??=`: the React Compiler would skip all of this component, which draws every key.
    if (!handshake.current) handshake.current = newHandshake(account);
    setState('sending');
    const message = {
      handshake: handshake.current,
      messageText: text,
      messageType,
      messageMentions: mentions,
      attachments,
    };
    // When it has come back before, something else may stand here by now.
    const isHere = () => handshake.current === message.handshake;
    try {
      const isSent = await dispatch(sendMessageWithFiles(conversationId, message));
      if (isHere()) reset();
      return isSent;
    } catch (failure) {
      if (isHere()) {
        setState('refused');
        takeFailureBack.current = tellOfFailure(failure);
        return false;
      }
    }
    return true;
  };
  const sendFromArchives = async () => {
    // The service takes the conversation out of them.
    if (!(await send()) || !conversation.archived()) return;
    dispatch(unarchiveNoRollback(conversationId));
    SnackBar.show({
      text: t('messaging.messagingSnackbar.conversationMovedToMessages', { count: 1 }),
      hasButton: false,
      duration: SnackBar.durations.SHORT,
    });
  };

  return (
    <View style={ApplicationStyles.shadow.top}>
      {(isFull || text.length >= MOST_CHARACTERS) && (
        <BannerMessage
          message={t('messaging.thread.limitReached', { limit: MOST_CHARACTERS })}
          icon="error_full"
          style={styles.limit}
        />
      )}
      {attachments.length > 0 && (
        <ScrollView
          horizontal
          keyboardShouldPersistTaps="handled"
          style={styles.previews}
          contentContainerStyle={styles.previewsContent}
        >
          {attachments.map((attachment) => (
            <ConversationThreadImagePreview
              key={attachment.id}
              uri={attachment.previewUrl || attachment.uri}
              disabled={isSending}
              onRemove={() => setAttachments(attachments.filter(({ id }) => id !== attachment.id))}
            />
          ))}
        </ScrollView>
      )}
      <Bar>
        <ConversationThreadTools
          expanded={isExpanded}
          disabled={isSending}
          onExpand={() => setExpanded(true)}
          onJoinAttachments={(joined) => setAttachments((before) => [...before, ...joined])}
          onUploading={setUploading}
          toggleRecording={toggleRecording}
        />
        <ConversationThreadComposer
          written={written}
          onWrite={(change) => {
            setWritten(change);
            setFull(false);
          }}
          members={conversationAccounts}
          onFull={() => setFull(true)}
          urgent={urgent}
          onToggleUrgent={() => setUrgent(!urgent)}
          locked={isSending}
          canSend={text.trim() !== '' || attachments.length > 0}
          onSend={sendFromArchives}
          onFocus={() => setExpanded(false)}
          onBlur={() => setExpanded(true)}
        />
      </Bar>
    </View>
  );
}

/** What hasn't been sent when the thread closes waits in its conversation. */
function useDraft(conversationId: number, draft: string, getText: () => string) {
  const dispatch = useDispatch();
  const keep = useEffectEvent(() => {
    const text = getText();
    if (text) dispatch(setConversationDraft(conversationId, text));
    else if (draft) dispatch(resetConversationDraft(conversationId));
  });
  useEffect(() => () => keep(), []);
}

const styles = StyleSheet.create({
  limit: { backgroundColor: Colors.redOrange },
  previews: { flexGrow: 0, backgroundColor: Colors.primary },
  previewsContent: { gap: Metrics.littleMargin, padding: Metrics.littleMargin, paddingBottom: Metrics.tightMargin },
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Metrics.tightMargin,
    minHeight: 64,
    paddingVertical: (64 - Metrics.button) / 2,
    paddingHorizontal: Metrics.smallerMargin,
    backgroundColor: Colors.primary,
  },
  unavailable: { ...Fonts.small(), flex: 1, alignSelf: 'center', textAlign: 'center', lineHeight: 20, opacity: 0.9 },
  link: { color: Colors.linkBlue, fontFamily: Fonts.type.medium },
});
