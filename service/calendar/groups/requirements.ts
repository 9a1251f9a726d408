/*
 * Turns a stored slot and the shifts that point to it into the view sent to callers. The slot
 * gives the frame, and a shift with a holder becomes an assignment in it, along with its trainees
 * and temporary replacements. Through the options the caller decides which numbers of the holder
 * appear and in which zone times are written.
 */
import { assignee, trainee } from '../../contacts/people';
import type { ContactMethod } from '../../entities/people';
import type { Assignment, Requirement } from '../../entities/shifts';
import { hospitalZone, timeText } from '../../frame/time';
import type { Viewer } from '../../store';
import type { RequirementFacts, ShiftFacts } from '../shifts/shifts';

interface Options {
  /** Which of their own numbers people show here. */
  isShown: (method: ContactMethod) => boolean;
  /**
   * When left out, assignments are written in the hospital's zone, while the slot's own times are
   * left to the default of `timeText`.
   */
  zone?: string;
}

/** A slot with whoever fills it, as group calendars and hospital consoles show it. */
export function requirementView(viewer: Viewer, requirement: RequirementFacts, options: Options): Requirement {
  // Shifts without a holder stay in this list: they yield no assignment below, but a comment on
  // one still sets `hasComment`.
  const shifts = [...viewer.store.shifts.values()].filter(({ requirementId }) => requirementId === requirement.id);
  const { id, name, description, note, minimum, maximum, start, end } = requirement;
  return {
    id,
    name,
    title: name,
    description,
    note,
    minimum,
    maximum,
    hasComment: shifts.some(({ comment }) => comment !== ''),
    startTime: timeText(start, options.zone),
    endTime: timeText(end, options.zone),
    assignments: shifts.flatMap((shift) =>
      shift.holderId ? [assignment(viewer, shift, shift.holderId, options)] : [],
    ),
  };
}

function assignment(
  viewer: Viewer,
  shift: ShiftFacts,
  holderId: number,
  { isShown, zone = hospitalZone }: Options,
): Assignment {
  const { store } = viewer;
  return {
    id: shift.id,
    account: assignee(viewer, store.account(holderId), isShown),
    startTime: timeText(shift.start, zone),
    endTime: timeText(shift.end, zone),
    displaySequence: null,
    annotation: shift.annotation,
    comment: shift.comment,
    note: shift.note,
    remote: shift.remote,
    hasAssistantNote: shift.assistantNote !== '',
    assistant_note: { text: shift.assistantNote },
    trainees: shift.traineeIds.map((id) => trainee(viewer, id)),
    temporaryReplacements: shift.replacements.map(({ id, start, end, accountId }) => {
      // Without an account both names fall back to empty text, and the spread below then leaves
      // `account` out altogether.
      const { firstName = '', lastName = '' } = accountId ? store.account(accountId) : {};
      return {
        id,
        startTime: timeText(start, zone),
        endTime: timeText(end, zone),
        ...(accountId && { account: { firstName, lastName } }),
      };
    }),
  };
}
