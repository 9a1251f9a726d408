import type { Moment } from 'moment-timezone';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { t, tCode } from '../../../i18n';
import { DateTimeInput } from '../../../main/components/dates/DateTimeInput';
import { RoundChoice } from '../../../main/components/dates/RoundChoice';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { CancelButton, TextButton, TextCancelButton } from '../../../main/components/headers/headerButtons';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { ask, useAnswer } from '../../../main/navigation/ask';
import { useParams } from '../../../main/navigation/useParams';
import { system } from '../../../main/platform/system';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { FormRow } from '../FormRow';
import { findRecurrenceOption, monthOptionText, recurrenceOptions } from './recurrenceOptions';
import {
  type CustomRecurrence,
  CustomRecurrenceEndOptionsTypes,
  CustomRecurrenceMonthTypes,
  CustomRecurrenceOptionsTypes,
  isComplete,
  monthOptions,
  PossibleWeekDaysAbbr,
  proposedCount,
  proposedUntil,
  readRRule,
  withEnd,
  writeRRule,
} from './recurrenceRule';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    recurringCustom: {
      /** The rule to begin with, perhaps with another end. */
      rrule: string;
      end: CustomRecurrenceEndOptionsTypes | undefined;
      start: Moment;
      /** It is the rule of a saved series, of which only the end can be changed. */
      isEdit: boolean;
      /** The end is what the user wants to change. */
      editEndDate: boolean;
    };
  }
  interface RouteAnswers {
    recurringCustom: string;
  }
}

const { DAY, WEEK, MONTH, YEAR } = CustomRecurrenceOptionsTypes;
const { ON_DATE, AFTER } = CustomRecurrenceEndOptionsTypes;
const frequencies = [DAY, WEEK, MONTH, YEAR] as const;
const ends = Object.values(CustomRecurrenceEndOptionsTypes);

/** An end of another kind begins with what is proposed for it. */
const endingWith = (custom: CustomRecurrence, end = custom.end): CustomRecurrence =>
  end === custom.end ? custom : { ...custom, end, until: undefined, count: undefined };

async function choose<Item>(
  route: 'recurringCustomList' | 'recurringCustomMonthsList' | 'recurringCustomEndList',
  title: string,
  items: readonly Item[],
  textOf: (item: Item) => string,
  selected: number,
) {
  const params = { title, items: items.map(textOf), selected, confirmSelection: false, color: Colors.aquaGreen };
  const place = await ask(route, params);
  return place === undefined ? undefined : items[place];
}

/** A recurrence of the user's own. It is a copy until it is saved. */
export default function RecurringCustom() {
  const { rrule, end, start, isEdit, editEndDate } = useParams<'recurringCustom'>();
  const [custom, setCustom] = useState(() => endingWith(readRRule(rrule, start), end));
  const change = (changes: Partial<CustomRecurrence>) => setCustom((before) => ({ ...before, ...changes }));
  const answer = useAnswer<'recurringCustom'>();

  const options = recurrenceOptions(start, rrule);
  const isBasic = findRecurrenceOption(options, rrule) < options.length - 1;
  const save = () => answer(isEdit ? withEnd(rrule, custom, start) : writeRRule(custom, start));

  return (
    <>
      <CustomizableSceneHeader
        color={Colors.aquaGreen}
        leftSection={system === 'ios' ? <TextCancelButton /> : <CancelButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('recurrences.defaultOptions.customize')} />}
        rightSection={<TextButton text={t('event.save')} disabled={!isComplete(custom)} onPress={save} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen}>
        {!(isBasic && editEndDate && !isEdit) && (
          <Repetition custom={custom} start={start} disabled={isEdit} onChange={change} />
        )}
        {(isEdit || editEndDate) && <End custom={custom} start={start} onChange={setCustom} />}
      </ScrollView>
    </>
  );
}

interface RepetitionProps {
  custom: CustomRecurrence;
  start: Moment;
  disabled: boolean;
  onChange: (changes: Partial<CustomRecurrence>) => void;
}

function Repetition({ custom, start, disabled, onChange }: RepetitionProps) {
  const { frequency, interval, monthOption } = custom;
  const chooseFrequency = async () => {
    const title = `${t('recurrences.customOptions.repeatEvery')}${t('recurrences.customOptions.repeatEveryValue', { value: interval })}`;
    const textOf = (unit: typeof frequency) => t(`recurrences.customOptions.${unit}`);
    const place = frequencies.indexOf(frequency);
    const chosen = await choose('recurringCustomList', title, frequencies, textOf, place);
    if (chosen) onChange({ frequency: chosen });
  };
  const chooseMonthOption = async () => {
    const { day, weekDay, lastWeekDay } = monthOptions(start);
    const options = lastWeekDay ? [day, weekDay, lastWeekDay] : [day, weekDay];
    const place = options.findIndex((option) => monthOptionText(option) === monthOptionText(monthOption));
    const title = t('recurrences.monthOptions.headerOn');
    const chosen = await choose('recurringCustomMonthsList', title, options, monthOptionText, place);
    if (chosen) onChange({ monthOption: chosen });
  };

  return (
    <View style={styles.block}>
      <SectionTitle text={t('recurrences.customOptions.repeatEvery')} />
      <View style={styles.interval}>
        <OccurrenceInput
          label={t('recurrences.customOptions.repeatEvery')}
          value={interval}
          disabled={disabled}
          onChange={(value) => onChange({ interval: value })}
        />
        <View style={styles.unit}>
          <FormRow text={t(`recurrences.customOptions.${frequency}`)} disabled={disabled} onPress={chooseFrequency} />
        </View>
      </View>
      {frequency === WEEK && <RecurringCustomWeekDays custom={custom} disabled={disabled} onChange={onChange} />}
      {frequency === MONTH && (
        <>
          <SectionTitle text={t('recurrences.monthOptions.on')} />
          <FormRow text={monthOptionText(monthOption)} disabled={disabled} onPress={chooseMonthOption} />
          {monthOption.type === CustomRecurrenceMonthTypes.BYMONTHDAY && monthOption.day >= 29 && (
            <Text style={styles.note}>{t('recurrences.monthOptions.monthDayWarning', { count: monthOption.day })}</Text>
          )}
        </>
      )}
    </View>
  );
}

