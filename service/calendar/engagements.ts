import { overlap, type Span } from '../frame/time';
import type { Store } from '../store';
import { answerOf, meetingsOf, occurrences } from './meetings/meetings';
import { groupOf, shiftsHeldBy } from './shifts/shifts';

/** Something that keeps somebody from doing anything else at that time. */
interface Engagement {
  id: number;
  kind: 'shift' | 'meeting';
  groupId?: number;
}

export function engagements(store: Store, accountId: number, span: Span): Engagement[] {
  return [
    ...shiftsHeldBy(store, accountId)
      .filter((shift) => overlap(shift, span))
      .map((shift) => ({ id: shift.id, kind: 'shift' as const, groupId: groupOf(store, shift).id })),
    ...meetingsOf(store, accountId)
      .filter((meeting) =>
        occurrences(store, meeting, span).some(({ start }) => answerOf(meeting, accountId, start) !== 'no'),
      )
      .map(({ id, groupId }) => ({ id, kind: 'meeting' as const, groupId })),
  ];
}
