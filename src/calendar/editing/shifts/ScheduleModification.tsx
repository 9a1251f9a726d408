import { useState } from 'react';
import { t } from '../../../i18n';
import { CancelButton } from '../../../main/components/headers/headerButtons';
import { Alert } from '../../../main/components/overlays/Alert';
import { LoadingOverlay } from '../../../main/components/overlays/Spinner';
import { useAnswer } from '../../../main/navigation/ask';
import { useParams } from '../../../main/navigation/useParams';
import { useUnsavedForm } from '../../../main/navigation/useUnsavedForm';
import { failureText } from '../../../main/rest/changes';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { SaveButton } from '../SaveButton';
import { ScheduleForm } from './ScheduleForm';
import { sendScheduleModifications } from './scheduleActions';
import { getModifiedScheduleValues } from './scheduleState';

/** Corrects a shift of the user's own. */
export default function ScheduleModification() {
  const { event } = useParams<'ScheduleModalNavigator'>();
  const dispatch = useDispatch();
  const answer = useAnswer<'ScheduleModalNavigator'>();
  const [saving, setSaving] = useState(false);
  const values = useSelector(getModifiedScheduleValues);
  const [known] = useState([values]);
  useUnsavedForm(values !== known[0], { isSending: saving });

  const save = async () => {
    setSaving(true);
    try {
      await dispatch(sendScheduleModifications(known));
    } catch (failure) {
      setSaving(false);
      Alert.alert(failureText(failure, t('calendar.event.impossibleToEditEvent')));
      return;
    }
    await answer(true);
  };
  return (
    <>
      <ScheduleForm
        event={event}
        leftSection={<CancelButton />}
        rightSection={<SaveButton disabled={saving} onPress={save} />}
      />
      <LoadingOverlay visible={saving} />
    </>
  );
}
