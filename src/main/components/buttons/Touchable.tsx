import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { buttonState, type ControlState, ignoreRelease } from '../../platform/controls';
import { useTap } from './useTap';

export interface TouchableProps extends Omit<PressableProps, 'style'>, ControlState {
  style?: StyleProp<ViewStyle>;
  /** How it looks under the finger; it fades without one. */
  pressedStyle?: StyleProp<ViewStyle>;
}

/** What every control is made of: a button to screen readers, and seen to be pressed at once. */
export function Touchable({
  style,
  pressedStyle = styles.faded,
  onPress,
  onLongPress,
  role = 'button',
  ...rest
}: TouchableProps) {
  const longPress = (event: GestureResponderEvent) => {
    ignoreRelease();
    onLongPress?.(event);
  };
  return (
    <Pressable
      role={role}
      {...rest}
      {...(role === 'button' && buttonState(rest))}
      onPress={useTap(onPress)}
      onLongPress={onLongPress && longPress}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({
  faded: { opacity: 0.5 },
});
