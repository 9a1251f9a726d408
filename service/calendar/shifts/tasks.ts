import { fullGroup, groupsOf } from '../../contacts/groups';
import { zoneOf } from '../../contacts/people';
import type { Group } from '../../entities/groups';
import type { Assignable } from '../../entities/shifts';
import { forbidden } from '../../frame/failure';
import type { Requests } from '../../frame/request';
import { dayOf, hour, readTime, timeText } from '../../frame/time';
import type { Viewer } from '../../store';
import { obstacle } from '../engagements';
import { byStart, groupOf, isQualified, requirementOf, type ShiftFacts, shiftOf } from './shifts';
import { isOnOffer, takeTask } from './trading';

interface TakenTasks {
  groups: {
    requirements: { id: number; startTime?: string; endTime?: string; annotation?: string; comment?: string }[];
    /** For whoever approves it. */
    request_comment?: string;
  }[];
}

/** Tasks that nobody holds, and that members may take by themselves. */
export const taskRequests: Requests = {
  'GET api/v2/schedule_events/assignables': (request): { groups: (Group & { availableEvents: Assignable[] })[] } => {
    const { store, me } = request;
    const zone = zoneOf(me);
    const day = dayOf(request.time('date'), zone);
    const tasks = [...store.shifts.values()]
      .filter((shift) => shift.holderId === undefined && dayOf(shift.start, zone) === day)
      .filter((shift) => isOnOffer(store, shift) && isQualified(store, me, requirementOf(store, shift)))
      .sort(byStart);
    return {
      groups: groupsOf(store, me.id).flatMap((group) => {
        const events = tasks.filter((task) => groupOf(store, task) === group);
        if (!events.length) return [];
        return [{ ...fullGroup(request, group), availableEvents: events.map((task) => assignable(request, task)) }];
      }),
    };
  },

  'POST api/v2.1/schedule_events': (request) => {
    const { store, me } = request;
    const { groups = [] } = request.body<TakenTasks>();
    for (const { requirements, request_comment } of groups) {
      for (const { id, startTime, endTime, annotation = '', comment = '' } of requirements) {
        const task = shiftOf(store, id);
        const hours = startTime && endTime ? { start: readTime(startTime), end: readTime(endTime) } : {};
        const isChanged = hours.start !== undefined && (hours.start !== task.start || hours.end !== task.end);
        if (isChanged && !requirementOf(store, task).flexible) throw forbidden();
        takeTask(store, me.id, task, request_comment);
        Object.assign(task, { ...hours, annotation, comment });
      }
    }
  },
};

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
