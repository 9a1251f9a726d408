import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Colors, Metrics } from '../../theme';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Touchable } from './Touchable';
import { useThrottledTap } from './useThrottledTap';

interface Props {
  icon?: { name: TolvixGlyph; color?: string; size?: number };
  /** In place of an icon. */
  children?: ReactNode;
  /** What the button does, for those who can't see it. */
  label?: string;
  color?: string;
  disabled?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A round button that floats above its screen; disabled, a badge. */
export function CircleButton({ icon, children, label, color = Colors.wood, disabled = false, onPress, style }: Props) {
  return (
    <Touchable
      aria-label={label}
      disabled={disabled}
      onPress={useThrottledTap(onPress)}
      style={[styles.circle, !disabled && styles.touchable, style, { backgroundColor: color }]}
    >
      {icon ? (
        <IconTolvix name={icon.name} size={icon.size ?? Metrics.icons.small} color={icon.color ?? Colors.nightSky} />
      ) : (
        children
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    padding: Metrics.smallMargin,
    borderRadius: Metrics.radius.circle,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
    zIndex: Metrics.elevation.large,
  },
  touchable: { minWidth: Metrics.button, minHeight: Metrics.button },
});
