import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { selectDate } from '../../calendar/groups/groupState';
import { resetCalendar } from '../../calendar/personal/personalCalendarActions';
import { nowWithTimezone, t } from '../../i18n';
import { useToday } from '../../main/components/dates/clock';
import { afterTransition } from '../../main/navigation/afterTransition';
import { useMenu } from '../../main/navigation/menus';
import { openRoute } from '../../main/navigation/NavigationService';
import type { TabBarProps } from '../../main/navigation/TabNavigator';
import { useHardwareBack } from '../../main/navigation/useHardwareBack';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { getBetaMessagingChatAvailable, getShouldFillAvailabiltyForm } from '../../main/session/products';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Metrics } from '../../main/theme';
import { clearItems, getToggleMultiselection } from '../../messaging/sharedMessagingState';
import { getMessagingBadgeCount } from '../../notifications/badgesState';
import { LinkingController } from '../links';
import { MoreMenu } from './MoreMenu';
import { canStepBack, hidesTabBar } from './shownInTab';
import { DayGlyph, MoreGlyph, TabIcon } from './TabIcon';

/** The calendar opens on today, whatever day it was left on. */
const focusCalendarSection = (): AsyncAction => (dispatch) => {
  const today = nowWithTimezone().startOf('day');
  dispatch(selectDate(today));
  dispatch(resetCalendar(today));
};

export function NavigationTabBar(props: TabBarProps) {
  return (
    <>
      {/* Links are followed on every screen, also where the bar isn't drawn. */}
      <LinkingController />
      <Bar {...props} />
    </>
  );
}

function Bar({ state, navigation }: TabBarProps) {
  const [menuOpen, setMenuOpen] = useState(false);
  /** Calls off the place that opens when the menu has gone: a later tap counts. */
  const callOff = useRef(() => {});
  const closeMenu = () => {
    callOff.current();
    setMenuOpen(false);
  };
  useMenu(menuOpen, closeMenu);
  const account = useSelector(getSessionAccount);
  const hasOtherChat = useSelector(getBetaMessagingChatAvailable);
  const unreadMessages = useSelector(getMessagingBadgeCount);
  const mustFillForm = useSelector(getShouldFillAvailabiltyForm);
  const selectsMessages = useSelector(getToggleMultiselection);
  const { bottom } = useSafeAreaInsets();
  const today = useToday();
  const dispatch = useDispatch();

  const active = state.routes[state.index];
  const leftMessages = state.index !== 0;
  useEffect(() => {
    if (selectsMessages && leftMessages) dispatch(clearItems());
  }, [selectsMessages, leftMessages, dispatch]);

  useHardwareBack(() => {
    if (menuOpen) closeMenu();
    else if (active && canStepBack(active)) return false;
    else openRoute('initialTabBarScreen');
    return true;
  });

  if (!account || !active) return null;

  const isRegistered = account.hasCompletedSubscription();
  const tab = (name: string) => ({
    selected: !menuOpen && active.name === name,
    disabled: !isRegistered,
    onPress: () => {
      closeMenu();
      if (name === 'CalendarNavigator') dispatch(focusCalendarSection());
      navigation.navigate(name);
    },
  });
  const entry = (name: string, event?: string) => ({
    selected: active.name === name,
    onPress: () => {
      closeMenu();
      callOff.current = afterTransition(() => {
        if (event) trackEvent(event);
        navigation.navigate(name);
      });
    },
  });

  if (hidesTabBar(active)) return null;
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <MoreMenu
        open={menuOpen}
        onClose={closeMenu}
        barHeight={Metrics.tabBarHeight + bottom}
        account={account}
        warning={mustFillForm}
        onProfile={entry('profileContainer').onPress}
        entries={[
          { icon: 'documents', title: t('sceneTabIconTitle.documents'), ...entry('documentsDrawer') },
          {
            icon: 'booking',
            title: t('sceneTabIconTitle.booking'),
            ...entry('promoBooking', PendoEvents.PAGE_VIEW_PROMO_BOOKING),
          },
          {
            icon: 'scheduling',
            title: t('sceneTabIconTitle.scheduling'),
            ...entry('promoScheduling', PendoEvents.PAGE_VIEW_PROMO_SCHEDULING),
          },
          { icon: 'question_mark_circle', title: t('sceneTabIconTitle.help'), ...entry('customerSupportRoot') },
        ]}
      />
      <View role="tablist" style={styles.tabs}>
        <TabIcon
          icon="messages"
          title={t('sceneTabIconTitle.message')}
          notificationsCount={hasOtherChat ? 0 : unreadMessages}
          {...tab('MessagingNavigator')}
        />
        <TabIcon
          icon={(color) => <DayGlyph day={today.date()} color={color} />}
          title={t('sceneTabIconTitle.agenda')}
          {...tab('CalendarNavigator')}
        />
        <TabIcon
          icon="console"
          title={t('sceneTabIconTitle.hospitalDashboard')}
          {...tab('HospitalDashboardNavigator')}
        />
        <TabIcon
          icon="contact"
          title={t('sceneTabIconTitle.contacts')}
          {...tab('ContactsNavigator')}
          disabled={false}
        />
        <TabIcon
          icon={(color) => <MoreGlyph isOpen={menuOpen} color={color} />}
          title={t(menuOpen ? 'sceneTabIconTitle.close' : 'sceneTabIconTitle.more')}
          selected={menuOpen || state.index > 3}
          disabled={!isRegistered}
          warning={mustFillForm}
          expanded={menuOpen}
          onPress={() => {
            closeMenu();
            setMenuOpen(!menuOpen);
          }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...ApplicationStyles.shadow.top, backgroundColor: Colors.primary },
  tabs: { flexDirection: 'row', height: Metrics.tabBarHeight, backgroundColor: Colors.primary },
});
