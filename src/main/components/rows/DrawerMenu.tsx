import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors, Fonts, Metrics } from '../../theme';

/** The menu that is drawn out at the side of a tab, below its name. */
export function DrawerMenu({ title, children }: { title: string; children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.menu}>
      <View style={[styles.header, { paddingTop: top }]}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      </View>
      <ScrollView>{children}</ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  menu: { flex: 1, backgroundColor: Colors.primary },
  header: { backgroundColor: Colors.wood },
  title: {
    ...Fonts.sub('medium'),
    color: Colors.secondaryText,
    lineHeight: Metrics.navBarHeight,
    paddingHorizontal: Metrics.largeMargin,
  },
});
