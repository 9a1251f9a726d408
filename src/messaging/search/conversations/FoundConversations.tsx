import type { ComponentProps, ReactElement, ReactNode } from 'react';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { MessagingCurrentSelectionBanner } from '../../../main/components/notices/banners';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import { DrawerMenuItem } from '../../../main/components/rows/DrawerMenuItem';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { RowText } from '../../../main/components/rows/RowText';
import { HighlightedText } from '../../../main/components/text/HighlightedText';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors } from '../../../main/theme';
import type { Conversation } from '../../conversations/conversation';
import { MessagingAvatars } from '../../MessagingAvatars';
import { MessagingSearchHeader } from '../MessagingSearchHeader';
import { SearchResults } from '../SearchResults';
import type { useConversationSearch } from './useConversationSearch';

interface Props {
  search: ReturnType<typeof useConversationSearch>;
  placeholder?: string;
  /** What else one can do here. */
  option: ComponentProps<typeof DrawerMenuItem>;
  renderRow: (conversation: Conversation) => ReactElement;
  /** Whatever the rows show beside their conversation. */
  extraData?: unknown;
}

export function FoundConversations({ search, placeholder, option, renderRow, extraData }: Props) {
  const { pages, text, type } = search;
  const { total = 0, query } = pages;
  return (
    <>
      <MessagingSearchHeader query={text} onQueryChange={type} placeholder={placeholder} />
      <DrawerMenuItem {...option} />
      {total > 0 && (
        <MessagingCurrentSelectionBanner
          text={
            query
              ? t('messaging.search.conversation.banner.results', { count: total })
              : t('messaging.search.conversation.banner.default')
          }
        />
      )}
      <SearchResults
        pages={pages}
        keyExtractor={({ conversationId }) => `${conversationId}`}
        extraData={extraData}
        renderItem={({ item }) => renderRow(item)}
        empty={
          <MessagingListBlankSlate
            image={Images.messagingAddConversers}
            title={t('messaging.blankState.noSearchResults')}
          />
        }
      />
    </>
  );
}

interface RowProps {
  conversation: Conversation;
  query: string;
  /** Who takes part, unless told otherwise. */
  subtitle?: string;
  onPress?: () => void;
  control?: ReactNode;
}

export function FoundConversation({ conversation, query, subtitle, onPress, control }: RowProps) {
  const viewer = useSelector(getSessionAccount);
  const { conversationAccounts: accounts, accountsCount = 1, private: isPrivate } = conversation;
  const other = accountsCount === 1 ? viewer : accounts[0];
  const members = isPrivate
    ? other?.displayKindSpecialty()
    : t('messaging.information.groupMemberCount', { count: accountsCount });
  return (
    <NavigableListItem hideArrow onPress={onPress} control={control}>
      <MessagingAvatars accounts={accounts} accountsCount={accountsCount} privateConversation={isPrivate} />
      <RowText
        title={
          <HighlightedText query={query} markStyle={{ color: Colors.linkBlue }}>
            {conversation.displayConversationTitle()}
          </HighlightedText>
        }
        subtitle={subtitle ?? members}
      />
    </NavigableListItem>
  );
}
