import type { Moment } from 'moment-timezone';
import { holdsWords } from '../../i18n/accents';
import type { Requirement } from '../../models/requirement';
import { boundsOf, type ConsoleSection, hoursOf, unpublishedSchedule } from './groupRequirementsByConsoleLayoutRows';

export interface ListedHead {
  key: string;
  section: ConsoleSection;
}

export interface ListedLine extends ListedHead {
  /** Absent where the schedule isn't published. */
  requirement?: Requirement;
  startTime?: Moment;
  endTime?: Moment;
  sameTimeAsAssignment: boolean;
  /** Under way, or over. */
  current: boolean;
  past: boolean;
  /** Parts it from the line before: from edge to edge beside one that is under way. */
  divider: 'none' | 'inset' | 'full';
}

export const isLine = (item: ListedHead | ListedLine): item is ListedLine => 'divider' in item;

/** Heads and lines in one list, so that only those near the screen are drawn. */
export function listedItems(
  sections: ConsoleSection[],
  selectedDate: Moment,
  now: Moment,
): (ListedHead | ListedLine)[] {
  const day = boundsOf(selectedDate);
  return sections.flatMap((section) => {
    const key = `${section.consoleLayoutRowId}`;
    const lines: ListedLine[] = [];
    for (const entry of section.data) {
      if (entry === unpublishedSchedule) {
        lines.push({
          key: `${key} ${entry}`,
          section,
          sameTimeAsAssignment: true,
          current: false,
          past: false,
          divider: 'none',
        });
        continue;
      }
      const hours = hoursOf(entry, day);
      // A single line has nothing that it could be told from.
      const isMarked = section.data.length > 1;
      const current = isMarked && now.isBetween(hours.startTime, hours.endTime, undefined, '[)');
      const before = lines.at(-1);
      lines.push({
        key: `${key} ${entry.id}`,
        section,
        requirement: entry,
        ...hours,
        current,
        past: isMarked && now.isSameOrAfter(hours.endTime),
        divider: !before ? 'none' : current || before.current ? 'full' : 'inset',
      });
    }
    return [{ key, section }, ...lines];
  });
}

function textsOf(item: ListedHead | ListedLine): string[] {
  if (isLine(item)) return item.requirement?.assignments.map(({ account }) => account.displayName()) ?? [];
  const { title = '', group, separators } = item.section;
  return [title, group?.acronym ?? '', ...separators.map(({ label }) => label)];
}

/** The place of the first title or person that a search has found. */
export function findFirst(items: readonly (ListedHead | ListedLine)[], search: string): number | undefined {
  const place = items.findIndex((item) => textsOf(item).some((text) => holdsWords(text, search)));
  return place < 0 ? undefined : place;
}
