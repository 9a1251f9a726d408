import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t, tCode } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { Switch } from '../../../main/components/inputs/Switch';
import { ItemPicker } from '../../../main/components/pickers/ItemPicker';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { groupSection } from '../groupSection';
import { type AbsenceCategory, type AbsenceGroup, type AbsenceSlotKind, displayRestriction } from './absenceGroup';

interface SectionProps {
  title: string;
  /** Of the group. */
  color?: string;
  enabled: boolean;
  disabled?: boolean;
  /** Without it the group takes part in any case. */
  onSwitch?: (enabled: boolean) => void;
  children?: ReactNode;
}

/** A group, or all of them, with the switch that makes it take part. */
export function AbsenceGroupSection({
  title,
  color = Colors.transparent,
  enabled,
  disabled,
  onSwitch,
  children,
}: SectionProps) {
  const name = (
    <Text role="heading" aria-level={2} style={[styles.title, enabled && styles.active]}>
      {title}
    </Text>
  );
  return (
    <View style={[groupSection.section, { borderLeftColor: color }]}>
      {onSwitch ? (
        <Switch label={title} value={enabled} disabled={disabled} onValueChange={onSwitch} style={groupSection.header}>
          {name}
        </Switch>
      ) : (
        <View style={groupSection.header}>{name}</View>
      )}
      {children}
    </View>
  );
}

interface EditProps {
  group: AbsenceGroup;
  categories?: AbsenceCategory[];
  hasSlots?: boolean;
  hasRestriction?: boolean;
  /** Gets what the choice makes of a group. */
  onChange: (change: (group: AbsenceGroup) => AbsenceGroup) => void;
}

const restrictions = ['oncall', 'normal', 'both'] as const;

/** How the absence is asked for in a group. */
export function AbsenceGroupEdit({ group, categories, hasSlots = true, hasRestriction = false, onChange }: EditProps) {
  const { currentCategory, currentSlots, restriction, absenceSlotKinds } = group;
  const toggle = (slot: AbsenceSlotKind) => {
    const others = currentSlots.filter(({ mnemonic }) => mnemonic !== slot.mnemonic);
    const slots = group.slotIsSelected(slot) ? others : [...currentSlots, slot];
    onChange((changed) => changed.set('currentSlots', slots));
  };
  return (
    <View style={styles.choices}>
      <ItemPicker
        title={t('event.absence.category')}
        buttonText={currentCategory?.text ?? ''}
        options={categories ?? group.categories}
        value={currentCategory}
        format={({ text = '' }) => text}
        compare={(category, other) => category.text === other.text}
        onSubmit={(category) => onChange((changed) => changed.withCategory(category))}
      />
      {hasSlots && (
        <View style={styles.slots}>
          {absenceSlotKinds.map((slot) => (
            <AbsenceSlot
              key={slot.mnemonic}
              label={tCode('calendar.event', slot.mnemonic ?? '')}
              selected={group.slotIsSelected(slot)}
              onPress={() => toggle(slot)}
            />
          ))}
        </View>
      )}
      {hasRestriction && (
        <ItemPicker
          title={t('event.absence.notAvailableFor')}
          buttonText={displayRestriction(restriction)}
          options={restrictions}
          value={restriction}
          format={displayRestriction}
          compare={(option, other) => option === other}
          onSubmit={(chosen) => onChange((changed) => changed.set('restriction', chosen))}
        />
      )}
    </View>
  );
}

interface SlotProps {
  label: string;
  selected: boolean;
  onPress: () => void;
}

function AbsenceSlot({ label, selected, onPress }: SlotProps) {
  return (
    <Touchable
      role="checkbox"
      aria-checked={selected}
      aria-label={label}
      onPress={onPress}
      style={[styles.slot, selected && styles.selected]}
    >
      {selected && <IconTolvix name="check" size={Metrics.icons.smaller} color={Colors.brightGreen} />}
      <Text style={[styles.slotText, selected && styles.selectedText]}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.sub(), flex: 1 },
  active: Fonts.sub('medium'),
  choices: {
    gap: Metrics.smallMargin,
    marginLeft: Metrics.littleMargin,
    paddingVertical: Metrics.smallMargin,
    paddingRight: Metrics.xregularMargin,
    borderTopWidth: 1,
    borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.1),
  },
  slots: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.smallerMargin },
  slot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallerMargin,
    height: Metrics.button,
    paddingHorizontal: Metrics.littleMargin,
    borderWidth: 1,
    borderColor: Colors.divider,
    borderRadius: Metrics.button / 2,
  },
  selected: { backgroundColor: Colors.wood, borderColor: Colors.wood },
  slotText: { ...Fonts.small('medium'), color: Colors.linkBlue },
  selectedText: { color: Colors.primary },
});
