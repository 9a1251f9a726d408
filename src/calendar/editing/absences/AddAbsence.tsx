import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { CancelButton, TextCancelButton } from '../../../main/components/headers/headerButtons';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { useParams } from '../../../main/navigation/useParams';
import { askToLeave, useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { useUpToDate } from '../../../main/navigation/useUpToDate';
import { system } from '../../../main/platform/system';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import { getGroupColor } from '../../personal/personalCalendarState';
import { FormInput } from '../FormInput';
import { SaveButton } from '../SaveButton';
import { TimeInterval } from '../TimeInterval';
import { AbsenceGroupEdit, AbsenceGroupSection } from './AbsenceGroupSection';
import { AbsenceNotice } from './AbsenceNotice';
import { AbsenceValidationInformation } from './AbsenceValidationInformation';
import { type AbsenceForm, fetchAbsenceGroups, forAllGroups, isForAllGroups, isLocked } from './absenceForm';
import { type AbsenceCategory, AbsenceGroup } from './absenceGroup';
import { useAbsenceSave } from './useAbsenceSave';

/** Asks for an absence in some or all groups, and tells before the save what will become of it. */
export default function AddAbsence() {
  const { startDate, endDate } = useParams<'AbsenceModalNavigator'>();
  const [form, setForm] = useState<AbsenceForm>({
    startDate,
    endDate,
    groups: [],
    allGroupsEnabled: false,
    comment: '',
  });
  const change = (changes: Partial<AbsenceForm>) => setForm((known) => ({ ...known, ...changes }));
  const { commonCategories, state, load } = useGroups((groups) => change({ groups }));
  const { validations, isAllowed, save, saving } = useAbsenceSave(form);
  useUnsavedForm(true, {
    isSending: saving,
    asksOnBack: system === 'android',
    beforeLeaving: (leave) => askToLeave(leave, t('calendar.event.cancelAddAbsenceConfirmation')),
  });

  return (
    <KeyboardAwareView>
      <CustomizableSceneHeader
        leftSection={system === 'android' ? <CancelButton /> : <TextCancelButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('event.addAbsence')} />}
        rightSection={<SaveButton disabled={!isAllowed || saving} onPress={save} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen} contentContainerStyle={styles.blocks}>
        <TimeInterval
          allDay
          start={form.startDate}
          end={form.endDate}
          updateEventStart={(day) => change({ startDate: day })}
          updateEventEnd={(day) => change({ endDate: day })}
        />
        {state === 'loading' && <PlaceholderRows count={2} avatarSize={0} />}
        {state === 'failed' && <LoadingFailed small onRetry={load} />}
        {state === 'loaded' && <Groups form={form} commonCategories={commonCategories} onChange={change} />}
        <FormInput
          multiline
          icon="comment"
          header={t('calendar.event.comment')}
          placeholder={t('calendar.event.addComment')}
          content={form.comment}
          onChangeText={(comment) => change({ comment })}
        />
      </ScrollView>
      <AbsenceValidationInformation validations={validations} groups={form.groups} />
      <LoadingOverlay visible={saving} />
    </KeyboardAwareView>
  );
}

function useGroups(onLoaded: (groups: AbsenceGroup[]) => void) {
  const dispatch = useDispatch();
  const [commonCategories, setCommonCategories] = useState<AbsenceCategory[]>([]);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const load = async () => {
    setState('loading');
    try {
      const answer = await dispatch(fetchAbsenceGroups());
      onLoaded(answer.groups);
      setCommonCategories(answer.commonCategories);
      setState('loaded');
    } catch {
      setState('failed');
    }
  };
  // What the user has chosen of them stays.
  useUpToDate(() => state !== 'loaded' && load());
  return { commonCategories, state, load };
}

interface GroupsProps {
  form: AbsenceForm;
  commonCategories: AbsenceCategory[];
  onChange: (changes: Partial<AbsenceForm>) => void;
}

function Groups({ form, commonCategories, onChange }: GroupsProps) {
  const { groups } = form;
  const [first, ...others] = groups;
  const hasSeveral = others.length > 0;
  const forAll = isForAllGroups(form);
  return (
    <>
      {first && hasSeveral && commonCategories.length > 0 && (
        <AbsenceGroupSection
          title={t('event.absence.applyToAll')}
          enabled={forAll}
          disabled={groups.some((group) => isLocked(group, form))}
          onSwitch={(isOn) =>
            onChange({ allGroupsEnabled: isOn, groups: forAllGroups(groups, commonCategories, isOn) })
          }
        >
          {forAll && (
            <AbsenceGroupEdit
              group={first}
              categories={commonCategories}
              hasSlots={AbsenceGroup.haveSameSlots(groups)}
              onChange={(changed) => onChange({ groups: groups.map(changed) })}
            />
          )}
        </AbsenceGroupSection>
      )}
      <View style={styles.groups}>
        {groups.map((group) => (
          <OneGroup key={group.id} group={group} form={form} hasSwitch={hasSeveral} onChange={onChange} />
        ))}
      </View>
    </>
  );
}

interface OneGroupProps extends Omit<GroupsProps, 'commonCategories'> {
  group: AbsenceGroup;
  hasSwitch: boolean;
}

function OneGroup({ group, form, hasSwitch, onChange }: OneGroupProps) {
  const color = useSelector((state) => getGroupColor(state, group));
  const locked = isLocked(group, form);
  const forAll = isForAllGroups(form);
  const enabled = group.enabled && !locked;
  const change = (changed: (group: AbsenceGroup) => AbsenceGroup) =>
    onChange({
      allGroupsEnabled: false,
      groups: form.groups.map((other) => (other === group ? changed(group) : other)),
    });
  return (
    <AbsenceGroupSection
      title={group.acronym ?? ''}
      color={color}
      enabled={enabled}
      disabled={forAll || locked}
      onSwitch={hasSwitch ? (isOn) => change((changed) => changed.set('enabled', isOn)) : undefined}
    >
      {group.isPeriodLocked(form.startDate, form.endDate) && (
        <AbsenceNotice
          isError={locked}
          title={t('event.absence.periodLocked')}
          subtitle={t(`event.absence.${locked ? 'prevent_request' : 'force_approval'}`)}
        />
      )}
      {enabled && !forAll && (
        <AbsenceGroupEdit group={group} hasRestriction={group.absencesRestrictionEnabled} onChange={change} />
      )}
    </AbsenceGroupSection>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { gap: Metrics.littleMargin, paddingVertical: Metrics.littleMargin },
  groups: { gap: Metrics.littleMargin },
});
