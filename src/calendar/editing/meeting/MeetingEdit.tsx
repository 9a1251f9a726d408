import { useState } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { useStore } from 'react-redux';
import type { RootState } from '../../../app/store';
import { t } from '../../../i18n';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { CancelButton, TextButton } from '../../../main/components/headers/headerButtons';
import { SwitchRow } from '../../../main/components/inputs/SwitchRow';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { useParams } from '../../../main/navigation/useParams';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import {
  getCalendarRecurringEventsAvailable,
  getCalendarRecurringEventsRelease2Available,
} from '../../../main/session/products';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Meeting } from '../../../models/meeting';
import { getGroupColor } from '../../personal/personalCalendarState';
import { FormInput } from '../FormInput';
import { FormLine, TEXT_EDGE } from '../FormLine';
import { RecurrenceEndDateButton, RecurringEventsButton } from '../recurrence/RecurrenceRows';
import { getRRule } from '../recurrence/recurringEventsState';
import { TimeInterval } from '../TimeInterval';
import { GuestsSection } from './GuestsSection';
import { MeetingFiles } from './MeetingFiles';
import {
  updateAllDay,
  updateEventDescription,
  updateEventEnd,
  updateEventLocation,
  updateEventNotifyOwner,
  updateEventStart,
  updateEventTitle,
} from './meetingState';
import { daysOf, midnightAfter } from './meetingTimes';
import { useMeetingSave } from './useMeetingSave';

/** The form of a meeting or a convocation. What is written stands in the store, and each part draws its own. */
export default function MeetingEdit() {
  const params = useParams<'MeetingModalNavigator'>();
  const { meeting, isConvocation = false } = params;
  const { save, saving } = useMeetingSave(params);
  useUnsavedForm(useIsChanged(), { isSending: saving });
  return (
    <KeyboardAwareView>
      <Title meeting={meeting} isConvocation={isConvocation} saving={saving} onSave={save} />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen} contentContainerStyle={styles.blocks}>
        <View style={styles.block}>
          <Times meeting={meeting} isConvocation={isConvocation} />
        </View>
        <View style={styles.block}>
          <GuestsSection event={meeting} isConvocation={isConvocation} />
          <FormLine />
          <Texts />
          <FormLine />
          <MeetingFiles />
        </View>
        {!isConvocation && <NotifyOwner />}
      </ScrollView>
      <LoadingOverlay visible={saving} />
    </KeyboardAwareView>
  );
}

/** Whether the form differs from what it was opened with. */
function useIsChanged() {
  const { getState } = useStore<RootState>();
  const [opened] = useState(getState);
  return useSelector(
    ({ meeting, recurringEvents }) => meeting !== opened.meeting || recurringEvents !== opened.recurringEvents,
  );
}

interface Props {
  meeting?: Meeting;
  isConvocation: boolean;
}

function Title({ meeting, isConvocation, saving, onSave }: Props & { saving: boolean; onSave: () => void }) {
  const dispatch = useDispatch();
  const title = useSelector((state) => state.meeting.eventTitle);
  const color = useSelector((state) => getGroupColor(state, meeting?.group));
  const placeholder = t(`event.addNew${isConvocation ? 'Convocation' : 'Event'}Title`);
  return (
    <>
      <CustomizableSceneHeader
        noElevation
        color={color}
        leftSection={<CancelButton />}
        rightSection={<TextButton text={t('event.save')} disabled={title === '' || saving} onPress={onSave} />}
      />
      <TextInput
        aria-label={placeholder}
        autoFocus={!meeting}
        value={title}
        onChangeText={(text) => dispatch(updateEventTitle(text))}
        placeholder={placeholder}
        placeholderTextColor={Colors.hexToRGBA(Colors.primary, 0.7)}
        selectionColor={Colors.primary}
        style={[styles.title, { backgroundColor: color }]}
      />
    </>
  );
}

/** Of whole days the form shows the last one, and not the midnight after it. */
function Times({ meeting, isConvocation }: Props) {
  const dispatch = useDispatch();
  const allDay = useSelector((state) => state.meeting.allDay);
  const start = useSelector((state) => state.meeting.start);
  const end = useSelector((state) => state.meeting.end);
  const rrule = useSelector(getRRule);
  const hasRecurrences = useSelector((state) => getCalendarRecurringEventsAvailable(state));
  const hasRelease2 = useSelector((state) => getCalendarRecurringEventsRelease2Available(state));
  const recurrence = { start, savedRRule: meeting?.rrule ?? '' };
  return (
    <>
      <TimeInterval
        {...(allDay ? daysOf({ start, end }) : { start, end })}
        allDay={allDay}
        disabled={!!rrule && !!meeting && !hasRelease2}
        interval={5}
        onSwitchPress={(isOn) => dispatch(updateAllDay(isOn))}
        updateEventStart={(time) => dispatch(updateEventStart(time))}
        updateEventEnd={(time) => dispatch(updateEventEnd(allDay ? midnightAfter(time) : time))}
      />
      {hasRecurrences && !isConvocation && (!meeting || meeting.isRecurrent) && (
        <>
          <FormLine />
          <RecurringEventsButton {...recurrence} />
        </>
      )}
      {rrule !== '' && <RecurrenceEndDateButton {...recurrence} />}
    </>
  );
}

function Texts() {
  const dispatch = useDispatch();
  const location = useSelector((state) => state.meeting.eventLocation);
  const description = useSelector((state) => state.meeting.eventDescription);
  return (
    <>
      <FormInput
        multiline
        icon="location"
        placeholder={t('event.addNewEventLocation')}
        maxLength={200}
        content={location}
        onChangeText={(text) => dispatch(updateEventLocation(text))}
      />
      <FormLine />
      <FormInput
        multiline
        icon="legend"
        placeholder={t('event.addNewEventDescription')}
        maxLength={Number.POSITIVE_INFINITY}
        content={description}
        onChangeText={(text) => dispatch(updateEventDescription(text))}
      />
    </>
  );
}

function NotifyOwner() {
  const dispatch = useDispatch();
  const notifyOwner = useSelector((state) => state.meeting.notifyOwner);
  return (
    <SwitchRow
      label={t('event.doNotNotifyOwner')}
      value={!notifyOwner}
      onValueChange={(isOff) => dispatch(updateEventNotifyOwner(!isOff))}
      style={[styles.block, styles.inset]}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { gap: Metrics.littleMargin, paddingVertical: Metrics.littleMargin },
  block: { backgroundColor: Colors.primary },
  title: {
    ...ApplicationStyles.bareInput,
    ...Fonts.secondary('medium'),
    color: Colors.primary,
    height: Metrics.button,
    paddingHorizontal: Metrics.xregularMargin,
  },
  inset: { paddingLeft: TEXT_EDGE },
});
