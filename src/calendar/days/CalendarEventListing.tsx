import type { Moment } from 'moment-timezone';
import { memo, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native';
import { toDayString } from '../../i18n';
import { ErrorBoundary } from '../../main/components/lifecycle/ErrorBoundary';
import { useHandScroll } from '../../main/platform/handScroll';
import { Colors } from '../../main/theme';
import type { Event } from '../../models/event';
import { DateSectionHeader } from './DateSectionHeader';
import { EventListItem, type EventRowOptions } from './EventListItem';
import { type ListedDay, listedDayFor, useListedDays } from './listedDays';

interface Props extends EventRowOptions {
  /** Sorted by their start. */
  events: Event[];
  /** The day that stands at the top; absent while these are the items of another month. */
  currentDate?: Moment;
  /** It was selected by scrolling the list, which stays where it is. */
  isScrolledTo: boolean;
  /** The day that a hand has scrolled to the top. */
  onScrollDateChange: (date: Moment) => void;
  /** A hand scrolls. */
  onScrolling?: (isDown: boolean) => void;
}

/** The list is drawn again when it has been scrolled so far. */
const STEP = 160;

/**
 * The items below the days on which they start. The list follows the selected day, and a hand that scrolls the list
 * selects the day that comes to its top.
 *
 * Only the days near the screen have their rows, the others keep the room for them.
 */
export function CalendarEventListing({
  events,
  currentDate,
  isScrolledTo,
  onScrollDateChange,
  onScrolling,
  ...rowOptions
}: Props) {
  const { days, headerHeight } = useListedDays(events);

  const list = useRef<ScrollView>(null);
  const [height, setHeight] = useState(400);
  const [steps, setSteps] = useState(0);
  const selected = currentDate && toDayString(currentDate);
  // Who looks for a shift to give finds the next one at the top, not one that has gone by.
  const next = rowOptions.pickingShift && days.find(({ key }) => selected && key >= selected);
  const chosen = next || (selected ? listedDayFor(days, selected) : undefined);
  const isBetween = ({ top, height: rows }: ListedDay, from: number, to: number) =>
    top + headerHeight + rows > from && top < to;
  const here = steps * STEP;
  /** The list comes to the chosen day from that side. */
  const start = chosen && (chosen.top > here ? chosen.top - height : chosen.top);
  const hasRows = (day: ListedDay) =>
    isBetween(day, here - height / 2, here + height * 1.5 + STEP) ||
    (start !== undefined && isBetween(day, start, start + height * 2));

  const last = days.at(-1);
  /** So much that the last day reaches the top too. */
  const below = Math.max(height - headerHeight - (last?.height ?? 0), ADD_BUTTON);
  const end = last ? last.top + headerHeight + last.height + below : 0;

  /** The day at the top and how far it is scrolled away, in a list of that length. */
  const place = useRef({ events: [] as Event[], selected, offset: 0, day: '', within: 0, end: 0 });
  /** A hand has put the list there. */
  const byHand = useRef(false);
  /** Where the list is gliding by itself. */
  const aim = useRef<number>(undefined);

  const choose = useEffectEvent(() => {
    if (selected && !isScrolledTo) byHand.current = false;
  });
  const follow = useEffectEvent(() => {
    const day = byHand.current ? listedDayFor(days, place.current.day) : chosen;
    // A list that is hidden has no height in a browser, and doesn't scroll until it is seen again.
    if (!day || height === 0) return;
    const isSameDay = byHand.current && day.key === place.current.day;
    const within = isSameDay ? Math.min(place.current.within, headerHeight + day.height - 1) : 0;
    const offset = day.top + within;
    const way = offset - place.current.offset;
    const isGliding = aim.current !== undefined;
    // The list glides to another day; where only its items or its height have changed, it keeps its place. But one that
    // jumps while it glides ends elsewhere, on phones as in browsers.
    const glides = isGliding || (place.current.events === events && place.current.selected !== selected);
    // A list that has grown beyond its end was moved before there was room below it.
    const wasMoved = offset + height > place.current.end + 1;
    place.current = { events, selected, offset, day: day.key, within, end };
    if (way === 0 && !wasMoved) return;
    aim.current = glides ? offset : undefined;
    // Of a long way only the end is seen.
    if (glides && !isGliding && Math.abs(way) > height)
      list.current?.scrollTo({ y: offset - Math.sign(way) * height, animated: false });
    list.current?.scrollTo({ y: offset, animated: glides });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these tell of a choice
  useLayoutEffect(choose, [selected, isScrolledTo]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what the list follows
  useLayoutEffect(follow, [selected, isScrolledTo, events, height]);

  const handScroll = useHandScroll(() => {
    byHand.current = true;
    aim.current = undefined;
  });
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const offset = nativeEvent.contentOffset.y;
    setSteps(Math.floor(offset / STEP));
    // It is no hand that moves the end of a list which has just grown.
    if (nativeEvent.layoutMeasurement.height > height + 1) return;
    if (aim.current !== undefined && Math.abs(aim.current - offset) < 1) aim.current = undefined;
    const day = days.findLast(({ top }) => top <= offset + 1) ?? days[0];
    if (!day) return;
    const isAnother = day.key !== place.current.day;
    const isDown = offset > place.current.offset;
    place.current = { ...place.current, offset, day: day.key, within: offset - day.top };

    if (!byHand.current) return;
    onScrolling?.(isDown);
    if (isAnother) onScrollDateChange(day.date);
  };

  return (
    <ScrollView
      ref={list}
      stickyHeaderIndices={days.map((_, index) => 2 * index)}
      scrollEventThrottle={16}
      onScroll={onScroll}
      {...handScroll}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={styles.list}
      contentContainerStyle={{ paddingBottom: below }}
    >
      {days.flatMap((day) => [
        <DateSectionHeader key={day.key} date={day.date} height={headerHeight} />,
        <View key={`${day.key} rows`} style={{ height: day.height }}>
          {hasRows(day) && <DayRows rows={day.rows} {...rowOptions} />}
        </View>,
      ])}
    </ScrollView>
  );
}

const DayRows = memo(function DayRows({ rows, ...options }: EventRowOptions & Pick<ListedDay, 'rows'>) {
  return rows.map((row, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: occurrences of a series and the kinds of items share ids
    <ErrorBoundary key={`${row.event.id} ${index}`} fallback={() => null}>
      <EventListItem {...row} {...options} />
    </ErrorBoundary>
  ));
});

/** The room that the button over the list takes. */
const ADD_BUTTON = 88;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.paleBlueBackground, borderTopWidth: 1, borderColor: Colors.divider },
});
