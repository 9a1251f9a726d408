import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';

interface Props {
  notificationsCount?: number;
  /** For a badge with a count. */
  style?: StyleProp<ViewStyle>;
  /** For the dot that says only that there is something new. */
  emptyStyle?: StyleProp<ViewStyle>;
}

/**
 * The orange disc at the corner of what holds something new: its count, or a mere dot when that is 0. Like the pictogram
 * that it lies on, it keeps its size whatever the size of texts.
 */
export function Badge({ notificationsCount = 0, style, emptyStyle }: Props) {
  if (notificationsCount <= 0) return <View style={[styles.disc, styles.dot, emptyStyle]} />;
  const isMany = notificationsCount > 9;
  return (
    <View style={[styles.disc, style]}>
      <Text aria-label={`${notificationsCount}`} allowFontScaling={false} style={[styles.count, isMany && styles.many]}>
        {isMany ? '•' : notificationsCount}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    top: Metrics.tinyMargin,
    right: 0,
    zIndex: 1,
    width: Metrics.icons.smaller + 1,
    height: Metrics.icons.smaller + 1,
    borderRadius: Metrics.icons.smaller,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.foxOrange,
  },
  dot: { right: Metrics.hairlineMargin, width: Metrics.icons.hairline, height: Metrics.icons.hairline },
  count: { ...Fonts.xxsmall('medium'), color: Colors.secondaryText, lineHeight: 13 },
  many: { fontSize: 18 },
});
