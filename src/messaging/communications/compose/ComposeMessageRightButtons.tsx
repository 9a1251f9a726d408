import { Keyboard } from 'react-native';
import { t } from '../../../i18n';
import { AddAttachmentsOptionsMenu } from '../../../main/components/attachments/AddAttachmentsOptionsMenu';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { SendButton } from '../../../main/components/headers/headerButtons';
import { useBottomSheet } from '../../../main/components/overlays/useBottomSheet';
import { Colors } from '../../../main/theme';
import type { Attachment } from '../../../models/attachment';

/** From so many people on it asks before it sends. */
const MANY = 25;

interface Props {
  canSend: boolean;
  /** How many people it reaches. */
  recipientsCount: number;
  replyOnlyToSender: boolean;
  onAttach: (attachments: Attachment[]) => void;
  onSend: () => void;
  /** Only of a draft. */
  onDelete?: () => void;
}

/** What can be done with what has been written. */
export function ComposeMessageRightButtons({
  canSend,
  recipientsCount,
  replyOnlyToSender,
  onAttach,
  onSend,
  onDelete,
}: Props) {
  const { openBottomSheet } = useBottomSheet({
    title: t('communications.confirmSendingCommunication.title', { count: recipientsCount }),
    description: [
      t('communications.confirmSendingCommunication.description'),
      !replyOnlyToSender && t('communications.confirmSendingCommunication.descriptionOnlyToSender'),
    ]
      .filter(Boolean)
      .join(' '),
    withIcon: true,
    options: [
      { title: t('communications.send'), icon: 'send', onPress: onSend },
      { title: t('actions.cancel'), icon: 'close' },
    ],
  });
  const send = () => {
    Keyboard.dismiss();
    if (recipientsCount >= MANY) openBottomSheet();
    else onSend();
  };
  return (
    <>
      {onDelete && <GlyphButton name="trash" label={t('communications.deleteDraft')} onPress={onDelete} />}
      <AddAttachmentsOptionsMenu iconName="paperclip" addAttachments={onAttach} />
      <SendButton color={Colors.primary} disabled={!canSend} onPress={send} />
    </>
  );
}
