/*
 * Turns stored absences into what calendars show, one entry a day. The hours come from the slots
 * through `absenceHours`, which other code also uses to find clashes and to word notices, so a
 * change to the table of hours reaches all of these. The name of the category is looked up in the
 * rules of the group.
 */
import { shortGroup } from '../../contacts/groups';
import { person } from '../../contacts/people';
import type { Absence, AbsenceSlot } from '../../entities/calendar';
import { addDays, type Day, momentOf, type Span, spanOfDays, timeText } from '../../frame/time';
import type { Store, Viewer } from '../../store';
import type { AbsenceFacts } from './absences';

/** The hours that a part of the day stands for; those of the night end on the next day. */
const hours: Record<AbsenceSlot, [start: string, end: string]> = {
  morning: ['08:00', '12:00'],
  afternoon: ['12:00', '17:00'],
  evening: ['17:00', '23:00'],
  night: ['23:00', '08:00'],
};

/**
 * No slots and all four mean the same. Only the number is compared, which relies on no slot being
 * listed twice.
 */
export const isWholeDay = ({ slots }: AbsenceFacts) => slots.length === 0 || slots.length === Object.keys(hours).length;

/** From the first part of the day to the last. */
export function absenceHours(absence: AbsenceFacts, day: Day): Span {
  if (isWholeDay(absence)) return spanOfDays(day, day);
  const spans = absence.slots.map((slot) => {
    const [start, end] = hours[slot];
    // An end that is not later than the start lies on the next day: the night runs from 23:00 to
    // 08:00. Comparing the texts works because the hours have two digits.
    return { start: momentOf(day, start), end: momentOf(end > start ? day : addDays(day, 1), end) };
  });
  // Gaps are covered too: morning and evening together give 08:00 to 23:00.
  return { start: Math.min(...spans.map(({ start }) => start)), end: Math.max(...spans.map(({ end }) => end)) };
}

/** One day of an absence. */
export function absenceView(viewer: Viewer, absence: AbsenceFacts, day: Day): Absence {
  const { store } = viewer;
  const { start, end } = absenceHours(absence, day);
  // All days of an absence carry the same id, so an entry is told apart only together with its
  // start.
  return {
    id: absence.id,
    account: person(viewer, store.account(absence.accountId)),
    name: categoryName(store, absence),
    description: '',
    group: shortGroup(viewer, store.group(absence.groupId)),
    startTime: timeText(start),
    endTime: timeText(end),
    allDay: isWholeDay(absence),
    categoryId: absence.categoryId,
    slots: absence.slots,
    restrictionKind: absence.restriction,
    pending: absence.state !== 'approved',
    lastComment: absence.comment,
    status: absence.state,
  };
}

export function categoryName(store: Store, { groupId, categoryId }: AbsenceFacts): string {
  // The text is empty when the group has no rules or no longer knows the category.
  const categories = store.absenceRules.get(groupId)?.categories ?? [];
  return categories.find(({ id }) => id === categoryId)?.text ?? '';
}
