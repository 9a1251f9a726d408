import type { Moment } from 'moment-timezone';
import { t } from '../../../i18n';
import { type Json, parseList, parseTime, recordOf, withoutZone } from '../../../models/record';

export interface AbsenceCategory {
  id?: number;
  text?: string;
  /** It is proposed first. */
  default?: boolean;
}

interface AbsenceDateRange {
  id?: number;
  name?: string;
  /** Absences on these days are restricted. */
  locked?: boolean;
  startDate?: Moment;
  endDate?: Moment;
}

/** A part of the day: "morning", "afternoon", "evening" or "night". */
export interface AbsenceSlotKind {
  mnemonic?: string;
}

interface AbsenceGroupFields {
  id?: number;
  acronym?: string;
  code?: string;
  kind?: string;
  name?: string;
  absenceDateRanges: AbsenceDateRange[];
  absenceSlotKinds: AbsenceSlotKind[];
  /** The user may say which shifts the absence keeps away. */
  absencesRestrictionEnabled: boolean;
  categories: AbsenceCategory[];
  /** What becomes of a request on locked days. */
  invalidChangeRequestBehavior?: 'prevent_request' | 'force_approval';
  /** Whether the absence is asked for in this group, and how. */
  enabled: boolean;
  currentCategory?: AbsenceCategory;
  currentSlots: AbsenceSlotKind[];
  restriction: 'oncall' | 'normal' | 'both';
}

/** What an absence keeps away. */
export function displayRestriction(restriction?: string) {
  if (restriction === 'oncall') return t('event.absence.restriction.onCallOnly');
  if (restriction === 'normal') return t('event.absence.restriction.taskOnly');
  return restriction === 'both' ? t('event.absence.restriction.both') : '';
}

/** A group in which the user may ask for an absence, with what they have chosen for it. */
export class AbsenceGroup extends recordOf<AbsenceGroupFields>({
  id: undefined,
  acronym: undefined,
  code: undefined,
  kind: undefined,
  name: undefined,
  absenceDateRanges: [],
  absenceSlotKinds: [],
  absencesRestrictionEnabled: false,
  categories: [],
  invalidChangeRequestBehavior: undefined,
  enabled: false,
  currentCategory: undefined,
  currentSlots: [],
  restriction: 'both',
}) {
  /** Whether the absence would begin or end on locked days. */
  isPeriodLocked(start: Moment, end: Moment) {
    return this.absenceDateRanges.some(
      ({ locked, startDate, endDate }) =>
        locked && [start, end].some((day) => startDate && endDate && day.isBetween(startDate, endDate, null, '[]')),
    );
  }

  isPreventRequest() {
    return this.invalidChangeRequestBehavior === 'prevent_request';
  }

  getCategory(text?: string) {
    return this.categories.find((category) => category.text === text);
  }

  slotIsSelected({ mnemonic }: AbsenceSlotKind) {
    return this.currentSlots.some((slot) => slot.mnemonic === mnemonic);
  }

  /** As before the user has chosen anything. */
  reset() {
    const { categories, absenceSlotKinds } = this;
    return this.merge({
      enabled: false,
      currentCategory: categories.find((category) => category.default) ?? categories[0],
      currentSlots: absenceSlotKinds,
      restriction: 'both',
    });
  }

  /** With its own category of that name. */
  withCategory(category?: AbsenceCategory) {
    return this.set('currentCategory', this.getCategory(category?.text));
  }

  /** Whether the groups divide the day alike. */
  static haveSameSlots(groups: AbsenceGroup[]) {
    const [first = '', ...others] = groups.map(({ absenceSlotKinds }) => JSON.stringify(absenceSlotKinds));
    return others.every((slots) => slots === first);
  }

  static parse(json: Json) {
    return new AbsenceGroup({
      id: json.id,
      acronym: json.acronym,
      code: json.code,
      kind: json.kind,
      name: json.name,
      absenceDateRanges: parseList(json.absenceDateRanges, (range) => ({
        ...range,
        startDate: parseTime(withoutZone(range.startDate)),
        endDate: parseTime(withoutZone(range.endDate)),
      })),
      absenceSlotKinds: parseList(json.absenceSlotKinds, (slot) => slot),
      absencesRestrictionEnabled: !!json.absencesRestrictionEnabled,
      categories: parseList(json.categories, (category) => category),
      invalidChangeRequestBehavior: json.invalidChangeRequestBehavior,
    }).reset();
  }
}
