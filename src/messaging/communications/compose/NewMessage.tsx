import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { byKind } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { Alert } from '../../../main/components/overlays/Alert';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { AppState } from '../../../main/platform/AppState';
import { ApplicationStyles, Colors, Metrics } from '../../../main/theme';
import { MessagingBetaCard } from '../../../promo/MessagingBetaCard';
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
  const { recipients, group, subject, text, attachments, urgent } = draft;

  const choose = async () => {
    const chosen = await chooseRecipients(recipients);
    if (chosen) change({ recipients: chosen, participantsCount: undefined });
  };
  const confirmRemoval = () =>
    Alert.alert(t('communications.confirmDeleteDraft'), [
      { text: t('communications.cancel') },
      { text: t('communications.delete'), onPress: remove },
    ]);

  return (
    <KeyboardAwareView>
      <CustomizableSceneHeader
        leftSection={<DraftBackButton onDelete={remove} />}
        centerSection={<HeaderTitle text={t('communications.newCommunication')} />}
        rightSection={
          <ComposeMessageRightButtons
            canSend={draft.canSendDraft() && !isBusy}
            recipientsCount={draft.participantsCount ?? numberOfPeople(recipients)}
            replyOnlyToSender={draft.replyOnlyToSender}
            onDelete={confirmRemoval}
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
        {byKind(recipients).lists.some(({ hasSecureMessaging }) => hasSecureMessaging) && (
          <MessagingBetaCard type="communication" onPress={choose} />
        )}
        <View style={styles.block}>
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
        </View>
        <ComposeMessageParameters
          draft={draft}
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
      </ScrollView>
      <OverlaySpinner visible={isBusy} />
      <AppState onBackground={saveIfPossible} />
    </KeyboardAwareView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { flexGrow: 1, gap: Metrics.littleMargin, paddingTop: Metrics.littleMargin },
  block: { backgroundColor: Colors.primary },
});
