import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../main/theme';

interface Props {
  title?: string;
  /** A text, or the field that holds it. */
  value?: ReactNode;
  /** Of the value: blue for what a tap changes. */
  color?: string;
  /** Says how it stands with it. */
  tag?: ReactNode;
  /** At the end of the row: a glyph, or the pen that opens the editor. */
  children?: ReactNode;
}

/** One thing that is known of the user, below its name, whether it is read, written or chosen. */
export const DetailRow = ({ title, value, color, tag, children }: Props) => (
  <View style={styles.row}>
    <View style={styles.column}>
      {title && <Text style={styles.title}>{title}</Text>}
      {typeof value === 'object' ? value : <Text style={[styles.value, color && { color }]}>{value}</Text>}
    </View>
    {tag}
    {children && <View style={styles.end}>{children}</View>}
  </View>
);

const LINE = 22;

/** A text field in place of the value: as large as a finger needs, and no higher than a line to what lies around it. */
export const fieldInRow = {
  ...Fonts.sub(),
  minHeight: Metrics.button,
  marginVertical: (LINE - Metrics.button) / 2,
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallMargin,
    minHeight: Metrics.listItem.large,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  column: { flex: 1 },
  title: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  value: { ...Fonts.sub(), lineHeight: LINE },
  // Glyphs stand below each other, and below the one in the header, whatever room they have for a finger.
  end: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: Metrics.button,
    marginRight: -11,
  },
});
