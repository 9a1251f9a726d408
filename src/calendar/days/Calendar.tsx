import moment, { type Moment } from 'moment-timezone';
import { type ReactNode, type Ref, useDeferredValue, useImperativeHandle, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t, toDayString } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { useToday } from '../../main/components/dates/clock';
import { ignoreClickAfterDrag } from '../../main/platform/dragEnd';
import { Colors } from '../../main/theme';
import { CalendarHeader, HEADER_HEIGHT } from './CalendarHeader';
import { CalendarPage } from './CalendarPage';
import type { EventsPerDay } from './dayMarks';
import { Pager } from './Pager';
import { dayAfterTurning, type Period, pageOf, WEEKS_OF_MONTH } from './periods';

export interface CalendarRef {
  switchToWeekMode: () => void;
}

interface Props {
  selectedDate: Moment;
  onDateSelected: (date: Moment) => void;
  eventsPerDay?: EventsPerDay;
  showWeekInitially?: boolean;
  /** The user can't change between month and week. */
  toggleDisabled?: boolean;
  /** A day that is tapped in a month leaves only its week. */
  toggleWeekOnDateSelect?: boolean;
  /** The start of today where the days are those of another place. */
  today?: Moment;
  /** How much of what stands below can't be pressed. The handle of the month takes it, to be large enough for a finger. */
  roomForHandle?: number;
  ref?: Ref<CalendarRef>;
  /** What stands below. It slides over the month until only a week is left. */
  children?: ReactNode;
}

const noMarks: EventsPerDay = {};
const HANDLE = 16;
const FOLDING = { duration: 220, easing: Easing.out(Easing.cubic) };

/** A month that folds to a week. Who draws it holds the selected day. */
export function Calendar({
  selectedDate,
  onDateSelected,
  eventsPerDay = noMarks,
  showWeekInitially = false,
  toggleDisabled = false,
  toggleWeekOnDateSelect = false,
  today: todayElsewhere,
  roomForHandle = 0,
  ref,
  children,
}: Props) {
  const { width, height } = useWindowDimensions();
  // On a short phone something of what stands below must be seen.
  const rowHeight = Math.round(Math.min(width / 8, (height * 0.38) / WEEKS_OF_MONTH));
  const foldedAway = rowHeight * (WEEKS_OF_MONTH - 1);

  const [showWeek, setShowWeek] = useState(showWeekInitially);
  const [folding, setFolding] = useState(false);
  /** From 0, a month, to 1, a week. */
  const fold = useSharedValue(showWeekInitially ? 1 : 0);

  const show = (week: boolean) => {
    setShowWeek(week);
    setFolding(true);
    fold.set(withTiming(week ? 1 : 0, FOLDING, (finished) => finished && scheduleOnRN(setFolding, false)));
  };
  const switchToWeekMode = () => {
    if (!showWeek) show(true);
  };
  useImperativeHandle(ref, () => ({ switchToWeekMode }));

  const begin = () => {
    ignoreClickAfterDrag();
    setFolding(true);
  };
  const start = useSharedValue(0);
  const foldByHand = () =>
    Gesture.Pan()
      .enabled(!toggleDisabled)
      .activeOffsetY([-10, 10])
      .failOffsetX([-10, 10])
      .onStart(() => {
        start.set(fold.get());
        scheduleOnRN(begin);
      })
      .onUpdate(({ translationY }) => {
        fold.set(Math.min(Math.max(start.get() - translationY / foldedAway, 0), 1));
      })
      .onEnd(({ velocityY }) => {
        const moved = fold.get() - start.get() - velocityY / foldedAway / 4;
        scheduleOnRN(show, Math.abs(moved) > 0.3 ? moved > 0 : start.get() > 0.5);
      });

  const weekOfMonth = pageOf(selectedDate, 'week') - pageOf(selectedDate.clone().startOf('month'), 'week');
  const slidingMonth = useAnimatedStyle(() => ({
    transform: [{ translateY: -fold.get() * weekOfMonth * rowHeight }],
  }));
  const slidingRest = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - fold.get()) * foldedAway }] }));

  const ownToday = useToday();
  const today = todayElsewhere ?? ownToday;
  const turn = (by: 1 | -1) => onDateSelected(dayAfterTurning(selectedDate, showWeek ? 'week' : 'month', by, today));
  const pressDay = (day: string) => {
    onDateSelected(moment(day));
    if (toggleWeekOnDateSelect) switchToWeekMode();
  };
  // The pages that aren't seen are drawn when there is time, so that folding needn't wait for them.
  const later = useDeferredValue(toggleDisabled ? undefined : selectedDate, undefined);
  const pages = (period: Period) => {
    const isSeen = period === (showWeek && !folding ? 'week' : 'month');
    const date = isSeen ? selectedDate : later;
    if (!date) return null;
    const shown = pageOf(date, period);
    return (
      <Pager
        page={shown}
        hidden={!isSeen}
        width={width}
        onTurn={turn}
        renderPage={(page) => (
          <CalendarPage
            page={page}
            period={period}
            today={toDayString(today)}
            selected={page === shown ? toDayString(date) : undefined}
            eventsPerDay={eventsPerDay}
            rowHeight={rowHeight}
            onDayPress={pressDay}
          />
        )}
      />
    );
  };

  return (
    <View style={styles.room}>
      <GestureDetector gesture={foldByHand()}>
        <View style={{ height: HEADER_HEIGHT + rowHeight * WEEKS_OF_MONTH }}>
          <CalendarHeader
            date={selectedDate}
            showWeek={showWeek}
            onTurn={turn}
            onTitlePress={toggleDisabled ? undefined : () => show(!showWeek)}
          />
          <View style={styles.days}>
            <Animated.View style={[StyleSheet.absoluteFill, slidingMonth]}>{pages('month')}</Animated.View>
            {pages('week')}
          </View>
        </View>
      </GestureDetector>
      <Animated.View
        style={[
          styles.rest,
          // While it slides it reaches below the screen.
          { top: HEADER_HEIGHT + rowHeight, bottom: showWeek || folding ? 0 : foldedAway },
          slidingRest,
        ]}
      >
        {!toggleDisabled && (
          <GestureDetector gesture={foldByHand()}>
            <Touchable
              aria-label={t(showWeek ? 'spoken.showMonth' : 'spoken.showWeek')}
              aria-expanded={!showWeek}
              onPress={() => show(!showWeek)}
              style={[styles.handle, { height: HANDLE + roomForHandle, marginBottom: -roomForHandle }]}
            >
              <View style={styles.grip} />
            </Touchable>
          </GestureDetector>
        )}
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, overflow: 'hidden', backgroundColor: Colors.primary },
  days: { position: 'absolute', top: HEADER_HEIGHT, left: 0, right: 0, bottom: 0 },
  rest: { position: 'absolute', left: 0, right: 0, overflow: 'hidden', backgroundColor: Colors.primary },
  handle: { zIndex: 1, alignItems: 'center' },
  grip: { width: 36, height: 4, marginTop: (HANDLE - 4) / 2, borderRadius: 2, backgroundColor: Colors.boldGrey },
});
