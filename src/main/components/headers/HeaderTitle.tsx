import { StyleSheet, Text } from 'react-native';
import { Colors, Fonts } from '../../theme';

/** The name of the screen, on one line of its header unless a long button beside it leaves too little room. */
export function HeaderTitle({ text, lines = 1 }: { text: string; lines?: number }) {
  return (
    <Text role="heading" numberOfLines={lines} style={styles.title}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.sub('medium'), color: Colors.primary },
});
