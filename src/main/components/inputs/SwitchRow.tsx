import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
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
export const SwitchRow = ({ style, ...row }: Props) => (
  <Switch {...row} style={[styles.row, style]}>
    <Text style={[styles.label, row.value && styles.on]}>{row.label}</Text>
  </Switch>
);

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
