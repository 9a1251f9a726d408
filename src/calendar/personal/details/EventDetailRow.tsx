import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconQuarrin, IconTolvix, type TolvixGlyph } from '../../../main/components/icons/glyphs';
import { Colors, Metrics } from '../../../main/theme';

interface Props {
  icon: TolvixGlyph;
  iconSize?: number;
  /** Ends in an arrow. */
  navigable?: boolean;
  children: ReactNode;
}

/** One thing that a detail tells, behind its pictogram. The texts of all rows stand on one edge. */
export function EventDetailRow({ icon, iconSize = Metrics.icons.small, navigable = false, children }: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <IconTolvix name={icon} size={iconSize} color={Colors.wood} />
      </View>
      <View style={styles.column}>{children}</View>
      {navigable && (
        <View style={styles.icon}>
          <IconQuarrin name="arrow_10x18" size={Metrics.icons.tiny} color={Colors.nightSky} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Metrics.xregularMargin,
    paddingVertical: Metrics.littleMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  // As high as the first line beside it.
  icon: { width: Metrics.icons.small, height: 24, alignItems: 'center', justifyContent: 'center' },
  column: { flex: 1 },
});
