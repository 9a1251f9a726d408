import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../../i18n';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { getRemoteTaskAvailable } from '../../../main/session/products';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Assignment } from '../../../models/assignment';
import type { Requirement } from '../../../models/requirement';
import { EventDetailInformation } from '../../personal/details/EventDetailInformation';
import { ColleagueRow } from '../../shifts/detail/ColleagueRow';
import { AccountDetail } from '../assignments/AccountDetail';
import { AssignmentSorter } from '../assignments/AssignmentSorter';
import { GroupDetailNavBar } from '../GroupCalendarNavBar';
import { GroupCalendarDetailHeader } from './GroupCalendarDetailHeader';
import { useShownRequirement } from './useShownRequirement';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    /** The day is that of the list in which it was tapped. */
    requirementDetail: { requirement: Requirement; day: string; favoritable: boolean };
  }
}

const ROW_HEIGHT = 72;

/** Everybody who does one thing of a group's day. */
export default function RequirementDetail() {
  const { requirement: known, day, favoritable } = useParams<'requirementDetail'>();
  const requirement = useShownRequirement(known, day);
  const { startTime, endTime, name, description, assignments } = requirement;
  return (
    <>
      <GroupDetailNavBar />
      <GroupCalendarDetailHeader requirement={requirement} favoritable={favoritable} />
      <ScrollView>
        <EventDetailInformation
          event={{ startTime, endTime, name, description, annotation: assignments[0]?.annotation }}
          style={styles.information}
        />
        <View style={ApplicationStyles.separator} />
        {AssignmentSorter.sortAll(assignments).map((assignment) => (
          <ColleagueRow key={assignment.id} account={assignment.account} height={ROW_HEIGHT}>
            {(press) => (
              <AssignmentListItem
                assignment={assignment}
                requirement={requirement}
                onPress={() =>
                  press(() => openRoute('assignmentDetail', { assignment, requirement, day, favoritable: false }))
                }
              />
            )}
          </ColleagueRow>
        ))}
      </ScrollView>
    </>
  );
}

interface ItemProps {
  assignment: Assignment;
  requirement: Requirement;
  onPress: () => void;
}

function AssignmentListItem({ assignment, requirement, onPress }: ItemProps) {
  const { account, trainees, annotation, comment, note, remote } = assignment;
  const remoteTaskAvailable = useSelector((state) => getRemoteTaskAvailable(state));
  const times = [assignment.startTime ?? requirement.startTime, assignment.endTime ?? requirement.endTime];
  return (
    <NavigableListItem hideArrow onPress={onPress} style={styles.row}>
      <AccountDetail account={account} trainees={trainees} style={styles.person} />
      {!!(annotation || comment || note) && (
        <View style={styles.column}>
          {!!annotation && (
            <Text numberOfLines={1} style={styles.annotation}>
              {annotation}
            </Text>
          )}
          {!!(comment || note) && <IconTolvix name="comment" size={Metrics.icons.tiny} color={Colors.wood} />}
        </View>
      )}
      {!assignment.hasSameTimesAs(requirement) && (
        <View style={[styles.column, styles.box]}>
          {times.map((time, index) => (
            <Text key={index === 0 ? 'start' : 'end'} style={styles.annotation}>
              {time && displayDate('hour_minute', time)}
            </Text>
          ))}
        </View>
      )}
      {remote && remoteTaskAvailable && (
        <View style={[styles.column, styles.box]}>
          <IconTolvix
            name="house"
            accessibilityLabel={t('trades.remote')}
            size={Metrics.icons.small}
            color={Colors.wood}
          />
        </View>
      )}
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  information: { padding: Metrics.xregularMargin },
  row: { height: '100%', gap: Metrics.littleMargin },
  person: { flex: 1 },
  column: { alignItems: 'center', justifyContent: 'center', gap: Metrics.tightMargin, maxWidth: 80 },
  box: { alignSelf: 'stretch', paddingLeft: Metrics.littleMargin, borderLeftWidth: 1, borderColor: Colors.divider },
  annotation: Fonts.xsmall(),
});
