import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AssignmentSorter } from '../../calendar/groups/assignments/AssignmentSorter';
import { Touchable } from '../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../main/components/buttons/useThrottledTap';
import { Card } from '../../main/components/cards/Card';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { openRoute } from '../../main/navigation/NavigationService';
import { useParams } from '../../main/navigation/useParams';
import { trackScreen } from '../../main/reporting/analytics';
import { getHospitalReorderAssignmentAvailable, getRemoteTaskAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors } from '../../main/theme';
import type { Assignment } from '../../models/assignment';
import type { Requirement } from '../../models/requirement';
import { HospitalDashboardNavBar } from '../HospitalDashboardNavBar';
import { ConsoleAssignmentSummary } from './ConsoleAssignmentSummary';
import { RequirementDetailInformation } from './RequirementDetailInformation';
import { useShownRequirement } from './useShownRequirement';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    /** The title is that of the row in which the requirement was tapped. */
    hospitalDashboardRequirementDetail: { requirement: Requirement; rowId: number | undefined; title: string };
  }
}

/** Everybody who is on duty for one thing. */
export default function HospitalDashboardRequirementDetail() {
  const { requirement: known, rowId, title } = useParams<'hospitalDashboardRequirementDetail'>();
  const { requirement, hasFailed, retry } = useShownRequirement(known, rowId);
  const hasReorderProduct = useSelector((state) => getHospitalReorderAssignmentAvailable(state));
  const tellsRemote = useSelector((state) => getRemoteTaskAvailable(state));
  useEffect(() => trackScreen('hospital_assigned_task_view'), []);
  const open = useThrottledTap((assignment: Assignment) =>
    openRoute('hospitalDashboardAssignmentDetail', { requirement, rowId, title, assignment }),
  );

  return (
    <>
      <HospitalDashboardNavBar />
      <ScrollView style={styles.screen}>
        <Card>
          <RequirementDetailInformation requirement={requirement} title={title} />
          {AssignmentSorter.sortAll(requirement.assignments, hasReorderProduct).map((assignment) => (
            <View key={assignment.id}>
              <View style={ApplicationStyles.separator} />
              <Touchable onPress={() => open(assignment)} pressedStyle={styles.pressed}>
                <ConsoleAssignmentSummary
                  inAMultipleAssignment
                  assignment={assignment}
                  requirement={requirement}
                  isRemote={tellsRemote && assignment.remote}
                />
              </Touchable>
            </View>
          ))}
        </Card>
        {hasFailed && <LoadingFailed small onRetry={retry} />}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  pressed: { backgroundColor: Colors.surface.highlighted },
});
