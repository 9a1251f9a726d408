import type { Moment } from 'moment-timezone';
import type { AsyncAction } from '../../main/store/action';
import type { Meeting } from '../../models/meeting';
import type { Schedule } from '../../models/trades/schedule';
import type { RecurrencesInvitationAnswerKind } from '../editing/eventChanges';
import type { Attendee } from './attendee';

/** The meeting or the occurrence that is answered: a meeting, or what a notification knows of one. */
type Invitation = Pick<Meeting, 'id' | 'startTime' | 'startText' | 'isRecurrent'>;

type Answer = (invitation: Invitation, onUpdated?: (meeting: Meeting) => void) => AsyncAction<Promise<void>>;

/**
 * The answers to an invitation. Each fails when the service refuses it, and leaves the failure to `acknowledgeError`.
 * `onUpdated` gets the meeting as it is afterwards, unless that can't be loaded.
 */
export const confirmEvent: Answer = () => async () => {};
export const declineEvent: Answer = () => async () => {};
export const answerRecEvent =
  (
    _invitation: Invitation,
    _answerKind: RecurrencesInvitationAnswerKind,
    _onUpdated?: (meeting: Meeting) => void,
  ): AsyncAction<Promise<void>> =>
  async () => {};

/** Takes a task off the user's calendar. Fails like the answers above. */
export const deleteSchedule =
  (_schedule: Schedule): AsyncAction<Promise<void>> =>
  async () => {};

/** Loads a meeting with its attachments; of a series the occurrence with that start, in the text that the service sent. */
export const fetchMeetingDetail =
  (_id: number, _selectedDate?: Moment | string): AsyncAction<Promise<Meeting>> =>
  async () => {
    throw new Error('Not loaded');
  };

/** Loads who is invited; gives nothing when that fails, or when another meeting is shown by then. */
export const fetchAttendees =
  (_meeting: Meeting): AsyncAction<Promise<Attendee[] | undefined>> =>
  async () =>
    undefined;

/** Loads the tasks that the user may add on that day, or on the day that the calendar shows. */
export const fetchAssignableEvents =
  (_date?: Moment): AsyncAction<Promise<void>> =>
  async () => {};

/** Loads the month of that time again after something in it has changed. */
export const refreshEvents =
  (_date?: Moment): AsyncAction<Promise<void>> =>
  async () => {};
