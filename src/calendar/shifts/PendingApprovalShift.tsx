import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import type { Schedule } from '../../models/trades/schedule';
import { EventDetailInformation } from '../personal/details/EventDetailInformation';
import { EventStatus } from '../personal/details/EventStatus';
import { PendingAssignment } from '../personal/pendingAssignment';

/** A task that the user asked to take or to leave, until an administrator decides. */
export function PendingApprovalShift({ event }: { event: Schedule }) {
  return (
    <>
      <ScrollView style={styles.area} contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Text style={styles.name}>{event.name}</Text>
          <EventDetailInformation event={event} />
        </View>
      </ScrollView>
      <EventStatus pending />
      <Text style={styles.explanation}>
        {t(
          event instanceof PendingAssignment
            ? 'calendar.event.addTaskInProgress'
            : 'calendar.event.removeTaskInProgress',
        )}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  content: { padding: Metrics.smallMargin },
  card: {
    gap: Metrics.smallMargin,
    padding: Metrics.xregularMargin,
    borderRadius: Metrics.radius.buttonCorners,
    backgroundColor: Colors.primary,
    ...ApplicationStyles.shadow.basic,
  },
  name: { ...Fonts.sub('medium'), lineHeight: 22 },
  explanation: { ...Fonts.small(), lineHeight: 20, textAlign: 'center', padding: Metrics.xregularMargin },
});
