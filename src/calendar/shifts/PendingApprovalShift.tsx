import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Card } from '../../main/components/cards/Card';
import { StateBand } from '../../main/components/cards/StateBand';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import type { Schedule } from '../../models/trades/schedule';
import { ShiftDetailInformation } from './detail/ShiftDetailInformation';

/** A task that the user asked to take or to leave, until an administrator decides. */
export function PendingApprovalShift({ event }: { event: Schedule }) {
  return (
    <>
      <ScrollView style={styles.area}>
        <Card>
          <ShiftDetailInformation shift={event} showAssignedTo={false} />
        </Card>
      </ScrollView>
      <View style={styles.footer}>
        <StateBand color="paleTigerOrange" text={t('calendar.event.awaitingApproval')} />
        <Text style={styles.explanation}>
          {t(event.isUnassigned() ? 'calendar.event.removeTaskInProgress' : 'calendar.event.addTaskInProgress')}
        </Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  footer: { backgroundColor: Colors.primary, ...ApplicationStyles.shadow.top },
  explanation: { ...Fonts.small(), lineHeight: 20, textAlign: 'center', padding: Metrics.xregularMargin },
});
