import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { capitalized, displayDate, nowWithTimezone, t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { DateTimePicker } from '../../main/components/dates/DateTimePicker';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { CancelButton, TextButton } from '../../main/components/headers/headerButtons';
import { IconTolvix } from '../../main/components/icons/glyphs';
import { SwitchRow } from '../../main/components/inputs/SwitchRow';
import { KeyboardAwareView } from '../../main/components/lifecycle/KeyboardAwareView';
import { LoadingFailed } from '../../main/components/notices/blankSlates';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { PlaceholderRows } from '../../main/components/rows/PlaceholderRows';
import { useLoaded } from '../../main/navigation/useLoaded';
import { useUnsavedForm } from '../../main/navigation/useUnsavedForm';
import { getUserToken } from '../../main/session/authenticationState';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../main/theme';
import { ProfileAPI } from '../ProfileAPI';
import { updateCrisisAvailability } from '../profileActions';
import { profileStyles } from '../styles';
import { useSaving } from '../useSaving';
import { CrisisAvailability } from './crisisAvailability';

const separator = <View style={ApplicationStyles.separator} />;

/** Asks a physician whether and for what they are available during a crisis. It opens with what was told last. */
export default function CrisisAvailabilityForm() {
  const token = useSelector(getUserToken);
  const { value, hasFailed, load } = useLoaded(async () =>
    CrisisAvailability.parse(await ProfileAPI.fetchCrisisAvailability(token)),
  );
  if (value) return <Form known={value} />;
  return (
    <>
      <CustomizableSceneHeader leftSection={<CancelButton />} />
      {hasFailed ? <LoadingFailed onRetry={load} /> : <PlaceholderRows avatarSize={0} />}
    </>
  );
}

function Form({ known }: { known: CrisisAvailability }) {
  const dispatch = useDispatch();
  // What comes later doesn't change what the user is filling in.
  const [held] = useState(known);
  const [form, setForm] = useState(held);
  const [showsErrors, setShowsErrors] = useState(false);
  const { saving, save } = useSaving();
  useUnsavedForm(form !== held, { isSending: saving });

  const change = (fields: Partial<CrisisAvailability>) => setForm(form.merge(fields));
  const press = () => {
    setShowsErrors(form.hasErrors());
    if (!form.hasErrors()) save(() => dispatch(updateCrisisAvailability(form)));
  };
  const shown = (isWrong: boolean, message: string) => (showsErrors && isWrong ? message : undefined);

  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        rightSection={<TextButton text={t('actions.save')} textStyle={Fonts.small('medium')} onPress={press} />}
      />
      <KeyboardAwareView>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={profileStyles.page}
          contentContainerStyle={profileStyles.blocks}
        >
          <View style={profileStyles.block}>
            <Title text={t('profile.crisisAvailabilityForm.status.title')} />
            <CrisisAvailabilityFormSection
              texts="status.absence"
              value={form.absent}
              note={form.absentNote}
              error={shown(form.absentNoteError(), t('warnings.requiredField'))}
              onToggle={(absent) => change({ absent, absentNote: '' })}
              onChangeNote={(absentNote) => change({ absentNote })}
            />
            {separator}
            <CrisisAvailabilityFormSection
              texts="status.quarantined"
              value={form.quarantine}
              note={form.quarantineNote}
              onToggle={(quarantine) => change({ quarantine, quarantineNote: '' })}
              onChangeNote={(quarantineNote) => change({ quarantineNote })}
            />
            {separator}
            <CrisisAvailabilityFormSection
              texts="status.positive"
              value={form.infected}
              note={form.infectedNote}
              onToggle={(infected) => change({ infected, infectedNote: '' })}
              onChangeNote={(infectedNote) => change({ infectedNote })}
            />
            {form.isAway && (
              <>
                {separator}
                <ReturnDate
                  date={form.returnDate ?? nowWithTimezone().startOf('day')}
                  error={shown(form.dateError(), t('warnings.invalidDate'))}
                  onChange={(returnDate) => change({ returnDate })}
                />
              </>
            )}
          </View>
          <View style={profileStyles.block}>
            <Title text={t('profile.crisisAvailabilityForm.other.title')} />
            <CrisisAvailabilityFormSection
              texts="other.remote"
              value={form.remote}
              note={form.remoteNote}
              onToggle={(remote) => change({ remote, remoteNote: '' })}
              onChangeNote={(remoteNote) => change({ remoteNote })}
            />
            {separator}
            <CaptionedInput
              caption={t('profile.crisisAvailabilityForm.relieved.label')}
              placeholder={t('profile.crisisAvailabilityForm.relieved.placeholder')}
              keyboardType="number-pad"
              maxLength={3}
              value={`${form.relieved ?? ''}`}
              error={
                shown(form.relievedMissingError(), t('warnings.requiredField')) ??
                shown(form.relievedValueError(), t('warnings.maxValue', { value: 100 }).trim())
              }
              onChangeText={(text) => {
                const digits = text.replace(/\D/g, '');
                change({ relieved: digits ? Number(digits) : undefined });
              }}
            />
            {separator}
            <CaptionedInput
              caption={t('profile.crisisAvailabilityForm.comment.label')}
              placeholder={t('profile.crisisAvailabilityForm.comment.placeholder')}
              maxLength={200}
              value={form.comment}
              onChangeText={(comment) => change({ comment })}
            />
          </View>
        </ScrollView>
      </KeyboardAwareView>
      <OverlaySpinner visible={saving} />
    </>
  );
}

