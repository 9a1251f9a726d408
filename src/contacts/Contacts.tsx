/*
 * Shows people in a searchable, paged list under the first letters of their last names. `Contacts`
 * reads the selection that the drawer made and mounts a `ContactsOf` for it, whose pages come
 * through `fetchContacts`. `withLetters` then mixes headings into the accounts. In the resulting
 * rows a string is a heading and anything else a person, and the list's props tell them apart by
 * `typeof`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '../i18n';
import { withoutAccents } from '../i18n/accents';
import { Images } from '../main/assets/images';
import { SearchableHeader } from '../main/components/headers/SearchableHeader';
import { PagedList } from '../main/components/lists/PagedList';
import { usePages } from '../main/components/lists/usePages';
import { BannerMessage } from '../main/components/notices/banners';
import { MessagingListBlankSlate } from '../main/components/notices/blankSlates';
import { PlaceholderRows } from '../main/components/rows/PlaceholderRows';
import { SectionTitle } from '../main/components/rows/SectionTitle';
import { openRoute } from '../main/navigation/NavigationService';
import { useDispatch, useSelector } from '../main/store/hooks';
import { Colors } from '../main/theme';
import type { Account } from '../models/account';
import { Contacts as SortedContacts } from '../models/list';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { ContactListItem } from './ContactListItem';
import { fetchContacts } from './contactsActions';
import { getSelectedMenuItemId, getSelectedMenuTitle, getSelectedMenuType, type MenuType } from './contactsState';

/** Everybody whom the user may look up, or those of what was chosen in the drawer. Each choice begins afresh. */
export default function Contacts() {
  const type = useSelector(getSelectedMenuType);
  const id = useSelector(getSelectedMenuItemId);
  // A changed key makes React mount the component anew, so query, rows and `allHasMessaging` of
  // the former choice are dropped. The type is part of the key because `schedule 7` and `list 7`
  // are different choices with the same id.
  return <ContactsOf key={`${type} ${id}`} type={type} />;
}

function ContactsOf({ type }: { type: MenuType }) {
  const dispatch = useDispatch();
  // Undefined until the first answer, which the warning below must not take for a no.
  const [allHasMessaging, setAllHasMessaging] = useState<boolean>();
  const { search, searchSoon, ...pages } = usePages(
    async (query, page) => {
      const found = await dispatch(fetchContacts(query, page));
      // The last answer decides, whether it was for a further page or a new search.
      setAllHasMessaging(found.allHasMessaging);
      return found;
    },
    (account) => account.id,
  );
  const title = useSelector(getSelectedMenuTitle) ?? t('contact.myContacts');
  const isList = type === 'list';
  // Sorting covers the loaded rows as a whole, so somebody from a later page may land among the
  // earlier ones.
  const rows = withLetters(pages.rows);
  // The warning waits for rows, so it shows neither before the first answer nor above an empty
  // list. Headings stick by their index: the rows A, Abel, Adams, B, Brown give [0, 3]. A letter
  // can serve as a key because `withLetters` gives each one once. Leaving the search asks for the
  // empty query at once, while typing goes through `searchSoon`.
  return (
    <>
      <SearchableHeader
        testID="UIContactHeader"
        title={title}
        placeholder={t('calendar.search')}
        rightSection={<NotificationsIcon />}
        onType={(text) => searchSoon(text, 200)}
        onLeave={() => search('')}
      />
      {isList && !allHasMessaging && pages.rows.length > 0 && (
        <BannerMessage
          icon="warning_full"
          message={t('contact.inactiveDistributionList')}
          textColor={Colors.blackNight}
          style={styles.warning}
        />
      )}
      <PagedList
        {...pages}
        rows={rows}
        stickyHeaderIndices={rows.flatMap((row, index) => (typeof row === 'string' ? [index] : []))}
        keyExtractor={(row) => (typeof row === 'string' ? row : `${row.id}`)}
        getItemType={(row) => typeof row}
        renderItem={({ item }) =>
          typeof item === 'string' ? (
            <SectionTitle text={item} />
          ) : (
            <ContactListItem
              hideArrow
              hideLocation
              contact={item}
              disabled={isList}
              messagingContext={isList}
              onPress={() => openRoute('contactProfile', { account: item })}
            />
          )
        }
        placeholder={<PlaceholderRows hasTitle />}
        empty={<ContactsBlankSlate type={type} isSearch={pages.query !== ''} />}
      />
    </>
  );
}

/** In the order of their names, below the letters with which these begin. */
function withLetters(accounts: Account[]) {
  const rows: (string | Account)[] = [];
  // Undefined equals no letter, so the first account always gets a heading.
  let last: string | undefined;
  for (const account of new SortedContacts({ contacts: accounts }).sortByLastName()) {
    // Accents are removed first, so that Émile and Evans both come under E.
    const letter = withoutAccents(account.lastName ?? '')
      .charAt(0)
      .toUpperCase();
    // Comparing with the previous letter is enough only because the accounts are sorted by last
    // name. Unsorted, a letter could come twice and repeat its key in the list.
    if (letter !== last) rows.push(letter);
    last = letter;
    rows.push(account);
  }
  return rows;
}

/**
 * Indexed by the menu type, so a new type needs an entry here. `as const` keeps the exact keys for
 * `t` instead of widening them to `string`.
 */
const emptyTexts = {
  general: 'contact.noContactToDisplay',
  schedule: 'contact.noContactInGroup',
  console: 'contact.noContactInGroup',
  association: 'contact.noContactInGroup',
  list: 'contact.noContactInList',
} as const;

function ContactsBlankSlate({ type, isSearch }: { type: MenuType; isSearch: boolean }) {
  // A search without results has the same text for every type, with a hint to check the query.
  // Otherwise the type decides.
  return (
    <MessagingListBlankSlate
      image={Images.contactsColleagues}
      title={t(isSearch ? 'contact.noContactFound' : emptyTexts[type])}
      description={isSearch ? t('contact.verifySearchQuery') : undefined}
    />
  );
}

const styles = StyleSheet.create({
  warning: { backgroundColor: Colors.paleTigerOrange },
});
