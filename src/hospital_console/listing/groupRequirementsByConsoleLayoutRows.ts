import type { Moment } from 'moment-timezone';
import type { Group } from '../../models/group';
import type { Requirement } from '../../models/requirement';
import { ConsoleLayoutRow, HospitalDashboardSeparator } from '../consoleLayoutRow';

/** Stands in the place of requirements that aren't final yet. */
export const unpublishedSchedule = 'unpublishedSchedule';

/** What a row has to show on one day. */
export interface ConsoleSection {
  title?: string;
  colorHex?: string;
  consoleLayoutRowId?: number;
  group?: Group;
  separators: HospitalDashboardSeparator[];
  data: (Requirement | typeof unpublishedSchedule)[];
}

/** A slot that may stay empty is no gap. */
const needsNobody = (requirement: Requirement) => !requirement.hasAssignments() && requirement.minimum === 0;

/** The midnights between which a day lies. */
interface Bounds {
  start: Moment;
  end: Moment;
}

/** The day is told by any of its times, in the zone of the console's hospital: its two midnights count. */
export function groupRequirementsByConsoleLayoutRows(
  items: readonly (ConsoleLayoutRow | HospitalDashboardSeparator)[],
  selectedDate: Moment,
): ConsoleSection[] {
  const day = boundsOf(selectedDate);
  const sections: ConsoleSection[] = [];
  let pending: HospitalDashboardSeparator[] = [];
  for (const [index, item] of items.entries()) {
    if (!(item instanceof ConsoleLayoutRow)) {
      pending.push(item);
      continue;
    }
    const { publishedUntil, requirements } = item;
    const isUnpublished = publishedUntil?.isSameOrBefore(day.start);
    const running = requirements.filter(
      ({ startTime, endTime }) => startTime && endTime && +startTime < +day.end && +endTime > +day.start,
    );
    if (!publishedUntil || (!isUnpublished && running.length === 0)) continue;

    const isTitled = items[index - 1] instanceof HospitalDashboardSeparator;
    const separators = isTitled ? pending : [];
    if (isTitled) pending = [];
    const data = isUnpublished
      ? [unpublishedSchedule as typeof unpublishedSchedule]
      : running.filter((requirement) => !needsNobody(requirement) && isThatDay(requirement, day));
    if (data.length === 0) continue;
    const { label: title, colorHex, id: consoleLayoutRowId, group } = item;
    sections.push({ title, colorHex, consoleLayoutRowId, group, separators, data });
  }
  return sections;
}

/** Somebody may take over only a part of a slot, which lies on the other side of midnight. */
function isThatDay(requirement: Requirement, day: Bounds) {
  const { startTime, endTime } = hoursOf(requirement, day);
  return +startTime < +endTime;
}

export function boundsOf(selectedDate: Moment): Bounds {
  const start = selectedDate.clone().startOf('day');
  return { start, end: start.clone().add(1, 'day') };
}

/** When a line of the list begins and ends, as far as the day goes. Hundreds are asked for: numbers compare sooner. */
export function hoursOf(requirement: Requirement, { start, end }: Bounds) {
  const [assignment] = requirement.hasSingleAssignment() ? requirement.assignments : [];
  const cut = (time = start) => (+time < +start ? start : +time > +end ? end : time);
  return {
    startTime: cut(assignment?.startTime ?? requirement.startTime),
    endTime: cut(assignment?.endTime ?? requirement.endTime),
    sameTimeAsAssignment: !assignment || assignment.hasSameTimesAs(requirement),
  };
}
