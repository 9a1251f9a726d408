import { peoplePickingScreens } from '../contacts/peoplePickingScreens';
import { ComingScreen, drawer, lazyScreen, stack } from '../main/navigation/navigators';
import { GroupCalendarNavigator } from './groups/GroupCalendarNavigator';
import { ShiftTradesNavigator } from './shifts/ShiftTradesNavigator';
import { shiftScreens } from './shifts/shiftScreens';

declare module '../main/navigation/routes' {
  interface RouteParams {
    meeting: { eventId: number };
  }
}

export const CalendarNavigator = drawer(ComingScreen, {
  initialCalendarScreen: ComingScreen,
  personalCalendarRoot: stack({
    personalCalendar: ComingScreen,
    meeting: ComingScreen,
    eventDetail: ComingScreen,
    pendingAssignmentDetail: ComingScreen,
    calendarProfile: ComingScreen,
    ...peoplePickingScreens,
    meetingAttendees: ComingScreen,
    promoProduct: lazyScreen(() => import('../promo/PromoProductScreen')),
    ...shiftScreens,
    ownershipTransfer: ComingScreen,
    searchNewOwner: ComingScreen,
  }),
  groupCalendarRoot: GroupCalendarNavigator,
  ShiftTradesNavigator,
});
