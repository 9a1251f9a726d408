import type { Moment } from 'moment-timezone';
import type { Account } from '../models/account';
import { type Json, parseList, parseTime, pick, recordOf } from '../models/record';
import { CustomerSupportAttachment } from './customerSupportAttachment';

interface CustomerSupportCommentFields {
  id?: string;
  createdAt?: Moment;
  text?: string;
  /** Who wrote it: the user, or somebody of the support, who has no account. */
  account?: Account;
  attachments: CustomerSupportAttachment[];
}

/** One message of the exchange about a request for help. */
export class CustomerSupportComment extends recordOf<CustomerSupportCommentFields>({
  id: undefined,
  createdAt: undefined,
  text: undefined,
  account: undefined,
  attachments: [],
}) {
  get hasText() {
    return !!this.text;
  }

  static parse(json: Json, account?: Account) {
    return new CustomerSupportComment({
      id: pick(json, 'id', 'commentId'),
      createdAt: parseTime(json.createdAt),
      text: json.body,
      account,
      attachments: parseList(json.attachments, (attachment) => CustomerSupportAttachment.parse(attachment)),
    });
  }
}
