import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { IconTolvix, type TolvixGlyph } from '../../main/components/icons/glyphs';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { TEXT_EDGE } from './FormLine';

interface Props {
  icon?: TolvixGlyph;
  /** Belongs to a row above: the text stands where its text does. */
  inset?: boolean;
  text: string;
  /** Nothing is chosen yet: the text invites to do so. */
  isEmpty?: boolean;
  disabled?: boolean;
  onPress: () => void;
  /** A button of its own at the end of the row. */
  control?: ReactNode;
}

/** A line of a form that is filled on another screen. */
export function FormRow({ icon, inset = false, text, isEmpty = false, disabled = false, onPress, control }: Props) {
  return (
    <NavigableListItem
      disabled={disabled}
      hideArrow={isEmpty || !!control}
      onPress={onPress}
      control={control}
      style={[styles.row, inset && styles.inset]}
    >
      {icon && <IconTolvix name={icon} size={Metrics.icons.small} color={Colors.wood} />}
      <Text style={[styles.text, isEmpty && styles.invitation]}>{text}</Text>
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'flex-start' },
  inset: { paddingLeft: TEXT_EDGE },
  text: { ...Fonts.sub(), flex: 1, lineHeight: 22 },
  invitation: { color: Colors.linkBlue },
});
