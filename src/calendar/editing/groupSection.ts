import { StyleSheet } from 'react-native';
import { Colors, Metrics } from '../../main/theme';

/** A part of a form that concerns one group, with the group's colour at its side. */
export const groupSection = StyleSheet.create({
  section: { borderLeftWidth: Metrics.border.small, backgroundColor: Colors.primary },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.listItem.normal,
    paddingLeft: Metrics.littleMargin,
    paddingRight: Metrics.xregularMargin,
  },
});
