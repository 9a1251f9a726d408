import { type ReactNode, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { useAppearance } from './OverlayHost';

/** Rises from the bottom edge as its overlay appears, by its own height. */
export function Rising({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { progress } = useAppearance();
  // Out of sight until it is known.
  const [height, setHeight] = useState(2000);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[style, { transform: [{ translateY }] }]}
    >
      {children}
    </Animated.View>
  );
}
