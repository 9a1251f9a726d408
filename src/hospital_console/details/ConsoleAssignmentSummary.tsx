import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AccountDetail } from '../../calendar/groups/assignments/AccountDetail';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { TimeIntervalInformation } from '../../main/components/dates/intervals';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { Icon } from '../../main/components/icons/Icon';
import { openRoute } from '../../main/navigation/NavigationService';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Assignment } from '../../models/assignment';
import type { Requirement } from '../../models/requirement';

interface Props {
  assignment: Assignment;
  requirement: Requirement;
  /** One of several, which opens by itself. */
  inAMultipleAssignment: boolean;
  isRemote?: boolean;
}

/** Somebody on duty, and what is noted about their place. */
export function ConsoleAssignmentSummary({ assignment, requirement, inAMultipleAssignment, isRemote }: Props) {
  const { account, annotation, comment, assistantNote } = assignment;
  const startTime = assignment.startTime ?? requirement.startTime;
  const endTime = assignment.endTime ?? requirement.endTime;
  const [institution] = account.institutions ?? [];
  return (
    <View style={styles.column}>
      <AccountDetail account={account} isRemote={isRemote} isSelectable={inAMultipleAssignment} />
      {startTime && endTime && !assignment.hasSameTimesAs(requirement) && (
        <View style={styles.line}>
          <TimeIntervalInformation specialTime startTime={startTime} endTime={endTime} />
        </View>
      )}
      {!!annotation && (
        <Line icon={<IconTolvix name="note" size={Metrics.icons.tiny} color={Colors.wood} />} text={annotation} />
      )}
      {!!institution?.name && (
        <Line
          icon={<IconTolvix name="location" size={Metrics.icons.tiny} color={Colors.wood} />}
          text={institution.name}
        />
      )}
      {!!comment &&
        (inAMultipleAssignment ? (
          <Line icon={<CommentIcon />} text={t('hospitalDashboard.oneComment')} />
        ) : (
          <Touchable onPress={() => openRoute('assignmentComment', { comment })} style={styles.link}>
            <Line isLink icon={<CommentIcon />} text={t('hospitalDashboard.oneComment')} />
          </Touchable>
        ))}
      {inAMultipleAssignment && !!assistantNote && (
        <Line
          icon={<IconTolvix name="console_note" size={Metrics.icons.tiny} color={Colors.wood} />}
          text={t('hospitalDashboard.oneNoteForOnCallList')}
        />
      )}
    </View>
  );
}

const CommentIcon = () => <Icon iconName="comment_empty" size={Metrics.icons.tiny} color={Colors.wood} />;

const Line = ({ icon, text, isLink = false }: { icon: ReactNode; text: string; isLink?: boolean }) => (
  <View style={styles.line}>
    {icon}
    <Text style={[styles.text, isLink && styles.linkText]}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  column: { gap: Metrics.smallerMargin, padding: Metrics.xregularMargin },
  // Below the name.
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin, marginLeft: 56 },
  text: { ...Fonts.small(), flexShrink: 1, lineHeight: 20 },
  link: { minHeight: Metrics.button, justifyContent: 'center', marginVertical: -Metrics.smallerMargin },
  linkText: { color: Colors.linkBlue, fontFamily: Fonts.type.medium },
});
