import type { Moment } from 'moment-timezone';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { capitalized, displayDate, t, toDayString } from '../../../i18n';
import { PlaceContext } from '../../../main/components/buttons/place';
import { usePlace } from '../../../main/components/buttons/usePlace';
import { DateTimePicker } from '../../../main/components/dates/DateTimePicker';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { CancelButton, TextButton } from '../../../main/components/headers/headerButtons';
import { InformationMessage } from '../../../main/components/notices/banners';
import { LoadingFailed } from '../../../main/components/notices/blankSlates';
import { Alert } from '../../../main/components/overlays/Alert';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { PlaceholderRows } from '../../../main/components/rows/PlaceholderRows';
import { SectionTitle } from '../../../main/components/rows/SectionTitle';
import { useClose } from '../../../main/navigation/useClose';
import { useLoaded } from '../../../main/navigation/useLoaded';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { system } from '../../../main/platform/system';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import { fetchAssignableEvents } from '../../personal/eventActions';
import { clearSelectedEvents, updateSelectedEvents } from '../../personal/eventState';
import { getSelectedDate } from '../../personal/personalCalendarState';
import { isUnavailable, sendFeedbackForError } from '../../shifts/errorFeedback';
import { FormRow } from '../FormRow';
import { AssignableEventsSection } from './AssignableEventsSection';
import { addNewEvents } from './scheduleActions';
import { clearPlannerComments } from './scheduleState';

/** Takes tasks that the user's groups offer for a day. */
export default function AssignableEvents() {
  const dispatch = useDispatch();
  const selected = useSelector((state) => state.event.selectedEvents);
  const [date, setDate] = useState(useSelector(getSelectedDate));
  const [isPicking, setPicking] = useState(false);
  const { add, adding } = useAddition(date);
  useUnsavedForm(selected.length > 0, { isSending: adding });

  useEffect(() => {
    dispatch(clearPlannerComments());
    return () => {
      dispatch(clearSelectedEvents());
    };
  }, [dispatch]);

  const openPicker = () => setPicking(true);
  const askForDate = () => {
    if (!selected.length) return openPicker();
    Alert.ask(t('calendar.event.addEventChangeDateConfirmation'), [
      { text: t('calendar.cancel') },
      { text: t('calendar.change'), onPress: openPicker },
    ]);
  };
  const changeDate = (day: Moment) => {
    dispatch(updateSelectedEvents([]));
    setDate(day);
  };

  return (
    <>
      <CustomizableSceneHeader
        leftSection={<CancelButton />}
        centerSection={system === 'android' && <HeaderTitle text={t('event.addingTask')} />}
        rightSection={<TextButton text={t('calendar.event.add')} disabled={!selected.length || adding} onPress={add} />}
      />
      <ScrollView style={styles.screen} contentContainerStyle={styles.blocks}>
        <View>
          <SectionTitle text={t('event.taskAvailable')} />
          <FormRow
            icon="calendar"
            text={capitalized(displayDate('long_day_month_date_year', date))}
            onPress={askForDate}
          />
        </View>
        <Offers key={toDayString(date)} date={date} />
      </ScrollView>
      <DateTimePicker
        open={isPicking}
        type="date"
        date={date}
        onClose={() => setPicking(false)}
        onDateChange={changeDate}
      />
      <LoadingOverlay visible={adding} />
    </>
  );
}

function Offers({ date }: { date: Moment }) {
  const dispatch = useDispatch();
  const groups = useSelector((state) => state.event.assignableGroups);
  const { value: hasCome, hasFailed, load } = useLoaded(() => dispatch(fetchAssignableEvents(date)));
  const tasks = groups.flatMap(({ availableEvents = [] }) => availableEvents);
  const place = usePlace(tasks.map(({ id }) => id).join());
  if (!hasCome) return hasFailed ? <LoadingFailed onRetry={load} /> : <PlaceholderRows avatarSize={0} />;
  if (!groups.length) return <InformationMessage message={t('event.noTaskAvailable')} />;
  return (
    <PlaceContext value={place}>
      {groups.map((group) => (
        <AssignableEventsSection key={group.id} group={group} isOnly={groups.length === 1} />
      ))}
    </PlaceContext>
  );
}

/** Adds the chosen tasks, after a question when one of them overlaps something, and closes the form once they are taken. */
function useAddition(date: Moment) {
  const dispatch = useDispatch();
  const close = useClose();
  const selected = useSelector((state) => state.event.selectedEvents);
  const [adding, setAdding] = useState(false);
  const send = async () => {
    setAdding(true);
    try {
      await dispatch(addNewEvents(selected));
      close();
    } catch (failure) {
      // As all are taken or none, the one that somebody else has taken has to go.
      if (isUnavailable(failure)) await dispatch(fetchAssignableEvents(date));
      sendFeedbackForError(failure, undefined, t('error.unknownError'));
    }
    setAdding(false);
  };
  const add = () => {
    if (!selected.some(({ hasConflicts }) => hasConflicts)) return send();
    Alert.ask(t('calendar.event.confirmationOverlappingTasks'), [
      { text: t('calendar.cancel') },
      { text: t('calendar.continue'), onPress: send },
    ]);
  };
  return { add, adding };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { gap: Metrics.littleMargin, paddingBottom: Metrics.littleMargin },
});
