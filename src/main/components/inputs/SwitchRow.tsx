import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Fonts, Metrics } from '../../theme';
import { Switch } from './Switch';

interface Props {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  /** It only shows how things are. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A line of a form that is on or off. */
export function SwitchRow({ label, value, onValueChange, disabled, style }: Props) {
  return (
    <View style={[styles.row, style]}>
      <Text style={[styles.label, value && styles.on]}>{label}</Text>
      <Switch label={label} value={value} disabled={disabled} onValueChange={onValueChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.listItem.normal,
    paddingHorizontal: Metrics.xregularMargin,
  },
  label: { ...Fonts.sub(), flex: 1, lineHeight: 22, paddingVertical: Metrics.smallMargin },
  on: { fontFamily: Fonts.type.medium },
});
