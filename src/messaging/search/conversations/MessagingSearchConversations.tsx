import { t } from '../../../i18n';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { openConversation } from '../../conversations/openConversation';
import { ConversationExport } from './ConversationExport';
import { FoundConversation, FoundConversations } from './FoundConversations';
import { useConversationSearch } from './useConversationSearch';

/** Finds a conversation by its title: to open it, or to send messages there. */
export default function MessagingSearchConversations() {
  const { scenePurpose } = useParams<'messagingSearchConversations'>();
  return scenePurpose === 'conversationExport' ? <ConversationExport /> : <ConversationSearch />;
}

function ConversationSearch() {
  const search = useConversationSearch();
  return (
    <FoundConversations
      search={search}
      option={{
        iconName: 'messages',
        label: t('communications.search'),
        onPress: () => openRoute('messagingSearchWords', { query: search.text }),
      }}
      renderRow={(conversation) => (
        <FoundConversation
          key={conversation.conversationId}
          conversation={conversation}
          query={search.pages.query}
          onPress={() => openConversation(conversation.conversationId)}
        />
      )}
    />
  );
}
