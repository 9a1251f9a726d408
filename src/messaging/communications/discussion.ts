import { Account } from '../../models/account';
import { Group } from '../../models/group';
import { type Json, recordOf } from '../../models/record';

/** Who began a secure message, and in whose name. */
export class Discussion extends recordOf<{ account?: Account; group?: Group }>({
  account: undefined,
  group: undefined,
}) {
  static parse(json: Json) {
    return new Discussion({
      account: json.account ? Account.parse(json.account) : undefined,
      group: json.group ? Group.parse(json.group) : undefined,
    });
  }
}
