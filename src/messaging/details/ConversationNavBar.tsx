import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { openRoute } from '../../main/navigation/NavigationService';
import type { Conversation } from '../conversations/conversation';

/** The header of a thread. It stands before the conversation is known. */
export function ConversationNavBar({ conversation }: { conversation?: Conversation }) {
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
