import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../main/theme';

interface Props {
  title?: string;
  value?: string;
  /** Of the value: blue for what a tap changes. */
  color?: string;
  /** At the end of the row: a tag, or the pen that opens the editor. */
  children?: ReactNode;
}

/** One thing that is known of the user, below its name. */
export const DetailRow = ({ title, value, color, children }: Props) => (
  <View style={styles.row}>
    <View style={styles.column}>
      {title && <Text style={styles.title}>{title}</Text>}
      <Text style={[Fonts.sub(), color && { color }]}>{value}</Text>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallMargin,
    minHeight: Metrics.listItem.large,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  column: { flex: 1, gap: Metrics.hairlineMargin },
  title: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
});
