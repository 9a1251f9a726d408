import { StyleSheet, Text, View } from 'react-native';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../../../main/theme';

interface Props {
  /** The absence can't be asked for in this form; otherwise somebody has to approve it. */
  isError: boolean;
  title: string;
  subtitle: string;
}

/** Says what stands in the way of an absence. */
export function AbsenceNotice({ isError, title, subtitle }: Props) {
  const color = isError ? Colors.redOrange : Colors.paleTigerOrange;
  return (
    <View role="alert" style={[styles.notice, { borderLeftColor: color }]}>
      <IconTolvix name={isError ? 'error_full' : 'warning_full'} size={Metrics.icons.small} color={color} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: 56,
    paddingVertical: Metrics.smallerMargin,
    paddingLeft: Metrics.littleMargin,
    paddingRight: Metrics.xregularMargin,
    borderLeftWidth: Metrics.border.small,
    backgroundColor: Colors.primary,
  },
  texts: { flex: 1 },
  title: { ...Fonts.small('medium'), lineHeight: 20 },
  subtitle: { ...Fonts.small(), color: Colors.onSurface.secondary, lineHeight: 20 },
});
