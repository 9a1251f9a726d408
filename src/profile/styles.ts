import { StyleSheet } from 'react-native';
import { Colors, Metrics } from '../main/theme';

/** White blocks on the pale ground. */
export const profileStyles = StyleSheet.create({
  page: { backgroundColor: Colors.paleBlueBackground },
  blocks: { gap: Metrics.littleMargin, paddingVertical: Metrics.littleMargin },
  block: { backgroundColor: Colors.primary },
});
