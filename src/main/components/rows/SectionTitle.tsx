/*
 * A one-line heading of level two, indented by the same `xregularMargin` as the rows in this
 * folder.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';

/** Heads the rows below it, on the same edge. */
export function SectionTitle({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  // The caller's `style` comes last and so wins over the defaults, padding and background
  // included.
  return (
    <Text role="heading" aria-level={2} numberOfLines={1} style={[styles.title, style]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  title: {
    ...Fonts.small('medium'),
    color: Colors.onSurface.secondary,
    paddingHorizontal: Metrics.xregularMargin,
    paddingTop: Metrics.xregularMargin,
    paddingBottom: Metrics.tightMargin,
    backgroundColor: Colors.primary,
  },
});
