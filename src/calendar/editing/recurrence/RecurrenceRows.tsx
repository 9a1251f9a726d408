import type { Moment } from 'moment-timezone';
import { StyleSheet } from 'react-native';
import { capitalized, t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { BottomMenuDialog } from '../../../main/components/overlays/BottomMenuDialog';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { ask } from '../../../main/navigation/ask';
import type { ParamsOf } from '../../../main/navigation/routes';
import { getCalendarRecurringEventsRelease2Available } from '../../../main/session/products';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import { FormLine, TEXT_EDGE } from '../FormLine';
import { FormRow } from '../FormRow';
import { findRecurrenceOption, recurrenceOptions } from './recurrenceOptions';
import { CustomRecurrenceEndOptionsTypes, type CustomRecurrenceOptionsTypes, readRRule } from './recurrenceRule';
import { parseEndTypeOnlyToTranslatedString, parseRRuleWithoutEndTypeToTranslatedString } from './recurrenceText';
import { clearRecurrenceSelected, setRecurrenceSelectedRRule } from './recurringEventsState';

interface Props {
  start: Moment;
  /** The rule of the meeting before it was edited; empty for a new one and for one that is no series. */
  savedRRule: string;
}

const ends = Object.values(CustomRecurrenceEndOptionsTypes);

function useRecurrence({ start, savedRRule }: Props) {
  const dispatch = useDispatch();
  const { rrule, type } = useSelector((state) => state.recurringEvents.currentRecurrenceSelected);
  const isEdit = savedRRule !== '' && rrule !== '';

  const remove = () => {
    if (!isEdit) return void dispatch(clearRecurrenceSelected());
    BottomMenuDialog.show({
      title: t('calendar.removeRecurrenceConfirmation'),
      withIcon: true,
      options: [
        { title: t('calendar.removeRecurrence'), icon: 'trash', onPress: () => dispatch(clearRecurrenceSelected()) },
        { title: t('calendar.cancel'), icon: 'close' },
      ],
    });
  };

  const customize = async (
    chosenType: CustomRecurrenceOptionsTypes | undefined,
    params: Pick<ParamsOf<'recurringCustom'>, 'end' | 'editEndDate'>,
  ) => {
    const custom = await ask('recurringCustom', { ...params, rrule, start, isEdit });
    if (custom) dispatch(setRecurrenceSelectedRRule(custom, chosenType));
  };

  const choose = async () => {
    const options = recurrenceOptions(start, rrule);
    const place = await ask('recurringEventsList', {
      title: t('event.addNewEventRecurrence'),
      items: options.map(({ text }) => text),
      selected: findRecurrenceOption(options, rrule),
      confirmSelection: false,
      color: Colors.aquaGreen,
    });
    const chosen = place === undefined ? undefined : options[place];
    if (!chosen) return;
    if (chosen.rrule) dispatch(setRecurrenceSelectedRRule(chosen.rrule, chosen.type));
    // Of a saved series only the end can be customized: it keeps its days.
    else if (chosen.type) customize(isEdit ? type : chosen.type, { end: undefined, editEndDate: false });
    else remove();
  };

  const chooseEnd = async () => {
    const place = await ask('recurringCustomEndList', {
      title: t('recurrences.customEndOptions.headerEnd'),
      items: ends.map((end) => t(`recurrences.customEndOptions.${end}`)),
      selected: ends.indexOf(readRRule(rrule, start).end),
      confirmSelection: false,
      color: Colors.aquaGreen,
    });
    if (place !== undefined) customize(type, { end: ends[place], editEndDate: true });
  };
  return { rrule, choose, chooseEnd, remove };
}

/** How the meeting is repeated, in words. */
export function RecurringEventsButton(props: Props) {
  const { rrule, choose, remove } = useRecurrence(props);
  const hasRelease2 = useSelector((state) => getCalendarRecurringEventsRelease2Available(state));
  const isChangeable = hasRelease2 || !props.savedRRule;
  return (
    <FormRow
      icon="recurrence"
      text={rrule ? parseRRuleWithoutEndTypeToTranslatedString(rrule) : t('event.addNewEventRecurrence')}
      isEmpty={!rrule}
      disabled={!isChangeable}
      onPress={choose}
      control={
        rrule && isChangeable ? (
          <GlyphButton
            name="close_circle"
            label={t('calendar.removeRecurrence')}
            size={Metrics.icons.tiny}
            color={Colors.nightSky}
            onPress={remove}
          />
        ) : undefined
      }
    />
  );
}

/** When a series ends. */
export function RecurrenceEndDateButton(props: Props) {
  const { rrule, chooseEnd } = useRecurrence(props);
  return (
    <>
      <FormLine />
      <SectionTitle text={t('recurrences.customEndOptions.end')} style={styles.inset} />
      <FormRow
        inset
        text={capitalized(
          parseEndTypeOnlyToTranslatedString(rrule, props.start) ?? t('recurrences.customEndOptions.never'),
        )}
        onPress={chooseEnd}
      />
    </>
  );
}

const styles = StyleSheet.create({
  inset: { paddingLeft: TEXT_EDGE },
});
