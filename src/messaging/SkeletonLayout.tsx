import type { ReactNode } from 'react';
import { type DimensionValue, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Placeholder } from '../main/components/rows/PlaceholderRows';
import { Colors, Metrics } from '../main/theme';

interface ShapeProps {
  width: DimensionValue;
  height?: number;
  /** Marks and times stand out a little. */
  dark?: boolean;
}

const Bar = ({ width, height = 10, dark }: ShapeProps) => (
  <View style={[styles.bar, dark && styles.dark, { width, height }]} />
);

const Circle = ({ size, dark }: { size: number; dark?: boolean }) => (
  <View style={[styles.bar, dark && styles.dark, { width: size, height: size, borderRadius: size / 2 }]} />
);

/** Lines between an avatar and the time and marks. */
function Row({ height, children }: { height: number; children: ReactNode }) {
  return (
    <View style={[styles.row, { height }]}>
      <Circle size={40} />
      <View style={styles.wide}>{children}</View>
      <View style={styles.end}>
        <Bar width={36} dark />
        <Circle size={14} />
      </View>
    </View>
  );
}

const ConversationRow = () => (
  <Row height={70}>
    <Bar width="70%" height={14} />
    <Bar width="90%" />
  </Row>
);

const MessageRow = () => (
  <Row height={75}>
    <Bar width="40%" />
    <Bar width="60%" height={14} />
    <Bar width="90%" />
  </Row>
);

const Bubble = ({ width }: { width: DimensionValue }) => <Bar width={width} height={36} />;

/** Bubbles of both sides, with a time between them. */
function ThreadPart() {
  return (
    <View style={styles.thread}>
      <View style={styles.centre}>
        <Bar width="20%" dark />
      </View>
      <View style={styles.said}>
        <Circle size={Metrics.avatar} />
        <View style={styles.wide}>
          <Bar width="45%" />
          <Bubble width="66%" />
          <Bubble width="33%" />
        </View>
      </View>
      <View style={styles.own}>
        <Bubble width="66%" />
      </View>
    </View>
  );
}

const lines = ['90%', '75%', '85%', '80%', '85%'] as const;

function MessagePart() {
  return (
    <View style={styles.post}>
      <View style={styles.said}>
        <Circle size={40} />
        <View style={styles.wide}>
          <Bar width="65%" />
          <Bar width="45%" />
          <Bar width="35%" />
        </View>
      </View>
      <Bar width="35%" />
      {lines.map((width, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change
        <Bar key={index} width={width} />
      ))}
    </View>
  );
}

const presets = {
  conversationsListItem: { Part: ConversationRow, height: 70 },
  messagesListItem: { Part: MessageRow, height: 75 },
  conversationThread: { Part: ThreadPart, height: 200 },
  messagesThread: { Part: MessagePart, height: 210 },
};

export type SkeletonPreset = keyof typeof presets;

/** Stands in a list or a thread until its first page has come, in the shape of what is to come. */
export function SkeletonLayout({ preset }: { preset: SkeletonPreset }) {
  const { Part, height } = presets[preset];
  const count = Math.ceil(useWindowDimensions().height / height);
  const parts = Array.from({ length: count }, (_, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
    <Part key={index} />
  ));
  return (
    // A thread fills from below.
    <View style={[styles.screen, preset === 'conversationThread' && styles.fromBelow]}>
      <Placeholder>{parts}</Placeholder>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  fromBelow: { justifyContent: 'flex-end' },
  bar: { borderRadius: Metrics.radius.buttonCorners, backgroundColor: Colors.skeletonBackground },
  dark: { backgroundColor: Colors.skeletonBackgroundDark },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  wide: { flex: 1, gap: Metrics.smallerMargin },
  end: { alignItems: 'flex-end', gap: Metrics.smallMargin },
  thread: { height: 200, gap: Metrics.littleMargin, paddingHorizontal: Metrics.littleMargin },
  centre: { alignItems: 'center' },
  said: { flexDirection: 'row', gap: Metrics.smallerMargin },
  own: { alignItems: 'flex-end' },
  post: { height: 210, gap: Metrics.smallMargin, paddingHorizontal: Metrics.xregularMargin },
});
