/*
 * Writes the notices about meetings: to guests when they are invited or a meeting changes or is
 * cancelled, and to the owner when a guest answers. All carry the same key for a meeting, by which
 * earlier ones are found and withdrawn. The content is a function of the viewer, built around the
 * occurrence picked when the notice is sent.
 */
import { shortGroup } from '../../contacts/groups';
import type { Answer } from '../../entities/calendar';
import type { MeetingNotificationKind, MeetingTopic } from '../../entities/notifications';
import { type Span, timeText } from '../../frame/time';
import { notify, withdrawNotices } from '../../notifications/notifications';
import type { Store, Viewer } from '../../store';
import { answerOf, type MeetingFacts, nextOccurrence } from './meetings';

export const aboutMeeting = ({ id }: MeetingFacts) => `meeting ${id}`;

/** Told to these guests; the owner knows what they did. A later word takes the place of an earlier one. */
export function tellGuests(
  store: Store,
  meeting: MeetingFacts,
  step: 'invite' | 'update' | 'cancel',
  guestIds: Iterable<number> = meeting.guests.keys(),
  occurrence = nextOccurrence(store, meeting),
): void {
  const kind: MeetingNotificationKind = meeting.rule ? `${step}_recurring_event` : `${step}_event`;
  for (const accountId of guestIds) {
    if (accountId === meeting.ownerId) continue;
    // Before the new notice, not after: both have the same key, and the new one would be withdrawn
    // as well.
    withdrawNotices(store, aboutMeeting(meeting), accountId);
    notify(store, {
      accountId,
      initiatedById: meeting.ownerId,
      log: false,
      about: aboutMeeting(meeting),
      // The answer is looked up whenever this runs, while kind and occurrence were settled above.
      content: (viewer) => ({
        kind,
        topic: topic(viewer, meeting, occurrence, answerOf(meeting, accountId, occurrence.start)),
      }),
    });
  }
}

/** Tells the owner what a guest answered, if they want to know. */
export function tellOwner(store: Store, meeting: MeetingFacts, guestId: number, answer: Answer, from: number): void {
  if (!meeting.notifyOwner || guestId === meeting.ownerId) return;
  // An answer to all starts at minus infinity, so the present decides; one to a later occurrence
  // starts there, and the search passes over those that end before it.
  const occurrence = nextOccurrence(store, meeting, Math.max(from, store.clock.now()));
  notify(store, {
    accountId: meeting.ownerId,
    initiatedById: guestId,
    log: true,
    about: aboutMeeting(meeting),
    content: (viewer) => ({ kind: 'update_participant', topic: topic(viewer, meeting, occurrence, answer) }),
  });
}

function topic(viewer: Viewer, meeting: MeetingFacts, { start, end }: Span, answer: Answer): MeetingTopic {
  return {
    id: meeting.id,
    meetingId: meeting.id,
    name: meeting.name,
    startTime: timeText(start),
    endTime: timeText(end),
    allDay: meeting.allDay,
    ...(meeting.groupId && { group: shortGroup(viewer, viewer.store.group(meeting.groupId)) }),
    convocation: meeting.convocation,
    rrule: meeting.rule,
    currentAnswer: answer === 'unanswered' ? null : answer,
  };
}
