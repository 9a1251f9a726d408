import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../i18n/dates';
import { Group } from '../models/group';
import { type Json, parseList, parseTime, recordOf } from '../models/record';
import { Requirement } from '../models/requirement';

interface ConsoleLayoutRowFields {
  id?: number;
  label?: string;
  /** The row's place among the rows and separators of its layout. */
  displaySequence?: number;
  colorHex?: string;
  /** Their times are those of the console's own zone. */
  requirements: Requirement[];
  /** The group's schedule is final until then. */
  publishedUntil?: Moment;
  group?: Group;
}

/** The schedule of one group for the day shown. */
export class ConsoleLayoutRow extends recordOf<ConsoleLayoutRowFields>({
  id: undefined,
  label: undefined,
  displaySequence: undefined,
  colorHex: undefined,
  requirements: [],
  publishedUntil: undefined,
  group: undefined,
}) {
  static parse(json: Json, consoleGroup: Group) {
    const { publishedUntil } = json.group;
    return new ConsoleLayoutRow({
      ...json,
      group: Group.parse(json.group),
      publishedUntil: publishedUntil === undefined ? nowWithTimezone() : parseTime(publishedUntil),
      requirements: ConsoleLayoutRow.parseRequirementsPerDay(json.requirementsPerDay, consoleGroup),
    });
  }

  /** Those of all days, as times of the console's own zone. */
  static parseRequirementsPerDay(json: Json, consoleGroup: Group) {
    return parseList(Object.values(json ?? {}).flat(), (row) => Requirement.parse(row, consoleGroup.timeZone));
  }
}

/** A titled band between rows. */
export class HospitalDashboardSeparator extends recordOf<{ id?: number; label: string; displaySequence?: number }>({
  id: undefined,
  label: '',
  displaySequence: undefined,
}) {
  static parse({ id, label, displaySequence }: Json) {
    return new HospitalDashboardSeparator({ id, label: label ?? '', displaySequence });
  }
}
