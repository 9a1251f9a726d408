import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ReanimatedSwipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import Animated from 'react-native-reanimated';
import { ignoreClickAfterDrag } from '../../platform/dragEnd';
import { Colors } from '../../theme';

const COLLAPSE = 300;
const collapsing = { transitionProperty: 'height', transitionDuration: COLLAPSE } as const;

/** Closes the row that is open in some list. Only one is. */
let closeOpenRow: (() => void) | undefined;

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

/** A row that is swiped to the left to reach what can be done with it. Lists give it the id of its thing as `key`. */
export function SwipeRow({ height, openWidth, renderActions, children }: Props) {
  const swipeable = useRef<SwipeableMethods>(null);
  const [isOpen, setIsOpen] = useState(false);
  const [isGone, setIsGone] = useState(false);

  const [close] = useState(() => () => swipeable.current?.close());
  useEffect(
    () => () => {
      if (closeOpenRow === close) closeOpenRow = undefined;
    },
    [close],
  );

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

  return (
    <Animated.View style={[styles.row, collapsing, { height: isGone ? 0 : height }]}>
      <ReanimatedSwipeable
        ref={swipeable}
        rightThreshold={openWidth / 3}
        overshootFriction={8}
        // Only to the left, and back again.
        dragOffsetFromLeftEdge={isOpen ? 10 : Number.MAX_SAFE_INTEGER}
        onSwipeableOpenStartDrag={() => {
          ignoreClickAfterDrag();
          if (closeOpenRow !== close) closeOpenRow?.();
          closeOpenRow = close;
          setIsOpen(true);
        }}
        onSwipeableCloseStartDrag={ignoreClickAfterDrag}
        onSwipeableClose={() => setIsOpen(false)}
        renderRightActions={() => (
          <View style={{ width: openWidth, height }}>{isOpen && renderActions({ close, remove })}</View>
        )}
      >
        <View style={[styles.visible, { height }]}>{children(press)}</View>
      </ReanimatedSwipeable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  visible: { backgroundColor: Colors.primary, borderBottomWidth: 1, borderColor: Colors.divider },
});
