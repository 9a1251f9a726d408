import { StyleSheet, View } from 'react-native';
import { Placeholder } from '../../main/components/rows/PlaceholderRows';
import { Colors, Metrics } from '../../main/theme';

const lines = [3, 2, 4] as const;

/** Sections to come, as high as they will be. Most lists begin with a title above the first one. */
export const ListingPlaceholder = () => (
  <Placeholder>
    <View style={styles.band} />
    {lines.map((count, place) => (
      <View key={count} style={[styles.section, place > 0 && styles.later]}>
        <View style={[styles.text, styles.title]} />
        {Array.from({ length: count }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
          <View key={index} style={styles.line}>
            <View style={[styles.text, styles.time]} />
            <View style={styles.avatar} />
            <View style={[styles.text, { width: index % 2 ? '35%' : '48%' }]} />
          </View>
        ))}
      </View>
    ))}
  </Placeholder>
);

const styles = StyleSheet.create({
  band: { height: 28, marginTop: Metrics.littleMargin, backgroundColor: Colors.skeletonBackground },
  section: {
    borderLeftWidth: Metrics.border.small,
    borderColor: Colors.skeletonBackground,
    backgroundColor: Colors.primary,
  },
  later: { marginTop: Metrics.littleMargin },
  text: { height: 12, borderRadius: Metrics.radius.buttonCorners, backgroundColor: Colors.skeletonBackground },
  title: { width: '40%', marginVertical: 21, marginLeft: Metrics.littleMargin },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    gap: Metrics.littleMargin,
    paddingLeft: Metrics.littleMargin,
  },
  time: { width: 36 },
  avatar: {
    width: Metrics.icons.medium,
    height: Metrics.icons.medium,
    borderRadius: Metrics.icons.medium / 2,
    backgroundColor: Colors.skeletonBackground,
  },
});
