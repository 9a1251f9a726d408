import { type ColorValue, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix } from '../icons/glyphs';

const SIZE = Metrics.icons.little;

interface SelectorProps {
  selected: boolean;
  /** Several can be selected: a square with a check mark instead of a circle with a dot. */
  multiple?: boolean;
  color: ColorValue;
}

/** Says whether an option is selected; the row that holds it takes the taps. */
export function Selector({ selected, multiple = false, color }: SelectorProps) {
  const shape = { borderColor: color, borderRadius: multiple ? Metrics.radius.buttonCorners : SIZE / 2 };
  return (
    <View aria-hidden style={[styles.outline, shape, selected && multiple && { backgroundColor: color }]}>
      {selected && multiple && <IconTolvix name="check_bold" size={12} color={Colors.primary} />}
      {selected && !multiple && <View style={[styles.dot, { backgroundColor: color }]} />}
    </View>
  );
}

interface CheckBoxProps {
  selected: boolean;
  label?: string;
  disabled?: boolean;
  disabledColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
}

/** A check box with its label, drawn only: the row that holds it takes the taps. */
export function CheckBox({ selected, label, disabled, disabledColor = Colors.disabled, style }: CheckBoxProps) {
  const color = disabled ? disabledColor : Colors.linkBlue;
  return (
    <View style={[styles.row, { pointerEvents: 'none' }, style]}>
      <Selector multiple selected={selected} color={color} />
      {label && <Text style={[Fonts.sub(), styles.text, { color }]}>{label}</Text>}
    </View>
  );
}

interface RadioButtonProps {
  selected: boolean;
  onPress: () => void;
  text?: string;
  /** Coloured also when it isn't selected. */
  coloredOuter?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function RadioButton({ selected, onPress, text, coloredOuter, style }: RadioButtonProps) {
  return (
    <Touchable
      role="radio"
      aria-checked={selected}
      aria-label={text}
      onPress={onPress}
      style={[styles.row, styles.touchable, style]}
    >
      <Selector
        selected={selected}
        color={selected || coloredOuter ? Colors.linkBlue : Colors.hexToRGBA(Colors.nightSky, 0.5)}
      />
      {text && <Text style={[Fonts.sub(), styles.text]}>{text}</Text>}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  outline: { width: SIZE, height: SIZE, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  dot: { width: SIZE / 2, height: SIZE / 2, borderRadius: SIZE / 4 },
  row: { flexDirection: 'row', alignItems: 'center' },
  touchable: { minHeight: Metrics.button, minWidth: Metrics.button },
  text: { flexShrink: 1, paddingLeft: Metrics.littleMargin },
});
