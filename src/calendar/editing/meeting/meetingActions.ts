import type { RequestFailure } from '../../../main/rest/client';
import { getUserToken } from '../../../main/session/authenticationState';
import type { AsyncAction } from '../../../main/store/action';
import type { Event } from '../../../models/event';
import type { Meeting } from '../../../models/meeting';
import type { Absence } from '../../personal/absence';
import { type AnswerKind, EventAPI } from '../../personal/EventAPI';
import { ShiftAPI } from '../../shifts/ShiftAPI';
import { eventDeleted, eventDeletionFailed, eventDeletionRequested, RecurrencesAnswerKind } from '../eventChanges';

/** What the service calls the occurrences that a change covers. */
const answerKinds: Record<RecurrencesAnswerKind, AnswerKind> = {
  [RecurrencesAnswerKind.ONLY_THIS]: 'current',
  [RecurrencesAnswerKind.THIS_AND_NEXT]: 'current_and_next',
  [RecurrencesAnswerKind.ALL]: 'all',
};

/** Fails when the service refuses it; otherwise the calendar drops what was deleted. */
const deleteEvent =
  (
    event: Event,
    send: (token: string) => Promise<unknown>,
    answerKind?: RecurrencesAnswerKind,
  ): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(eventDeletionRequested());
    try {
      await send(getUserToken(getState())).catch((failure: Partial<RequestFailure>) => {
        // It has gone already: by an earlier try whose answer was lost, or by somebody else.
        if (failure.status !== 404) throw failure;
      });
      dispatch(eventDeleted(event, answerKind));
    } catch (error) {
      dispatch(eventDeletionFailed());
      throw error;
    }
  };

export const deleteMeeting = (meeting: Meeting, notify: boolean) =>
  deleteEvent(meeting, (token) => EventAPI.deleteMeeting(token, meeting.id, notify));

/** `notify` is for who may only delete the whole series; absent where the user chose the occurrences. */
export const deleteRecMeeting = (meeting: Meeting, answerKind: RecurrencesAnswerKind, notify?: boolean) => {
  const { id, startText = '' } = meeting;
  const kind = answerKinds[answerKind];
  return deleteEvent(meeting, (token) => EventAPI.deleteRecMeeting(token, id, startText, kind, notify), answerKind);
};

/** One that nobody has approved yet is only a request, and is withdrawn. */
export const deleteAbsence = (absence: Absence) =>
  deleteEvent(absence, (token) =>
    absence.isPending() ? ShiftAPI.cancelChangeRequest(token, absence.id) : EventAPI.deleteAbsence(token, absence),
  );
