import { createContext, type RefObject, useContext, useEffect, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { restingSince } from '../../navigation/afterTransition';

/** Sooner than this nobody has seen what now lies under the finger. */
const UNSEEN = 400;
/** Two taps of a thumb at one place lie as far apart as this. */
const SAME_PLACE = 16;

/** When the things around a control came to lie where they are, for those that make room for each other. */
export const SettledContext = createContext({ current: Number.NEGATIVE_INFINITY });

/**
 * For that context: when something else came to lie where controls had been. A tap meant for the ones must not reach the
 * others. The text names all that is shown; it is empty as long as that is nothing.
 */
export function useSettledAt(shown: string) {
  const settledAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    if (!shown) return;
    return () => {
      settledAt.current = performance.now();
    };
  }, [shown]);
  return settledAt;
}

const none = { x: Number.NaN, y: Number.NaN, time: 0, control: {} as RefObject<number> };
let last = none;

/** For gestures: who has swiped since the last tap means the next one. */
export function forgetLastTap() {
  last = none;
}

/** When the user last touched anything that answers. */
export const lastTapAt = () => last.time;

/**
 * What a press does, unless it is an impatient second one: at the place of the last tap, it reaches something else than
 * that one did, because an overlay, a menu, a screen or a card has just come or gone there. Quick taps on a control that
 * stays all count. Among things that have just moved no tap does: it was meant for another one.
 */
export function useTap(onPress?: ((event: GestureResponderEvent) => void) | null) {
  /** When it came. It may have been drawn long before. */
  const control = useRef(0);
  useEffect(() => {
    control.current = performance.now();
  }, []);
  const settled = useContext(SettledContext);
  return (event: GestureResponderEvent) => {
    // The keys of a browser press without a place.
    const { pageX: x = Number.NaN, pageY: y = Number.NaN } = event?.nativeEvent ?? {};
    const time = performance.now();
    if (time - settled.current < UNSEEN) return;
    if (last.control !== control && Math.hypot(x - last.x, y - last.y) < SAME_PLACE) {
      if (time - Math.max(last.time, control.current, restingSince()) < UNSEEN) return;
    }
    last = { x, y, time, control };
    onPress?.(event);
  };
}
