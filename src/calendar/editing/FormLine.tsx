import { StyleSheet, View } from 'react-native';
import { Colors, Metrics } from '../../main/theme';

/** Parts two rows of a form, from where the texts behind the pictograms begin. */
export const FormLine = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  line: {
    height: 1,
    marginLeft: 2 * Metrics.xregularMargin + Metrics.icons.small,
    backgroundColor: Colors.hexToRGBA(Colors.royalBlue, 0.1),
  },
});
