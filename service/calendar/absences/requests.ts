/*
 * Serves the form for absences: the groups with their rules, a check without saving, the saving
 * itself and the removal of single days. Checking and saving both read the body through
 * `readForms`, so they judge the same input in the same way. That function turns one body into one
 * form per group and refuses other people's accounts and groups that take no absences. Removal
 * looks a day up among the caller's own absences.
 */
import { shortGroup } from '../../contacts/groups';
import type { AbsenceGroup, AbsenceRestriction, AbsenceSlot, AbsenceVerdict } from '../../entities/calendar';
import { forbidden, invalid, notFound } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { addDays, type Day, dayOf, momentOf, readDay, readTime, timeText } from '../../frame/time';
import { type AbsenceForm, absenceGroupsOf, absencesOf, allSlots, askForAbsence, verdicts } from './absences';

interface AbsenceBody {
  accountId: number;
  comment: string;
  dates: { startDate: string; endDate: string }[];
  groups: { groupId: number; categoryId: number; restriction: AbsenceRestriction; slots: AbsenceSlot[] }[];
}

/**
 * Names one day of an absence by what it contains, as no id is sent along.
 */
interface DeletedDay {
  group_id: number;
  category_id: number;
  slots: AbsenceSlot[];
  date: string;
}

/** The absences that a form asks for: one for each group. */
function readForms(request: ServiceRequest): AbsenceForm[] {
  const { store, me } = request;
  const { accountId, comment = '', dates = [], groups = [] } = request.body<AbsenceBody>();
  if (accountId !== me.id) throw forbidden();
  // Several date ranges become one list of days. All groups of the form get this very array, not
  // copies of it.
  const days = dates.flatMap(({ startDate, endDate }) => daysFrom(readDay(startDate), readDay(endDate)));
  const known = absenceGroupsOf(store, me.id);
  return groups.map(({ groupId, categoryId, restriction = 'both', slots = [] }) => {
    // One unknown group refuses the whole form, not just its own part.
    if (!known.some(({ group }) => group.id === groupId)) throw forbidden();
    return { accountId, groupId, categoryId, days, slots, restriction, comment };
  });
}

function daysFrom(first: Day, last: Day): Day[] {
  const days = [];
  // The last day is included: 26 to 28 June gives three days. An end before the start gives none
  // and is refused below, like a range of more than 366 days.
  for (let day = first; day <= last; day = addDays(day, 1)) days.push(day);
  if (!days.length || days.length > 366) throw invalid();
  return days;
}

export const absenceRequests: Requests = {
  'GET api/v2/groups': (request): { groups: AbsenceGroup[]; commonCategories: string[] } => {
    const { store, me } = request;
    const groups = absenceGroupsOf(store, me.id);
    // Categories are compared by text, since a common one need not have the same id in each group.
    // Looking through those of the first group is enough, because a common category must be among
    // them.
    const isCommon = (text: string) =>
      groups.every(({ rules }) => rules.categories.some((other) => other.text === text));
    return {
      groups: groups.map(({ group, rules }) => {
        const { id, acronym, code, kind, name } = shortGroup(request, group);
        return {
          id,
          acronym,
          code,
          kind,
          name,
          absencesRestrictionEnabled: rules.asksForRestriction,
          invalidChangeRequestBehavior: rules.lockedBehaviour,
          absenceSlotKinds: allSlots.map((mnemonic) => ({ mnemonic })),
          categories: rules.categories,
          absenceDateRanges: rules.locked.map(({ first, last, ...range }) => ({
            ...range,
            locked: true,
            startDate: timeText(momentOf(first)),
            endDate: timeText(momentOf(last, '23:59')),
          })),
        };
      }),
      commonCategories: (groups[0]?.rules.categories ?? []).map(({ text }) => text).filter(isCommon),
    };
  },

  'POST api/v2.1/mass_absences/group_validation': (request): AbsenceVerdict[] =>
    readForms(request).flatMap((form) => verdicts(request.store, form)),

  'POST api/v2.1/mass_absences': (request) => {
    const { store } = request;
    const forms = readForms(request);
    // All or none: no group keeps an absence when another refuses it.
    if (forms.flatMap((form) => verdicts(store, form)).some(({ isError }) => isError)) throw invalid();
    // Each call repeats the check for its own group and decides whether the absence has to wait
    // for approval.
    for (const form of forms) askForAbsence(store, form);
  },

  'DELETE api/v2.1/mass_absences': (request) => {
    const { store, me } = request;
    const { groups = [] } = request.body<{ groups: DeletedDay[] }>();
    for (const { group_id, category_id, slots, date } of groups) {
      // The date comes as a moment, such as the start time of a calendar entry, and is brought
      // back to its day.
      const day = dayOf(readTime(date));
      // Slots are compared as joined text, so their order counts: "morning,evening" does not match
      // "evening,morning". An empty list matches only an absence of whole days.
      const absence = absencesOf(store, me.id).find(
        (candidate) =>
          candidate.groupId === group_id &&
          candidate.categoryId === category_id &&
          String(candidate.slots) === String(slots) &&
          candidate.days.includes(day),
      );
      if (!absence) throw notFound();
      // A new array is needed here. Absences saved from one form share their list of days, so
      // removing the day in place would remove it for the other groups too. After the last day the
      // record remains, but `absencesOf` no longer returns it.
      absence.days = absence.days.filter((other) => other !== day);
    }
  },
};
