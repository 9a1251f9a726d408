import { toDayString } from '../../i18n';
import { Absence } from '../personal/absence';
import type { Events } from '../personal/events';

export interface DayMarks {
  /** The user is absent. */
  circled?: boolean;
  /** The user is on call. */
  underlined?: boolean;
  /** Something waits for an answer. */
  hatched?: boolean;
  /** How many things there are beside absences. */
  items?: number;
}

/** By day, such as "2026-03-10". A day without marks is missing. */
export type EventsPerDay = Record<string, DayMarks>;

/** An item marks the day on which it starts. */
export function fillDays(events: Events, { pending = true } = {}): EventsPerDay {
  const days: EventsPerDay = {};
  const onCalls = new Set<unknown>(events.getOnCalls());
  for (const event of events.getAll()) {
    if (!event.startTime) continue;
    const day = toDayString(event.startTime);
    days[day] ??= {};
    const marks = days[day];
    if (event instanceof Absence) marks.circled = true;
    else marks.items = (marks.items ?? 0) + 1;
    if (onCalls.has(event)) marks.underlined = true;
    if (pending && event.isPending()) marks.hatched = true;
  }
  return days;
}
