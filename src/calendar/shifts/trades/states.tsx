import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n';
import { StateBand } from '../../../main/components/cards/StateBand';
import { Fonts, Metrics } from '../../../main/theme';

// Where a trade stands: whoever opens it sees at once who must act next.

export const WaitingForYou = () => <StateBand color="paleTigerOrange" text={t('trades.waitingForYourResponse')} />;
export const WaitingForOther = () => <StateBand color="paleTigerOrange" text={t('trades.waitingForAResponse')} />;
export const Accepted = () => <StateBand color="paleGreen" icon="check_circle_full" text={t('trades.offerAccepted')} />;

/** Somebody has proposed a shift in return. */
export const Propositions = ({ count }: { count: number }) => (
  <StateBand
    color="paleGreen"
    text={count === 1 ? t('trades.waitingPropositionReceived') : t('trades.manyWaitingPropositionReceived', { count })}
  />
);

export function ShiftTradeAdminPendingBanner() {
  return (
    <>
      <StateBand color="paleTigerOrange" text={t('trades.waitingForAdminApprobation')} />
      <Text style={styles.explanation}>{t('trades.waitingForAdminApprobationDetails')}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  explanation: { ...Fonts.small(), lineHeight: 20, textAlign: 'center', padding: Metrics.littleMargin },
});
