import { StyleSheet, View } from 'react-native';
import { Placeholder } from '../../main/components/rows/PlaceholderRows';
import { Colors, Metrics } from '../../main/theme';

const lines = [3, 2, 4] as const;

/** Sections to come. */
export const ListingPlaceholder = () => (
  <Placeholder>
    {lines.map((count) => (
      <View key={count} style={styles.section}>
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
  section: {
    marginTop: Metrics.littleMargin,
    borderLeftWidth: Metrics.border.small,
    borderColor: Colors.skeletonBackground,
    backgroundColor: Colors.primary,
  },
  text: { height: 12, borderRadius: Metrics.radius.buttonCorners, backgroundColor: Colors.skeletonBackground },
  title: { width: '40%', marginVertical: 19, marginLeft: Metrics.littleMargin },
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