const Title = ({ text }: { text: string }) => (
  <Text role="heading" style={styles.title}>
    {text}
  </Text>
);

interface SectionProps {
  /** The names of its texts. */
  texts: 'status.absence' | 'status.quarantined' | 'status.positive' | 'other.remote';
  value: boolean;
  note: string;
  error?: string;
  onToggle: (value: boolean) => void;
  onChangeNote: (note: string) => void;
}

/** Something that holds or doesn't, and while it does, a word about it. */
const CrisisAvailabilityFormSection = ({ texts, value, note, error, onToggle, onChangeNote }: SectionProps) => (
  <>
    <SwitchRow label={t(`profile.crisisAvailabilityForm.${texts}.label`)} value={value} onValueChange={onToggle} />
    {value && (
      <CaptionedInput
        multiline
        caption={t(`profile.crisisAvailabilityForm.${texts}.additionalInfo`)}
        placeholder={t(`profile.crisisAvailabilityForm.${texts}.placeholder`)}
        maxLength={200}
        value={note}
        error={error}
        onChangeText={onChangeNote}
      />
    )}
  </>
);

interface CaptionedInputProps extends TextInputProps {
  caption: string;
  error?: string;
}

const CaptionedInput = ({ caption, error, ...input }: CaptionedInputProps) => (
  <View style={styles.field}>
    <Text style={styles.caption}>{caption}</Text>
    <View style={styles.line}>
      <TextInput
        aria-label={caption}
        placeholderTextColor={Colors.linkBlue}
        {...input}
        style={[styles.input, input.multiline && ApplicationStyles.growingInput]}
      />
      {error && <IconTolvix name="error_full" size={Metrics.icons.small} color={Colors.kiss} />}
    </View>
    <FieldError text={error} />
  </View>
);

const FieldError = ({ text }: { text?: string }) =>
  text && (
    <Text role="alert" style={styles.error}>
      {text}
    </Text>
  );

interface ReturnDateProps {
  date: ReturnType<typeof nowWithTimezone>;
  error?: string;
  onChange: (date: ReturnDateProps['date']) => void;
}

function ReturnDate({ date, error, onChange }: ReturnDateProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.field}>
      <Touchable onPress={() => setOpen(true)} style={styles.date}>
        <IconTolvix name="date_picker" size={Metrics.icons.small} color={Colors.linkBlue} />
        <Text style={styles.dateText}>{capitalized(displayDate('long_day_month_date_year_hour_minute', date))}</Text>
        {error && <IconTolvix name="error_full" size={Metrics.icons.small} color={Colors.kiss} />}
      </Touchable>
      <FieldError text={error} />
      <DateTimePicker
        open={isOpen}
        type="date"
        date={date}
        minDate={nowWithTimezone().startOf('day').add(1, 'day')}
        onClose={() => setOpen(false)}
        onDateChange={(day) => onChange(day.clone().startOf('day'))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { ...Fonts.big('medium'), paddingTop: Metrics.xregularMargin, paddingHorizontal: Metrics.xregularMargin },
  field: { paddingVertical: Metrics.smallerMargin, paddingHorizontal: Metrics.xregularMargin },
  caption: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  line: { flexDirection: 'row', alignItems: 'center' },
  input: { ...ApplicationStyles.bareInput, ...Fonts.sub(), flex: 1, minHeight: 40, paddingVertical: 9 },
  error: { ...Fonts.xsmall(), color: Colors.kiss },
  date: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallMargin, minHeight: Metrics.button },
  dateText: { ...Fonts.sub(), flex: 1, color: Colors.linkBlue },
});
