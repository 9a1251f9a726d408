import type { ColorValue, TextProps } from 'react-native';
import { Text } from 'react-native';
import { QuarrinGlyphMap } from '../../assets/fonts/quarrinGlyphs';
import { TolvixGlyphMap } from '../../assets/fonts/tolvixGlyphs';

export type TolvixGlyph = keyof typeof TolvixGlyphMap;
export type QuarrinGlyph = keyof typeof QuarrinGlyphMap;

type Drawing = Omit<TextProps, 'children'> & { size?: number; color?: ColorValue };

/** A glyph of the product's icon font. */
export function IconTolvix({ name, ...drawing }: Drawing & { name: TolvixGlyph }) {
  return <Glyph family="tolvix" codePoint={TolvixGlyphMap[name]} {...drawing} />;
}

/** A glyph of the older icon font, which a handful of places still use. */
export function IconQuarrin({ name, ...drawing }: Drawing & { name: QuarrinGlyph }) {
  return <Glyph family="quarrin" codePoint={QuarrinGlyphMap[name]} {...drawing} />;
}

/**
 * A glyph mostly stands beside the text that says the same, so screen readers pass over it unless it has an
 * `accessibilityLabel`.
 */
function Glyph({
  family,
  codePoint,
  size = 12,
  color,
  style,
  ...rest
}: Drawing & { family: string; codePoint: number }) {
  return (
    <Text
      allowFontScaling={false}
      aria-hidden={rest.accessibilityLabel === undefined}
      {...rest}
      style={[
        { fontSize: size, lineHeight: size, color },
        style,
        { fontFamily: family, fontWeight: 'normal', fontStyle: 'normal' },
      ]}
    >
      {String.fromCharCode(codePoint)}
    </Text>
  );
}
