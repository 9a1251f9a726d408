import { drawer, lazyScreen, stack } from '../main/navigation/navigators';
import { detailScreens } from './detailScreens';
import { GroupCalendarNavigator } from './groups/GroupCalendarNavigator';
import { CalendarDrawerContent } from './personal/CalendarDrawerContent';
import { InitialCalendarScreen } from './personal/InitialCalendarScreen';
import { PersonalCalendar } from './personal/PersonalCalendar';
import type { PendingAssignment } from './personal/pendingAssignment';
import { ShiftTradesNavigator } from './shifts/ShiftTradesNavigator';

declare module '../main/navigation/routes' {
  interface RouteParams {
    pendingAssignmentDetail: { event: PendingAssignment };
  }
}

export const CalendarNavigator = drawer(CalendarDrawerContent, {
  initialCalendarScreen: InitialCalendarScreen,
  personalCalendarRoot: stack({
    // Most people land here: it doesn't wait for its module.
    personalCalendar: PersonalCalendar,
    pendingAssignmentDetail: lazyScreen(() => import('./screens'), 'PendingAssignmentDetail'),
    promoProduct: lazyScreen(() => import('../promo/screens'), 'PromoProductScreen'),
    ...detailScreens,
  }),
  groupCalendarRoot: GroupCalendarNavigator,
  ShiftTradesNavigator,
});
