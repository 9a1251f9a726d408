import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ContactMethods } from '../../../contacts/profile/ContactMethods';
import { displayDate, t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { IconQuarrin, IconTolvix } from '../../../main/components/icons/glyphs';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { getRemoteTaskAvailable } from '../../../main/session/products';
import { getSessionGroups } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { WriteMessageButton } from '../../../messaging/conversations/WriteMessageButton';
import type { Account } from '../../../models/account';
import { Assignment } from '../../../models/assignment';
import type { Requirement } from '../../../models/requirement';
import { CommentSection } from '../../personal/details/CommentSection';
import { EventDetailInformation } from '../../personal/details/EventDetailInformation';
import { TraineesSection } from '../../shifts/detail/TraineesSection';
import { AccountDetail } from '../assignments/AccountDetail';
import { GroupDetailNavBar } from '../GroupCalendarNavBar';
import { getCurrentGroup } from '../groupState';
import { GroupCalendarDetailHeader } from './GroupCalendarDetailHeader';
import { useShownRequirement } from './useShownRequirement';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    assignmentDetail: {
      assignment: Assignment;
      requirement: Requirement;
      /** That of the list, which tells who has taken over. Nobody takes over from a trainee. */
      day: string | undefined;
      favoritable: boolean;
    };
  }
}

/** Somebody who works for a group, and the ways to reach them. */
export default function AssignmentDetail() {
  const { assignment: tapped, requirement: known, day, favoritable } = useParams<'assignmentDetail'>();
  const requirement = useShownRequirement(known, day);
  const assignment = day ? requirement.findAssignment(tapped) : tapped;
  const startTime = assignment?.startTime ?? requirement.startTime;
  const endTime = assignment?.endTime ?? requirement.endTime;
  return (
    <>
      <GroupDetailNavBar />
      <GroupCalendarDetailHeader requirement={requirement} favoritable={favoritable} />
      <ScrollView style={styles.screen}>
        <Card>
          <EventDetailInformation
            event={{ startTime, endTime, annotation: assignment?.annotation }}
            style={styles.block}
          />
          <View style={ApplicationStyles.separator} />
          {assignment ? (
            <Assignee
              assignment={assignment}
              requirement={requirement}
              onTraineePress={(account) =>
                openRoute('assignmentDetail', {
                  assignment: new Assignment({ account, startTime, endTime }),
                  requirement,
                  day: undefined,
                  favoritable: false,
                })
              }
            />
          ) : (
            <Text style={styles.gap}>{t('calendar.coverageGap')}</Text>
          )}
        </Card>
      </ScrollView>
    </>
  );
}

interface AssigneeProps {
  assignment: Assignment;
  requirement: Requirement;
  onTraineePress: (trainee: Account) => void;
}

function Assignee({ assignment, requirement, onTraineePress }: AssigneeProps) {
  const { account, comment, note, trainees, remote, assistantNote } = assignment;
  const shown = useSelector(getCurrentGroup);
  const group = useSelector(getSessionGroups).find(({ id }) => id === shown?.id);
  const remoteTaskAvailable = useSelector((state) => getRemoteTaskAvailable(state));
  return (
    <>
      {remoteTaskAvailable && remote && (
        <View style={styles.remote}>
          <IconTolvix name="house" size={Metrics.icons.small} color={Colors.wood} />
          <Text style={styles.text}>{t('trades.remote')}</Text>
        </View>
      )}
      <AssignmentSummary assignment={assignment} showMoment={!assignment.hasSameTimesAs(requirement)} />
      {account.isConfirmed ? (
        <WriteMessageButton account={account} style={styles.button} />
      ) : (
        <Text style={styles.inactive}>{t('contact.inactiveAccount')}</Text>
      )}
      <ContactMethods
        showSwitchboardContacts
        account={account}
        group={group}
        actionSource="schedule"
        requirementDisplayedName={requirement.name}
        requirementId={requirement.id}
      />
      {!!comment && <CommentSection title={t('calendar.event.lastComment')} comment={comment} />}
      {!!note && <CommentSection title={t('calendar.event.lastNote')} comment={note} />}
      {trainees.length > 0 && (
        <TraineesSection trainees={trainees} placeholderLength={trainees.length} onTraineePress={onTraineePress} />
      )}
      {!!assistantNote && (
        <View style={[styles.line, styles.note]}>
          <IconQuarrin name="without_note" size={17} color={Colors.darkPrimary} />
          <View style={styles.person}>
            <Text style={styles.hours}>{t('calendar.noteForOnCallList')}</Text>
            <Text selectable style={styles.text}>
              {assistantNote}
            </Text>
          </View>
        </View>
      )}
    </>
  );
}

function AssignmentSummary({ assignment, showMoment }: { assignment: Assignment; showMoment: boolean }) {
  const { account, trainees, annotation, startTime, endTime } = assignment;
  const [institution] = account.institutions ?? [];
  const hours = [startTime, endTime].map((time) => time && displayDate('hour_minute', time)).join(' - ');
  return (
    <View style={styles.block}>
      <View style={styles.summary}>
        <AccountDetail account={account} trainees={trainees} style={styles.person} />
        {showMoment && <Text style={styles.hours}>{hours}</Text>}
      </View>
      {!!annotation && <Text style={[styles.text, styles.below]}>{annotation}</Text>}
      {!!institution?.name && (
        <View style={[styles.line, styles.below]}>
          <IconTolvix name="location" size={Metrics.icons.tiny} color={Colors.wood} />
          <Text style={styles.text}>{institution.name}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  block: { gap: Metrics.smallerMargin, padding: Metrics.xregularMargin },
  summary: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  person: { flex: 1 },
  hours: Fonts.small('medium'),
  // Where the name begins.
  below: { marginLeft: 56 },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  text: { ...Fonts.small(), flexShrink: 1, lineHeight: 20 },
  remote: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    paddingVertical: Metrics.littleMargin,
    paddingHorizontal: Metrics.xregularMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
    backgroundColor: Colors.hexToRGBA(Colors.paleTigerOrange, 0.1),
  },
  note: { alignItems: 'flex-start', gap: Metrics.xregularMargin, padding: Metrics.xregularMargin },
  gap: { ...Fonts.sub('italic'), color: Colors.brightRed, padding: Metrics.xregularMargin },
  inactive: {
    ...Fonts.small(),
    paddingHorizontal: Metrics.xregularMargin,
    paddingBottom: Metrics.xregularMargin,
    lineHeight: 20,
    textAlign: 'center',
  },
  button: { marginHorizontal: Metrics.xregularMargin, marginBottom: Metrics.xregularMargin },
});
