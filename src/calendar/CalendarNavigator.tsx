import type { Moment } from 'moment-timezone';
import { drawer, lazyScreen, stack } from '../main/navigation/navigators';
import type { Event } from '../models/event';
import { GroupCalendarNavigator } from './groups/GroupCalendarNavigator';
import { CalendarDrawerContent } from './personal/CalendarDrawerContent';
import { InitialCalendarScreen } from './personal/InitialCalendarScreen';
import { PersonalCalendar } from './personal/PersonalCalendar';
import type { PendingAssignment } from './personal/pendingAssignment';
import { ShiftTradesNavigator } from './shifts/ShiftTradesNavigator';
import { shiftScreens } from './shifts/shiftScreens';

declare module '../main/navigation/routes' {
  interface RouteParams {
    // What may be absent has to be named: a screen that is open already would keep its own.
    /** Of a series, the text of the occurrence's start as the service sent it. */
    meeting: { eventId: number; selectedDate: string | undefined };
    /** An absence; one that comes with a notification is known by its id and first day only. */
    eventDetail: { event: Event } | { event: undefined; eventId: number; date: Moment | undefined };
    pendingAssignmentDetail: { event: PendingAssignment };
  }
}

export const CalendarNavigator = drawer(CalendarDrawerContent, {
  initialCalendarScreen: InitialCalendarScreen,
  personalCalendarRoot: stack({
    // Most people land here: it doesn't wait for its module.
    personalCalendar: PersonalCalendar,
    meeting: lazyScreen(() => import('./screens'), 'MeetingDetail'),
    eventDetail: lazyScreen(() => import('./screens'), 'EventDetail'),
    pendingAssignmentDetail: lazyScreen(() => import('./screens'), 'PendingAssignmentDetail'),
    meetingAttendees: lazyScreen(() => import('./screens'), 'MeetingAttendees'),
    promoProduct: lazyScreen(() => import('../promo/screens'), 'PromoProductScreen'),
    ...shiftScreens,
    searchNewOwner: lazyScreen(() => import('./screens'), 'SearchNewOwner'),
    ownershipTransfer: lazyScreen(() => import('./screens'), 'OwnershipTransfer'),
  }),
  groupCalendarRoot: GroupCalendarNavigator,
  ShiftTradesNavigator,
});
