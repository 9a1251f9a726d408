import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../../../main/theme';

interface Props {
  comment: string;
  /** Of the bubble; the card of who wrote it lies on the other side. */
  position?: 'top' | 'bottom';
}

/** What somebody wrote about a trade. Its square corner points at their card. */
export function CommentBubble({ comment, position = 'bottom' }: Props) {
  return (
    <View style={[styles.bubble, styles[position]]}>
      <Text selectable style={styles.text}>
        {comment}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: 32,
    marginHorizontal: Metrics.xregularMargin,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
    borderRadius: 20,
    backgroundColor: Colors.hexToRGBA(Colors.accent, 0.1),
  },
  top: { borderBottomLeftRadius: 0, marginTop: Metrics.largeMargin, marginBottom: -Metrics.tightMargin },
  bottom: {
    borderTopLeftRadius: 0,
    marginTop: Metrics.tightMargin,
    borderTopRightRadius: 32,
    borderBottomRightRadius: 32,
  },
  text: { ...Fonts.xsmall(), lineHeight: 18 },
});
