import { StyleSheet, Text, View } from 'react-native';
import { HospitalDashboardRequirementTime } from '../../hospital_console/listing/HospitalDashboardRequirementTime';
import { t } from '../../i18n';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { NavigableListItem } from '../../main/components/rows/NavigableListItem';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Requirement } from '../../models/requirement';
import { RequirementAssignees } from './assignments/RequirementAssignees';
import { GroupCalendarFavoriteButton } from './favorites/GroupCalendarFavoriteButton';

interface Props {
  requirement: Requirement;
  /** That of the list, such as "2026-12-21", as the group calls it. */
  day: string;
  onPress: () => void;
  remoteTaskAvailable: boolean;
}

/** What a group needs, and who does it. */
export function RequirementListItem({ requirement, day, onPress, remoteTaskAvailable }: Props) {
  const [assignment] = requirement.hasSingleAssignment() ? requirement.assignments : [];
  return (
    <NavigableListItem
      hideArrow
      onPress={onPress}
      control={
        <View>
          <GroupCalendarFavoriteButton item={requirement} />
          {remoteTaskAvailable && requirement.hasRemoteAssignments() && (
            <IconTolvix
              name="house"
              accessibilityLabel={t('trades.remote')}
              size={Metrics.icons.tiny}
              color={Colors.wood}
              style={styles.house}
            />
          )}
        </View>
      }
      style={styles.row}
    >
      <HospitalDashboardRequirementTime
        startTime={assignment?.startTime ?? requirement.startTime}
        endTime={assignment?.endTime ?? requirement.endTime}
        sameTimeAsAssignment={!assignment || assignment.hasSameTimesAs(requirement)}
        day={day}
      />
      <View style={styles.column}>
        <Text numberOfLines={2} style={styles.name}>
          {requirement.name}
        </Text>
        <RequirementAssignees assignments={requirement.assignments} />
      </View>
      {!!(assignment?.annotation || assignment?.comment || assignment?.note) && (
        <View style={styles.box}>
          {!!assignment.annotation && (
            <Text numberOfLines={1} style={styles.annotation}>
              {assignment.annotation}
            </Text>
          )}
          {!!(assignment.comment || assignment.note) && (
            <IconTolvix name="comment" size={Metrics.icons.tiny} color={Colors.wood} />
          )}
        </View>
      )}
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  row: { gap: Metrics.littleMargin, paddingLeft: Metrics.tightMargin, paddingRight: 0 },
  column: { flex: 1, gap: Metrics.smallerMargin },
  name: { ...Fonts.sub('medium'), lineHeight: 20 },
  box: { alignItems: 'center', gap: Metrics.tightMargin, maxWidth: 80 },
  annotation: Fonts.xsmall(),
  house: { alignSelf: 'center' },
});
