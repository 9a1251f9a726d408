import { type Json, parseId, recordOf } from '../../models/record';

/** One group of the calendar menu whose schedule the user may see. */
export class GroupCalendarMenuItem extends recordOf<{ id?: number; label?: string }>({
  id: undefined,
  label: undefined,
}) {
  static parse({ id, label }: Json) {
    return new GroupCalendarMenuItem({ id: parseId(id), label });
  }
}
