import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Colors, Metrics } from '../../theme';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { Touchable, type TouchableProps } from './Touchable';

interface GlyphButtonProps extends Omit<TouchableProps, 'children'> {
  name: TolvixGlyph;
  /** What the pictogram means, for those who can't see it. */
  label: string;
  size?: number;
  color?: string;
  glyphStyle?: StyleProp<TextStyle>;
  /** Laid over the glyph, such as a count. */
  children?: ReactNode;
}

/** A pictogram that can be pressed, with room for a finger around it. */
export function GlyphButton({
  name,
  label,
  size = Metrics.icons.small,
  color = Colors.primary,
  glyphStyle,
  style,
  children,
  ...rest
}: GlyphButtonProps) {
  return (
    <Touchable aria-label={label} {...rest} style={[styles.area, style]}>
      <IconTolvix name={name} size={size} color={color} style={glyphStyle} />
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { minWidth: Metrics.button, minHeight: Metrics.button, alignItems: 'center', justifyContent: 'center' },
});
