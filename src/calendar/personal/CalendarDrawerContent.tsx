import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { useState } from 'react';
import { View } from 'react-native';
import { t } from '../../i18n';
import { Spinner } from '../../main/components/overlays/Spinner';
import { DrawerMenu } from '../../main/components/rows/DrawerMenu';
import { DrawerMenuItem } from '../../main/components/rows/DrawerMenuItem';
import { ShowMoreLessDrawerList } from '../../main/components/rows/ShowMoreLessDrawerList';
import { openRoute } from '../../main/navigation/NavigationService';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { getSessionAccount } from '../../main/session/sessionState';
import { storeCalendarRoute } from '../../main/storage/authStorage';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles } from '../../main/theme';
import { GroupCalendarMenuItem } from '../groups/groupCalendarMenuItem';
import { getGroups, setCurrentGroup } from '../groups/groupState';
import { fetchContextualMenu } from './calendarMenuActions';
import {
  getSelectedCalendar,
  isCalendarMenuFetching,
  isCalendarsMenuLoaded,
  setSelectedMenu,
} from './calendarMenuState';
import { reloadCalendar } from './personalCalendarActions';
import { PersonalCalendarMenuItem } from './personalCalendarMenuItem';

/** The calendars that the user may open. The one chosen last opens again at the next start. */
export function CalendarDrawerContent({ navigation, state }: DrawerContentComponentProps) {
  const selected = useSelector(getSelectedCalendar);
  const isFirstLoad = useSelector((root) => isCalendarMenuFetching(root) && !isCalendarsMenuLoaded(root));
  const groups = useSelector(getGroups);
  const accountId = useSelector(getSessionAccount)?.id;
  const own =
    useSelector((root) => root.personalCalendar.ownCalendar) ??
    new PersonalCalendarMenuItem({ id: accountId, own: true });
  const [showAllGroups, setShowAllGroups] = useState(false);
  const dispatch = useDispatch();
  const hasFailed = useSelector((root) => !isCalendarMenuFetching(root) && !isCalendarsMenuLoaded(root));
  useUpToDate(() => hasFailed && dispatch(fetchContextualMenu(true)));

  const choose = (
    route: 'personalCalendarRoot' | 'groupCalendarRoot' | 'ShiftTradesNavigator',
    entry: typeof selected,
    group?: GroupCalendarMenuItem,
  ) => {
    dispatch(setCurrentGroup(group));
    dispatch(setSelectedMenu(entry));
    storeCalendarRoute(route, typeof entry === 'object' ? entry.id : undefined);
    openRoute(route);
    // Below another group's name must not stand what was left open of the last one. In a step of its own: opened at once, the
    // list would take an unsaved form away without a question.
    if (group) openRoute('groupCalendar');
    navigation.closeDrawer();
  };

  // A link or a notification may have led elsewhere since the last choice.
  const shown = state.routes[state.index]?.name;
  const shownGroup = shown === 'groupCalendarRoot' && selected instanceof GroupCalendarMenuItem ? selected : undefined;
  if (isFirstLoad) return <Spinner />;
  return (
    <DrawerMenu title={t('calendarTitle')}>
      <DrawerMenuItem
        subItem
        label={t('calendar.myCalendar')}
        selected={shown === 'personalCalendarRoot'}
        onPress={() => {
          choose('personalCalendarRoot', own);
          dispatch(reloadCalendar());
        }}
      />
      <View style={ApplicationStyles.separator} />
      <DrawerMenuItem
        subItem
        label={t('calendar.shiftTrades')}
        selected={shown === 'ShiftTradesNavigator'}
        onPress={() => choose('ShiftTradesNavigator', 'ShiftTradesNavigator')}
      />
      <View style={ApplicationStyles.separator} />
      <ShowMoreLessDrawerList
        title={t('calendar.scheduleGroups')}
        list={groups.map((group) => ({
          value: group,
          key: group.id ?? 0,
          label: group.label ?? '',
          isSelected: group.id === shownGroup?.id,
        }))}
        minItemsDisplayed={3}
        showAllItems={showAllGroups}
        onItemPress={(group) => choose('groupCalendarRoot', group, group)}
        onShowMoreLessPress={() => setShowAllGroups(!showAllGroups)}
      />
    </DrawerMenu>
  );
}
