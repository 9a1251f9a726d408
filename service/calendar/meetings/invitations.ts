/*
 * Records a guest's answer to a meeting and takes meetings, or parts of a series, out of the
 * calendar. Both change the stored meeting in place, withdraw notices that no longer hold and then
 * send new ones.
 */
import type { Answer } from '../../entities/calendar';
import type { Instant } from '../../frame/clock';
import { forbidden } from '../../frame/failure';
import { withdrawNotices } from '../../notifications/notifications';
import type { Store } from '../../store';
import { everyOccurrence, hasOccurrences, type MeetingFacts, nextOccurrence, occurrenceAt } from './meetings';
import { aboutMeeting, tellGuests, tellOwner } from './notices';
import { endingBefore } from './recurrence';

/** A part of a series: one occurrence, it and all later ones, or all. */
export type Reach = 'current' | 'current_and_next' | 'all';

export function answerInvitation(
  store: Store,
  meeting: MeetingFacts,
  accountId: number,
  answer: Answer,
  reach: Reach = 'all',
  start: Instant = meeting.start,
): void {
  const replies = meeting.guests.get(accountId);
  if (!replies || meeting.convocation) throw forbidden();
  // Emptied in place, because the meeting holds this very array. For a smaller reach older replies
  // stay, and the one pushed last wins where they overlap.
  if (reach === 'all') replies.length = 0;
  else occurrenceAt(store, meeting, start);
  const from = reach === 'all' ? everyOccurrence.from : start;
  replies.push({ answer, from, to: reach === 'current' ? start : everyOccurrence.to });
  withdrawNotices(store, aboutMeeting(meeting), accountId);
  tellOwner(store, meeting, accountId, answer, from);
}

/** Takes the meeting, or a part of the series, out of everybody's calendar. */
export function cancelMeeting(
  store: Store,
  meeting: MeetingFacts,
  notifiesGuests: boolean,
  reach: Reach = 'all',
  start: Instant = meeting.start,
): void {
  // Looked up before anything changes: once its start is in `cancelled`, the occurrence can't be
  // found any more.
  const occurrence = reach === 'all' ? nextOccurrence(store, meeting) : occurrenceAt(store, meeting, start);
  // Kept so that guests are told of the series as it was, not as cut short below.
  const { rule } = meeting;
  if (reach === 'current') meeting.cancelled.add(start);
  if (reach === 'current_and_next') meeting.rule = endingBefore(rule, start);
  if (reach === 'all' || !hasOccurrences(store, meeting)) {
    store.meetings.delete(meeting.id);
    // Has to come before the guests are told, or it would withdraw their cancellation too.
    withdrawNotices(store, aboutMeeting(meeting));
  }
  if (notifiesGuests) tellGuests(store, { ...meeting, rule }, 'cancel', meeting.guests.keys(), occurrence);
}
