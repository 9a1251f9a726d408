import { type ReactNode, startTransition, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { forgetLastTap } from '../../main/components/buttons/useTap';
import { ignoreClickAfterDrag } from '../../main/platform/dragEnd';
import { Layer } from '../../main/platform/Layer';
import { clipped } from '../../main/platform/system';

interface Props {
  /** The number of the page shown. */
  page: number;
  /** How many pages there are, counted from 0; absent where they have no end. */
  count?: number;
  hidden?: boolean;
  width: number;
  renderPage: (page: number) => ReactNode;
  /** The finger has turned the page. */
  onTurn: (by: 1 | -1) => void;
}

const TURNING = { duration: 220, easing: Easing.out(Easing.cubic) };

/** Pages side by side. Only the one shown and its neighbours exist. */
export function Pager({ page, count, hidden = false, width, renderPage, onTurn }: Props) {
  const first = count === undefined ? Number.NEGATIVE_INFINITY : 0;
  const last = count === undefined ? Number.POSITIVE_INFINITY : count - 1;
  /** Where the pages stand, and where they are going. */
  const position = useSharedValue(page);
  const aim = useSharedValue(page);

  useLayoutEffect(() => {
    if (aim.get() === page) return;
    const isFar = Math.abs(page - position.get()) > 1.5;
    aim.set(page);
    position.set(isFar ? page : withTiming(page, TURNING));
  }, [page, aim, position]);

  /** The page whose neighbours are there: they are drawn when nothing moves any more, or a finger comes for them. */
  const [settled, setSettled] = useState<number>();
  useEffect(() => {
    const rest = setTimeout(() => startTransition(() => setSettled(page)), TURNING.duration);
    return () => clearTimeout(rest);
  }, [page]);

  const begin = () => {
    ignoreClickAfterDrag();
    setSettled(page);
  };
  const turnTo = (by: 1 | -1) => {
    forgetLastTap();
    onTurn(by);
  };
  const start = useSharedValue(page);
  const turn = Gesture.Pan()
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onStart(() => {
      scheduleOnRN(begin);
      start.set(position.get());
    })
    .onUpdate(({ translationX }) => {
      const reached = start.get() - translationX / width;
      position.set(Math.min(Math.max(reached, aim.get() - 1, first), aim.get() + 1, last));
    })
    .onEnd(({ velocityX }) => {
      const moved = position.get() - aim.get() - velocityX / width / 4;
      const by = moved > 0 ? 1 : -1;
      const next = aim.get() + by;
      if (Math.abs(moved) > 0.3 && next >= first && next <= last) {
        aim.set(next);
        scheduleOnRN(turnTo, by);
      }
      position.set(withTiming(aim.get(), TURNING));
    });

  const pages = new Set(settled === undefined ? [page] : [settled - 1, settled, settled + 1, page]);
  return (
    <GestureDetector gesture={turn}>
      <View style={[StyleSheet.absoluteFill, clipped, hidden && styles.hidden]}>
        {[...pages].map((number) => (
          <Place key={number} number={number} position={position} width={width} hidden={number !== page}>
            {renderPage(number)}
          </Place>
        ))}
      </View>
    </GestureDetector>
  );
}

interface PlaceProps {
  number: number;
  position: SharedValue<number>;
  width: number;
  hidden: boolean;
  children: ReactNode;
}

/** Moves each page by itself: outside the bounds of a view that moved with them, no touch would reach them. */
function Place({ number, position, width, hidden, children }: PlaceProps) {
  const moving = useAnimatedStyle(() => ({ transform: [{ translateX: (number - position.get()) * width }] }));
  return (
    <Animated.View aria-hidden={hidden} style={[styles.page, { width }, moving]}>
      <Layer covered={hidden} style={null}>
        {children}
      </Layer>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  page: { position: 'absolute', top: 0, left: 0 },
  hidden: { display: 'none' },
});
