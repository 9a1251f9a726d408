import { Account } from '../../models/account';
import type { MeetingAnswer } from '../../models/meeting';
import { type Json, recordOf } from '../../models/record';

/** Somebody who was invited to a meeting, and what they answered. */
export class Attendee extends recordOf<{ account?: Account; answer?: MeetingAnswer }>({
  account: undefined,
  answer: undefined,
}) {
  static parse(json: Json) {
    return new Attendee({ account: Account.parse(json.account), answer: json.answer });
  }
}
