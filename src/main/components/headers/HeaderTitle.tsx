import { StyleSheet, Text } from 'react-native';
import { Colors, Fonts } from '../../theme';

/** The name of the screen, on one line of its header. */
export function HeaderTitle({ text }: { text: string }) {
  return (
    <Text role="heading" numberOfLines={1} style={styles.title}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.sub('medium'), color: Colors.primary },
});
