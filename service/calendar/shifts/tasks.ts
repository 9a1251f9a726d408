/*
 * Shows members the tasks that nobody holds on a given day and lets them take several at once. The
 * list is narrowed to what is on offer and fits the caller's qualification, then split up by
 * group. Taking works in two passes: the first looks up and checks every task and works out its
 * hours, the second changes the store. Between the two nothing has been written, so a refusal
 * leaves all tasks free.
 */
import { fullGroup, groupsOf } from '../../contacts/groups';
import { zoneOf } from '../../contacts/people';
import type { Group } from '../../entities/groups';
import type { Assignable } from '../../entities/shifts';
import { forbidden } from '../../frame/failure';
import type { Requests } from '../../frame/request';
import { dayOf, hour, timeText } from '../../frame/time';
import type { Viewer } from '../../store';
import { obstacle } from '../engagements';
import {
  byStart,
  groupOf,
  type Hours,
  isQualified,
  readHours,
  requirementOf,
  type ShiftFacts,
  shiftOf,
} from './shifts';
import { isOnOffer, mayTake, takeTask } from './trading';

/**
 * The ids under requirements are those of shifts, as they are looked up with shiftOf. The group is
 * taken from the stored task and not from the body.
 */
interface TakenTasks {
  groups: {
    requirements: ({ id: number; annotation?: string; comment?: string } & Partial<Hours>)[];
    /** For whoever approves it. */
    request_comment?: string;
  }[];
}

/** Tasks that nobody holds, and that members may take by themselves. */
export const taskRequests: Requests = {
  'GET api/v2/schedule_events/assignables': (request): { groups: (Group & { availableEvents: Assignable[] })[] } => {
    const { store, me } = request;
    // Both days are counted in the caller's zone. At -04:00, a task that begins at 02:00 UTC on 4
    // June belongs to 3 June.
    const zone = zoneOf(me);
    const day = dayOf(request.time('date'), zone);
    const tasks = [...store.shifts.values()]
      .filter((shift) => shift.holderId === undefined && dayOf(shift.start, zone) === day)
      .filter((shift) => isOnOffer(store, shift) && isQualified(store, me, requirementOf(store, shift)))
      .sort(byStart);
    return {
      groups: groupsOf(store, me.id).flatMap((group) => {
        // Compares the objects themselves, so groupsOf and groupOf have to hand out the same one
        // for a group.
        const events = tasks.filter((task) => groupOf(store, task) === group);
        if (!events.length) return [];
        return [{ ...fullGroup(request, group), availableEvents: events.map((task) => assignable(request, task)) }];
      }),
    };
  },

  'POST api/v2.1/schedule_events': (request) => {
    const { store, me } = request;
    const { groups = [] } = request.body<TakenTasks>();
    const taken = groups.flatMap(({ requirements, request_comment }) =>
      requirements.map(({ id, annotation = '', comment = '', ...hours }) => {
        const task = shiftOf(store, id);
        if (!mayTake(store, me.id, task)) throw forbidden();
        // Where hours are fixed, other ones are refused, and unlike in the change of a shift being
        // a planner makes no difference.
        const span = readHours(hours, task, requirementOf(store, task).flexible);
        return { task, changes: { ...span, annotation, comment }, request_comment };
      }),
    );
    // All or none.
    for (const { task, changes, request_comment } of taken) {
      takeTask(store, me.id, task, request_comment);
      Object.assign(task, changes);
    }
  },
};

/**
 * The constant flags, such as skilled and alreadyAssigned, hold because the caller passes in
 * nothing but free tasks that the viewer is qualified for. "24H" marks exactly 24 hours, also from
 * 08:00 to 08:00. A conflict is shown but doesn't remove the task from the list.
 */
function assignable({ store, me }: Viewer, task: ShiftFacts): Assignable {
  const { name, groupId, flexible } = requirementOf(store, task);
  const isWholeDay = task.end - task.start === 24 * hour;
  return {
    id: task.id,
    name,
    annotation: task.annotation,
    comment: task.comment,
    startTime: timeText(task.start),
    endTime: timeText(task.end),
    groupId,
    calendarId: groupId,
    block: isWholeDay ? '24H' : '',
    allDay: false,
    assignable: true,
    alreadyAssigned: false,
    maximumReached: false,
    skilled: true,
    eligible: true,
    hasConflicts: obstacle(store, me.id, task) !== undefined,
    allowCustomMoments: flexible,
  };
}
