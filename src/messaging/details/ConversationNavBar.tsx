import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { SendButton } from '../../main/components/headers/headerButtons';
import { openRoute } from '../../main/navigation/NavigationService';
import { useHardwareBack } from '../../main/navigation/useHardwareBack';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import type { Conversation } from '../conversations/conversation';
import {
  cancelConversationRowsSelection,
  getRowsSelectionActivated,
  getRowsSelectionCount,
  getRowsSelectionEndId,
  getRowsSelectionStartId,
} from '../thread/conversationRowsState';

/** The header of a thread. It stands before the conversation is known. */
export function ConversationNavBar({ conversation }: { conversation?: Conversation }) {
  const isSelecting = useSelector(getRowsSelectionActivated);
  if (isSelecting && conversation) return <SelectionNavBar conversationId={conversation.conversationId} />;
  return (
    <CustomizableSceneHeader
      leftSection={<BackButton behavior="popToTop" />}
      centerSection={<HeaderTitle text={conversation?.displayConversationTitle() ?? ''} />}
      rightSection={
        <GlyphButton
          name="info"
          label={t('messaging.actions.information')}
          onPress={() => openRoute('conversationDetails')}
        />
      }
    />
  );
}

/** While messages are being selected: how many, and where they go. */
function SelectionNavBar({ conversationId }: { conversationId: number }) {
  const dispatch = useDispatch();
  const count = useSelector(getRowsSelectionCount);
  const messageIdStart = useSelector(getRowsSelectionStartId);
  const messageIdEnd = useSelector(getRowsSelectionEndId);
  const cancel = () => dispatch(cancelConversationRowsSelection());
  useHardwareBack(() => {
    cancel();
    return true;
  });
  const range = { conversationId, messageIdStart, messageIdEnd };
  return (
    <CustomizableSceneHeader
      leftSection={<GlyphButton name="close" label={t('messaging.actions.cancel')} onPress={cancel} />}
      centerSection={<HeaderTitle text={t('messaging.thread.messagesToExport', { count })} />}
      rightSection={
        <SendButton
          color={Colors.primary}
          disabled={count === 0}
          onPress={() =>
            openRoute('messagingSearchConversations', {
              ...range,
              scenePurpose: 'conversationExport',
              showSelfConversation: true,
            })
          }
        />
      }
    />
  );
}
