import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { system } from '../../../main/platform/system';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { TradeFormNavBar, useFormTitle } from './TradeFormNavBar';

interface Props {
  /** Absent while a shift is being offered: then it says how. */
  title?: string;
  /** What the form is for, at the end of its header. */
  button: ReactNode;
  children: ReactNode;
}

/** A screen on which a trade is written: white blocks below the header, which sends them. */
export function TradeFormScreen({ title, button, children }: Props) {
  const ownTitle = useFormTitle();
  return (
    <KeyboardAwareView>
      <TradeFormNavBar title={title} rightSection={button} />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen} contentContainerStyle={styles.blocks}>
        {system === 'ios' && (
          <Text role="heading" style={styles.title}>
            {title ?? ownTitle}
          </Text>
        )}
        {children}
      </ScrollView>
    </KeyboardAwareView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { gap: Metrics.littleMargin, paddingBottom: Metrics.largerMargin },
  title: { ...Fonts.big('medium'), paddingHorizontal: Metrics.xregularMargin, paddingTop: Metrics.xregularMargin },
});
