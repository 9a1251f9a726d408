import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Touchable } from './Touchable';

interface Props {
  icon: { name: TolvixGlyph; color?: string; size?: number; style?: StyleProp<TextStyle> };
  text: { title: string; color?: string; style?: StyleProp<TextStyle> };
  disabled?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A choice of a menu: what it does, behind its pictogram. */
export function IconTextButton({ icon, text, disabled, onPress, style }: Props) {
  const width = icon.size ? icon.size + Metrics.icons.little : Metrics.icons.medium;
  return (
    <Touchable disabled={disabled} onPress={onPress} style={[styles.row, style]}>
      <View style={[styles.icon, { width }]}>
        <IconTolvix
          name={icon.name}
          size={icon.size ?? Metrics.icons.small}
          color={icon.color ?? Colors.disabled}
          style={icon.style}
        />
      </View>
      <Text numberOfLines={1} style={[styles.title, text.color !== undefined && { color: text.color }, text.style]}>
        {text.title}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: Metrics.button },
  icon: { alignItems: 'center' },
  title: { ...Fonts.sub(), color: Colors.disabled, flexShrink: 1, paddingHorizontal: Metrics.largeMargin },
});
