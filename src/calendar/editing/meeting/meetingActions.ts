import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import type { Event } from '../../../models/event';
import type { Meeting } from '../../../models/meeting';
import type { Absence } from '../../personal/absence';
import { type AnswerKind, EventAPI } from '../../personal/EventAPI';
import { Events } from '../../personal/events';
import { getEvents } from '../../personal/personalCalendarState';
import { ShiftAPI } from '../../shifts/ShiftAPI';
import {
  acceptGone,
  eventCreated,
  eventDeleted,
  eventDeletionFailed,
  eventDeletionRequested,
  RecurrencesAnswerKind,
} from '../eventChanges';
import { untilOf } from '../recurrence/recurrenceRule';
import { getRRule } from '../recurrence/recurringEventsState';
import { countParticipants } from './guests';
import type { MeetingState } from './meetingState';

/** What the service calls the occurrences that a change covers. */
const answerKinds: Record<RecurrencesAnswerKind, AnswerKind> = {
  [RecurrencesAnswerKind.ONLY_THIS]: 'current',
  [RecurrencesAnswerKind.THIS_AND_NEXT]: 'current_and_next',
  [RecurrencesAnswerKind.ALL]: 'all',
};

// Saving the form. The calendar loads its month again when the form has closed.

/** The form and the calendar as they were when a meeting was sent. */
export interface Creation {
  form: MeetingState;
  rrule: string;
  events: Events;
}

export const getCreation = (): AsyncAction<Creation> => (_, getState) => ({
  form: getState().meeting,
  rrule: getRRule(getState()),
  events: getEvents(getState()),
});

/** The meeting that a creation without an answer has left behind: one of its title and start that is new there. */
const findCreated =
  ({ form, events }: Creation): AsyncAction<Promise<Meeting | undefined>> =>
  async (_, getState) => {
    const { start, eventTitle, allDay } = form;
    const precision = allDay ? 'day' : 'minute';
    const known = new Set(events.meetings.map(({ id }) => id));
    const answer = await EventAPI.fetchEvents(getUserToken(getState()), start, start.clone().add(1, 'day'));
    return Events.parse(answer.events).meetings.find(
      ({ id, name, startTime }) => !known.has(id) && name === eventTitle && startTime?.isSame(start, precision),
    );
  };

/** Creates the meeting of the form, unless an earlier try has done so whose answer was lost. */
export const createNewEvent =
  (notify: boolean, convocation: boolean, unanswered?: Creation): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const created = unanswered && (await dispatch(findCreated(unanswered)));
    const { meeting: form } = getState();
    const rrule = getRRule(getState());
    if (created) {
      if (form !== unanswered.form || rrule !== unanswered.rrule) {
        if (created.isRecurrent) await dispatch(updateRecurringEvent(notify, created, RecurrencesAnswerKind.ALL));
        else await dispatch(updateEvent(notify, created));
      }
    } else {
      const recurrence = rrule ? { rrule, dtend: untilOf(rrule) } : undefined;
      const accountId = getSessionAccount(getState())?.id;
      const token = getUserToken(getState());
      dispatch(eventCreated(await EventAPI.createNewEvent(token, accountId, form, notify, convocation, recurrence)));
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
    dispatch(eventDeletionRequested());
    try {
      await send(getUserToken(getState())).catch(acceptGone);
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
