import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ignoreClickAfterDrag } from '../../platform/dragEnd';
import { Colors } from '../../theme';
import { forgetLastTap } from '../buttons/useTap';

const COLLAPSE = 300;
const collapsing = { transitionProperty: 'height', transitionDuration: COLLAPSE } as const;
const SPRING = { mass: 2, stiffness: 700, damping: 75, overshootClamping: true };

/** Closes the row that is open in some list. Only one is. */
let closeOpenRow: (() => void) | undefined;

function closeOthers(close: () => void) {
  if (closeOpenRow !== close) closeOpenRow?.();
  closeOpenRow = close;
}

function forget(close: () => void) {
  if (closeOpenRow === close) closeOpenRow = undefined;
}

interface Props {
  height: number;
  /** How far the row opens: as wide as its actions. */
  openWidth: number;
  /**
   * What lies behind the row. `remove` lets the row collapse and then does what takes it out of the list. When that is
   * refused, or undone later, the row has its height again.
   */
  renderActions: (row: { close: () => void; remove: (action: () => Promise<unknown>) => void }) => ReactNode;
  /** The row itself, and what a tap on it does: one that is open only closes. */
  children: (onPress: (action: () => void) => void) => ReactNode;
}

/**
 * A row that is swiped to the left to reach what can be done with it. Lists give it the id of its thing as `key`, and draw
 * many at once: what only an open row needs is there while it is open.
 */
export function SwipeRow({ height, openWidth, renderActions, children }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const [isGone, setIsGone] = useState(false);
  /** How far the row has moved, and where it was when the finger came. */
  const offset = useSharedValue(0);
  const start = useSharedValue(0);

  const moveTo = (place: number, velocity: number) => {
    'worklet';
    const settle = (finished?: boolean) => {
      'worklet';
      if (finished && place === 0) scheduleOnRN(setIsOpen, false);
    };
    offset.set(withSpring(place, { ...SPRING, velocity }, settle));
  };
  const [close] = useState(() => () => moveTo(0, 0));
  useEffect(() => () => forget(close), [close]);

  /** A tap on any row closes the one that is open, which does nothing else. */
  const press = (action: () => void) => {
    closeOpenRow?.();
    if (!isOpen) action();
  };

  const remove = async (action: () => Promise<unknown>) => {
    close();
    setIsGone(true);
    await new Promise((resolve) => setTimeout(resolve, COLLAPSE));
    await action();
    setIsGone(false);
  };

  const begin = () => {
    ignoreClickAfterDrag();
    forgetLastTap();
    closeOthers(close);
    setIsOpen(true);
  };
  const swipe = Gesture.Pan()
    // Only to the left, and back again.
    .activeOffsetX([-10, isOpen ? 10 : Number.MAX_SAFE_INTEGER])
    .onStart(() => {
      start.set(offset.get());
      scheduleOnRN(begin);
    })
    .onUpdate(({ translationX }) => {
      const place = Math.min(start.get() + translationX, 0);
      // Beyond its actions it follows the finger unwillingly.
      offset.set(place < -openWidth ? -openWidth + (place + openWidth) / 8 : place);
    })
    .onEnd(({ translationX, velocityX }) => {
      const moved = translationX + velocityX / 20;
      const opens = start.get() < 0 ? moved < openWidth / 3 : moved < -openWidth / 3;
      moveTo(opens ? -openWidth : 0, velocityX);
    });
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <Animated.View style={[styles.row, isGone && collapsing, { height: isGone ? 0 : height }]}>
        {isOpen && (
          <View style={[styles.actions, { width: openWidth, height }]}>{renderActions({ close, remove })}</View>
        )}
        <Animated.View style={[styles.visible, { height }, sliding]}>{children(press)}</Animated.View>
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  actions: { position: 'absolute', right: 0 },
  visible: { backgroundColor: Colors.primary, borderBottomWidth: 1, borderColor: Colors.divider },
});
