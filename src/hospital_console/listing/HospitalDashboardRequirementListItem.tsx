import { StyleSheet, Text, View } from 'react-native';
import { RequirementAssignees } from '../../calendar/groups/assignments/RequirementAssignees';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../main/components/buttons/useThrottledTap';
import { useNow } from '../../main/components/dates/clock';
import { Icon } from '../../main/components/icons/Icon';
import { getHospitalReorderAssignmentAvailable } from '../../main/session/products';
import { useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Requirement } from '../../models/requirement';
import { HospitalDashboardRequirementTime } from './HospitalDashboardRequirementTime';
import type { ListedLine } from './listedItems';

interface Props {
  line: ListedLine;
  searchInput: string;
  onPress: (line: ListedLine) => void;
}

/** Who is on duty from when to when. Whom one can call opens with a tap. */
export function HospitalDashboardRequirementListItem({ line, searchInput, onPress }: Props) {
  const { requirement, section, current, past, divider } = line;
  const hasReorderProduct = useSelector((state) => getHospitalReorderAssignmentAvailable(state));
  const press = useThrottledTap(() => onPress(line));
  const bar = { borderLeftColor: section.colorHex ?? Colors.transparent };
  if (!requirement) {
    return (
      <View style={[styles.row, bar]}>
        <Text style={styles.unpublished}>{t('calendar.unpublishedSchedule')}</Text>
      </View>
    );
  }

  const content = (
    <>
      {divider !== 'none' && <View style={[styles.divider, divider === 'inset' && styles.inset]} />}
      <HospitalDashboardRequirementTime
        startTime={line.startTime}
        endTime={line.endTime}
        current={current}
        past={past}
        sameTimeAsAssignment={line.sameTimeAsAssignment}
      />
      {requirement.hasAssignments() ? (
        <View style={styles.people}>
          <RequirementAssignees
            assignments={requirement.assignments}
            hasHospitalReorderProduct={hasReorderProduct}
            past={past}
            current={current}
            searchInput={searchInput}
          />
          <Glyphs requirement={requirement} />
        </View>
      ) : (
        <Text style={[styles.gap, past && styles.pastGap]}>{t('calendar.coverageGap')}</Text>
      )}
    </>
  );
  if (!requirement.hasAssignments()) return <View style={[styles.row, bar]}>{content}</View>;
  return (
    <Touchable onPress={press} style={[styles.row, bar]} pressedStyle={styles.pressed}>
      {content}
    </Touchable>
  );
}

function Glyphs({ requirement }: { requirement: Requirement }) {
  const now = useNow();
  const glyphs = [
    requirement.hasRemoteAssignments() && 'house_solid',
    requirement.hasNoteAssignments() && 'note_solid',
    requirement.hasComment && 'comment_solid',
    requirement.hasReplacementEventsAssignments(now) && 'replacement',
  ];
  return glyphs.map(
    (name) => name && <Icon key={name} iconName={name} size={Metrics.icons.tiny} color={Colors.wood} />,
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    borderLeftWidth: Metrics.border.small,
    backgroundColor: Colors.primary,
  },
  pressed: { backgroundColor: Colors.surface.highlighted },
  divider: { position: 'absolute', top: 0, left: 0, right: 0, height: 1, backgroundColor: Colors.divider },
  inset: { left: 72, backgroundColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
  people: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    paddingLeft: Metrics.littleMargin,
    paddingRight: Metrics.xregularMargin,
  },
  gap: { ...Fonts.sub('italic'), color: Colors.brightRed, paddingLeft: Metrics.littleMargin },
  pastGap: { opacity: 0.5 },
  unpublished: { ...Fonts.sub(), color: Colors.onSurface.secondary, paddingLeft: Metrics.littleMargin },
});
