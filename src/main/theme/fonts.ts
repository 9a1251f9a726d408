import { Colors } from './colors';

/** The four faces of the application, by the family name under which each is loaded. */
const families = {
  bold: 'Roboto-Bold',
  medium: 'Roboto-Medium',
  regular: 'Roboto-Regular',
  italic: 'Roboto-Italic',
};

export type FontWeight = keyof typeof families;

const textStyle =
  (fontSize: number, color = Colors.primaryText) =>
  (weight: FontWeight = 'regular') => ({ color, fontFamily: families[weight], fontSize });

/** Text styles by size: `Fonts.small('medium')`. */
export const Fonts = {
  type: families,
  huge: textStyle(30),
  main: textStyle(24),
  secondary: textStyle(20, Colors.secondaryText),
  big: textStyle(18),
  sub: textStyle(16),
  small: textStyle(14),
  xsmall: textStyle(12),
  xxsmall: textStyle(10),
  xxxsmall: textStyle(8),
};
