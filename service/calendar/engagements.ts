import { overlap, type Span } from '../frame/time';
import type { Store } from '../store';
import { answerOf, meetingsOf, occurrences } from './meetings/meetings';
import { groupOf, shiftsHeldBy } from './shifts/shifts';

/** Something that keeps somebody from doing anything else at that time. */
interface Engagement extends Span {
  id: number;
  kind: 'shift' | 'meeting';
  groupId?: number;
}

/** All that touch the span. */
export function engagements(store: Store, accountId: number, span: Span): Engagement[] {
  return [
    ...shiftsHeldBy(store, accountId)
      .filter((shift) => overlap(shift, span))
      .map((shift) => ({ ...shift, kind: 'shift' as const, groupId: groupOf(store, shift).id })),
    ...meetingsOf(store, accountId).flatMap((meeting) =>
      occurrences(store, meeting, span)
        .filter(({ start }) => answerOf(meeting, accountId, start) !== 'no')
        .map((occurrence) => ({ ...occurrence, id: meeting.id, kind: 'meeting' as const, groupId: meeting.groupId })),
    ),
  ];
}
