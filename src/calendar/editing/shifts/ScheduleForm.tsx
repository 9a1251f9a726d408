import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { KeyboardAwareView } from '../../../main/components/lifecycle/KeyboardAwareView';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { DetailHeader } from '../../personal/details/DetailHeader';
import { EventDetailInformation } from '../../personal/details/EventDetailInformation';
import { getGroupColor } from '../../personal/personalCalendarState';
import { FormInput } from '../FormInput';
import { FormLine } from '../FormLine';
import { TimeInterval } from '../TimeInterval';
import { getModifiedScheduleValues, modifySchedule } from './scheduleState';

const LONGEST_ANNOTATION = 6;

interface Props {
  /** As it was when the form was opened. */
  event: Schedule;
  leftSection: ReactNode;
  rightSection: ReactNode;
  /** Further fields, above the comment. */
  children?: ReactNode;
}

/** What can be changed of a task. The store holds it. */
export function ScheduleForm({ event, leftSection, rightSection, children }: Props) {
  const dispatch = useDispatch();
  const { startTime, endTime, allDay, annotation, comment } = useSelector(getModifiedScheduleValues);
  const color = useSelector((state) => getGroupColor(state, event.group));
  return (
    <KeyboardAwareView>
      <CustomizableSceneHeader noElevation color={color} leftSection={leftSection} rightSection={rightSection} />
      <DetailHeader title={event.name} mainColor={color} style={styles.name} />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.screen} contentContainerStyle={styles.blocks}>
        <EventDetailInformation
          hideAnnotation
          event={event.merge({ startTime, endTime, allDay })}
          style={styles.summary}
        />
        <TimeInterval
          disabledDate
          start={startTime}
          end={endTime}
          allDay={allDay}
          canEditMoments={event.canEditMoments()}
          interval={5}
          onSwitchPress={(isOn) => dispatch(modifySchedule({ allDay: isOn }))}
          updateEventStart={(time) => dispatch(modifySchedule({ startTime: time }))}
          updateEventEnd={(time) => dispatch(modifySchedule({ endTime: time }))}
        />
        <View style={styles.texts}>
          <FormInput
            // One line of text, whose invitation needs two on a small phone.
            multiline
            submitBehavior="blurAndSubmit"
            icon="note"
            header={`${t('calendar.annotation')} - ${t('calendar.event.maxCharacter', { count: LONGEST_ANNOTATION })}`}
            placeholder={t('calendar.event.addAnnotation')}
            maxLength={LONGEST_ANNOTATION}
            content={annotation}
            onChangeText={(text) => dispatch(modifySchedule({ annotation: text.replaceAll('\n', ' ').trimStart() }))}
          />
          <FormLine />
          {children}
          <FormInput
            multiline
            icon="comment"
            header={t('calendar.event.taskComment')}
            placeholder={t('calendar.event.addTaskComment')}
            content={comment}
            onChangeText={(text) => dispatch(modifySchedule({ comment: text }))}
          />
        </View>
      </ScrollView>
    </KeyboardAwareView>
  );
}

const styles = StyleSheet.create({
  name: { marginBottom: 0 },
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  blocks: { gap: Metrics.littleMargin, paddingBottom: Metrics.littleMargin },
  summary: { padding: Metrics.xregularMargin, backgroundColor: Colors.primary },
  texts: { backgroundColor: Colors.primary },
});
