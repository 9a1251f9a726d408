import { useState } from 'react';
import { t } from '../../../i18n';
import { EditButton, RemoveButton } from '../../../main/components/headers/headerButtons';
import { Alert } from '../../../main/components/overlays/Alert';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { useClose } from '../../../main/navigation/useClose';
import { failureText } from '../../../main/rest/changes';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Schedule } from '../../../models/trades/schedule';
import { editSchedule } from '../../editing/shifts/scheduleActions';
import { acknowledgeError } from '../../personal/errorState';
import { deleteSchedule } from '../../personal/eventActions';
import { confirmStep } from '../confirmStep';

interface Props {
  shift: Schedule;
  /** It has been changed. */
  onUpdated: () => void;
}

/** What the holder of a shift can do with it while nobody is asked to take it. */
export function ShiftDetailButtons({ shift, onUpdated }: Props) {
  const me = useSelector(getSessionAccount);
  const dispatch = useDispatch();
  const close = useClose();
  const [removing, setRemoving] = useState(false);
  if (!shift.isAssignedTo(me) || shift.hasChangeRequests()) return null;

  const remove = async () => {
    setRemoving(true);
    try {
      await dispatch(deleteSchedule(shift));
      close();
    } catch (failure) {
      dispatch(acknowledgeError());
      Alert.alert(failureText(failure, t('calendar.event.impossibleToDeleteEvent')));
    }
    setRemoving(false);
  };
  const edit = async () => {
    if (await dispatch(editSchedule(shift))) onUpdated();
  };
  return (
    <>
      <RemoveButton
        display={shift.isUnassignable()}
        onPress={() => confirmStep(t('calendar.event.removeThisShiftConfirmation'), t('actions.remove'), remove)}
      />
      <EditButton onPress={edit} />
      <LoadingOverlay visible={removing} />
    </>
  );
}
