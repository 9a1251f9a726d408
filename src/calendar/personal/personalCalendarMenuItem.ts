import { type Json, parseId, recordOf } from '../../models/record';

interface PersonalCalendarMenuItemFields {
  id?: number;
  label?: string;
  /** The user's own calendar; the others are calendars that were shared with the user. */
  own: boolean;
  color?: string;
}

/** One personal calendar of the calendar menu. */
export class PersonalCalendarMenuItem extends recordOf<PersonalCalendarMenuItemFields>({
  id: undefined,
  label: undefined,
  own: false,
  color: undefined,
}) {
  static parse({ color_hex: color, ...json }: Json) {
    return new PersonalCalendarMenuItem({ ...json, id: parseId(json.id), color });
  }
}
