import { fullName, plain } from '../../contacts/people';
import type { Instant } from '../../frame/clock';
import { type Day, overlap, spanOfDays } from '../../frame/time';
import { zoneName } from '../../profile/references';
import type { Store } from '../../store';
import type { RequirementFacts } from '../shifts/shifts';

/** A part of a group's schedule. */
export interface ConsoleRowFacts {
  id: number;
  label: string;
  colour: string;
  groupId: number;
  publishedUntil: Instant;
  /** The names of the requirements shown; all without it. */
  only?: string[];
}

/** One way in which a console arranges its rows: in blocks, each below its titles. */
export interface ConsoleLayoutFacts {
  id: number;
  consoleId: number;
  label: string;
  isFavourite: boolean;
  blocks: { titles: string[]; rows: ConsoleRowFacts[] }[];
}

/** What a row shows on that day of the console's clock, with what began before and still runs. */
export function requirementsOf(store: Store, consoleId: number, row: ConsoleRowFacts, day: Day): RequirementFacts[] {
  const span = spanOfDays(day, day, zoneName(store.group(consoleId).timeZone));
  return [...store.requirements.values()].filter(
    (requirement) =>
      requirement.groupId === row.groupId &&
      overlap(requirement, span) &&
      (!row.only || row.only.includes(requirement.name)),
  );
}

/** The layout with no more than what a search finds by titles, labels, acronyms and the people of that day. */
export function searchLayout(store: Store, layout: ConsoleLayoutFacts, day: Day, search: string) {
  if (!search) return layout.blocks;
  const holds = (text: string) => plain(text).includes(plain(search));
  const isStaffed = (row: ConsoleRowFacts) => {
    const ids = new Set(requirementsOf(store, layout.consoleId, row, day).map(({ id }) => id));
    return [...store.shifts.values()].some(
      ({ requirementId, holderId }) =>
        holderId !== undefined && ids.has(requirementId) && holds(fullName(store.account(holderId))),
    );
  };
  return layout.blocks
    .map(({ titles, rows }) => ({
      titles,
      rows: titles.some(holds)
        ? rows
        : rows.filter((row) => holds(row.label) || holds(store.group(row.groupId).acronym) || isStaffed(row)),
    }))
    .filter(({ rows }) => rows.length > 0);
}
