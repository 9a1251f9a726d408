import { StyleSheet, Text, View } from 'react-native';
import { Fonts, Metrics } from '../../theme';
import { Switch } from './Switch';

interface Props {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
}

/** A line of a form that is on or off. */
export function SwitchRow({ label, value, onValueChange }: Props) {
  return (
    <View style={styles.row}>
      <Text style={[styles.label, value && styles.on]}>{label}</Text>
      <Switch label={label} value={value} onValueChange={onValueChange} />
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
  label: { ...Fonts.sub(), flex: 1, lineHeight: 22 },
  on: { fontFamily: Fonts.type.medium },
});
