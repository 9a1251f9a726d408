import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ContactMethods } from '../../contacts/profile/ContactMethods';
import { t } from '../../i18n';
import { Button } from '../../main/components/buttons/Button';
import { Card } from '../../main/components/cards/Card';
import { Icon } from '../../main/components/icons/Icon';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { useParams } from '../../main/navigation/useParams';
import { trackScreen } from '../../main/reporting/analytics';
import { getRemoteTaskAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { WriteMessageButton } from '../../messaging/conversations/WriteMessageButton';
import type { Assignment } from '../../models/assignment';
import type { Requirement } from '../../models/requirement';
import { HospitalDashboardNavBar } from '../HospitalDashboardNavBar';
import { getHospitalDashboardSelectedGroup } from '../hospitalDashboardState';
import { ConsoleAssignmentSummary } from './ConsoleAssignmentSummary';
import { RequirementDetailInformation } from './RequirementDetailInformation';
import { TemporaryReplacementDetails } from './TemporaryReplacementDetails';
import { useShownRequirement } from './useShownRequirement';

declare module '../../main/navigation/routes' {
  interface RouteParams {
    hospitalDashboardAssignmentDetail: {
      requirement: Requirement;
      assignment: Assignment;
      rowId: number | undefined;
      title: string;
    };
  }
}

/** Somebody on duty, and the ways to reach them. */
export default function HospitalDashboardAssignmentDetail() {
  const { requirement: known, assignment: tapped, rowId, title } = useParams<'hospitalDashboardAssignmentDetail'>();
  const { requirement, isLoaded, hasFailed, retry } = useShownRequirement(known, rowId);
  const group = useSelector(getHospitalDashboardSelectedGroup);
  const tellsRemote = useSelector((state) => getRemoteTaskAvailable(state));
  useEffect(() => trackScreen('hospital_assigned_task_view'), []);

  const assignment = requirement.findAssignment(tapped);
  const account = assignment?.account;
  // Those that administrators keep stand last: the others would come in between just when one is tapped.
  const hasNumbers =
    isLoaded || !!account?.contactMethods.length || (hasFailed && !!account?.adminContactMethods.length);

  return (
    <>
      <HospitalDashboardNavBar />
      <ScrollView style={styles.screen}>
        <Card>
          <RequirementDetailInformation requirement={requirement} title={title} />
          <View style={ApplicationStyles.separator} />
          {!assignment && <Text style={styles.gap}>{t('calendar.coverageGap')}</Text>}
          {assignment && (
            <>
              {!!assignment.assistantNote && (
                <View style={[styles.band, styles.note]}>
                  <Icon iconName="note_empty" size={Metrics.icons.small} color={Colors.wood} />
                  <View style={styles.texts}>
                    <Text style={styles.noteTitle}>{t('hospitalDashboard.noteForOnCallList')}</Text>
                    <Text selectable style={styles.text}>
                      {assignment.assistantNote}
                    </Text>
                  </View>
                </View>
              )}
              {tellsRemote && assignment.remote && (
                <View style={[styles.band, styles.remote]}>
                  <Icon iconName="house_empty" size={Metrics.icons.small} color={Colors.wood} />
                  <Text style={[styles.text, styles.texts]}>{t('trades.remote')}</Text>
                </View>
              )}
              <TemporaryReplacementDetails replacements={assignment.temporaryReplacements} />
              <ConsoleAssignmentSummary
                inAMultipleAssignment={false}
                assignment={assignment}
                requirement={requirement}
              />
            </>
          )}
          {account && hasNumbers && (
            <ContactMethods
              showSwitchboardContacts
              account={account}
              group={group}
              actionSource="console"
              requirementDisplayedName={title}
              requirementId={requirement.id}
            />
          )}
          {!hasFailed && !hasNumbers && <PlaceholderRows count={2} avatarSize={Metrics.icons.small} />}
        </Card>
      </ScrollView>
      {account && (
        <View style={styles.bar}>
          {hasFailed && <NumbersFailed onRetry={retry} />}
          <WriteMessageButton account={account} />
        </View>
      )}
    </>
  );
}

/** Beside the thumb: where the numbers belong, a short phone shows it only after scrolling. */
const NumbersFailed = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.failed}>
    <Text style={[styles.text, styles.texts]}>{t('error.simpleError')}</Text>
    <Button theme="light" text={t('retry')} onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  gap: { ...Fonts.sub('italic'), color: Colors.brightRed, padding: Metrics.xregularMargin },
  band: {
    flexDirection: 'row',
    gap: Metrics.xregularMargin,
    paddingVertical: Metrics.littleMargin,
    paddingHorizontal: Metrics.xregularMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
  },
  note: { backgroundColor: Colors.hexToRGBA(Colors.accent, 0.1) },
  remote: { backgroundColor: Colors.hexToRGBA(Colors.paleTigerOrange, 0.1) },
  texts: { flex: 1 },
  noteTitle: { ...Fonts.small('medium'), lineHeight: 20 },
  text: { ...Fonts.small(), lineHeight: 20 },
  failed: { flexDirection: 'row', alignItems: 'center', gap: Metrics.xregularMargin },
  bar: {
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
    ...ApplicationStyles.shadow.top,
  },
});
