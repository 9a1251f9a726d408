/*
 * Answers two read requests on a group's calendar: the slots of one day in full, and for a range
 * of days whether a slot begins on each. Either way the caller must be a member of the group, and
 * the group's requirements are then picked by their start. Days are counted in the group's own
 * time zone throughout, for choosing slots as well as for naming their dates.
 */
import type { GroupFacts } from '../../contacts/groups';
import type { ContactMethod } from '../../entities/people';
import type { Requirement } from '../../entities/shifts';
import { forbidden } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { addDays, dayOf, daysBetween, spanOfDays } from '../../frame/time';
import { zoneName } from '../../profile/references';
import type { Viewer } from '../../store';
import type { RequirementFacts } from '../shifts/shifts';
import { requirementView } from './requirements';

interface DaySummary {
  date: string;
  has_event: boolean;
}

export const groupCalendarRequests: Requests = {
  'GET api/v2.0.1/groups/{group}/events/requirements': (request): { requirements: Requirement[] } => {
    const group = readableGroup(request);
    const day = request.day('start_date');
    const found = requirementsFrom(request, group, day, day);
    const isShown = (method: ContactMethod) => method.oncallListNumber;
    return { requirements: found.map((requirement) => requirementView(request, requirement, { isShown })) };
  },

  'GET api/v2/groups/{group}/events?summary=true': (request): { data: { summary: DaySummary[] } } => {
    const group = readableGroup(request);
    const [first, last] = [request.day('start_date'), request.day('end_date')];
    const found = requirementsFrom(request, group, first, last);
    // A slot from 23:00 to 07:00 marks only the day on which it begins. The zone must be the one
    // that chose the slots, or one near midnight could land on a neighbouring date.
    const days = new Set(found.map(({ start }) => dayOf(start, zoneName(group.timeZone))));
    // Both ends count, hence the one added: 2026-03-02 and 2026-03-04 lie two days apart but give
    // three entries.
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
