/*
 * Searches for words across conversations and shows one row for each conversation with matches.
 * useWordSearch supplies the pages and the text of the field, and the query of the pages goes on
 * to the rows, for highlighting and for the screen they open. A tap leads to the thread preview
 * when there is exactly one match to show, and otherwise to the list of occurrences, which gets
 * the same query and the conversation's id.
 */
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { MessagingCurrentSelectionBanner } from '../../../main/components/notices/banners';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { RowText } from '../../../main/components/rows/RowText';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import { MessagingAvatars } from '../../MessagingAvatars';
import { type ConversationWithOccurrences, MessagingSearchAPI } from '../MessagingSearchAPI';
import { MessagingSearchHeader } from '../MessagingSearchHeader';
import { SearchResults } from '../SearchResults';
import { FoundMessageDate, FoundMessageText } from './FoundMessage';
import { useWordSearch } from './useWordSearch';

/** Words in all conversations: a row for each one that holds them. */
export default function MessagingSearchWords() {
  const token = useSelector(getUserToken);
  // Rows are keyed by conversation, since one row stands for all matches in it. A query in the
  // params shorter than three characters still stands in the field but searches for nothing.
  const { pages, text, type } = useWordSearch(
    (query, page) => MessagingSearchAPI.fetchConversationsWithWordsOccurrences(token, { query, page }),
    ({ conversation }) => conversation.conversationId,
    useParams<'messagingSearchWords'>().query,
  );
  // The total is turned into a boolean because a bare 0 before && would be rendered itself, and
  // React Native fails on a number outside of a Text.
  return (
    <>
      <MessagingSearchHeader query={text} onQueryChange={type} source="search_home_page" />
      {!!pages.total && (
        <MessagingCurrentSelectionBanner text={t('messaging.search.conversation.banner.conversations')} />
      )}
      <SearchResults
        pages={pages}
        keyExtractor={({ conversation }) => `${conversation.conversationId}`}
        renderItem={({ item }) => (
          <MessagingSearchWordsItem key={item.conversation.conversationId} occurrences={item} query={pages.query} />
        )}
        empty={
          pages.query ? (
            <MessagingListBlankSlate
              image={Images.messagingAddConversers}
              title={t('messaging.blankState.noSearchResults')}
            />
          ) : (
            <MessagingListBlankSlate image={Images.searchWordsBlankState} title={t('communications.search')} />
          )
        }
      />
    </>
  );
}

interface ItemProps {
  occurrences: ConversationWithOccurrences;
  query: string;
}

/** A single match leads to its place, several to their list. */
function MessagingSearchWordsItem({ occurrences, query }: ItemProps) {
  const { conversation, count, highlightCount } = occurrences;
  const { conversationId } = conversation;
  // Both counts have to be 1. With a count of 1 and a highlightCount of 2 the message stays
  // undefined, so the row shows the number of results instead of text and date, and a tap opens
  // the list.
  const message = count === 1 && highlightCount === 1 ? occurrences.message : undefined;
  const open = () => {
    // The preview finds its place by the id of the message, so a single match without one goes to
    // the list too, although its row still shows the text.
    if (!message?.id) return openRoute('messagingSearchOccurrences', { query, conversationId });
    const { id, page } = message;
    // No occurrences are passed, so the preview falls back on resultId and page, and its banner
    // for stepping stays hidden.
    openRoute('conversationThreadPreview', { conversationId, query, resultId: id, page });
  };
  return (
    <NavigableListItem hideArrow onPress={open}>
      <MessagingAvatars
        accounts={conversation.conversationAccounts}
        accountsCount={conversation.accountsCount}
        privateConversation={conversation.private}
      />
      <RowText
        title={conversation.displayConversationTitle()}
        besideTitle={message && <FoundMessageDate message={message} />}
        subtitle={message ? undefined : t('messaging.search.results', { count })}
      >
        {message && <FoundMessageText message={message} query={query} />}
      </RowText>
    </NavigableListItem>
  );
}
