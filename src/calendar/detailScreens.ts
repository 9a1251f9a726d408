import type { Moment } from 'moment-timezone';
import { lazyScreen } from '../main/navigation/navigators';
import type { Event } from '../models/event';
import { shiftScreens } from './shifts/shiftScreens';

declare module '../main/navigation/routes' {
  interface RouteParams {
    // What may be absent has to be named: a screen that is open already would keep its own.
    /** Of a series, the text of the occurrence's start as the service sent it. */
    meeting: { eventId: number; selectedDate: string | undefined };
    /** An absence; one that comes with a notification is known by its id and first day only. */
    eventDetail: { event: Event } | { event: undefined; eventId: number; date: Moment | undefined };
  }
}

/** What shows a shift, a meeting or an absence, and what that leads to. */
export const detailScreens = {
  meeting: lazyScreen(() => import('./screens'), 'MeetingDetail'),
  eventDetail: lazyScreen(() => import('./screens'), 'EventDetail'),
  meetingAttendees: lazyScreen(() => import('./screens'), 'MeetingAttendees'),
  ...shiftScreens,
  searchNewOwner: lazyScreen(() => import('./screens'), 'SearchNewOwner'),
  ownershipTransfer: lazyScreen(() => import('./screens'), 'OwnershipTransfer'),
};
