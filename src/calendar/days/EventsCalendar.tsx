import type { Moment } from 'moment-timezone';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '../../main/theme';
import type { Events } from '../personal/events';
import { Calendar, type CalendarRef } from './Calendar';
import { CalendarEventListing } from './CalendarEventListing';
import { fillDays } from './dayMarks';
import type { EventRowOptions } from './EventListItem';
import { EventListingBlankSlate, EventListingFailure, EventListingPlaceholder } from './listNotices';

interface Props extends EventRowOptions {
  selectedDate: Moment;
  onDateSelected: (date: Moment) => void;
  /** Loads what there is around the selected day. */
  onChangeMonth?: (date: Moment) => void;
  /** What marks the days. */
  calendarEvents: Events;
  /** What the list shows. */
  eventsListing: Events;
  /** The items of the selected month are there; until then those of the month before it stay. */
  initialEventsLoaded: boolean;
  /** Given when the selected month could not be loaded. */
  onRetry?: () => void;
  showWeekInitially?: boolean;
}

/** How long a scroll has rested on a day before its surroundings are loaded. */
const REST = 300;

/** A month or week above the list of its days, which follow each other. */
export function EventsCalendar({
  selectedDate,
  onDateSelected,
  onChangeMonth,
  calendarEvents,
  eventsListing,
  initialEventsLoaded,
  onRetry,
  showWeekInitially,
  ...rowOptions
}: Props) {
  const calendar = useRef<CalendarRef>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  const choose = (date: Moment) => {
    clearTimeout(rest.current);
    onDateSelected(date);
    onChangeMonth?.(date);
  };
  const scrollTo = (date: Moment) => {
    clearTimeout(rest.current);
    onDateSelected(date);
    rest.current = setTimeout(() => onChangeMonth?.(date), REST);
  };

  const events = eventsListing.getAllSortedByDate();
  const list = () => {
    if (onRetry) return <EventListingFailure onRetry={onRetry} />;
    if (events.length === 0) return initialEventsLoaded ? <EventListingBlankSlate /> : <EventListingPlaceholder />;
    return (
      <View style={[styles.list, !initialEventsLoaded && styles.old]}>
        <CalendarEventListing
          events={events}
          currentDate={initialEventsLoaded ? selectedDate : undefined}
          onScrollDateChange={scrollTo}
          onScrolling={() => calendar.current?.switchToWeekMode()}
          {...rowOptions}
        />
      </View>
    );
  };
  return (
    <Calendar
      ref={calendar}
      selectedDate={selectedDate}
      onDateSelected={choose}
      eventsPerDay={fillDays(calendarEvents, { pending: !rowOptions.ignorePendingEvents })}
      showWeekInitially={showWeekInitially}
    >
      {list()}
    </Calendar>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  old: { opacity: 0.5 },
});
