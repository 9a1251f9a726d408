import { nowWithTimezone } from '../../../i18n';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { isGone, sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import type { Event } from '../../../models/event';
import type { Meeting } from '../../../models/meeting';
import { Absence } from '../../personal/absence';
import { type AnswerKind, EventAPI } from '../../personal/EventAPI';
import { fetchDays } from '../../personal/eventActions';
import { getEvents } from '../../personal/personalCalendarState';
import { ShiftAPI } from '../../shifts/ShiftAPI';
import {
  eventCreated,
  eventDeleted,
  eventDeletionFailed,
  eventDeletionRequested,
  RecurrencesAnswerKind,
} from '../eventChanges';
import { untilOf } from '../recurrence/recurrenceRule';
import { getRRule } from '../recurrence/recurringEventsState';
import { countParticipants } from './guests';

/** What the service calls the occurrences that a change covers. */
const answerKinds: Record<RecurrencesAnswerKind, AnswerKind> = {
  [RecurrencesAnswerKind.ONLY_THIS]: 'current',
  [RecurrencesAnswerKind.THIS_AND_NEXT]: 'current_and_next',
  [RecurrencesAnswerKind.ALL]: 'all',
};

// Saving the form. The calendar loads its month again when the form has closed.

/** Creates the meeting of the form with that id. One that an earlier try has made after all gets what was changed since. */
export const createNewEvent =
  (formId: string, notify: boolean, convocation: boolean): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { meeting: form } = getState();
    const { start, eventTitle, allDay } = form;
    const rrule = getRRule(getState());
    const recurrence = rrule ? { rrule, dtend: untilOf(rrule) } : undefined;
    const accountId = getSessionAccount(getState())?.id;
    const token = getUserToken(getState());
    const known = new Set(getEvents(getState()).meetings.map(({ id }) => id));
    const found = await sendChange(
      `meeting create ${formId}`,
      async () => {
        dispatch(eventCreated(await EventAPI.createNewEvent(token, accountId, form, notify, convocation, recurrence)));
      },
      async () => {
        const { meetings } = await fetchDays(token, start);
        const created = meetings.find(
          ({ id, name, startTime }) =>
            !known.has(id) && name === eventTitle && startTime?.isSame(start, allDay ? 'day' : 'minute'),
        );
        return created && { created, form, rrule };
      },
    );
    if (found && (found.form !== form || found.rrule !== rrule)) {
      const { created } = found;
      if (created.isRecurrent) await dispatch(updateRecurringEvent(notify, created, RecurrencesAnswerKind.ALL));
      else await dispatch(updateEvent(notify, created));
    }
    trackEvent(convocation ? PendoEvents.ACTION_ADD_CALENDAR_CONVOCATION : PendoEvents.ACTION_ADD_CALENDAR_EVENT, {
      number_of_participants: countParticipants(form.newGuests),
    });
  };

export const updateEvent =
  (notify: boolean, meeting: Meeting): AsyncAction<Promise<unknown>> =>
  (_, getState) => {
    const accountId = getSessionAccount(getState())?.id;
    return EventAPI.updateEvent(getUserToken(getState()), accountId, getState().meeting, meeting.id, notify);
  };

/** Gives the meeting that holds the edited occurrence from now on, and the start nearest to it. */
export const updateRecurringEvent =
  (
    notify: boolean,
    meeting: Meeting,
    answerKind: RecurrencesAnswerKind,
  ): AsyncAction<Promise<{ id: number; nearestOccurrence?: string }>> =>
  (_, getState) => {
    const { id, startText = '' } = meeting;
    const rrule = getRRule(getState());
    return EventAPI.updateRecurringEvent(
      getUserToken(getState()),
      getSessionAccount(getState())?.id,
      getState().meeting,
      id,
      notify,
      startText,
      answerKinds[answerKind],
      rrule,
      // Without it the series becomes a single meeting.
      !!meeting.rrule && !rrule,
    );
  };

// Deletions

/** Fails when the service refuses it; otherwise the calendar drops what was deleted. */
const deleteEvent =
  (
    event: Event,
    send: (token: string) => Promise<unknown>,
    answerKind?: RecurrencesAnswerKind,
  ): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const { id, startTime = nowWithTimezone() } = event;
    dispatch(eventDeletionRequested());
    try {
      await sendChange(
        `${event instanceof Absence ? 'absence' : 'meeting'} delete ${id} ${startTime.toISOString()} ${answerKind}`,
        () => isGone(send(token)),
        async () => {
          const now = await fetchDays(token, startTime);
          return now.removeEvent(event, answerKind).hasSameItems(now);
        },
      );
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
