import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../main/components/buttons/Touchable';
import { IconTolvix } from '../main/components/icons/glyphs';
import { ask } from '../main/navigation/ask';
import { useSelector } from '../main/store/hooks';
import { Colors, Fonts, Metrics } from '../main/theme';
import type { HospitalDashboardLayout } from './hospitalDashboard';
import { getHospitalDashboardLayout, getHospitalDashboardLayouts } from './hospitalDashboardState';

/** Names the layout shown, where a console has several, and leads to the others. */
export function HospitalDashboardLayoutSelect({ onChoose }: { onChoose: (layout: HospitalDashboardLayout) => void }) {
  const layouts = useSelector(getHospitalDashboardLayouts);
  const layout = useSelector(getHospitalDashboardLayout);
  if (layouts.length < 2) return null;
  const choose = async () => {
    const chosen = await ask('hospitalDashboardLayoutListing', undefined);
    if (chosen) onChoose(chosen);
  };
  return (
    <Touchable onPress={choose} style={styles.bar}>
      <Text numberOfLines={1} style={styles.label}>
        {layout?.label}
      </Text>
      <IconTolvix name="chevron_bold" size={Metrics.icons.xsmaller} color={Colors.linkBlue} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    minHeight: Metrics.button,
    paddingHorizontal: Metrics.xregularMargin,
    borderBottomWidth: 1,
    borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.1),
    backgroundColor: Colors.primary,
  },
  label: { ...Fonts.sub('medium'), flexShrink: 1, color: Colors.accent },
});
