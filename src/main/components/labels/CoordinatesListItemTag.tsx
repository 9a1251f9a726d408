import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';

interface Props {
  tag: string;
  backgroundColor?: string;
  tagStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Says of a phone number who sees it. */
export function CoordinatesListItemTag({ tag, backgroundColor = Colors.wood, tagStyle, textStyle }: Props) {
  return (
    <View style={[styles.tag, { backgroundColor }, tagStyle]}>
      <Text style={[styles.text, textStyle]}>{tag}</Text>
    </View>
  );
}

/** The same for a number that only some see. */
export const PrivateTag = (props: Pick<Props, 'tag' | 'tagStyle'>) => (
  <CoordinatesListItemTag {...props} backgroundColor={Colors.paleTigerOrange} textStyle={styles.onLight} />
);

const styles = StyleSheet.create({
  tag: {
    marginBottom: Metrics.tightMargin,
    paddingHorizontal: Metrics.tinyMargin,
    paddingVertical: Metrics.hairlineMargin,
    borderRadius: Metrics.radius.small,
  },
  text: { ...Fonts.xsmall(), color: Colors.primary },
  onLight: { color: Colors.blackNight },
});
