import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';

interface Props {
  children: string;
  color?: string;
  /** Among small texts, such as those of a thread. */
  small?: boolean;
}

/** Divides what stands above it from what stands below, and says what they have to do with each other. */
export function LinedText({ children, color = Colors.wood, small = false }: Props) {
  const line = <View style={[styles.line, { backgroundColor: color }]} />;
  return (
    <View style={styles.row}>
      {line}
      <Text style={[small ? Fonts.xsmall('medium') : Fonts.small('medium'), { color }]}>{children}</Text>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.littleMargin, paddingVertical: Metrics.smallMargin },
  line: { flex: 1, height: 1, opacity: 0.4 },
});
