import type { Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { IconQuarrin, IconTolvix, type QuarrinGlyph, type TolvixGlyph } from '../icons/glyphs';

interface Props extends Omit<TextInputProps, 'style'> {
  ref?: Ref<TextInput>;
  icon?: QuarrinGlyph;
  tolvaneIcon?: TolvixGlyph;
  tintColor?: string;
  textColor?: string;
}

/** A text field on a coloured ground, behind its pictogram. */
export function IconTextField({
  ref,
  icon,
  tolvaneIcon,
  tintColor = Colors.primary,
  textColor = Colors.secondaryText,
  placeholderTextColor = Colors.secondaryText,
  ...field
}: Props) {
  return (
    <View style={styles.row}>
      {tolvaneIcon && <IconTolvix name={tolvaneIcon} size={18} color={tintColor} style={styles.icon} />}
      {icon && <IconQuarrin name={icon} size={24} color={tintColor} style={styles.icon} />}
      <TextInput
        {...field}
        ref={ref}
        placeholderTextColor={placeholderTextColor}
        style={[styles.text, { color: textColor }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: Metrics.button },
  icon: { padding: Metrics.smallMargin },
  text: { ...ApplicationStyles.bareInput, ...Fonts.sub(), flex: 1, alignSelf: 'stretch' },
});
