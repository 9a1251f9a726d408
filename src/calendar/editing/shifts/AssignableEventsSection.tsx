import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { CheckBox } from '../../../main/components/pickers/Selector';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Assignable } from '../../../models/assignableEvent';
import type { Group } from '../../../models/group';
import { EventTimePeriod } from '../../days/EventTimePeriod';
import { updateSelectedEvents } from '../../personal/eventState';
import { getGroupColor } from '../../personal/personalCalendarState';
import { groupSection } from '../groupSection';
import { editAssignable } from './scheduleActions';

interface SectionProps {
  group: Group;
  /** The only group stays open. */
  isOnly: boolean;
}

/** The tasks that a group offers, behind its name and how many of them are chosen. */
export function AssignableEventsSection({ group, isOnly }: SectionProps) {
  const { acronym, availableEvents = [] } = group;
  const selected = useSelector((state) => state.event.selectedEvents);
  const color = useSelector((state) => getGroupColor(state, group));
  const [isOpened, setOpened] = useState(false);
  const isOpen = isOnly || isOpened;
  const isSelected = ({ id }: Assignable) => selected.some((event) => event.id === id);
  return (
    <View style={[groupSection.section, { borderLeftColor: color }]}>
      <Touchable
        disabled={isOnly}
        aria-expanded={isOpen}
        onPress={() => setOpened(!isOpen)}
        style={groupSection.header}
        pressedStyle={styles.pressed}
      >
        <Text style={styles.name}>{acronym}</Text>
        <Text style={styles.count}>{`${availableEvents.filter(isSelected).length}/${availableEvents.length}`}</Text>
        {!isOnly && (
          <IconTolvix
            name="arrow_toolbar"
            size={Metrics.icons.xsmaller}
            color={Colors.wood}
            style={isOpen ? styles.opened : styles.closed}
          />
        )}
      </Touchable>
      {isOpen &&
        availableEvents.map((event) => (
          <AssignableEvent key={event.id} assignable={event} selected={isSelected(event)} />
        ))}
    </View>
  );
}

/** Chooses the task, or no longer. */
const toggle =
  (task: Assignable): AsyncAction =>
  (dispatch, getState) => {
    const { selectedEvents } = getState().event;
    const others = selectedEvents.filter(({ id }) => id !== task.id);
    dispatch(updateSelectedEvents(others.length < selectedEvents.length ? others : [...selectedEvents, task]));
  };

function AssignableEvent({ assignable, selected }: { assignable: Assignable; selected: boolean }) {
  const dispatch = useDispatch();
  const { name = '', annotation, comment, hasConflicts } = assignable;
  return (
    <View style={[styles.event, selected && styles.selected]}>
      <Touchable
        role="checkbox"
        aria-checked={selected}
        onPress={() => dispatch(toggle(assignable))}
        style={styles.choice}
        pressedStyle={styles.pressed}
      >
        <View style={styles.line}>
          <CheckBox selected={selected} />
          <EventTimePeriod event={assignable} />
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.name}>
              {name}
            </Text>
            {!!annotation && <Text style={styles.annotation}>{annotation}</Text>}
          </View>
          {!!comment && <IconTolvix name="comment" size={Metrics.icons.tiny} color={Colors.wood} />}
        </View>
        {hasConflicts && (
          <View style={styles.warning}>
            <IconTolvix name="warning_full" size={Metrics.icons.tiny} color={Colors.paleTigerOrange} />
            <Text style={styles.warningText}>{t('calendar.event.hasConflicts')}</Text>
          </View>
        )}
      </Touchable>
      <GlyphButton
        name="pen_full"
        label={`${t('actions.edit')} ${name}`}
        color={Colors.linkBlue}
        onPress={() => dispatch(editAssignable(assignable))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pressed: { backgroundColor: Colors.surface.highlighted },
  name: { ...Fonts.sub('medium'), flex: 1, lineHeight: 22 },
  count: Fonts.small(),
  closed: { transform: [{ rotate: '90deg' }] },
  opened: { transform: [{ rotate: '-90deg' }] },
  event: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: Metrics.tightMargin,
    borderTopWidth: 1,
    borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.1),
  },
  choice: {
    flex: 1,
    paddingVertical: Metrics.smallerMargin,
    paddingLeft: Metrics.littleMargin,
    paddingRight: Metrics.smallerMargin,
  },
  selected: { backgroundColor: Colors.hexToRGBA(Colors.royalBlue, 0.1) },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: Metrics.button },
  texts: { flex: 1 },
  annotation: { ...Fonts.small(), color: Colors.onSurface.secondary },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    padding: Metrics.smallerMargin,
    borderRadius: Metrics.radius.buttonCorners,
    backgroundColor: Colors.paleBeige,
  },
  warningText: { ...Fonts.xsmall(), flex: 1 },
});
