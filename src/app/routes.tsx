import { CalendarNavigator } from '../calendar/CalendarNavigator';
import { EventModalRoutes } from '../calendar/editing/EventModalRoutes';
import { ShiftTradeModalRoutes } from '../calendar/shifts/ShiftTradeModalRoutes';
import { ContactsNavigator } from '../contacts/ContactsNavigator';
import { PeoplePickerNavigator } from '../contacts/PeoplePickerNavigator';
import { DocumentsDrawer } from '../documents/DocumentsNavigator';
import { HospitalDashboardNavigator } from '../hospital_console/HospitalDashboardNavigator';
import { lazyScreen, oneOf, stack, tabs } from '../main/navigation/navigators';
import { ComposeMessageNavigator } from '../messaging/communications/compose/ComposeMessageNavigator';
import { MessagingNavigator } from '../messaging/MessagingNavigator';
import { NotificationNavigator } from '../notifications/NotificationNavigator';
import { ProfileEditNavigators, ProfileNavigator } from '../profile/ProfileNavigator';
import { CustomerSupportNavigator } from '../support/CustomerSupportNavigator';
import { InitialTabBarScreen } from './InitialTabBarScreen';
import { BadConnection } from './session/BadConnection';
import { LoginWebView } from './session/LoginWebView';
import { Startup } from './session/Startup';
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
        promoBooking: stack({ Main: lazyScreen(() => import('../promo/screens'), 'PromoBooking') }),
        promoScheduling: stack({ Main: lazyScreen(() => import('../promo/screens'), 'PromoScheduling') }),
        customerSupportRoot: CustomerSupportNavigator,
      }),
    }),
    NotificationNavigator,
    ...EventModalRoutes,
    eventDisplaySetting: lazyScreen(() => import('../calendar/screens'), 'EventDisplaySettings'),
    createTicket: lazyScreen(() => import('../support/screens'), 'CreateTicket'),
    ComposeMessageModalNavigator: ComposeMessageNavigator,
    PromoProductModal: lazyScreen(() => import('../promo/screens'), 'PromoProductModal'),
    SyncCalendarModal: lazyScreen(() => import('../calendar/screens'), 'SyncCalendar'),
    PeoplePickerNavigator,
    itemPicker: lazyScreen(() => import('../main/components/pickers/ItemPickerScene')),
    handleCamera: lazyScreen(() => import('../main/components/attachments/HandleCamera')),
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
