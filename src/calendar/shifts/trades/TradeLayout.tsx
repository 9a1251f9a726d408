import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ApplicationStyles, Colors, Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { AddOffer } from './AddOffer';

interface Props {
  shift: Schedule;
  /** What is waited for, and below it what can be done. */
  footer?: ReactNode;
  /** Then there can be one more, until one is accepted. */
  isOfferedInManyWays?: boolean;
  children: ReactNode;
}

/** A trade: what is given and what comes in return scrolls, the answers stay below it. */
export function TradeLayout({ shift, footer, isOfferedInManyWays, children }: Props) {
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <AddOffer shift={shift} isAlwaysPossible={isOfferedInManyWays} />
        {children}
      </ScrollView>
      {footer && <View style={styles.footer}>{footer}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingBottom: Metrics.largerMargin },
  footer: { backgroundColor: Colors.primary, ...ApplicationStyles.shadow.top },
});
