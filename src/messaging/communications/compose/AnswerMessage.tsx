import { useNavigation } from '@react-navigation/native';
import { type Dispatch, type SetStateAction, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { CancelButton } from '../../../main/components/headers/headerButtons';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { useClose } from '../../../main/navigation/useClose';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { warnMessage } from '../../../main/reporting/errorReporter';
import type { RequestFailure } from '../../../main/rest/client';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';
import type { Message } from '../message';
import { openMessage } from '../openMessage';
import { type Answer, answerSent, emptyAnswer, filesOf, findSent, type Sent, sendAnswer } from './answerActions';
import { ComposeBlock, ComposeForm } from './ComposeForm';
import { ComposeMessageBody } from './ComposeMessageBody';
import { ComposeMessageComments } from './ComposeMessageComments';
import { ComposeMessageRightButtons } from './ComposeMessageRightButtons';
import { numberOfPeople } from './draftMessage';
import { answeredText, chooseRecipients, RecipientInput, recipientsText } from './RecipientInput';
import { ReplyModeButton } from './ReplyModeButton';
import type { ReplyMode } from './replyModes';
import { forget, keepOn, loadUnsent } from './unsentAnswer';

/** The form of an answer or a forward. Whoever goes back drops what is written there. */
export function AnswerMessage(writing: Pick<Answer, 'replyMode' | 'replyToMessage' | 'comments'>) {
  const { replyToMessage: message, comments } = writing;
  const viewer = useSelector(getSessionAccount);
  const [answer, setAnswer] = useState<Answer>({ ...writing, ...emptyAnswer });
  const { replyMode, text, attachments, withoutFiles, recipients } = answer;
  const change = (fields: Partial<Answer>) => setAnswer((before) => ({ ...before, ...fields }));
  useUnsent(answer, setAnswer);
  const { isSending, send } = useSending(answer);
  const isEmpty = text === '' && attachments.length === 0 && recipients.length === 0;
  useUnsavedForm(!isEmpty, { isSending });

  const isForward = replyMode === 'forward';
  const choose = async () => {
    const chosen = await chooseRecipients(recipients);
    if (chosen) change({ recipients: chosen });
  };
  const remove = (removed: Attachment) =>
    change({
      attachments: attachments.filter(({ id }) => id !== removed.id),
      withoutFiles: [...withoutFiles, removed.id],
    });
  return (
    <ComposeForm
      title={t(`communications.${isForward ? 'forwardCommunication' : 'replyCommunication'}`)}
      leave={<CancelButton />}
      buttons={
        <ComposeMessageRightButtons
          canSend={(isForward ? recipients.length > 0 : text !== '') && !isSending}
          recipientsCount={isForward ? numberOfPeople(recipients) : reachOf(replyMode, message)}
          replyOnlyToSender={message.replyOnlyToSender}
          onAttach={(added) => change({ attachments: [...attachments, ...added] })}
          onSend={send}
        />
      }
      isBusy={isSending}
    >
      <ComposeBlock>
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
      </ComposeBlock>
      <ComposeMessageBody
        autoFocus={!isForward}
        text={text}
        attachments={filesOf(answer)}
        onChangeText={(written) => change({ text: written })}
        onRemove={remove}
      >
        <ComposeMessageComments isForward={isForward} message={message} comments={comments} />
      </ComposeMessageBody>
    </ComposeForm>
  );
}

/** How many people an answer goes to. */
const reachOf = (replyMode: ReplyMode, { participantsCount }: Message) =>
  replyMode === 'replyToSender' ? 1 : participantsCount;

/**
 * What was on its way when the application ended, or written when the session did, is in the form again, unless it has
 * arrived.
 */
function useUnsent(answer: Answer, setAnswer: Dispatch<SetStateAction<Answer>>) {
  const dispatch = useDispatch();
  const [opened] = useState(answer);
  const restore = useEffectEvent(async () => {
    const unsent = await loadUnsent(opened);
    if (!unsent) return;
    setAnswer((before) => ({ ...before, ...unsent }));
    if (!(await dispatch(findSent({ ...opened, ...unsent })))) return;
    setAnswer((before) => (before.text === unsent.text ? { ...before, ...emptyAnswer } : before));
  });
  const leave = useEffectEvent(() => {
    // Who is signed out in the midst of it goes on after the next login.
    if (answer.text && !dispatch((_, getState) => getUserToken(getState()))) return void keepOn(answer);
    forget(opened);
    forget(answer);
  });
  useEffect(() => {
    restore().catch(warnMessage);
    return () => leave();
  }, []);
}

function useSending(answer: Answer) {
  const dispatch = useDispatch();
  const close = useClose();
  const { isFocused } = useNavigation();
  const [isSending, setSending] = useState(false);
  const finish = (sent: Sent) => {
    // Who has left meanwhile is busy elsewhere.
    const messageId = isFocused() ? sent.messageId : undefined;
    close();
    dispatch(answerSent(answer, sent));
    if (messageId) openMessage(messageId);
  };
  const send = async () => {
    setSending(true);
    try {
      finish(await dispatch(sendAnswer(answer)));
    } catch (failure) {
      tellOfFailure(failure as Partial<RequestFailure>);
      setSending(false);
    }
  };
  return { isSending, send };
}

const tellOfFailure = (failure: Partial<RequestFailure>) =>
  ToastMessage({
    text: t(failure.status === 400 ? 'networkError' : 'communications.impossibleToReply'),
    failure,
    duration: 'long',
    position: 'center',
  });

const styles = StyleSheet.create({
  topic: { ...Fonts.sub(), color: Colors.onSurface.secondary, padding: Metrics.xregularMargin },
});
