/*
 * Lists the messages of one conversation that match the words, and opens a chosen one in the
 * thread preview. useWordSearch holds the pages and the text of the field, and fetches through
 * MessagingSearchAPI with the user's token. With conversationDetails set there is a field to type
 * in and a button back to the conversation; otherwise a fixed title stands over the results of the
 * given query. A tap hands the rows loaded so far to the preview, so that one can step between
 * them there.
 */
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { MessagingCurrentSelectionBanner } from '../../../main/components/notices/banners';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { RowText } from '../../../main/components/rows/RowText';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { getUserToken } from '../../../main/session/authenticationState';
import { useSelector } from '../../../main/store/hooks';
import type { ConversationMessage } from '../../conversations/conversationMessage';
import { openConversation } from '../../conversations/openConversation';
import { MessagingSearchAPI } from '../MessagingSearchAPI';
import { MessagingSearchHeader } from '../MessagingSearchHeader';
import { SearchResults } from '../SearchResults';
import { FoundMessageDate, FoundMessageText } from './FoundMessage';
import { useWordSearch } from './useWordSearch';

/** The messages of one conversation that hold the words. Opened from its details, one types them here. */
export default function MessagingSearchOccurrences() {
  // The query of the params only starts the search. Without conversationDetails nothing can be
  // typed, so it stays the one that is searched for.
  const { query: first, conversationId, conversationDetails = false } = useParams<'messagingSearchOccurrences'>();
  const token = useSelector(getUserToken);
  const { pages, text, type } = useWordSearch(
    (query, page) => MessagingSearchAPI.fetchWordsOccurrencesInConversation(token, conversationId, { query, page }),
    ({ id }) => id,
    first,
  );
  // This is the query of the pages, which may differ from the text of the field: two typed
  // characters are searched for as an empty string. It also decides which blank slate is shown.
  const { rows, total = 0, query } = pages;
  // The index counts within the loaded rows while occurrencesCount is the total, so with 20 of 45
  // loaded the preview can step through 20. Each row carries its own page of the thread, which the
  // preview needs in order to load the right one.
  const open = ({ id = 0, page }: ConversationMessage, occurrenceIndex: number) =>
    openRoute('conversationThreadPreview', {
      conversationId,
      query,
      page,
      resultId: id,
      occurrences: rows,
      occurrencesCount: total,
      occurrenceIndex,
    });
  return (
    <>
      {conversationDetails ? (
        <MessagingSearchHeader
          query={text}
          onQueryChange={type}
          source="conversation_details"
          closeButton={() => openConversation(conversationId)}
        />
      ) : (
        <MessagingSearchHeader query={t('messaging.search.conversation.banner.resultsInAConversation')} />
      )}
      <MessagingCurrentSelectionBanner
        text={t('messaging.search.conversation.banner.occurrencesInTheConversation', { count: total })}
      />
      <SearchResults
        pages={pages}
        keyExtractor={({ id }) => `${id}`}
        renderItem={({ item, index }) => (
          <NavigableListItem key={item.id} hideArrow onPress={() => open(item, index)}>
            {item.authorAccountInfo && <AccountAvatar account={item.authorAccountInfo} size={40} />}
            <RowText title={item.getAuthorName() ?? ''} besideTitle={<FoundMessageDate message={item} />}>
              <FoundMessageText message={item} query={query} />
            </RowText>
          </NavigableListItem>
        )}
        empty={
          query ? (
            <MessagingListBlankSlate
              image={Images.messagingAddConversers}
              title={t('messaging.blankState.noSearchResults')}
            />
          ) : (
            <MessagingListBlankSlate image={Images.searchWordsBlankState} title={t('messaging.information.search')} />
          )
        }
      />
    </>
  );
}
