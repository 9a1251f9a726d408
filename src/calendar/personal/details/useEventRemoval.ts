import { useState } from 'react';
import { t } from '../../../i18n';
import { Alert } from '../../../main/components/overlays/Alert';
import { BottomMenuDialog } from '../../../main/components/overlays/BottomMenuDialog';
import { useClose } from '../../../main/navigation/useClose';
import { system } from '../../../main/platform/system';
import { failureText } from '../../../main/rest/changes';
import { signals } from '../../../main/rest/events';
import { getCalendarRecurringEventsRelease2Available } from '../../../main/session/products';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import type { Event } from '../../../models/event';
import { Meeting } from '../../../models/meeting';
import { Schedule } from '../../../models/trades/schedule';
import { RecurrencesAnswerKind } from '../../editing/eventChanges';
import { deleteAbsence, deleteMeeting, deleteRecMeeting } from '../../editing/meeting/meetingActions';
import { askForOccurrences, askToNotify } from '../../editing/menus';
import { Absence } from '../absence';
import type { Attendee } from '../attendee';
import { acknowledgeError } from '../errorState';
import { deleteSchedule } from '../eventActions';
import { areAttendeesLoaded, getAttendees } from '../eventState';

const hasGuests =
  (meeting: Meeting): AsyncAction<boolean> =>
  (_, getState) => {
    const me = getSessionAccount(getState());
    const isOther = ({ account }: Attendee) => account?.id !== me?.id;
    // Those who couldn't be loaded may be there.
    return !areAttendeesLoaded(getState(), meeting) || getAttendees(getState(), meeting).some(isOther);
  };

/** Deletes the item of a detail once the user has said what is to happen to whom, and leaves the detail. */
export function useEventRemoval() {
  const close = useClose();
  const dispatch = useDispatch();
  const choosesOccurrences = useSelector((state) => getCalendarRecurringEventsRelease2Available(state));
  const [removing, setRemoving] = useState(false);

  const run = async (deletion: AsyncAction<Promise<void>>) => {
    setRemoving(true);
    try {
      await dispatch(deletion);
      close();
    } catch (failure) {
      dispatch(acknowledgeError());
      Alert.alert(failureText(failure, t('calendar.event.impossibleToDeleteEvent')));
      signals.emit('outdated');
    }
    setRemoving(false);
  };

  const remove = (event: Event) => {
    if (event instanceof Absence) confirmRemoval('Absence', () => run(deleteAbsence(event)));
    if (event instanceof Schedule) confirmRemoval('Event', () => run(deleteSchedule(event)));
    if (!(event instanceof Meeting)) return;

    const removeSeries = (kind: RecurrencesAnswerKind, notify?: boolean) => run(deleteRecMeeting(event, kind, notify));
    const removeSingle = (notify: boolean) => confirmRemoval('Event', () => run(deleteMeeting(event, notify)));
    if (!event.isRecurrent) {
      if (dispatch(hasGuests(event))) askToNotify(t('calendar.notify.cancellation'), removeSingle);
      else removeSingle(false);
    } else if (choosesOccurrences) askForOccurrences('delete', removeSeries);
    else confirmSeriesRemoval((notify) => removeSeries(RecurrencesAnswerKind.ALL, notify));
  };
  return { remove, removing };
}

function confirmRemoval(kind: 'Absence' | 'Event', onConfirmed: () => void) {
  const question = t(`calendar.event.deleteThis${kind}Confirmation`);
  if (system === 'android') {
    Alert.ask(question, [{ text: t('actions.cancel') }, { text: t('actions.delete'), onPress: onConfirmed }]);
    return;
  }
  BottomMenuDialog.show({
    title: question,
    withIcon: true,
    options: [
      { title: t(`calendar.event.deleteThis${kind}`), icon: 'trash', onPress: onConfirmed },
      { title: t('actions.cancel'), icon: 'close' },
    ],
  });
}

/** For who can't choose the occurrences. */
function confirmSeriesRemoval(onConfirmed: (notify: boolean) => void) {
  BottomMenuDialog.show({
    title: t('calendar.event.recurringEventV1'),
    description: t('calendar.event.recurringEventDescription'),
    options: [
      { title: t('recurrences.allRecurrencesAndNotify'), onPress: () => onConfirmed(true) },
      { title: t('recurrences.allRecurrencesWithoutNotify'), onPress: () => onConfirmed(false) },
      { title: t('calendar.cancel') },
    ],
  });
}
