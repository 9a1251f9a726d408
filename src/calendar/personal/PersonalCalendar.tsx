import { nowWithTimezone, t } from '../../i18n';
import { useRoomForScrolling } from '../../main/components/buttons/Floating';
import { openRoute } from '../../main/navigation/NavigationService';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { useDispatch, useSelector } from '../../main/store/hooks';
import type { Event } from '../../models/event';
import { Meeting } from '../../models/meeting';
import { Schedule } from '../../models/trades/schedule';
import { EventsCalendar } from '../days/EventsCalendar';
import { useNewDay } from '../days/useNewDay';
import { CalendarMoreOptionsButton } from './CalendarMoreOptionsButton';
import { CalendarNavBar } from './CalendarNavBar';
import { PendingAssignment } from './pendingAssignment';
import { fetchEvents, onChangeMonth, reloadCalendar, resetCalendar } from './personalCalendarActions';
import {
  getEventsForCalendar,
  getEventsForListing,
  getSelectedDate,
  hasMonthFailed,
  isMonthHeld,
  setSelectedDate,
} from './personalCalendarState';

/** The user's own calendar. */
export function PersonalCalendar() {
  const selectedDate = useSelector(getSelectedDate);
  const isHeld = useSelector((state) => isMonthHeld(state, selectedDate));
  const hasFailed = useSelector((state) => hasMonthFailed(state, selectedDate));
  const calendarEvents = useSelector(getEventsForCalendar);
  const eventsListing = useSelector(getEventsForListing);
  const dispatch = useDispatch();

  const { away, makeRoom } = useRoomForScrolling();

  useUpToDate((occasion) =>
    dispatch(occasion === 'opened' ? resetCalendar(nowWithTimezone()) : fetchEvents(selectedDate)),
  );
  useNewDay(selectedDate, (today) => dispatch(resetCalendar(today)));

  return (
    <>
      <CalendarNavBar title={t('sceneHeaderTitle.calendar')} />
      <EventsCalendar
        selectedDate={selectedDate}
        onDateSelected={(date) => dispatch(setSelectedDate(date))}
        onChangeMonth={(date) => dispatch(onChangeMonth(date))}
        calendarEvents={calendarEvents}
        eventsListing={eventsListing}
        initialEventsLoaded={isHeld}
        onRetry={hasFailed ? () => dispatch(reloadCalendar()) : undefined}
        onScrollDown={makeRoom}
        onEventPress={openEvent}
      />
      <CalendarMoreOptionsButton away={away} />
    </>
  );
}

function openEvent(event: Event) {
  trackEvent(PendoEvents.ACTION_VIEW_CALENDAR_ITEM_DETAILS, { eventType: kindOf(event) });
  if (event instanceof PendingAssignment) openRoute('pendingAssignmentDetail', { event });
  else if (event instanceof Schedule) openRoute('shift', { shift: event });
  else if (event instanceof Meeting && event.id)
    openRoute('meeting', { eventId: event.id, selectedDate: event.isRecurrent ? event.startText : undefined });
  else openRoute('eventDetail', { event });
}

function kindOf(event: Event) {
  if (event instanceof PendingAssignment) return 'pending_assignment';
  if (event instanceof Schedule) return 'task';
  if (event instanceof Meeting) return event.isConvocation ? 'event_convocation' : 'event_normale';
  return 'absence';
}
