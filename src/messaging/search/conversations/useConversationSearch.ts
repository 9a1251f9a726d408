import { usePages } from '../../../main/components/lists/usePages';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { MessagingAPI } from '../../conversations/MessagingAPI';
import { getMessagingMenuSelectedMenuType } from '../../sharedMessagingState';
import { useSearchField } from '../useSearchField';

/** Looks through the list that is open: the conversations that are going on, the archives or the trash. */
export function useConversationSearch(showSelfConversation = false) {
  const token = useSelector(getUserToken);
  const menu = useSelector(getMessagingMenuSelectedMenuType);
  const pages = usePages(
    async (query, page) => {
      const [{ conversations, count }, self] = await Promise.all([
        MessagingAPI.fetchConversations(token, page, menu === 'archives', menu === 'trash', query),
        showSelfConversation && !query ? MessagingAPI.fetchConversationSolo(token) : undefined,
      ]);
      if (!self || count === 0) return { rows: conversations, total: count };
      // It stands at the top, wherever the list has it.
      const others = conversations.filter(({ conversationId }) => conversationId !== self.conversationId);
      return { rows: page === 1 ? [self, ...others] : others, total: count + 1 };
    },
    ({ conversationId }) => conversationId,
  );
  return { pages, ...useSearchField(pages, { shortest: 3 }) };
}
