/*
 * Pulsing grey shapes that hold the place of content still being loaded. `Placeholder` owns one
 * looping opacity and lays it over whatever it wraps, and `PlaceholderRows` fills it with rows of
 * a circle and two bars, so that a whole list fades in step on a single animation.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../../platform/system';
import { Colors, Metrics } from '../../theme';

interface Props {
  count?: number;
  /** Diameter of the circles that stand for avatars; 0 for rows without. */
  avatarSize?: number;
  /** Below a `SectionTitle`. */
  hasTitle?: boolean;
}

/** Shapes of what is being loaded. */
export function Placeholder({ children }: { children: ReactNode }) {
  // Made once per mount by the lazy initialiser. Later renders get the same value, so the effect
  // below doesn't run again and restart the loop.
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    // One breath is two legs of 700 ms, 1 to 0.5 and back, and ends where it began, so the loop
    // repeats without a jump.
    const breathe = (toValue: number) => Animated.timing(opacity, { toValue, duration: 700, useNativeDriver });
    const animation = Animated.loop(Animated.sequence([breathe(0.5), breathe(1)]));
    animation.start();
    // A loop has no end of its own: without this it would go on after the shapes are gone.
    return () => animation.stop();
  }, [opacity]);
  return (
    <Animated.View role="progressbar" aria-busy style={{ opacity }}>
      {children}
    </Animated.View>
  );
}

/** Stands in a list until its first rows have been loaded, in their shape. */
export function PlaceholderRows({ count = 8, avatarSize = 40, hasTitle = false }: Props) {
  // Titles alternate in width, 60% for row 0 and 45% for row 1.
  return (
    <Placeholder>
      {hasTitle && <View style={[styles.shape, styles.sectionTitle]} />}
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
        <View key={index} style={styles.row}>
          {avatarSize > 0 && (
            <View style={[styles.shape, { width: avatarSize, height: avatarSize, borderRadius: avatarSize / 2 }]} />
          )}
          <View style={styles.texts}>
            <View style={[styles.shape, styles.title, { width: index % 2 ? '45%' : '60%' }]} />
            <View style={[styles.shape, styles.subtitle]} />
          </View>
        </View>
      ))}
    </Placeholder>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: 60,
    paddingVertical: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  sectionTitle: { width: 12, height: 12, marginTop: 17, marginBottom: 7, marginLeft: Metrics.xregularMargin },
  texts: { flex: 1, gap: Metrics.smallerMargin },
  shape: { borderRadius: Metrics.radius.buttonCorners, backgroundColor: Colors.skeletonBackground },
  title: { height: 14 },
  subtitle: { width: '30%', height: 10 },
});
