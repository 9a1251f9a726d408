import { useEffect } from 'react';
import { prepareConsole } from '../hospital_console/hospitalDashboardActions';
import { t } from '../i18n';
import { showAlert } from '../main/components/overlays/Alert';
import { afterTransition } from '../main/navigation/afterTransition';
import { openRoute, prepareTab } from '../main/navigation/NavigationService';
import { HEAD_START } from '../main/navigation/navigators';
import type { OpenableRoute } from '../main/navigation/routes';
import { onMessageReceived } from '../main/push/pushMessages';
import { warnMessage } from '../main/reporting/errorReporter';
import { latest } from '../main/rest/latest';
import { updateAccountsStatus } from '../main/session/accountsStatus';
import { getUserToken } from '../main/session/authenticationState';
import { getBetaMessagingChatAvailable, getMessagingAvailable } from '../main/session/products';
import {
  getLandingPage,
  getSessionAccount,
  getSessionUnpaidGroups,
  LandingPageEnum,
} from '../main/session/sessionState';
import { AppSocketController, CONTEXTS } from '../main/sockets/AppSocketController';
import { SocketService } from '../main/sockets/SocketService';
import type { AsyncAction } from '../main/store/action';
import { useDispatch } from '../main/store/hooks';
import { fetchMenuContextPane } from '../messaging/communications/messagesMenuActions';
import { type Group, GroupRecurringBillingTypes } from '../models/group';
import { updateBadges } from '../notifications/badgesState';
import { fetchBadges } from '../notifications/notificationsActions';

const landingRoutes: { [page: string]: OpenableRoute | undefined } = {
  [LandingPageEnum.AGENDA]: 'initialCalendarScreen',
  [LandingPageEnum.CHAT]: 'MessagingNavigator',
  [LandingPageEnum.COMMUNICATION]: 'MessagingNavigator',
  [LandingPageEnum.HOSPITAL]: 'HospitalDashboardNavigator',
};

/** Opens the first screen that the account has chosen, or the one that suits its products. */
const land = (): AsyncAction => (_dispatch, getState) => {
  const page = getLandingPage(getState());
  const byProducts = getMessagingAvailable(getState()) ? 'MessagingNavigator' : 'initialCalendarScreen';
  openRoute(landingRoutes[page ?? ''] ?? byProducts);
};

/** Listens to the application's own channels; gives whether it was let into them. */
const connect = (): AsyncAction<Promise<boolean>> => async (dispatch, getState) => {
  const account = getSessionAccount(getState());
  if (!account) return false;
  // The tabs are entered again and again, on one connection.
  if (AppSocketController.initiateConnectionToWebSockets(getUserToken(getState()), account)) {
    AppSocketController.connectMessageUpdate(() => dispatch(fetchMenuContextPane()));
    AppSocketController.connectBadgesUpdate((badges) => dispatch(updateBadges(badges)));
    AppSocketController.connectAccountStatusUpdate((status) => dispatch(updateAccountsStatus([status])));
    AppSocketController.connectPushMessages(onMessageReceived);
    SocketService.onReturn(() => dispatch(fetchBadges()), CONTEXTS.GLOBAL_CONTEXT);
  }
  return (
    (await AppSocketController.joinChannelBadgesNotifications(account)) &&
    (await AppSocketController.joinChannelPresence(account))
  );
};

function showUnpaid({ acronym: name = '', recurringBillingType }: Group) {
  const paidByOne = recurringBillingType === GroupRecurringBillingTypes.PAID_BY_ONE;
  showAlert({
    title: t('lostAccessGroupCalendar'),
    message: t(paidByOne ? 'unpaidGroupOne' : 'unpaidGroupAll', { name }),
  });
}

/** Most who open the application read their conversations next: by then they stand there. */
const prepareChat = (): AsyncAction => (_dispatch, getState) => {
  if (getMessagingAvailable(getState()) && !getBetaMessagingChatAvailable(getState())) prepareTab('MessagingNavigator');
};

const newEntry = latest();

const enter = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const isLatest = newEntry();
  dispatch(land());
  try {
    const connected = await dispatch(connect());
    const [unpaid] = getSessionUnpaidGroups(getState());
    // Without a network several entries wait for the same connection.
    if (isLatest() && connected && unpaid) showUnpaid(unpaid);
    const prepare = () => {
      if (!isLatest()) return;
      dispatch(prepareConsole());
      dispatch(prepareChat());
    };
    setTimeout(() => afterTransition(prepare), HEAD_START);
  } catch (failure) {
    warnMessage(failure);
  }
};

/** Stands for a moment each time the tabs are entered afresh. */
export function InitialTabBarScreen() {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(enter());
  }, [dispatch]);
  return null;
}
