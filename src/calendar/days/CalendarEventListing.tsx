import type { Moment } from 'moment-timezone';
import { memo, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native';
import { toDayString } from '../../i18n';
import { onHandScroll } from '../../main/platform/handScroll';
import { Colors, useScaledHeight } from '../../main/theme';
import type { Event } from '../../models/event';
import { DateSectionHeader } from './DateSectionHeader';
import { EventListItem, type EventRowOptions, isOverlapping } from './EventListItem';
import { type ListedDay, listDays, listedDayFor } from './listedDays';

interface Props extends EventRowOptions {
  /** Sorted by their start. */
  events: Event[];
  /** The day that stands at the top; absent while these are the items of another month. */
  currentDate?: Moment;
  /** The day that a hand has scrolled to the top. */
  onScrollDateChange: (date: Moment) => void;
  /** A hand scrolls. */
  onScrolling?: () => void;
}

/** A scroll has ended when nothing has moved for so long. */
const REST = 150;

/**
 * The items below the days on which they start. The list follows the selected day, and a hand that scrolls the list
 * selects the day that comes to its top.
 *
 * Only the days near the screen have their rows, the others keep the room for them.
 */
export function CalendarEventListing({ events, currentDate, onScrollDateChange, onScrolling, ...rowOptions }: Props) {
  const headerHeight = useScaledHeight(28);
  const rowHeight = useScaledHeight(56);
  const overlappingHeight = useScaledHeight(82);
  const heightOf = (event: Event) => (isOverlapping(event) ? overlappingHeight : rowHeight);
  const days = listDays(events, headerHeight, heightOf);

  const list = useRef<ScrollView>(null);
  const [height, setHeight] = useState(400);
  /** How far the list is scrolled, in halves of its height. */
  const [half, setHalf] = useState(0);
  const isNear = ({ top, height: rows }: ListedDay) =>
    top + headerHeight + rows > ((half - 1) * height) / 2 && top < ((half + 4) * height) / 2;

  /** The day at the top and how far it is scrolled away, which a new list keeps. */
  const at = useRef({ offset: 0, day: '', within: 0 });
  const hand = useRef({ holds: false, scrolls: false, rest: undefined as ReturnType<typeof setTimeout> | undefined });
  /** How often a hand has left the list to itself. */
  const [rests, setRests] = useState(0);

  const selected = currentDate && toDayString(currentDate);
  const follow = useEffectEvent(() => {
    const key = hand.current.scrolls ? at.current.day : selected;
    const day = key && listedDayFor(days, key);
    if (!day) return;
    const within = day.key === at.current.day ? Math.min(at.current.within, day.height) : 0;
    const offset = day.top + within;
    const isThere = offset === at.current.offset;
    at.current = { offset, day: day.key, within };
    if (isThere) return;
    setHalf(Math.floor((2 * offset) / height));
    list.current?.scrollTo({ y: offset, animated: false });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what the list follows
  useLayoutEffect(follow, [selected, events, height, rests]);

  const awaitRest = () => {
    clearTimeout(hand.current.rest);
    if (hand.current.holds) return;
    hand.current.rest = setTimeout(() => {
      hand.current.scrolls = false;
      setRests((count) => count + 1);
    }, REST);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const offset = nativeEvent.contentOffset.y;
    setHalf(Math.floor((2 * offset) / height));
    const day = days.findLast(({ top }) => top <= offset + 1) ?? days[0];
    if (!day) return;
    const isAnother = day.key !== at.current.day;
    at.current = { offset, day: day.key, within: offset - day.top };

    if (!hand.current.scrolls) return;
    awaitRest();
    onScrolling?.();
    if (isAnother) onScrollDateChange(day.date);
  };
  useEffect(() => () => clearTimeout(hand.current.rest), []);

  const last = days.at(-1);
  return (
    <ScrollView
      ref={list}
      stickyHeaderIndices={days.map((_, index) => 2 * index)}
      scrollEventThrottle={16}
      onScroll={onScroll}
      {...onHandScroll((holds) => {
        Object.assign(hand.current, { holds, scrolls: true });
        awaitRest();
      })}
      // Behind another screen the list has no height; nothing could be told from that.
      onLayout={({ nativeEvent }) => setHeight((known) => nativeEvent.layout.height || known)}
      style={styles.list}
      // The last day reaches the top too.
      contentContainerStyle={{ paddingBottom: Math.max(height - headerHeight - (last?.height ?? 0), ADD_BUTTON) }}
    >
      {days.flatMap((day) => [
        <DateSectionHeader key={day.key} date={day.date} height={headerHeight} />,
        <View key={`${day.key} rows`} style={{ height: day.height }}>
          {isNear(day) && <DayRows events={day.events} heightOf={heightOf} {...rowOptions} />}
        </View>,
      ])}
    </ScrollView>
  );
}

const DayRows = memo(function DayRows({
  events,
  heightOf,
  ...options
}: EventRowOptions & { events: Event[]; heightOf: (event: Event) => number }) {
  return events.map((event, index) => (
    // Occurrences of a series and the kinds of items share ids.
    // biome-ignore lint/suspicious/noArrayIndexKey: rows hold no state of their own
    <EventListItem key={index} event={event} height={heightOf(event)} {...options} />
  ));
});

/** The room that the button over the list takes. */
const ADD_BUTTON = 88;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.paleBlueBackground, borderTopWidth: 1, borderColor: Colors.divider },
});
