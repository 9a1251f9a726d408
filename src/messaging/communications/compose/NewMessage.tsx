import { useState } from 'react';
import { View } from 'react-native';
import { byKind } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { Alert } from '../../../main/components/overlays/Alert';
import { AppState } from '../../../main/platform/AppState';
import { ApplicationStyles } from '../../../main/theme';
import { MessagingBetaCard } from '../../../promo/MessagingBetaCard';
import { ComposeBlock, ComposeForm } from './ComposeForm';
import { ComposeMessageBody } from './ComposeMessageBody';
import { ComposeMessageParameters } from './ComposeMessageParameters';
import { ComposeMessageRightButtons } from './ComposeMessageRightButtons';
import { ComposeMessageUrgent } from './ComposeMessageUrgent';
import { DraftBackButton } from './DraftBackButton';
import { type DraftMessage, numberOfPeople } from './draftMessage';
import { FromInput } from './FromInput';
import { chooseRecipients, RecipientInput, recipientsText } from './RecipientInput';
import { useDraft } from './useDraft';

/** The form of a new message, or of a draft. */
export function NewMessage({ initial }: { initial: DraftMessage }) {
  const { draft, change, isBusy, send, remove, saveIfPossible } = useDraft(initial);
  const [hasOpenSettings, setOpenSettings] = useState(true);
  const { recipients, group, subject, text, attachments, urgent, acknowledgementRequired, replyOnlyToSender } = draft;

  const choose = async () => {
    const chosen = await chooseRecipients(recipients);
    if (chosen) change({ recipients: chosen, participantsCount: undefined });
  };
  const confirmRemoval = () =>
    Alert.ask(t('communications.confirmDeleteDraft'), [
      { text: t('communications.cancel') },
      { text: t('communications.delete'), onPress: remove },
    ]);

  return (
    <ComposeForm
      title={t('communications.newCommunication')}
      leave={<DraftBackButton onDelete={remove} />}
      buttons={
        <ComposeMessageRightButtons
          canSend={draft.canSendDraft() && !isBusy}
          recipientsCount={draft.participantsCount ?? numberOfPeople(recipients)}
          replyOnlyToSender={replyOnlyToSender}
          onDelete={confirmRemoval}
          onAttach={(added) => change({ attachments: [...attachments, ...added] })}
          onSend={send}
        />
      }
      isBusy={isBusy}
    >
      {byKind(recipients).lists.some(({ hasSecureMessaging }) => hasSecureMessaging) && (
        <MessagingBetaCard type="communication" onPress={choose} />
      )}
      <ComposeBlock>
        <RecipientInput
          text={recipientsText(recipients)}
          onPress={choose}
          onRemove={() => change({ recipients: [], participantsCount: undefined })}
        />
        <View style={ApplicationStyles.separator} />
        <FromInput
          group={group}
          onChange={(sender) => {
            change(sender ? { group: sender, replyOnlyToSender: true } : { group: undefined });
            if (sender) setOpenSettings(true);
          }}
        />
        <View style={ApplicationStyles.separator} />
        <ComposeMessageUrgent subject={subject} urgent={urgent} onChange={change} />
      </ComposeBlock>
      <ComposeMessageParameters
        acknowledgementRequired={acknowledgementRequired}
        replyOnlyToSender={replyOnlyToSender}
        isOpen={hasOpenSettings}
        onToggle={() => setOpenSettings(!hasOpenSettings)}
        onChange={change}
      />
      <ComposeMessageBody
        text={text}
        attachments={attachments}
        onChangeText={(written) => change({ text: written })}
        onRemove={(removed) => change({ attachments: attachments.filter(({ id }) => id !== removed.id) })}
        onFocus={() => setOpenSettings(false)}
      />
      <AppState onBackground={saveIfPossible} />
    </ComposeForm>
  );
}
