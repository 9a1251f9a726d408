import type { TextKey } from '../../../i18n';
import type { Account } from '../../../models/account';
import type { Attachment } from '../../../models/attachment';
import type { Meeting } from '../../../models/meeting';
import { RecurrencesAnswerKind } from '../eventChanges';
import { type Guest, isSameGuest } from './guests';
import type { MeetingState } from './meetingState';

/** What the form was opened with; absent for a new meeting. */
interface Edited {
  meeting: Meeting;
  /** Everybody who was invited, the user included. */
  guests: Account[];
}

const areSomeMissing = (guests: readonly Guest[], among: readonly Guest[]) =>
  guests.some((guest) => !among.some((other) => isSameGuest(guest, other)));

export function attachmentsArraysAreEqual(a: readonly Attachment[] = [], b: readonly Attachment[] = []) {
  const contains = (others: readonly Attachment[]) => (attachment: Attachment) =>
    others.some(({ id }) => id === attachment.id);
  return a.every(contains(b)) && b.every(contains(a));
}

/** Whether something else has changed than who is invited. */
export function hasOtherEdits(form: MeetingState, rrule: string, meeting: Meeting) {
  return (
    form.eventTitle !== (meeting.name ?? '') ||
    form.eventLocation !== (meeting.location ?? '') ||
    form.eventDescription !== (meeting.description ?? '') ||
    form.allDay !== !!meeting.allDay ||
    !form.start.isSame(meeting.startTime) ||
    !form.end.isSame(meeting.endTime) ||
    rrule !== (meeting.rrule ?? '') ||
    !attachmentsArraysAreEqual(form.newAttachments, meeting.attachments)
  );
}

/** The question whom to tell of what has changed; absent when there is nothing to tell. */
export function determineNotificationTitle(form: MeetingState, rrule: string, edited?: Edited): TextKey | undefined {
  const before = edited?.guests ?? [];
  const added = areSomeMissing(form.newGuests, before);
  const removed = areSomeMissing(before, form.newGuests);
  const edits = !!edited && hasOtherEdits(form, rrule, edited.meeting);
  if (added && removed && edits) return 'calendar.notify.guestsRemovedAndAddedAndOtherEdits';
  if (removed && edits) return 'calendar.notify.guestRemovedAndOtherEdits';
  if (added && edits) return 'calendar.notify.guestsAddedAndOtherEdits';
  if (added && removed) return 'calendar.notify.guestsRemovedAndAdded';
  if (added) return 'calendar.notify.guestsAdded';
  if (removed) return 'calendar.notify.guestsRemoved';
  if (edits) return 'calendar.notify.otherEdits';
}

interface Questions {
  /** Whether the guests are notified. */
  notification?: TextKey;
  /** Which occurrences of the series the change covers. */
  occurrences?: RecurrencesAnswerKind[];
}

/** What the user has to decide before the form is saved, in this order. */
export function questionsBeforeSave(
  form: MeetingState,
  rrule: string,
  hasRecurrencesRelease2: boolean,
  edited?: Edited,
): Questions {
  const notification = determineNotificationTitle(form, rrule, edited);
  if (!edited) return { notification };

  const { meeting, guests } = edited;
  if (rrule && hasRecurrencesRelease2) {
    const { ONLY_THIS, THIS_AND_NEXT, ALL } = RecurrencesAnswerKind;
    return { occurrences: rrule === meeting.rrule ? [ONLY_THIS, THIS_AND_NEXT, ALL] : [THIS_AND_NEXT, ALL] };
  }
  // The user alone knows what they have changed.
  const hasOthers = form.newGuests.length > 1 || guests.length > 1;
  return { notification: hasOthers ? notification : undefined };
}
