import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';

interface Props {
  /** A text, or one with parts that look otherwise. */
  title: ReactNode;
  /** Beside the title, such as a tag. */
  besideTitle?: ReactNode;
  subtitle?: ReactNode;
  disabled?: boolean;
  /** Further lines. */
  children?: ReactNode;
}

/** What a row says after its avatar: a name, and quieter below it what helps to tell it from others. */
export function RowText({ title, besideTitle, subtitle, disabled = false, children }: Props) {
  return (
    <View style={styles.column}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.title, disabled && styles.disabled]}>
          {title}
        </Text>
        {besideTitle}
      </View>
      {!!subtitle && (
        <Text numberOfLines={1} style={[styles.subtitle, disabled && styles.disabled]}>
          {subtitle}
        </Text>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, gap: Metrics.hairlineMargin },
  line: { flexDirection: 'row', alignItems: 'center' },
  title: { ...Fonts.sub(), flexShrink: 1 },
  subtitle: { ...Fonts.small(), color: Colors.onSurface.secondary },
  disabled: { color: Colors.disabledText },
});
