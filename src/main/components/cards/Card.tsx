import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, Metrics } from '../../theme';

interface Props {
  /** One of several below each other: it stands apart from them and from the edges of the screen. */
  listed?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Texts keep to the margins by themselves; bands, lines and answers reach from edge to edge. */
  children: ReactNode;
}

/** White on the pale ground: a shift, a notification, a ticket. */
export function Card({ listed = false, style, children }: Props) {
  return <View style={[styles.card, listed && styles.listed, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', backgroundColor: Colors.primary, boxShadow: '0 1px 3px rgba(24, 33, 48, 0.25)' },
  listed: {
    marginTop: Metrics.smallerMargin,
    marginHorizontal: Metrics.smallerMargin,
    borderRadius: Metrics.radius.bubble,
  },
});
