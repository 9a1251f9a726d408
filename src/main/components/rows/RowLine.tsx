import { StyleSheet, View } from 'react-native';
import { Colors } from '../../theme';

/** Between rows with avatars; begins where their texts do. */
export const RowLine = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  line: { height: 1, marginLeft: 72, backgroundColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
});
