import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics, useScaledHeight } from '../../theme';

interface Props {
  notificationsCount?: number;
  /** For a badge with a count. */
  style?: StyleProp<ViewStyle>;
  /** For the dot that says only that there is something new. */
  emptyStyle?: StyleProp<ViewStyle>;
}

/** The orange disc at the corner of what holds something new: its count, or a mere dot when that is 0. */
export function Badge({ notificationsCount = 0, style, emptyStyle }: Props) {
  const hasCount = notificationsCount > 0;
  const size = useScaledHeight(hasCount ? Metrics.icons.smaller + 1 : Metrics.icons.hairline);
  return (
    <View
      style={[
        styles.disc,
        { width: size, height: size, borderRadius: size / 2 },
        hasCount ? style : [styles.dot, emptyStyle],
      ]}
    >
      {hasCount && <Text style={styles.count}>{notificationsCount > 9 ? '•' : notificationsCount}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    top: Metrics.tinyMargin,
    right: 0,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.foxOrange,
  },
  dot: { right: Metrics.hairlineMargin },
  count: { ...Fonts.xxsmall('medium'), color: Colors.secondaryText, lineHeight: 13 },
});
