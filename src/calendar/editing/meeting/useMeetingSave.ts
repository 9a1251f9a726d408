import { useId, useState } from 'react';
import { Keyboard } from 'react-native';
import { t } from '../../../i18n';
import { Alert } from '../../../main/components/overlays/Alert';
import { useAnswer } from '../../../main/navigation/ask';
import type { ParamsOf, RouteAnswers } from '../../../main/navigation/routes';
import { failureText } from '../../../main/rest/changes';
import { getCalendarRecurringEventsRelease2Available } from '../../../main/session/products';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch } from '../../../main/store/hooks';
import type { Meeting } from '../../../models/meeting';
import { RecurrencesAnswerKind } from '../eventChanges';
import { askForOccurrences, askToNotify } from '../menus';
import { getRRule } from '../recurrence/recurringEventsState';
import { createNewEvent, updateEvent } from './meetingActions';
import { getFormerGuests } from './meetingState';
import { questionsBeforeSave } from './saveDecision';

type Saved = RouteAnswers['MeetingModalNavigator'];

const getQuestions =
  (meeting?: Meeting): AsyncAction<ReturnType<typeof questionsBeforeSave>> =>
  (_, getState) => {
    const state = getState();
    const edited = meeting && { meeting, guests: getFormerGuests(state) };
    const hasRelease2 = getCalendarRecurringEventsRelease2Available(state);
    return questionsBeforeSave(state.meeting, getRRule(state), hasRelease2, edited);
  };

/** Saves the form once the user has said what is to happen to whom, and closes it. A failure leaves it as it is. */
export function useMeetingSave({ meeting, isConvocation = false }: ParamsOf<'MeetingModalNavigator'>) {
  const dispatch = useDispatch();
  const answer = useAnswer<'MeetingModalNavigator'>();
  const formId = useId();
  const [saving, setSaving] = useState(false);

  const create = async (notify: boolean): Promise<Saved> => {
    await dispatch(createNewEvent(formId, notify, isConvocation));
    return {};
  };

  const update = async (edited: Meeting, notify: boolean, kind: RecurrencesAnswerKind): Promise<Saved> => {
    const { id, nearestOccurrence } = await dispatch(updateEvent(formId, notify, edited, kind));
    return { meetingId: id, nearestOccurrence };
  };

  const send = async (notify = false, kind = RecurrencesAnswerKind.ALL) => {
    setSaving(true);
    const saved = meeting ? update(meeting, notify, kind) : create(notify);
    try {
      await answer(await saved);
    } catch (failure) {
      setSaving(false);
      Alert.alert(failureText(failure, t(`calendar.event.impossibleTo${meeting ? 'Edit' : 'Create'}Event`)));
    }
  };

  const save = () => {
    Keyboard.dismiss();
    const { notification, occurrences } = dispatch(getQuestions(meeting));
    if (notification) askToNotify(t(notification), send);
    else if (occurrences) askForOccurrences('modify', (kind) => send(false, kind), occurrences);
    else send();
  };
  return { save, saving };
}
