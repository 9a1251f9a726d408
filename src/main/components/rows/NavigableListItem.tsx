import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { useThrottledTap } from '../buttons/useThrottledTap';
import { IconQuarrin } from '../icons/glyphs';
import { CheckBox } from '../pickers/Selector';

interface Props {
  children: ReactNode;
  /** On all sides; without one the row's content keeps to the margins of the screen. */
  margin?: number;
  /** Without it the row is no button, and only shows something. */
  onPress?: () => void;
  onLongPress?: () => void;
  /** Leads nowhere, and shows no arrow. */
  disabled?: boolean;
  hideArrow?: boolean;
  arrowColor?: string;
  arrowStyle?: StyleProp<TextStyle>;
  unread?: boolean;
  /** Present for a row that is chosen among others, in place of one that opens something. */
  checked?: boolean;
  /** A button of its own at the end of the row: buttons can't stand in each other. */
  control?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The second half of a double tap mustn't take back the choice that the first has made. */
const DOUBLE_TAP = 400;

/** A row of a list that opens something. */
export function NavigableListItem({
  children,
  margin,
  onPress,
  onLongPress,
  disabled = false,
  hideArrow = false,
  arrowColor = Colors.nightSky,
  arrowStyle,
  unread = false,
  checked,
  control,
  style,
}: Props) {
  const isChoice = checked !== undefined;
  const press = useThrottledTap(onPress, isChoice ? DOUBLE_TAP : undefined);
  const rowStyle = [
    styles.row,
    margin !== undefined && { padding: margin },
    control ? styles.wide : undefined,
    style,
    unread && styles.unread,
  ];
  const row = onPress ? (
    <Touchable
      role={isChoice ? 'checkbox' : 'button'}
      aria-checked={checked}
      disabled={disabled}
      onPress={press}
      onLongPress={onLongPress}
      style={rowStyle}
      pressedStyle={styles.pressed}
    >
      {children}
      {!disabled && !hideArrow && !isChoice && (
        <IconQuarrin
          name="arrow_10x18"
          color={arrowColor}
          size={Metrics.icons.tiny}
          style={[styles.arrow, arrowStyle]}
        />
      )}
      {isChoice && <CheckBox selected={checked} disabled={disabled} />}
    </Touchable>
  ) : (
    <View style={rowStyle}>{children}</View>
  );
  if (!control) return row;
  return (
    <View style={styles.withControl}>
      {row}
      {control}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: Metrics.listItem.normal,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Metrics.xregularMargin,
    paddingVertical: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  withControl: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: Metrics.tightMargin,
    backgroundColor: Colors.primary,
  },
  wide: { flex: 1 },
  unread: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.07) },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.14) },
  arrow: { marginLeft: Metrics.tightMargin },
});
