/*
 * Builds the record of one support request from JSON, taking the id from either of two keys.
 */
import type { Moment } from 'moment-timezone';
import { type Json, parseTime, pick, recordOf } from '../models/record';

interface CustomerRequestFields {
  id?: string;
  subject?: string;
  description?: string;
  createdAt?: Moment;
}

/** One request for help that the user has sent. */
export class CustomerRequest extends recordOf<CustomerRequestFields>({
  id: undefined,
  subject: undefined,
  description: undefined,
  createdAt: undefined,
}) {
  static parse(json: Json) {
    // The spread stands first, so that the picked id and parsed time replace the raw values.
    return new CustomerRequest({ ...json, id: pick(json, 'id', 'requestId'), createdAt: parseTime(json.createdAt) });
  }
}
