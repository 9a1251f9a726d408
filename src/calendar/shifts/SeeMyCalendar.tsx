import { useState } from 'react';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { CloseButton } from '../../main/components/headers/headerButtons';
import { useParams } from '../../main/navigation/useParams';
import { useUpToDate } from '../../main/navigation/useUpToDate';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { EventsCalendar } from '../days/EventsCalendar';
import { fetchEvents, fetchInitialEvents, onChangeMonth } from '../personal/personalCalendarActions';
import { getEvents, hasMonthFailed, isMonthHeld } from '../personal/personalCalendarState';

/** The user's own calendar, to look something up while a trade waits. */
export default function SeeMyCalendar() {
  const params = useParams<'seeMyCalendar'>();
  const [selectedDate, setSelectedDate] = useState(params.selectedDate);
  const isHeld = useSelector((state) => isMonthHeld(state, selectedDate));
  const hasFailed = useSelector((state) => hasMonthFailed(state, selectedDate));
  const all = useSelector(getEvents);
  const events = params.hidePending ? all.filterPending() : all;

  const dispatch = useDispatch();
  useUpToDate((occasion) => dispatch((occasion === 'opened' ? fetchInitialEvents : fetchEvents)(selectedDate)));

  return (
    <>
      <CustomizableSceneHeader leftSection={<CloseButton />} />
      <EventsCalendar
        readOnly
        selectedDate={selectedDate}
        onDateSelected={setSelectedDate}
        onChangeMonth={(date) => dispatch(onChangeMonth(date))}
        calendarEvents={events}
        eventsListing={events}
        initialEventsLoaded={isHeld}
        onRetry={hasFailed ? () => dispatch(onChangeMonth(selectedDate)) : undefined}
      />
    </>
  );
}
