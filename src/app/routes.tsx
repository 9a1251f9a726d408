import { CalendarNavigator } from '../calendar/CalendarNavigator';
import { EventModalRoutes } from '../calendar/editing/EventModalRoutes';
import { ShiftTradeModalRoutes } from '../calendar/shifts/ShiftTradeModalRoutes';
import { ContactsNavigator } from '../contacts/ContactsNavigator';
import { DocumentsDrawer } from '../documents/DocumentsNavigator';
import { HospitalDashboardNavigator } from '../hospital_console/HospitalDashboardNavigator';
import { ComingScreen, oneOf, stack, tabs } from '../main/navigation/navigators';
import { ComposeMessageNavigator } from '../messaging/communications/ComposeMessageNavigator';
import { MessagingNavigator } from '../messaging/MessagingNavigator';
import { NotificationNavigator } from '../notifications/NotificationNavigator';
import { ProfileEditNavigators, ProfileNavigator } from '../profile/ProfileNavigator';
import { CustomerSupportNavigator } from '../support/CustomerSupportNavigator';
import { BadConnection } from './BadConnection';
import { InitialTabBarScreen } from './InitialTabBarScreen';
import { LoginWebView } from './LoginWebView';
import { Startup } from './Startup';
import { NavigationTabBar } from './tabs/NavigationTabBar';

/** Everything that a signed-in user can open. The tabs lie at the bottom, every other route rises over them. */
const App = stack(
  {
    MainStack: oneOf({
      initialTabBarScreen: InitialTabBarScreen,
      TabBarNavigator: tabs(NavigationTabBar, {
        MessagingNavigator,
        CalendarNavigator,
        HospitalDashboardNavigator,
        ContactsNavigator,
        profileContainer: ProfileNavigator,
        documentsDrawer: DocumentsDrawer,
        promoBooking: stack({ Main: ComingScreen }),
        promoScheduling: stack({ Main: ComingScreen }),
        customerSupportRoot: CustomerSupportNavigator,
      }),
    }),
    NotificationNavigator,
    ...EventModalRoutes,
    eventDisplaySetting: stack({ eventDisplaySetting: ComingScreen }),
    createTicket: stack({ createTicket: ComingScreen }),
    ComposeMessageModalNavigator: ComposeMessageNavigator,
    PromoProductModal: stack({ PromoProductModal: ComingScreen }),
    SyncCalendarModal: stack({ SyncCalendarModal: ComingScreen }),
    handleCamera: ComingScreen,
    ...ShiftTradeModalRoutes,
    ...ProfileEditNavigators,
  },
  'rises',
);

export const rootNavigator = oneOf({
  Startup,
  Authentication: stack({ LoginWebView, BadConnection }, 'rises'),
  App,
});
