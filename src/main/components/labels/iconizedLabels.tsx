import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { IconQuarrin, IconTolvix, type QuarrinGlyph, type TolvixGlyph } from '../icons/glyphs';

interface TolvaneIconizedLabelProps {
  icon: { name: TolvixGlyph; color?: string; size?: number; style?: StyleProp<TextStyle> };
  label?: { text: string; style?: StyleProp<TextStyle> };
  style?: StyleProp<ViewStyle>;
}

/** A text behind the pictogram that says the same. */
export function TolvaneIconizedLabel({ icon, label, style }: TolvaneIconizedLabelProps) {
  return (
    <View style={[styles.row, style]}>
      <IconTolvix
        name={icon.name}
        size={icon.size ?? Metrics.icons.small}
        color={icon.color ?? Colors.disabled}
        style={icon.style}
      />
      {label && <Text style={[styles.label, label.style]}>{label.text}</Text>}
    </View>
  );
}

interface IconizedLabelProps {
  icon: QuarrinGlyph;
  iconColor?: string;
  iconSize?: number;
  label: string;
  labelStyle?: StyleProp<TextStyle>;
}

/** The same with a glyph of the older font. */
export function IconizedLabel({
  icon,
  iconColor,
  iconSize = Metrics.icons.small,
  label,
  labelStyle,
}: IconizedLabelProps) {
  return (
    <View style={styles.row}>
      <IconQuarrin name={icon} color={iconColor} size={iconSize} />
      <Text style={[styles.olderLabel, labelStyle]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallMargin },
  label: { ...Fonts.sub(), color: Colors.disabled, flexShrink: 1 },
  olderLabel: { ...Fonts.small(), flexShrink: 1 },
});
