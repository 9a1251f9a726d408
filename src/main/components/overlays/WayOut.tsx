import { useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { isWaitingHere } from '../../rest/changes';
import { signals } from '../../rest/events';
import { Colors, Fonts, Metrics } from '../../theme';
import { Button } from '../buttons/Button';

/** What is covered must not be touched, but nobody has to stay for what only waits for its turn. */
export function WayOut({ leave }: { leave: () => void }) {
  const canLeave = useSyncExternalStore((change) => signals.on('waiting', change), isWaitingHere);
  if (!canLeave) return null;
  return (
    <View style={styles.wayOut}>
      <Text style={styles.explanation}>{t('error.sentLater')}</Text>
      <Button theme="blue" text={t('spoken.back')} onPress={leave} />
    </View>
  );
}

const styles = StyleSheet.create({
  wayOut: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    gap: Metrics.littleMargin,
    padding: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  explanation: { ...Fonts.sub(), textAlign: 'center' },
});
