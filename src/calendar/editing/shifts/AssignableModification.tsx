import { useState } from 'react';
import { t } from '../../../i18n';
import { BackButton } from '../../../main/components/headers/BackButton';
import { TextButton } from '../../../main/components/headers/headerButtons';
import { useClose } from '../../../main/navigation/useClose';
import { useParams } from '../../../main/navigation/useParams';
import { askToLeave, useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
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

  const beforeLeaving = (leave: () => void) => {
    const drop = () => {
      leave();
      dispatch(setPlannerComment(openedComment, groupId));
    };
    return askToLeave(drop, t('calendar.event.cancelModifyEventConfirmation'));
  };
  useUnsavedForm(true, { asksOnBack: true, beforeLeaving });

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
