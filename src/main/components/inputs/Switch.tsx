import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../platform/system';
import { Colors, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';

interface Props {
  value: boolean;
  onValueChange: (value: boolean) => void;
  /** What it turns on, for those who can't see the words beside it. */
  label: string;
  disabled?: boolean;
  /** The rest of its row, which a thumb finds more easily. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const TRACK = { width: 40, height: 16 };
const THUMB = Metrics.icons.small;

/** On or off, at once. */
export function Switch({ value, onValueChange, label, disabled = false, children, style }: Props) {
  const [position] = useState(() => new Animated.Value(value ? 1 : 0));
  useEffect(() => {
    Animated.timing(position, { toValue: value ? 1 : 0, duration: 150, useNativeDriver }).start();
  }, [value, position]);

  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [0, TRACK.width - THUMB] });
  const on = disabled ? Colors.disabledSwitch.thumb : Colors.brightGreen;
  return (
    <Touchable
      role="switch"
      aria-checked={value}
      aria-label={label}
      disabled={disabled}
      onPress={() => onValueChange(!value)}
      style={style}
      pressedStyle={null}
    >
      {children}
      <View style={styles.area}>
        <View style={[styles.track, value && { backgroundColor: Colors.disabledSwitch.slide }]} />
        <Animated.View style={[styles.thumb, value && { backgroundColor: on }, { transform: [{ translateX }] }]} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { width: TRACK.width, height: Metrics.button, justifyContent: 'center' },
  track: { ...TRACK, borderRadius: TRACK.height / 2, backgroundColor: Colors.boldGrey },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    backgroundColor: Colors.primary,
    boxShadow: '0 1px 3px rgba(24, 33, 48, 0.4)',
  },
});
