import type { GroupFacts } from '../../contacts/groups';
import { assignee, trainee } from '../../contacts/people';
import type { ContactMethod } from '../../entities/people';
import type { Assignment, Requirement } from '../../entities/shifts';
import { forbidden } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { addDays, dayOf, daysBetween, spanOfDays, timeText } from '../../frame/time';
import { zoneName } from '../../profile/references';
import type { Viewer } from '../../store';
import type { RequirementFacts, ShiftFacts } from '../shifts/shifts';

interface DaySummary {
  date: string;
  has_event: boolean;
}

export const groupCalendarRequests: Requests = {
  'GET api/v2.0.1/groups/{group}/events/requirements': (request): { requirements: Requirement[] } => {
    const group = readableGroup(request);
    const day = request.day('start_date');
    const found = requirementsFrom(request, group, day, day);
    return { requirements: found.map((requirement) => requirementView(request, requirement)) };
  },

  'GET api/v2/groups/{group}/events?summary=true': (request): { data: { summary: DaySummary[] } } => {
    const group = readableGroup(request);
    const [first, last] = [request.day('start_date'), request.day('end_date')];
    const found = requirementsFrom(request, group, first, last);
    const days = new Set(found.map(({ start }) => dayOf(start, zoneName(group.timeZone))));
    const dates = Array.from({ length: daysBetween(first, last) + 1 }, (_, index) => addDays(first, index));
    return { data: { summary: dates.map((date) => ({ date, has_event: days.has(date) })) } };
  },
};

function readableGroup(request: ServiceRequest): GroupFacts {
  const group = request.store.group(request.id('group'));
  if (!group.memberIds.has(request.me.id)) throw forbidden();
  return group;
}

/** Those that begin on these days, in the order in which the group plans them. */
function requirementsFrom({ store }: Viewer, group: GroupFacts, first: string, last: string): RequirementFacts[] {
  const { start, end } = spanOfDays(first, last, zoneName(group.timeZone));
  return [...store.requirements.values()].filter(
    (requirement) => requirement.groupId === group.id && start <= requirement.start && requirement.start < end,
  );
}

function requirementView(viewer: Viewer, requirement: RequirementFacts): Requirement {
  const shifts = [...viewer.store.shifts.values()].filter(({ requirementId }) => requirementId === requirement.id);
  const { id, name, description, note, minimum, maximum, start, end } = requirement;
  return {
    ...{ id, name, title: name, description, note, minimum, maximum },
    hasComment: shifts.some(({ comment }) => comment !== ''),
    startTime: timeText(start),
    endTime: timeText(end),
    assignments: shifts.flatMap((shift) => (shift.holderId ? [assignment(viewer, shift, shift.holderId)] : [])),
  };
}

function assignment(viewer: Viewer, shift: ShiftFacts, holderId: number): Assignment {
  const { store } = viewer;
  const isForCalls = (method: ContactMethod) => method.oncallListNumber;
  return {
    id: shift.id,
    account: assignee(viewer, store.account(holderId), isForCalls),
    startTime: timeText(shift.start),
    endTime: timeText(shift.end),
    displaySequence: null,
    annotation: shift.annotation,
    comment: shift.comment,
    note: shift.note,
    remote: shift.remote,
    hasAssistantNote: shift.assistantNote !== '',
    assistant_note: { text: shift.assistantNote },
    trainees: shift.traineeIds.map((id) => trainee(viewer, id)),
    temporaryReplacements: shift.replacements.map(({ id, start, end, accountId }) => {
      const { firstName = '', lastName = '' } = accountId ? store.account(accountId) : {};
      return {
        id,
        startTime: timeText(start),
        endTime: timeText(end),
        ...(accountId && { account: { firstName, lastName } }),
      };
    }),
  };
}