function RecurringCustomWeekDays({ custom, disabled, onChange }: Omit<RepetitionProps, 'start'>) {
  const { weekDays } = custom;
  const toggle = (day: string) =>
    onChange({ weekDays: weekDays.includes(day) ? weekDays.filter((other) => other !== day) : [...weekDays, day] });
  return (
    <>
      <SectionTitle text={t('recurrences.weekOptions.on')} />
      <View style={styles.week}>
        {PossibleWeekDaysAbbr.map((day) => {
          const selected = weekDays.includes(day);
          return (
            <RoundChoice
              key={day}
              role="checkbox"
              aria-checked={selected}
              aria-label={tCode('recurrences.weekDays', day)}
              text={tCode('recurrences.weekOptions.days', day)}
              selected={selected}
              // The last one stays.
              disabled={disabled || (selected && weekDays.length === 1)}
              onPress={() => toggle(day)}
            />
          );
        })}
      </View>
    </>
  );
}

interface EndProps {
  custom: CustomRecurrence;
  start: Moment;
  onChange: (custom: CustomRecurrence) => void;
}

function End({ custom, start, onChange }: EndProps) {
  const { end, frequency, until, count } = custom;
  const textOf = (kind: CustomRecurrenceEndOptionsTypes) => t(`recurrences.customEndOptions.${kind}`);
  const chooseEnd = async () => {
    const title = t('recurrences.customEndOptions.headerEnd');
    const chosen = await choose('recurringCustomEndList', title, ends, textOf, ends.indexOf(end));
    onChange(endingWith(custom, chosen));
  };
  return (
    <View style={styles.block}>
      <SectionTitle text={t('recurrences.customEndOptions.end')} />
      <FormRow text={textOf(end)} onPress={chooseEnd} />
      {end === ON_DATE && (
        <DateTimeInput
          mode="date"
          dateFormat="month_date_year"
          label={t('recurrences.customEndOptions.on')}
          value={until ?? proposedUntil(frequency, start)}
          minDate={start}
          onDateChange={(day) => onChange({ ...custom, until: day.clone().endOf('day') })}
        />
      )}
      {end === AFTER && (
        <View style={styles.count}>
          <OccurrenceInput
            label={t('recurrences.customEndOptions.occurrence')}
            value={count ?? proposedCount(frequency)}
            onChange={(value) => onChange({ ...custom, count: value })}
          />
          <Text style={Fonts.sub()}>{t('recurrences.customEndOptions.occurrence')}</Text>
        </View>
      )}
    </View>
  );
}

interface OccurrenceInputProps {
  label: string;
  value: string;
  disabled?: boolean;
  onChange: (value: string) => void;
}

/** A number of at most three digits. */
function OccurrenceInput({ label, value, disabled = false, onChange }: OccurrenceInputProps) {
  return (
    <TextInput
      aria-label={label}
      value={value}
      onChangeText={(text) => onChange(text.replace(/\D/g, ''))}
      editable={!disabled}
      keyboardType="number-pad"
      maxLength={3}
      selectTextOnFocus
      style={[styles.number, disabled && styles.disabled]}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  block: { marginTop: Metrics.littleMargin, backgroundColor: Colors.primary },
  interval: { flexDirection: 'row', alignItems: 'center', paddingLeft: Metrics.xregularMargin },
  unit: { flex: 1 },
  number: {
    ...ApplicationStyles.bareInput,
    ...Fonts.sub('medium'),
    width: 64,
    height: Metrics.button,
    borderWidth: 1,
    borderColor: Colors.divider,
    borderRadius: Metrics.radius.buttonCorners,
    textAlign: 'center',
  },
  disabled: { color: Colors.disabledText },
  week: { flexDirection: 'row', padding: Metrics.smallerMargin },
  note: {
    ...Fonts.small(),
    lineHeight: 20,
    paddingHorizontal: Metrics.xregularMargin,
    paddingBottom: Metrics.xregularMargin,
  },
  count: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.littleMargin,
    paddingHorizontal: Metrics.xregularMargin,
    paddingBottom: Metrics.xregularMargin,
  },
});
