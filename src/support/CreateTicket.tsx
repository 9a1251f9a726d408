import { useId, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../i18n';
import { AttachmentPickerButton } from '../main/components/attachments/AttachmentPickerButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { CancelButton, TextButton } from '../main/components/headers/headerButtons';
import { IconInput } from '../main/components/inputs/IconInput';
import { KeyboardAwareView } from '../main/components/lifecycle/KeyboardAwareView';
import { OverlaySpinner } from '../main/components/overlays/Spinner';
import { useAnswer } from '../main/navigation/ask';
import { useParams } from '../main/navigation/useParams';
import { useUnsavedForm } from '../main/navigation/useUnsavedForm';
import { describeDevice } from '../main/platform/device';
import { ZendeskAPI } from '../main/platform/support';
import { sendChange } from '../main/rest/changes';
import { ApplicationStyles, Colors, Metrics } from '../main/theme';
import { type Json, parseList } from '../models/record';
import { AttachmentPreviews, useAttachments } from './attachments';
import { CustomerRequest } from './customerRequest';
import { CustomerSupportComment } from './customerSupportComment';
import { tellingFailure } from './tellingFailure';

declare module '../main/navigation/routes' {
  interface RouteParams {
    /** With the tickets known so far. */
    createTicket: { tickets: CustomerRequest[] };
  }
  interface RouteAnswers {
    /** All tickets as the service has them, with the new one. */
    createTicket: Json;
  }
}

/** Asks the support for help. Closes when it has taken the ticket. */
export default function CreateTicket() {
  const { tickets } = useParams<'createTicket'>();
  /** Another form with the same words may hold other pictures. */
  const form = useId();
  const [subject, setSubject] = useState('');
  const [description, setDescription] = useState('');
  const [sending, setSending] = useState(false);
  const { attachments, isUploading, add, remove, join, removeSent } = useAttachments();
  const answer = useAnswer<'createTicket'>();
  useUnsavedForm(!!subject || !!description || attachments.length > 0, { isSending: sending });

  const send = async () => {
    Keyboard.dismiss();
    setSending(true);
    try {
      // Support always asks for it first.
      const text = `${description}\n\n${describeDevice()}`;
      const isNew = (ticket: CustomerRequest) =>
        ticket.description === text && !tickets.some(({ id }) => id === ticket.id);
      const sent = sendChange(
        `ticket ${form}: ${text}`,
        () => ZendeskAPI.createRequest(subject, text, join()),
        async () => {
          const list = await ZendeskAPI.fetchAllRequests();
          const arrived = parseList(list, CustomerRequest.parse).filter(isNew);
          const messages = await Promise.all(arrived.map(({ id = '' }) => ZendeskAPI.fetchCommentsForRequestId(id)));
          return arrived.length > 0 && removeSent(parseList(messages.flat(), CustomerSupportComment.parse)) && list;
        },
      );
      answer(await tellingFailure(sent));
    } catch {
      setSending(false);
    }
  };

  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        rightSection={
          <>
            <AttachmentPickerButton icon="camera" addAttachment={add} disabled={sending} />
            <TextButton
              text={t('customerSupport.send')}
              disabled={!subject || !description || isUploading || sending}
              onPress={send}
            />
          </>
        }
      />
      <KeyboardAwareView>
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.fields}>
          <IconInput
            header={t('customerSupport.subject')}
            placeholder={t('customerSupport.subject')}
            content={subject}
            onChangeText={setSubject}
          />
          <View style={ApplicationStyles.separator} />
          <IconInput
            multiline
            header={t('customerSupport.description')}
            placeholder={t('customerSupport.description')}
            content={description}
            maxLength={Number.POSITIVE_INFINITY}
            onChangeText={setDescription}
          />
        </ScrollView>
        <AttachmentPreviews attachments={attachments} isUploading={isUploading} onRemove={remove} />
      </KeyboardAwareView>
      <OverlaySpinner visible={sending} />
    </>
  );
}

const styles = StyleSheet.create({
  /** As high as they are, until the pictures below them would leave the screen. */
  fields: { flexGrow: 0, marginTop: Metrics.littleMargin, backgroundColor: Colors.primary },
});
