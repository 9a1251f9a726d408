import { StyleSheet, Text, View } from 'react-native';
import { DateTimeIntervalInformation } from '../../main/components/dates/intervals';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Requirement } from '../../models/requirement';

/** What somebody is on duty for, and when by the clock of the hospital. */
export function RequirementDetailInformation({ requirement, title }: { requirement: Requirement; title: string }) {
  const { startTime, endTime, description } = requirement;
  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {startTime && endTime && <DateTimeIntervalInformation startTime={startTime} endTime={endTime} />}
      {!!description && (
        <View style={styles.row}>
          <IconTolvix name="legend" size={Metrics.icons.tiny} color={Colors.wood} />
          <Text style={styles.text}>{description}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: Metrics.smallerMargin, padding: Metrics.xregularMargin },
  title: { ...Fonts.big('medium'), color: Colors.nightSky },
  row: { flexDirection: 'row', gap: Metrics.smallerMargin },
  text: { ...Fonts.small(), flex: 1, lineHeight: 20 },
});
