import { MessagingMember } from '../../../contacts/members/MessagingMember';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import type { usePages } from '../../../main/components/lists/usePages';
import { MessagingCurrentSelectionBanner } from '../../../main/components/notices/banners';
import { MessagingListBlankSlate } from '../../../main/components/notices/blankSlates';
import type { Account } from '../../../models/account';
import { SearchResults } from '../SearchResults';
import type { Filters } from './MessagingSearchFilterSelections';
import { MessagingSearchSelectAll } from './MessagingSearchSelectAll';
import { areAllSelected, toggleAll } from './selection';

interface Props {
  pages: ReturnType<typeof usePages<Account>>;
  /** What stands in the field. Those who are shown may still answer what stood there before. */
  text: string;
  filters: Filters;
  /** Absent where a tap on somebody is the choice. */
  selection?: { selected: Account[]; setSelected: (accounts: Account[]) => void; max: number };
  onSelect: (account: Account) => void;
  onCancelSearch: () => void;
}

/** Those who were found; without a search those whom the user spoke to last. */
export function MessagingSearchAccounts({ pages, text, filters, selection, onSelect, onCancelSearch }: Props) {
  const { rows, query, total = 0 } = pages;
  const isAnswered = text === query && (rows.length > 0 || pages.load === 'loaded');
  const isSearch = isAnswered && (query.length > 2 || !!filters.group || !!filters.institution);
  const allSelected = !!selection && areAllSelected(rows, selection.selected);
  return (
    <>
      <MessagingCurrentSelectionBanner
        text={isSearch ? describe(total, filters) : t('messaging.addingMembers.recent')}
      />
      {selection && isSearch && total > 0 && (
        <MessagingSearchSelectAll
          accountsCount={total}
          allSelected={allSelected}
          disabled={!allSelected && rows.length > selection.max - selection.selected.length}
          onToggleAll={() => selection.setSelected(toggleAll(rows, selection.selected))}
        />
      )}
      <SearchResults
        key={`${filters.group?.id} ${filters.institution?.id}`}
        pages={pages}
        keyExtractor={({ id }) => `${id}`}
        extraData={selection?.selected}
        renderItem={({ item }) => (
          <MessagingMember
            key={item.id}
            account={item}
            query={query}
            checked={selection?.selected.some(({ id }) => id === item.id)}
            disableInactive
            disableNoMessaging
            onPress={() => onSelect(item)}
          />
        )}
        empty={
          <MessagingListBlankSlate
            image={Images.messagingAddConversers}
            title={t('messaging.blankState.noSearchResults')}
            buttonTitle={t('cancelSearch')}
            onPress={onCancelSearch}
          />
        }
      />
    </>
  );
}

const describe = (count: number, { group, institution }: Filters) =>
  [
    t('messaging.search.results', { count }),
    group && `1 ${t('messaging.search.department', { count: 1 })}`,
    institution && `1 ${t('messaging.search.institution', { count: 1 })}`,
  ]
    .filter(Boolean)
    .join(' - ');
