import type { Moment } from 'moment-timezone';
import type { Group } from '../models/group';
import { recordOf } from '../models/record';
import type { Requirement } from '../models/requirement';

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
}) {}

/** A titled band between rows. */
export class HospitalDashboardSeparator extends recordOf<{ id?: number; label: string; displaySequence?: number }>({
  id: undefined,
  label: '',
  displaySequence: undefined,
}) {}
