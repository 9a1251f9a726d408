import { type RefObject, useContext, useEffect, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { restingSince } from '../../navigation/afterTransition';
import { PlaceContext, SAME_PLACE, UNSEEN } from './place';

const none = { x: Number.NaN, y: Number.NaN, time: 0, control: {} as RefObject<number> };
let last = none;

/** For gestures: who has swiped since the last tap means the next one. */
export function forgetLastTap() {
  last = { ...none, time: performance.now() };
}

/** When the user last touched anything that answers. */
export const lastTapAt = () => last.time;

/** What changes right after a tap, that tap has changed: who picks one row after the other sees them close up. */
export const hasJustTapped = () => performance.now() - last.time < UNSEEN;

/** So long a press may have been on its way to a screen that has gone by itself, in milliseconds. */
const TOO_LATE = 1000;
let leftAt = Number.NEGATIVE_INFINITY;

/** For a screen that goes by itself: a press that was meant for it would reach what comes to lie there. */
export function ignoreLateTaps() {
  leftAt = performance.now();
}

/**
 * What a press does, unless it is an impatient second one: at the place of the last tap, it reaches something else than
 * that one did, because an overlay, a menu, a screen or a card has just come or gone there. Quick taps on a control that
 * stays all count. On what has just changed by itself no tap does: it was meant for something else.
 */
export function useTap(onPress?: ((event: GestureResponderEvent) => void) | null) {
  /** When it came. It may have been drawn long before. */
  const control = useRef(0);
  useEffect(() => {
    control.current = performance.now();
  }, []);
  const place = useContext(PlaceContext);
  return (event: GestureResponderEvent) => {
    // The keys of a browser press without a place.
    const { pageX: x = Number.NaN, pageY: y = Number.NaN } = event?.nativeEvent ?? {};
    const time = performance.now();
    if ((place && !place.isSeen()) || time - leftAt < TOO_LATE) return;
    if (last.control !== control && Math.hypot(x - last.x, y - last.y) < SAME_PLACE) {
      if (time - Math.max(last.time, control.current, restingSince()) < UNSEEN) return;
    }
    last = { x, y, time, control };
    onPress?.(event);
  };
}
