import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { Colors, Fonts, Metrics } from '../../../main/theme';

interface Props {
  label: string;
  /** What is chosen, in words. */
  value: string;
  /** Only with it can something else be chosen. */
  onPress?: () => void;
  before?: ReactNode;
  children: ReactNode;
}

/** A line of the form that is filled on another screen. All of it can be pressed, but for the buttons in it. */
export function ChoiceRow({ label, value, onPress, before, children }: Props) {
  return (
    <View style={styles.row}>
      {onPress && (
        <Touchable
          aria-label={`${label} ${value}`}
          onPress={onPress}
          style={StyleSheet.absoluteFill}
          pressedStyle={styles.pressed}
        />
      )}
      {before}
      <Text style={[styles.label, !before && styles.column]}>{label}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.littleMargin,
    minHeight: Metrics.listItem.normal,
    paddingHorizontal: Metrics.xregularMargin,
  },
  pressed: { backgroundColor: Colors.surface.highlighted },
  label: { ...Fonts.small(), color: Colors.onSurface.secondary, pointerEvents: 'none' },
  // "To" and "From" stand below each other; an answer has only one of them.
  column: { minWidth: Metrics.xxlargeMargin },
});
