import { action } from '../../main/store/action';
import type { Event } from '../../models/event';
import { Meeting, type MeetingAnswer } from '../../models/meeting';
import type { Json } from '../../models/record';

// What several slices hear of when an event is created or deleted.

/** The occurrences of a series that a change covers. */
export enum RecurrencesAnswerKind {
  ONLY_THIS = 'onlyThisRecurrence',
  THIS_AND_NEXT = 'thisRecurrenceAndTheNext',
  ALL = 'allRecurrences',
}

/** The same choice in an invitation's answer. */
export enum RecurrencesInvitationAnswerKind {
  YES_ALL = 'yes_all',
  NO_ALL = 'no_all',
  YES_CURRENT_AND_NEXT = 'yes_current_and_next',
  NO_CURRENT_AND_NEXT = 'no_current_and_next',
  YES_CURRENT = 'yes_current',
  NO_CURRENT = 'no_current',
}

/** What the occurrences of a series are told apart by: a meeting, or what a notification knows of one. */
export type Occurrence = Pick<Meeting, 'id' | 'startText'>;

/** Whether a change of the occurrence `changed` covers that other one. Without a kind it covers the whole meeting. */
export function covers(changed: Occurrence, other: Occurrence, answerKind = RecurrencesAnswerKind.ALL) {
  if (other.id !== changed.id) return false;
  if (answerKind === RecurrencesAnswerKind.ALL) return true;
  // The same start may be written with another offset.
  const distance = Date.parse(other.startText ?? '') - Date.parse(changed.startText ?? '');
  return distance === 0 || (answerKind === RecurrencesAnswerKind.THIS_AND_NEXT && distance > 0);
}

/** The user's answer to an invitation. */
export interface InvitationAnswer {
  invitation: Occurrence;
  answer: MeetingAnswer;
  answerKind?: RecurrencesAnswerKind;
}

/** The meeting as it is after that answer, which may not cover it. */
export const withAnswer = (meeting: Meeting, { invitation, answer, answerKind }: InvitationAnswer) =>
  covers(invitation, meeting, answerKind) ? meeting.withAnswer(answer) : meeting;

/** A meeting was created: what the service answers about it. The other occurrences of a series come with a load. */
export const eventCreated = action('event/CREATE_NEW_EVENT_SUCCESS', (detail: Json) => ({
  events: Meeting.parseMultiple([detail]),
}));

export const eventDeletionRequested = action('event/DELETE_EVENT_REQUEST');
/** The kind says what was deleted of a series. */
export const eventDeleted = action(
  'event/DELETE_EVENT_SUCCESS',
  (event: Event, answerKind?: RecurrencesAnswerKind) => ({ event, answerKind }),
);
export const eventDeletionFailed = action('event/DELETE_EVENT_FAILURE');
