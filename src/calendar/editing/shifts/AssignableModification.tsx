import { useState } from 'react';
import { t } from '../../../i18n';
import { BackButton } from '../../../main/components/headers/BackButton';
import { TextButton } from '../../../main/components/headers/headerButtons';
import { Alert } from '../../../main/components/overlays/Alert';
import { useClose } from '../../../main/navigation/useClose';
import { useParams } from '../../../main/navigation/useParams';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Schedule } from '../../../models/trades/schedule';
import { updateAssignableEvent } from '../../personal/eventActions';
import { FormInput } from '../FormInput';
import { FormLine } from '../FormLine';
import { ScheduleForm } from './ScheduleForm';
import { getPlannerComments, setPlannerComment } from './scheduleState';

declare module '../../../main/navigation/routes' {
  interface RouteParams {
    scheduleModification: { event: Schedule };
  }
}

/** Adjusts a task on offer before it is taken. */
export default function AssignableModification() {
  const { event } = useParams<'scheduleModification'>();
  const dispatch = useDispatch();
  const close = useClose();
  const groupId = event.group?.id;
  const plannerComment = useSelector((state) => getPlannerComments(state)[`${groupId}`]) ?? '';
  const [openedComment] = useState(plannerComment);

  const askToLeave = (leave: () => void) => {
    const drop = () => {
      leave();
      dispatch(setPlannerComment(openedComment, groupId));
    };
    return Alert.alert(t('calendar.event.cancelModifyEventConfirmation'), [
      { text: t('calendar.cancel'), onPress: drop },
      { text: t('calendar.continueModification') },
    ]);
  };
  useUnsavedForm(true, { asksOnBack: true, beforeLeaving: askToLeave });

  const apply = () => {
    dispatch(updateAssignableEvent());
    close();
  };
  return (
    <ScheduleForm
      event={event}
      leftSection={<BackButton />}
      rightSection={<TextButton text={t('event.modify').toUpperCase()} onPress={apply} />}
    >
      <FormInput
        multiline
        icon="comment"
        header={t('calendar.event.plannerComment')}
        placeholder={t('calendar.event.addPlannerComment')}
        content={plannerComment}
        onChangeText={(text) => dispatch(setPlannerComment(text, groupId))}
      />
      <FormLine />
    </ScheduleForm>
  );
}
