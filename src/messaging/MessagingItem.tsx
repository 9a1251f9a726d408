import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../main/components/buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../main/components/icons/glyphs';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { RowText } from '../main/components/rows/RowText';
import { Colors, Fonts, Metrics } from '../main/theme';

interface Props {
  icon: TolvixGlyph;
  iconColor?: string;
  label: string;
  description?: string;
  onPress?: () => void;
  /** A second thing to do, at the end of the row. */
  rightText?: string;
  rightOnPress?: () => void;
}

/** A row of settings: what it is about, and what can be done with it. */
export function MessagingItem({
  icon,
  iconColor = Colors.wood,
  label,
  description,
  onPress,
  rightText,
  rightOnPress,
}: Props) {
  const control = rightText && rightOnPress && (
    <Touchable onPress={rightOnPress} style={styles.control}>
      <Text style={styles.controlText}>{rightText}</Text>
    </Touchable>
  );
  return (
    <NavigableListItem hideArrow onPress={onPress} control={control}>
      <IconTolvix name={icon} size={Metrics.icons.small} color={iconColor} />
      <RowText title={label} subtitle={description} />
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  control: { minHeight: Metrics.button, justifyContent: 'center', paddingHorizontal: Metrics.littleMargin },
  controlText: { ...Fonts.small('medium'), color: Colors.linkBlue },
});
