import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { Metrics } from '../../theme';
import { useDebounced } from '../inputs/useDebounced';
import { useSnackBarRoom } from '../overlays/SnackBar';

interface Props {
  /** A hand scrolls down: what comes into view isn't covered. */
  away?: boolean;
  children: ReactNode;
}

/** Lies at the lower right of its screen, and rises above the snack bar. */
export function Floating({ away = false, children }: Props) {
  const snackBar = useSnackBarRoom();
  const makingRoom = useAnimatedStyle(() => ({
    transform: [
      { translateY: withTiming(-snackBar, { duration: 200 }) },
      { scale: withTiming(away ? 0 : 1, { duration: 200 }) },
    ],
  }));
  return <Animated.View style={[styles.corner, makingRoom]}>{children}</Animated.View>;
}

/** Whether the button is away, and what a list calls while a hand scrolls it down. */
export function useRoomForScrolling() {
  const [away, setAway] = useState(false);
  const comeBack = useDebounced(() => setAway(false), 600);
  const makeRoom = () => {
    setAway(true);
    comeBack();
  };
  return { away, makeRoom };
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', right: Metrics.regularMargin, bottom: Metrics.regularMargin },
});
