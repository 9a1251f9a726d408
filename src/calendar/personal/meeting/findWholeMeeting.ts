import type { Meeting } from '../../../models/meeting';
import type { Events } from '../events';

/**
 * What the calendar knows of a meeting, or of the occurrence with that start, as one item again: of a meeting over
 * several days it holds each day. Absent when it doesn't hold all of it, or when it can't tell which occurrence is meant.
 */
export function findWholeMeeting({ meetings }: Events, id: number, start?: string): Meeting | undefined {
  const days = meetings.filter((day) => day.id === id && (start ? day.startText === start : !day.isRecurrent));
  const [first, last] = [days[0], days.at(-1)];
  if (!first?.splitMeetingTotal) return first;
  if (days.length < first.splitMeetingTotal) return undefined;
  return first.merge({ endTime: last?.endTime, splitMeetingPart: undefined, splitMeetingTotal: undefined });
}
