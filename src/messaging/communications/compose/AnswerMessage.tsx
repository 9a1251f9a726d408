import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { CancelButton } from '../../../main/components/headers/headerButtons';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { hideToast, ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { useClose } from '../../../main/navigation/useClose';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import type { RequestFailure } from '../../../main/rest/client';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';
import type { Message } from '../message';
import { openMessage } from '../openMessage';
import { type Answer, answerSent, newAnswerSender } from './answerActions';
import { ComposeMessageBody } from './ComposeMessageBody';
import { ComposeMessageComments } from './ComposeMessageComments';
import { ComposeMessageRightButtons } from './ComposeMessageRightButtons';
import { numberOfPeople } from './draftMessage';
import { answeredText, chooseRecipients, RecipientInput, recipientsText } from './RecipientInput';
import { ReplyModeButton } from './ReplyModeButton';
import type { ReplyMode } from './replyModes';

/** The form of an answer or a forward. Whoever goes back drops what is written there. */
export function AnswerMessage(writing: Pick<Answer, 'replyMode' | 'replyToMessage' | 'comments'>) {
  const { replyToMessage: message, comments } = writing;
  const viewer = useSelector(getSessionAccount);
  const [answer, setAnswer] = useState<Answer>({
    ...writing,
    text: '',
    attachments: [],
    commentsAttachments: comments.flatMap(({ attachments }) => attachments),
    recipients: [],
  });
  const { replyMode, text, attachments, commentsAttachments, recipients } = answer;
  const change = (fields: Partial<Answer>) => setAnswer((before) => ({ ...before, ...fields }));
  const { isSending, send } = useSending(answer);
  const isEmpty = text === '' && attachments.length === 0 && recipients.length === 0;
  // Back while it is being sent would hide what becomes of it.
  useUnsavedForm(!isEmpty, { asksOnBack: isSending });

  const isForward = replyMode === 'forward';
  const choose = async () => {
    const chosen = await chooseRecipients(recipients);
    if (chosen) change({ recipients: chosen });
  };
  const remove = (removed: Attachment) => {
    const rest = (list: Attachment[]) => list.filter(({ id }) => id !== removed.id);
    change({ attachments: rest(attachments), commentsAttachments: rest(commentsAttachments) });
  };
  return (
    <KeyboardAwareView>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        centerSection={
          <HeaderTitle text={t(`communications.${isForward ? 'forwardCommunication' : 'replyCommunication'}`)} />
        }
        rightSection={
          <ComposeMessageRightButtons
            canSend={(isForward ? recipients.length > 0 : text !== '') && !isSending}
            recipientsCount={isForward ? numberOfPeople(recipients) : reachOf(replyMode, message)}
            replyOnlyToSender={message.replyOnlyToSender}
            onAttach={(added) => change({ attachments: [...attachments, ...added] })}
            onSend={send}
          />
        }
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="interactive"
        style={styles.screen}
        contentContainerStyle={styles.blocks}
      >
        <View style={styles.block}>
          <RecipientInput
            text={isForward ? recipientsText(recipients) : answeredText(replyMode, message, viewer)}
            onPress={isForward ? choose : undefined}
          >
            <ReplyModeButton
              message={message}
              replyMode={replyMode}
              onChange={(chosen) => change({ replyMode: chosen })}
            />
          </RecipientInput>
          <View style={ApplicationStyles.separator} />
          <Text numberOfLines={1} style={styles.topic}>
            {t(`communications.${isForward ? 'forwardTopic' : 'replyTopic'}`)} {message.topic}
          </Text>
        </View>
        <ComposeMessageBody
          autoFocus={!isForward}
          text={text}
          attachments={isForward ? [...commentsAttachments, ...attachments] : attachments}
          onChangeText={(written) => change({ text: written })}
          onRemove={remove}
        >
          <ComposeMessageComments answer={answer} />
        </ComposeMessageBody>
      </ScrollView>
      <OverlaySpinner visible={isSending} />
    </KeyboardAwareView>
  );
}

/** How many people an answer goes to. */
const reachOf = (replyMode: ReplyMode, { participantsCount }: Message) =>
  replyMode === 'replyToSender' ? 1 : participantsCount;

function useSending(answer: Answer) {
  const dispatch = useDispatch();
  const close = useClose();
  const { isFocused } = useNavigation();
  const [isSending, setSending] = useState(false);
  const [sendOnce] = useState(newAnswerSender);
  const send = async () => {
    setSending(true);
    try {
      const sent = await dispatch(sendOnce(answer));
      hideToast();
      // Who has left meanwhile is busy elsewhere.
      const messageId = isFocused() ? sent.messageId : undefined;
      close();
      dispatch(answerSent(answer, sent));
      if (messageId) openMessage(messageId);
    } catch (failure) {
      const isInvalid = (failure as Partial<RequestFailure>).status === 400;
      const text = t(isInvalid ? 'networkError' : 'communications.impossibleToReply');
      ToastMessage({ text, duration: 'long', position: 'center' });
      setSending(false);
    }
  };
  return { isSending, send };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { flexGrow: 1, gap: Metrics.littleMargin, paddingTop: Metrics.littleMargin },
  block: { backgroundColor: Colors.primary },
  topic: { ...Fonts.sub(), color: Colors.onSurface.secondary, padding: Metrics.xregularMargin },
});
