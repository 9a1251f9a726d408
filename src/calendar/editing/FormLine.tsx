import { StyleSheet, View } from 'react-native';
import { Colors, Metrics } from '../../main/theme';

/** Where texts begin behind pictograms. */
export const TEXT_EDGE = 2 * Metrics.xregularMargin + Metrics.icons.small;

/** Parts two rows of a form, from where their texts begin: behind pictograms, if there are any. */
export const FormLine = ({ hasIcons = true }: { hasIcons?: boolean }) => (
  <View style={[styles.line, !hasIcons && styles.atMargin]} />
);

const styles = StyleSheet.create({
  line: {
    height: 1,
    marginLeft: TEXT_EDGE,
    backgroundColor: Colors.hexToRGBA(Colors.royalBlue, 0.1),
  },
  atMargin: { marginLeft: Metrics.xregularMargin },
});
