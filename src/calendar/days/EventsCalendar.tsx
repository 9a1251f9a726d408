import type { Moment } from 'moment-timezone';
import { type ReactNode, useDeferredValue, useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, withDelay, withTiming } from 'react-native-reanimated';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import type { Events } from '../personal/events';
import { Calendar, type CalendarRef } from './Calendar';
import { CalendarEventListing } from './CalendarEventListing';
import { fillDays } from './dayMarks';
import type { EventRowOptions } from './EventListItem';
import { DAY_BAND } from './listedDays';
import { DaysPlaceholder, EventListingBlankSlate } from './listNotices';

interface Props extends EventRowOptions {
  /** The start of a day: the very object that `onDateSelected` gave, where it was chosen here. */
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
  /** A hand scrolls down in the list. */
  onScrollDown?: () => void;
}

/** How long a scroll has rested on a day before its surroundings are loaded. */
const REST = 300;

/** The days that were selected by scrolling. The objects themselves are known, since a hand is quicker than the store. */
const scrolledTo = new WeakSet<Moment>();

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
  onScrollDown,
  ...rowOptions
}: Props) {
  const calendar = useRef<CalendarRef>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  const choose = (date: Moment, delay = 0) => {
    clearTimeout(rest.current);
    onDateSelected(date);
    rest.current = setTimeout(() => onChangeMonth?.(date), delay);
  };
  const scrollTo = (date: Moment) => {
    scrolledTo.add(date);
    // Another month has more days than those that fill the last week of this one.
    choose(date, date.isSame(selectedDate, 'month') ? REST : 0);
  };

  const events = eventsListing.getAllSortedByDate();
  const list = () => {
    if (onRetry) return <LoadingFailed small onRetry={onRetry} />;
    if (events.length === 0) return initialEventsLoaded ? <EventListingBlankSlate /> : <DaysPlaceholder />;
    return (
      <Old old={!initialEventsLoaded}>
        <CalendarEventListing
          events={events}
          currentDate={initialEventsLoaded ? selectedDate : undefined}
          isScrolledTo={scrolledTo.has(selectedDate)}
          onScrollDateChange={scrollTo}
          onScrolling={(isDown) => {
            calendar.current?.switchToWeekMode();
            if (isDown) onScrollDown?.();
          }}
          {...rowOptions}
        />
      </Old>
    );
  };
  // The chosen day is marked at once, whatever there is to list; but the first items don't wait.
  const newList = list();
  const oldList = useDeferredValue(newList);
  return (
    <Calendar
      ref={calendar}
      selectedDate={selectedDate}
      onDateSelected={(date) => choose(date)}
      eventsPerDay={fillDays(calendarEvents, { pending: !rowOptions.ignorePendingEvents })}
      showWeekInitially={showWeekInitially}
      roomForHandle={DAY_BAND}
    >
      {oldList.type === newList.type ? oldList : newList}
    </Calendar>
  );
}

/** Items of another month pale, unless those of the chosen one come at once. */
function Old({ old, children }: { old: boolean; children: ReactNode }) {
  const paling = useAnimatedStyle(() => ({ opacity: old ? withDelay(200, withTiming(0.4)) : 1 }));
  return <Animated.View style={[styles.list, paling]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ list: { flex: 1 } });
