import type { RootState } from '../../../app/store';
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
import { fetchDays, readAttendees } from '../../personal/eventActions';
import { findWholeMeeting } from '../../personal/meeting/findWholeMeeting';
import { getEvents, isDayHeld } from '../../personal/personalCalendarState';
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
import { areInvited, countParticipants } from './guests';
import { daysOf, midnightAfter } from './meetingTimes';
import { hasOtherEdits } from './saveDecision';

/** What the service calls the occurrences that a change covers. */
const answerKinds: Record<RecurrencesAnswerKind, AnswerKind> = {
  [RecurrencesAnswerKind.ONLY_THIS]: 'current',
  [RecurrencesAnswerKind.THIS_AND_NEXT]: 'current_and_next',
  [RecurrencesAnswerKind.ALL]: 'all',
};

// Saving the form. The calendar loads its month again when the form has closed.

const getForm = (state: RootState) => ({ form: state.meeting, rrule: getRRule(state) });
type Form = ReturnType<typeof getForm>;

/** What a save without an answer has made after all, and of which form: the user may have changed that since. */
interface Made extends Form {
  meeting: Meeting;
}

/** The meeting that holds the form from now on and, of a series, the start nearest to it. */
interface Saved {
  id?: number;
  nearestOccurrence?: string;
}

/** Brings it what was changed before the next save. */
const complete =
  (
    formId: string,
    { meeting, form, rrule }: Made,
    saved: Form,
    notify: boolean,
    answerKind?: RecurrencesAnswerKind,
  ): AsyncAction<Promise<Saved>> =>
  async (dispatch) => {
    const { id, isRecurrent, startText } = meeting;
    const isSame = form === saved.form && rrule === saved.rrule;
    if (!isSame) return dispatch(updateEvent(formId, notify, meeting, answerKind, saved));
    return { id, nearestOccurrence: isRecurrent ? startText : undefined };
  };

/** Creates the meeting of the form with that id. One that an earlier try has made after all gets what was changed since. */
export const createNewEvent =
  (formId: string, notify: boolean, convocation: boolean): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const saved = getForm(getState());
    const { form, rrule } = saved;
    const { start, eventTitle, allDay } = form;
    const recurrence = rrule ? { rrule, dtend: untilOf(rrule) } : undefined;
    const accountId = getSessionAccount(getState())?.id;
    const token = getUserToken(getState());
    let before = getEvents(getState()).meetings;
    const made = await sendChange(
      `meeting ${formId}: create`,
      async () => {
        dispatch(eventCreated(await EventAPI.createNewEvent(token, accountId, form, notify, convocation, recurrence)));
      },
      async (): Promise<Made | undefined> => {
        const { meetings } = await fetchDays(token, start);
        const meeting = meetings.find(
          ({ id, name, startTime, ownerAccountId }) =>
            before.every((other) => other.id !== id) &&
            ownerAccountId === accountId &&
            name === eventTitle &&
            startTime?.isSame(start, allDay ? 'day' : 'minute'),
        );
        return meeting && { meeting, form, rrule };
      },
      async () => {
        // One of that name and hour may stand there already.
        if (!isDayHeld(getState(), start)) before = (await fetchDays(token, start)).meetings;
      },
    );
    if (made) await dispatch(complete(formId, made, saved, notify));
    trackEvent(convocation ? PendoEvents.ACTION_ADD_CALENDAR_CONVOCATION : PendoEvents.ACTION_ADD_CALENDAR_EVENT, {
      number_of_participants: countParticipants(form.newGuests),
    });
  };

/**
 * What has become of an edited meeting, if the calendar has it as the form does. Of a series the edited one may be another
 * meeting by now.
 */
async function findSaved(token: string, edited: Meeting, { form, rrule }: Form): Promise<Made | undefined> {
  const days = daysOf(form);
  const sent = form.allDay ? { ...form, start: days.start, end: midnightAfter(days.end) } : form;
  const events = await fetchDays(token, days.start, days.end);
  const meeting = events.meetings
    // Only a series can have become another one: a second one may look just like it.
    .filter(({ id }) => edited.isRecurrent || id === edited.id)
    .map(({ id = 0, startText }) => findWholeMeeting(events, id, startText))
    .find((now) => {
      // The service shortens a rule that nobody has changed.
      const rule = rrule === (edited.rrule ?? '') ? now?.rrule : rrule;
      return now && now.notifyOwner === form.notifyOwner && !hasOtherEdits(sent, rule ?? '', now);
    });
  const isSaved = meeting && areInvited(form.newGuests, await readAttendees(token, meeting));
  return isSaved ? { meeting, form, rrule } : undefined;
}

/** Saves the form of an edited meeting; of a series the kind says what is changed with it. */
export const updateEvent =
  (
    formId: string,
    notify: boolean,
    edited: Meeting,
    answerKind = RecurrencesAnswerKind.ALL,
    given?: Form,
  ): AsyncAction<Promise<Saved>> =>
  async (dispatch, getState) => {
    const { id, startText = '', isRecurrent } = edited;
    const token = getUserToken(getState());
    const accountId = getSessionAccount(getState())?.id;
    // It may be closed before its turn comes, and another one be open by then.
    const asked = given ?? getForm(getState());
    const { form, rrule } = asked;
    const send = async (): Promise<Saved> => {
      if (!isRecurrent) {
        await EventAPI.updateEvent(token, accountId, form, id, notify);
        return { id };
      }
      const kind = answerKinds[answerKind];
      // Without its rule the series becomes a single meeting.
      const isEnded = !!edited.rrule && !rrule;
      return EventAPI.updateRecurringEvent(token, accountId, form, id, notify, startText, kind, rrule, isEnded);
    };
    const saved = await sendChange(`meeting ${id}: edit ${startText} ${formId}`, send, () =>
      findSaved(token, edited, { form, rrule }),
    );
    return 'form' in saved ? dispatch(complete(formId, saved, asked, notify, answerKind)) : saved;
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
        `${event instanceof Absence ? 'absence' : 'meeting'} ${id}: delete ${startTime.toISOString()} ${answerKind}`,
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
