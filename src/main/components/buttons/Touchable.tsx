import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useTap } from './useTap';

export interface TouchableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** How it looks under the finger; it fades without one. */
  pressedStyle?: StyleProp<ViewStyle>;
}

/** What every control is made of: a button to screen readers, and seen to be pressed at once. */
export function Touchable({ style, pressedStyle = styles.faded, onPress, ...rest }: TouchableProps) {
  return (
    <Pressable
      role="button"
      {...rest}
      onPress={useTap(onPress)}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({
  faded: { opacity: 0.5 },
});
