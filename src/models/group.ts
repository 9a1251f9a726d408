/*
 * Holds an organisation as a record and reads it from the service's JSON. Group.parse copies the
 * JSON, then overrides the fields whose name or shape varies, leaving nested parts to Institution,
 * Timezone and Assignable and the head count to countMembers. Changes go through set, which
 * returns another record, so a caller must keep the result of updateAssignableEvent.
 */
import { Assignable } from './assignableEvent';
import { Institution } from './institution';
import { type Json, parseId, parseList, pick, recordOf } from './record';
import { Timezone } from './timezone';

export const GroupRecurringBillingTypes = {
  BILLING_DISABLED: 'billing_disabled',
  PAID_BY_ONE: 'paid_by_one',
  PAID_BY_ALL: 'paid_by_all',
} as const;

interface GroupFields {
  /** The short name that lists and avatars show. */
  acronym?: string;
  code?: string;
  id?: number;
  /** "association", "centre", "clinic", "community", "department" or "hospital". */
  kind?: string;
  name?: string;
  locale?: string;
  location?: Json;
  hasMessaging?: boolean;
  hasSecureMessaging?: boolean;
  isConsole?: boolean;
  isSchedule?: boolean;
  membersCount?: number;
  /** What the user may do in the group: "edit_assignments", "post_as_group" … */
  permissions?: string[];
  /** The tasks that the user may add to their own calendar. */
  availableEvents?: Assignable[];
  products?: string[];
  institution?: Institution;
  payingInGroup?: Json;
  payerInGroup?: Json;
  unpaid?: boolean;
  recurringBillingType?: string;
  /** Inside a distribution list: how many members the list reaches. */
  selectedAccountsCount?: number;
  territory?: { countryCode?: string };
  timeZone?: Timezone;
}

/** An organisation that people belong to: a ward, a clinic, a hospital, an association. */
export class Group extends recordOf<GroupFields>({
  acronym: undefined,
  code: undefined,
  id: undefined,
  kind: undefined,
  name: undefined,
  locale: undefined,
  location: undefined,
  hasMessaging: undefined,
  hasSecureMessaging: undefined,
  isConsole: undefined,
  isSchedule: undefined,
  membersCount: undefined,
  permissions: undefined,
  availableEvents: undefined,
  products: undefined,
  institution: undefined,
  payingInGroup: undefined,
  payerInGroup: undefined,
  unpaid: undefined,
  recurringBillingType: undefined,
  selectedAccountsCount: undefined,
  territory: undefined,
  timeZone: undefined,
}) {
  /** "CAR" for CARDIOLOGY, "E-M" for ER-MTL-WEST. */
  initials() {
    const acronym = this.acronym ?? '';
    // "ER-MTL-WEST" splits into three parts, of which the first two give "E-M". For "A-" the
    // second part is empty but not undefined, so the hyphen stays: "A-". Without a hyphen the
    // first three characters are taken.
    const [first = '', second] = acronym.split('-');
    return second === undefined ? acronym.slice(0, 3) : `${first.charAt(0)}-${second.charAt(0)}`;
  }

  /**
   * Decided by kind alone, not by the isSchedule field: a group whose kind is unknown counts as a
   * schedule group too.
   */
  isAScheduleGroup() {
    return !this.isAnAssociation();
  }

  isAHospital() {
    return this.kind === 'hospital';
  }

  isAnAssociation() {
    return this.kind === 'association';
  }

  /**
   * False as well when the permissions were not sent.
   */
  hasPermission(name: string) {
    return !!this.permissions?.includes(name);
  }

  updateAssignableEvent(event: Assignable) {
    // Replaces in place, so the order and length stay. A task that is not in the list is not
    // added, and a group without a list keeps none.
    const events = this.availableEvents?.map((other) => (Assignable.areEquals(other, event) ? event : other));
    return this.set('availableEvents', events);
  }

  /** An absent group equals one without an id. */
  static override areEquals(a?: { id?: unknown } | null, b?: { id?: unknown } | null) {
    // Only ids count: two records of one group are equal even if their other fields differ.
    return a?.id === b?.id;
  }

  static sortByAcronym<Named extends { acronym?: string }>(groups: Named[]) {
    // The copy keeps the caller's array as it was, since sort works in place.
    return [...groups].sort((a, b) => {
      // Groups without an acronym compare as empty text and come first. The comparison goes by
      // character code, so capitals stand before small letters.
      const [first = '', second = ''] = [a.acronym, b.acronym];
      return first < second ? -1 : first > second ? 1 : 0;
    });
  }

  static parse(json: Json): Group {
    // A group that was read before comes back as the same instance, so callers may pass either
    // form.
    if (json instanceof Group) return json;
    // The institution comes alone or in a list, of which the first entry counts; an empty list
    // gives none.
    const institution = Array.isArray(json.healthInstitution) ? json.healthInstitution[0] : json.healthInstitution;
    // The spread must stay first, or the raw values would overwrite the converted ones below.
    return new Group({
      ...json,
      id: parseId(json.id),
      hasMessaging: pick(json, 'has_messaging', 'hasMessaging'),
      hasSecureMessaging: pick(json, 'has_secure_messaging', 'hasSecureMessaging'),
      isSchedule: json.is_schedule,
      membersCount: countMembers(json),
      availableEvents: parseList(json.availableEvents, Assignable.parse),
      institution: institution ? Institution.parse(institution) : undefined,
      timeZone: json.timeZone ? Timezone.parse(json.timeZone) : undefined,
    });
  }
}

function countMembers(json: Json): number | undefined {
  const count = pick(json, 'membersCount', 'account_count', 'accountsCount', 'accountCount');
  // A count of zero or none falls through to the sizes, where { a: 3, b: 4 } gives 7. A sum of
  // zero also becomes undefined, so no group ever reports 0 members.
  if (count || !json.sizes) return count || undefined;
  return Object.values<number>(json.sizes).reduce((sum, size) => sum + size, 0) || undefined;
}
