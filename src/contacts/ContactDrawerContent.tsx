/*
 * Offers the sets of contacts in the drawer and puts the chosen one in the store. Groups and
 * hospital dashboards come from the session, while distribution lists are fetched here. Each
 * `Section` turns its entries into rows and hands a press back to `choose`, which selects the
 * entry and closes the drawer. The contacts screen reads that selection from contactsState, so the
 * two are joined only through the store.
 */
import { type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { useState } from 'react';
import { View } from 'react-native';
import { t } from '../i18n';
import { DrawerMenu } from '../main/components/rows/DrawerMenu';
import { DrawerMenuItem } from '../main/components/rows/DrawerMenuItem';
import { ShowMoreLessDrawerList } from '../main/components/rows/ShowMoreLessDrawerList';
import { useUpToDate } from '../main/navigation/useUpToDate';
import { trackScreen } from '../main/reporting/analytics';
import { getMessagingAvailable } from '../main/session/products';
import { getSessionConsoleGroups, getSessionGroups } from '../main/session/sessionState';
import { useDispatch, useSelector } from '../main/store/hooks';
import { ApplicationStyles } from '../main/theme';
import { fetchDistributionLists } from './contactsActions';
import {
  getDistributionLists,
  getSelectedMenuItemId,
  getSelectedMenuType,
  type MenuType,
  selectMenu,
} from './contactsState';

/** Whose contacts are shown: everybody's, or those of a group, a hospital, a list or an association. */
export function ContactDrawerContent({ navigation }: DrawerContentComponentProps) {
  const dispatch = useDispatch();
  const groups = useSelector(getSessionGroups);
  const consoles = useSelector(getSessionConsoleGroups);
  // May be absent until the lists have been loaded, hence the check below and the empty list in
  // its place.
  const lists = useSelector(getDistributionLists);
  const hasMessaging = useSelector((state) => getMessagingAvailable(state));
  const selectedType = useSelector(getSelectedMenuType);

  // With the drawer open the lists are asked for even if some are held, so changes show. With it
  // closed they are asked for only while there are none.
  const isOpen = useDrawerStatus() === 'open';
  // They are there when it first opens.
  useUpToDate(() => (isOpen || !lists) && dispatch(fetchDistributionLists()), isOpen);

  // `general` passes neither id nor title, as it stands for no single entry.
  const choose = (type: MenuType, id?: number, title?: string) => {
    dispatch(selectMenu(type, id, title));
    navigation.closeDrawer();
  };

  // The same session groups feed two sections, each with its own filter. A group that passes
  // neither filter isn't listed.
  return (
    <DrawerMenu title={t('contact.contacts')}>
      <DrawerMenuItem
        subItem
        label={t('contact.myContacts')}
        selected={selectedType === 'general'}
        onPress={() => choose('general')}
      />
      <View style={ApplicationStyles.separator} />
      <Section
        title={t('contact.scheduleGroups')}
        type="schedule"
        entries={groups.filter((group) => group.isAScheduleGroup())}
        onChoose={choose}
      />
      <Section title={t('contact.hospitalDashboards')} type="console" entries={consoles} onChoose={choose} />
      {hasMessaging && (
        <Section title={t('contact.distributionLists')} type="list" entries={lists ?? []} onChoose={choose} />
      )}
      <Section
        title={t('contact.associations')}
        type="association"
        entries={groups.filter((group) => group.isAnAssociation())}
        onChoose={choose}
      />
    </DrawerMenu>
  );
}

/** What the usage analytics count when an entry of that type is chosen. */
const pageViews: Partial<Record<MenuType, string>> = {
  schedule: 'group_contacts_page',
  console: 'hospital_contacts_page',
  list: 'distribution_list_contacts_page',
};

/**
 * Groups, dashboards and lists all fit this shape, so `Section` needs to know nothing else of
 * them.
 */
interface Entry {
  id?: number;
  name?: string;
  /** Of a group, which the menu calls by it. */
  acronym?: string;
}

interface SectionProps {
  title: string;
  type: MenuType;
  entries: Entry[];
  onChoose: (type: MenuType, id?: number, name?: string) => void;
}

/**
 * Maps the entries to rows for the shared list, which orders them by label.
 */
function Section({ title, type, entries, onChoose }: SectionProps) {
  // Each section unfolds by itself, and starts with its short list.
  const [showAll, setShowAll] = useState(false);
  // The type must match as well, because a group and a list may both have the id 7. In the
  // sections of other types this is undefined, which no entry with an id equals.
  const selectedId = useSelector((state) =>
    getSelectedMenuType(state) === type ? getSelectedMenuItemId(state) : undefined,
  );
  return (
    <ShowMoreLessDrawerList
      title={title}
      list={entries.map((entry) => ({
        value: entry,
        key: entry.id ?? 0,
        label: entry.acronym ?? entry.name ?? '',
        isSelected: entry.id === selectedId,
      }))}
      minItemsDisplayed={3}
      mustOrderItemsAlphabetically
      showAllItems={showAll}
      onShowMoreLessPress={() => setShowAll(!showAll)}
      onItemPress={({ id, name }) => {
        trackScreen(pageViews[type] ?? '');
        // The name is handed on, not the label. A group listed as "ICU" with the name "Intensive
        // care" is chosen as "Intensive care".
        onChoose(type, id, name);
      }}
    />
  );
}
