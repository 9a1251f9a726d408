import { shortGroup } from '../../contacts/groups';
import { person } from '../../contacts/people';
import type { ShiftPreview } from '../../entities/shifts';
import { timeText } from '../../frame/time';
import type { Viewer } from '../../store';
import { engagements } from '../engagements';
import { requirementOf, type ShiftFacts } from './shifts';

/** A shift as calendars show it. */
export function shiftPreview(viewer: Viewer, shift: ShiftFacts): ShiftPreview {
  const { store, me } = viewer;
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
    isOverlapping: engagements(store, me.id, shift).some(({ id }) => id !== shift.id),
    remote: shift.remote,
  };
}
