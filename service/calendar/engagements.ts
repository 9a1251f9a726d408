/*
 * Gathers what takes up somebody's time within a span: approved absences, shifts they hold and
 * meetings they have not declined. All three are brought to the same shape and filtered by overlap
 * at the end. `obstacle` uses this for a shift, leaves out the shift itself by its id, and takes
 * the first of the rest.
 */
import { overlap, type Span } from '../frame/time';
import type { Store } from '../store';
import { absencesOf } from './absences/absences';
import { absenceHours, categoryName } from './absences/views';
import { answerOf, meetingsOf, occurrences } from './meetings/meetings';
import { requirementOf, type ShiftFacts, shiftsHeldBy } from './shifts/shifts';

/** Something that keeps somebody from doing anything else at that time. */
interface Engagement extends Span {
  id: number;
  kind: 'absence' | 'shift' | 'meeting';
  name: string;
  groupId?: number;
}

/** All that touch the span, the weightiest kind first. */
export function engagements(store: Store, accountId: number, span: Span): Engagement[] {
  // The order of the three loops is the order of the result, so an absence is named before a
  // shift, and a shift before a meeting.
  const found: Engagement[] = [];
  for (const absence of absencesOf(store, accountId)) {
    // A request that still waits for an answer does not keep anybody busy.
    if (absence.state !== 'approved') continue;
    const { id, groupId } = absence;
    const name = categoryName(store, absence);
    // One entry a day, so a day taken out of the middle of an absence is free again.
    for (const day of absence.days) found.push({ ...absenceHours(absence, day), id, kind: 'absence', name, groupId });
  }
  for (const shift of shiftsHeldBy(store, accountId)) {
    const { name, groupId } = requirementOf(store, shift);
    found.push({ start: shift.start, end: shift.end, id: shift.id, kind: 'shift', name, groupId });
  }
  for (const meeting of meetingsOf(store, accountId)) {
    const { id, name, groupId } = meeting;
    for (const { start, end } of occurrences(store, meeting, span)) {
      // Answers belong to a single occurrence, found by its start. Anything but a "no" counts, a
      // missing answer included.
      if (answerOf(meeting, accountId, start) !== 'no') found.push({ start, end, id, kind: 'meeting', name, groupId });
    }
  }
  return found.filter((engagement) => overlap(engagement, span));
}

/** What keeps somebody from doing a shift. */
export const obstacle = (store: Store, accountId: number, shift: ShiftFacts): Engagement | undefined =>
  engagements(store, accountId, shift).find(({ id }) => id !== shift.id);
