import type { Json } from '../../models/record';
import { parseSchedule } from '../../models/trades/parse';
import { Schedule } from '../../models/trades/schedule';

/** A shift that the user asked to take or to leave, until an administrator decides. */
export class PendingAssignment extends Schedule {
  override isPending() {
    return true;
  }

  /** Only what the request says of the shift: nothing can be done with it yet. */
  static parse(json: Json) {
    const { id, account, name, description, group, startTime, endTime, onCall, changeRequests } = parseSchedule(json);
    return new PendingAssignment({
      id,
      account,
      name,
      description,
      group,
      startTime,
      endTime,
      onCall,
      changeRequests,
    });
  }
}
