import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '../i18n';
import { withoutAccents } from '../i18n/accents';
import { Images } from '../main/assets/images';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../main/components/headers/headerButtons';
import { IconTolvix } from '../main/components/icons/glyphs';
import { NavBarSearchIcon, NavBarSearchInput, SearchBackButton } from '../main/components/inputs/navBarSearch';
import { PagedList } from '../main/components/lists/PagedList';
import { usePages } from '../main/components/lists/usePages';
import { BannerMessage } from '../main/components/notices/banners';
import { MessagingListBlankSlate } from '../main/components/notices/blankSlates';
import { SectionTitle } from '../main/components/rows/SectionTitle';
import { openRoute } from '../main/navigation/NavigationService';
import { useHardwareBack } from '../main/navigation/useHardwareBack';
import { system } from '../main/platform/system';
import { useDispatch, useSelector } from '../main/store/hooks';
import { Colors, Metrics } from '../main/theme';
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
  return <ContactsOf key={`${type} ${id}`} type={type} />;
}

function ContactsOf({ type }: { type: MenuType }) {
  const dispatch = useDispatch();
  const [allHasMessaging, setAllHasMessaging] = useState<boolean>();
  const { search, searchSoon, ...pages } = usePages(
    async (query, page) => {
      const found = await dispatch(fetchContacts(query, page));
      setAllHasMessaging(found.allHasMessaging);
      return found;
    },
    (account) => account.id,
  );
  const isList = type === 'list';
  const rows = withLetters(pages.rows);
  return (
    <>
      <ContactNavBar onSearch={search} onType={(text) => searchSoon(text, 200)} />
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
        empty={<ContactsBlankSlate type={type} isSearch={pages.query !== ''} />}
      />
    </>
  );
}

/** In the order of their names, below the letters with which these begin. */
function withLetters(accounts: Account[]) {
  const rows: (string | Account)[] = [];
  let last: string | undefined;
  for (const account of new SortedContacts({ contacts: accounts }).sortByLastName()) {
    const letter = withoutAccents(account.lastName ?? '')
      .charAt(0)
      .toUpperCase();
    if (letter !== last) rows.push(letter);
    last = letter;
    rows.push(account);
  }
  return rows;
}

const emptyTexts = {
  general: 'contact.noContactToDisplay',
  schedule: 'contact.noContactInGroup',
  console: 'contact.noContactInGroup',
  association: 'contact.noContactInGroup',
  list: 'contact.noContactInList',
} as const;

function ContactsBlankSlate({ type, isSearch }: { type: MenuType; isSearch: boolean }) {
  return (
    <MessagingListBlankSlate
      image={Images.contactsColleagues}
      title={t(isSearch ? 'contact.noContactFound' : emptyTexts[type])}
      description={isSearch ? t('contact.verifySearchQuery') : undefined}
    />
  );
}

/** The title, or the field in its place while one searches. */
function ContactNavBar({ onSearch, onType }: { onSearch: (text: string) => void; onType: (text: string) => void }) {
  const title = useSelector(getSelectedMenuTitle) ?? t('contact.myContacts');
  /** Absent unless one searches. */
  const [text, setText] = useState<string>();
  const isSearching = text !== undefined;
  const leave = () => {
    setText(undefined);
    if (text) onSearch('');
  };
  useHardwareBack(() => {
    if (isSearching) leave();
    return isSearching;
  });

  if (!isSearching) {
    return (
      <CustomizableSceneHeader
        testID="UIContactHeader"
        leftSection={<HamburgerButton />}
        centerSection={<HeaderTitle text={title} />}
        rightSection={
          <>
            <NotificationsIcon />
            <NavBarSearchIcon onPress={() => setText('')} />
          </>
        }
      />
    );
  }
  return (
    <CustomizableSceneHeader
      testID="UIContactHeader"
      leftSection={
        // On iOS the field has its own way out.
        system === 'ios' ? (
          <IconTolvix name="search" size={Metrics.icons.small} color={Colors.primary} style={styles.glyph} />
        ) : (
          <SearchBackButton onBackPress={leave} />
        )
      }
      centerSection={
        <NavBarSearchInput
          placeholder={t('calendar.search')}
          onCancel={leave}
          onTextChanged={(changed) => {
            setText(changed);
            onType(changed);
          }}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  warning: { backgroundColor: Colors.paleTigerOrange },
  glyph: { margin: Metrics.littleMargin },
});
