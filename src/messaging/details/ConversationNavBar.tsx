import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { SendButton } from '../../main/components/headers/headerButtons';
import { openRoute } from '../../main/navigation/NavigationService';
import { useClose } from '../../main/navigation/useClose';
import { useHardwareBack } from '../../main/navigation/useHardwareBack';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import type { Conversation } from '../conversations/conversation';
import { onDeleteTrash, onUntrash } from '../conversations/conversationActions';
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
  const hasMoved = conversation?.private && conversation.conversationAccounts.some((other) => other.hasSecureMessaging);
  return (
    <CustomizableSceneHeader
      leftSection={<BackButton behavior="popToTop" />}
      centerSection={<HeaderTitle text={conversation?.displayConversationTitle() ?? ''} />}
      showBetaMessagingTag={hasMoved}
      rightSection={
        conversation?.trashed() ? <TrashButtons conversationId={conversation.conversationId} /> : <InfoButton />
      }
    />
  );
}

const InfoButton = () => (
  <GlyphButton
    name="info"
    label={t('messaging.actions.information')}
    onPress={() => openRoute('conversationDetails')}
  />
);

/** The ways out of the trash. Both lead out of the thread once the service has accepted them. */
function TrashButtons({ conversationId }: { conversationId: number }) {
  const dispatch = useDispatch();
  const close = useClose();
  const leaveBy = (move: typeof onUntrash) => async () => {
    if (await dispatch(move(conversationId))) close();
  };
  return (
    <>
      <GlyphButton name="recent" label={t('messaging.information.undelete')} onPress={leaveBy(onUntrash)} />
      <GlyphButton name="trash" label={t('messaging.actions.delete')} onPress={leaveBy(onDeleteTrash)} />
    </>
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
