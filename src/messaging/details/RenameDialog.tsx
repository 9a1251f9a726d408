import { t } from '../../i18n';
import { useDispatch } from '../../main/store/hooks';
import type { Conversation } from '../conversations/conversation';
import { onSaveGroupName } from '../conversations/conversationsActions';
import { DialogEditItem } from '../DialogEditItem';

interface Props {
  conversation: Conversation;
  show: boolean;
  onClose: () => void;
}

/** Gives a group another name. */
export function RenameDialog({ conversation: { conversationId, conversationName }, show, onClose }: Props) {
  const dispatch = useDispatch();
  // Each time it begins with the name that the group has by then.
  if (!show) return null;
  return (
    <DialogEditItem
      show
      title={t('messaging.information.modifyGroupName')}
      placeHolder={t('messaging.information.groupName')}
      valueToEdit={conversationName}
      onClose={onClose}
      onSave={(name) => dispatch(onSaveGroupName(conversationId, name.trim()))}
    />
  );
}
