/*
 * Draws the drawer of the documents and writes what is picked there into the store. The drawer and
 * the listing share no props: both read the same choice through getDocumentsChoice, so a dispatch
 * is enough to change the highlighted entry and the list. Two fixed entries enclose two lists of
 * session groups, which are sorted into them by the groups' own predicates.
 */
import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { t } from '../i18n';
import { DrawerMenu } from '../main/components/rows/DrawerMenu';
import { DrawerMenuItem } from '../main/components/rows/DrawerMenuItem';
import { ShowMoreLessDrawerList } from '../main/components/rows/ShowMoreLessDrawerList';
import { trackScreen } from '../main/reporting/analytics';
import { getSessionGroups } from '../main/session/sessionState';
import { useDispatch, useSelector } from '../main/store/hooks';
import { ApplicationStyles } from '../main/theme';
import type { Group } from '../models/group';
import {
  ALL_DOCUMENTS_KEY,
  DELETED_DOCUMENTS_KEY,
  getDocumentsChoice,
  selectGroup,
  selectMenu,
} from './documentsMenuState';

/** Whose documents are shown: everybody's, those of a group, or the deleted ones. */
export function DocumentDrawerContent({ navigation }: DrawerContentComponentProps) {
  const dispatch = useDispatch();
  const groups = useSelector(getSessionGroups);
  const selected = useSelector(getDocumentsChoice);
  // Whoever comes back to the documents finds all of them.
  useEffect(
    () => () => {
      // This is the cleanup of the effect, not its body: it runs when the drawer content unmounts,
      // and closing the drawer alone doesn't trigger it.
      dispatch(selectMenu(ALL_DOCUMENTS_KEY));
    },
    [dispatch],
  );

  // Takes an action that is already built, so fixed entries and groups go through the same two
  // steps: store the choice, then close the drawer.
  const choose = (choice: ReturnType<typeof selectMenu>) => {
    dispatch(choice);
    navigation.closeDrawer();
  };
  return (
    <DrawerMenu title={t('document.documents')}>
      <DrawerMenuItem
        subItem
        label={t('document.allDocuments')}
        selected={selected === ALL_DOCUMENTS_KEY}
        onPress={() => choose(selectMenu(ALL_DOCUMENTS_KEY))}
      />
      <View style={ApplicationStyles.separator} />
      <Groups
        title={t('document.scheduleGroups')}
        groups={groups.filter((group) => group.isAScheduleGroup())}
        onChoose={(group) => {
          trackScreen('group_documents_page');
          choose(selectGroup(group));
        }}
      />
      <Groups
        title={t('document.associations')}
        groups={groups.filter((group) => group.isAnAssociation())}
        onChoose={(group) => choose(selectGroup(group))}
      />
      <DrawerMenuItem
        subItem
        label={t('document.deletedDocuments')}
        selected={selected === DELETED_DOCUMENTS_KEY}
        onPress={() => choose(selectMenu(DELETED_DOCUMENTS_KEY))}
      />
      <View style={ApplicationStyles.separator} />
    </DrawerMenu>
  );
}

/**
 * The label is the acronym, but the highlight compares ids, so of two groups with the same acronym
 * only the chosen one is marked. When the choice is 'all' or 'deleted', no numeric id equals it
 * and nothing is marked here.
 */
function Groups({ title, groups, onChoose }: { title: string; groups: Group[]; onChoose: (group: Group) => void }) {
  // Held by each instance, so unfolding the schedule groups leaves the associations folded.
  const [showAll, setShowAll] = useState(false);
  const selected = useSelector(getDocumentsChoice);
  return (
    <ShowMoreLessDrawerList
      title={title}
      list={groups.map((group) => ({
        value: group,
        key: group.id ?? 0,
        label: group.acronym ?? '',
        isSelected: group.id === selected,
      }))}
      minItemsDisplayed={3}
      mustOrderItemsAlphabetically
      showAllItems={showAll}
      onShowMoreLessPress={() => setShowAll(!showAll)}
      onItemPress={onChoose}
    />
  );
}
