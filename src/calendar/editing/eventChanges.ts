import { action } from '../../main/store/action';
import type { Event } from '../../models/event';
import type { Meeting } from '../../models/meeting';

// What several slices hear of when an event is created, changed or deleted.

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

/** A meeting of its own was created: one for each of its days. */
export const eventCreated = action('event/CREATE_NEW_EVENT_SUCCESS', (events: Meeting[]) => ({ events }));

/**
 * A meeting was changed: its days as they are now. Of a series, `events` is the occurrence that was edited as it is now;
 * `series` tells what it was before, and which of the others changed with it.
 */
export const eventUpdated = action(
  'event/UPDATE_EVENT_SUCCESS',
  (events: Meeting[], series?: { edited: Meeting; answerKind: RecurrencesAnswerKind }) => ({
    events,
    recurring: !!series,
    ...series,
  }),
);

export const eventDeletionRequested = action('event/DELETE_EVENT_REQUEST');
/** The kind says what was deleted of a series. */
export const eventDeleted = action(
  'event/DELETE_EVENT_SUCCESS',
  (event: Event, answerKind?: RecurrencesAnswerKind) => ({
    event,
    answerKind,
  }),
);
export const eventDeletionFailed = action('event/DELETE_EVENT_FAILURE');
