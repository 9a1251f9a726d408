import { type ReactNode, useDeferredValue, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

interface Props {
  /** The number of the page shown. */
  page: number;
  width: number;
  renderPage: (page: number) => ReactNode;
  /** The finger has turned the page. */
  onTurn: (by: 1 | -1) => void;
}

const TURNING = { duration: 220, easing: Easing.out(Easing.cubic) };

/** Pages side by side without an end. Only the one shown and its neighbours exist. */
export function Pager({ page, width, renderPage, onTurn }: Props) {
  const [first] = useState(page);
  /** Where the pages stand, and where they are going. */
  const position = useSharedValue(page);
  const aim = useSharedValue(page);

  useLayoutEffect(() => {
    if (aim.get() === page) return;
    const isFar = Math.abs(page - position.get()) > 1.5;
    aim.set(page);
    position.set(isFar ? page : withTiming(page, TURNING));
  }, [page, aim, position]);

  const start = useSharedValue(page);
  const turn = Gesture.Pan()
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onStart(() => {
      start.set(position.get());
    })
    .onUpdate(({ translationX }) => {
      const reached = start.get() - translationX / width;
      position.set(Math.min(Math.max(reached, aim.get() - 1), aim.get() + 1));
    })
    .onEnd(({ velocityX }) => {
      const by = Math.round(position.get() - velocityX / width / 4 - aim.get());
      if (by > 0) scheduleOnRN(onTurn, 1);
      if (by < 0) scheduleOnRN(onTurn, -1);
      aim.set(aim.get() + Math.sign(by));
      position.set(withTiming(aim.get(), TURNING));
    });

  const row = useAnimatedStyle(() => ({ transform: [{ translateX: (first - position.get()) * width }] }));

  // The page that was asked for comes first; those beside it are drawn when there is time.
  const settled = useDeferredValue<number | undefined>(page, undefined);
  const pages = new Set(settled === undefined ? [page] : [settled - 1, settled, settled + 1, page]);
  return (
    <GestureDetector gesture={turn}>
      <Animated.View style={[StyleSheet.absoluteFill, row]}>
        {[...pages].map((number) => (
          <View
            key={number}
            aria-hidden={number !== page}
            style={[styles.page, { width, left: (number - first) * width }]}
          >
            {renderPage(number)}
          </View>
        ))}
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ page: { position: 'absolute', top: 0 } });
