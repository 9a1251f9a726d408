import { shortGroup } from '../../contacts/groups';
import { person } from '../../contacts/people';
import type { ShiftPreview } from '../../entities/shifts';
import { overlap, timeText } from '../../frame/time';
import type { Viewer } from '../../store';
import { engagements } from '../engagements';
import { requirementOf, type ShiftFacts } from './shifts';

/** Shifts as calendars show them. */
export function shiftPreviews(viewer: Viewer, shifts: ShiftFacts[]): ShiftPreview[] {
  const start = Math.min(...shifts.map((shift) => shift.start));
  const end = Math.max(...shifts.map((shift) => shift.end));
  const mine = engagements(viewer.store, viewer.me.id, { start, end });
  return shifts.map((shift) => ({
    ...shiftPreview(viewer, shift),
    isOverlapping: mine.some((engagement) => engagement.id !== shift.id && overlap(engagement, shift)),
  }));
}

function shiftPreview(viewer: Viewer, shift: ShiftFacts): Omit<ShiftPreview, 'isOverlapping'> {
  const { store } = viewer;
  const requirement = requirementOf(store, shift);
  return {
    id: shift.id,
    name: requirement.name,
    ...(shift.holderId && { account: person(viewer, store.account(shift.holderId)) }),
    group: shortGroup(viewer, store.group(requirement.groupId)),
    startTime: timeText(shift.start),
    endTime: timeText(shift.end),
    onCall: requirement.onCall,
    annotation: shift.annotation,
    comment: shift.comment,
    note: shift.note,
    splittable: shift.splittable,
    splitted: shift.splitted,
    transferable: shift.transferable,
    unassignable: shift.unassignable,
    remote: shift.remote,
  };
}
