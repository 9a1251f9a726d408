import { useEffect } from 'react';
import { Linking } from 'react-native';
import { setSelectedMenu, setTradesInitialTab } from '../calendar/personal/calendarMenuState';
import { ShiftAPI } from '../calendar/shifts/ShiftAPI';
import { t } from '../i18n';
import { lastTapAt } from '../main/components/buttons/useTap';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { closeMenus, isMenuOpen } from '../main/navigation/menus';
import { navigationContainer, openRoute } from '../main/navigation/NavigationService';
import { watchView } from '../main/navigation/watchView';
import { notifications, type ShownNotification } from '../main/platform/notifications';
import { MessagingPushNotification, setPushNotification } from '../main/push/messagingPushNotification';
import { warnMessage } from '../main/reporting/errorReporter';
import { latest } from '../main/rest/latest';
import { getUserToken } from '../main/session/authenticationState';
import { getSessionAccount } from '../main/session/sessionState';
import type { AsyncAction } from '../main/store/action';
import { useDispatch } from '../main/store/hooks';
import { Schedule } from '../models/trades/schedule';
import { openNotifications } from '../notifications/openNotifications';

/** A link into a tab keeps the tab's first screen below what it opens. */
const keepFirst = { keepFirst: true };

/** For what was followed before: something else has been since. */
const newWay = latest();

/** The same for a link: at its start the application goes on by itself, and who has touched nothing hasn't left. */
function watchStart() {
  const start = performance.now();
  let isStillInView = watchView();
  const end = navigationContainer.addListener('state', () => {
    if (lastTapAt() < start) isStillInView = watchView();
  });
  return () => {
    end();
    return isStillInView();
  };
}

const openShift =
  (id: string): AsyncAction<Promise<void>> =>
  async (_dispatch, getState) => {
    // The id comes from outside and becomes part of an address.
    if (!/^\d+$/.test(id)) return;
    const token = getUserToken(getState());
    const isLatest = newWay();
    const isStillThere = watchStart();
    const changeRequestSummary = await ShiftAPI.fetchShiftChangeRequestSummary(token, Number(id)).catch((failure) => {
      warnMessage(`Linking Controller Error: ${failure}`);
    });
    // Somebody who has signed out meanwhile stays out, and who has opened something else, or a menu, stays there.
    if (!isStillThere() || !isLatest() || getUserToken(getState()) !== token) return;
    if (!changeRequestSummary) return ToastMessage({ text: t('error.unexpectedError') });
    if (isMenuOpen()) return;
    const shift = new Schedule({ id: Number(id), account: getSessionAccount(getState()), changeRequestSummary });
    openRoute('shift', { shift }, keepFirst);
  };

const openMeeting = (eventId: number) => openRoute('meeting', { eventId, selectedDate: undefined }, keepFirst);

const openTrades =
  (tab: number): AsyncAction =>
  (dispatch) => {
    dispatch(setSelectedMenu('ShiftTradesNavigator'));
    dispatch(setTradesInitialTab(tab));
    openRoute('shiftTrades');
  };

/** Opens what a link leads to. */
export const handleUrl =
  (link: string): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    newWay();
    closeMenus();
    const { pathname, searchParams } = new URL(link);
    const [shift, meeting] = [searchParams.get('scheduleEventId'), searchParams.get('meetingId')];
    switch (pathname.replaceAll('/', '')) {
      case 'calendarsall':
        if (shift) await dispatch(openShift(shift));
        else if (meeting) openMeeting(Number(meeting));
        else openRoute('personalCalendar');
        return;
      case 'calendarsmy-requestsmarketplace':
        return dispatch(openTrades(1));
      case 'calendarsmy-requestspending':
        return dispatch(openTrades(0));
      case '':
        if (searchParams.get('notifications')) openNotifications();
    }
  };

/** Opens what a tapped notification is about. */
export const openNotification =
  ({ body, notificationType, targetId }: ShownNotification): AsyncAction =>
  (dispatch) => {
    newWay();
    closeMenus();
    const target = Number.parseInt(targetId, 10) || undefined;
    if (notificationType === 'meeting' && target) {
      openMeeting(target);
      return;
    }
    if (notificationType !== 'conversation' && notificationType !== 'message') {
      openNotifications();
      return;
    }
    // The messaging screen goes on from there. It is told first: a form that isn't left holds both back.
    dispatch(
      setPushNotification(
        new MessagingPushNotification({
          openedFromTray: false,
          body,
          targetId: target,
          isChatNotification: notificationType === 'conversation',
          isComNotification: notificationType === 'message',
        }),
      ),
    );
    openRoute('messaging');
  };

let startLinkOpened = false;

/**
 * Opens what links and tapped notifications lead to, as long as the tabs are there: what comes earlier waits for them.
 * Draws nothing.
 */
export function LinkingController() {
  const dispatch = useDispatch();

  useEffect(() => {
    const open = (link: string | null) => {
      if (link) dispatch(handleUrl(link)).catch(warnMessage);
    };
    if (!startLinkOpened) Linking.getInitialURL().then(open, warnMessage);
    startLinkOpened = true;
    const subscription = Linking.addEventListener('url', ({ url }) => open(url));
    return () => subscription.remove();
  }, [dispatch]);

  useEffect(() => notifications.onPress((pressed) => dispatch(openNotification(pressed))), [dispatch]);
  return null;
}
