import { useState } from 'react';
import { Keyboard } from 'react-native';
import { t } from '../../../i18n';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { usePages } from '../../../main/components/lists/usePages';
import { confirm } from '../../../main/components/overlays/confirm';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { useAnswer } from '../../../main/navigation/ask';
import { useParams } from '../../../main/navigation/useParams';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import type { Account } from '../../../models/account';
import { tellOfFailure } from '../../conversations/tellOfFailure';
import { MessagingSearchAPI } from '../MessagingSearchAPI';
import { MessagingSearchHeader } from '../MessagingSearchHeader';
import { useSearchField } from '../useSearchField';
import { MessagingMembersSelection, SELECTION_HEIGHT } from './MessagingMembersSelection';
import { MessagingSearchAccounts } from './MessagingSearchAccounts';
import { MessagingSearchFilterSelections, noFilters } from './MessagingSearchFilterSelections';
import { MOST_MEMBERS, updateSelectedAccounts } from './selection';

/** Where the people of a conversation are chosen, or one to be mentioned. */
export default function MessagingSearch() {
  const { multipleSelection, accountIdsToExclude, currentAccountsCount = 0 } = useParams<'messagingSearch'>();
  const viewer = useSelector(getSessionAccount);
  const isNew = multipleSelection && currentAccountsCount === 0;
  const max = MOST_MEMBERS - currentAccountsCount;
  const [selected, setSelected] = useState<Account[]>(isNew && viewer ? [viewer] : []);
  const { pages, filters, setFilters } = usePeopleSearch(accountIdsToExclude ?? [viewer?.id]);
  const { text, type } = useSearchField(pages);
  const { submit, isSubmitting } = useSubmit(text);
  useUnsavedForm(selected.length > 0, { isSending: isSubmitting, asksOnBack: true, beforeLeaving: askToLeave });

  const toggle = (account: Account) => setSelected(updateSelectedAccounts(account, selected, max));
  return (
    <>
      <MessagingSearchHeader query={text} onQueryChange={type} />
      <KeyboardAwareView>
        <MessagingSearchFilterSelections filters={filters} onChange={setFilters} />
        <MessagingSearchAccounts
          pages={pages}
          text={text}
          filters={filters}
          selection={multipleSelection ? { selected, setSelected, max } : undefined}
          onSelect={multipleSelection ? toggle : (account) => submit([account])}
          onCancelSearch={() => (text ? type('') : setFilters(noFilters))}
        />
        {selected.length > 0 && (
          <MessagingMembersSelection
            members={selected}
            maxAccountsSelectable={max}
            onAvatarPress={toggle}
            onSubmitPress={() => submit(selected)}
          />
        )}
      </KeyboardAwareView>
      <OverlaySpinner visible={isSubmitting} />
    </>
  );
}

/** The first page is as large as three of the later ones. */
const sizeOf = (page: number) => (page === 1 ? { page, perPage: 150 } : { page: page + 2, perPage: 50 });

/** Whom the text finds among those whom the filters let through. */
function usePeopleSearch(excludedIds: (number | undefined)[]) {
  const token = useSelector(getUserToken);
  const [filters, setFilters] = useState(noFilters);
  const chosen = {
    groupIds: filters.group ? [filters.group.id] : [],
    institutionIds: filters.institution ? [filters.institution.id] : [],
  };
  const pages = usePages(
    (query, page) => MessagingSearchAPI.fetchAccounts(token, { query, ...sizeOf(page), ...chosen }, excludedIds),
    ({ id }) => id,
    { filter: JSON.stringify(chosen) },
  );
  return { pages, filters, setFilters };
}

/** Hands over those who were chosen. When that is refused, they stay. */
function useSubmit(text: string) {
  const answer = useAnswer<'messagingSearch'>();
  const [isSubmitting, setSubmitting] = useState(false);
  const submit = async (accounts: Account[]) => {
    setSubmitting(true);
    trackEvent(PendoEvents.ACTION_CREATE_CHAT_CONVERSATION, {
      search_keyword: text,
      participants_count: accounts.length,
    });
    try {
      await answer(accounts);
    } catch (failure) {
      const { message } = failure as Error;
      warnMessage(`Can't add members because of : ${message}`);
      tellOfFailure(failure, SELECTION_HEIGHT);
      setSubmitting(false);
    }
  };
  return { submit, isSubmitting };
}

function askToLeave(leave: () => void) {
  Keyboard.dismiss();
  return confirm({
    title: t('actions.abandonSelectionQuestion'),
    description: t('descriptionAbandonSelection'),
    buttons: [
      { text: t('actions.abandonSelection'), icon: 'trash', onPress: leave },
      { text: t('actions.cancel'), icon: 'close' },
    ],
  });
}
