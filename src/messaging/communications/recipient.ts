import { Account } from '../../models/account';
import { Group } from '../../models/group';
import { List } from '../../models/list';
import { type Json, recordOf } from '../../models/record';

/** Whom one can write to. */
export type Addressee = Account | Group | List;
export type RecipientType = 'account' | 'group' | 'list';

interface RecipientFields {
  id?: number;
  type: RecipientType;
  recipient: Addressee;
}

const kinds = { account: Account, group: Group, list: List };

/** Whom a secure message was sent to. */
export class Recipient extends recordOf<RecipientFields>({
  id: undefined,
  type: 'account',
  recipient: new Account(),
}) {
  /** Absent for a kind that isn't known: it must not go out as another one. */
  static parse(json: Json) {
    const type: RecipientType = json.type;
    if (!Object.hasOwn(kinds, type)) return undefined;
    return new Recipient({ id: json.recipient.id, type, recipient: kinds[type].parse(json.recipient) });
  }
}

export const typeOf = (addressee: Addressee): RecipientType =>
  addressee instanceof Account ? 'account' : addressee instanceof Group ? 'group' : 'list';

/** As the service is told of them. */
export const toBasicRecipients = (addressees: readonly Addressee[]) =>
  addressees.map((addressee) => ({ id: addressee.id, type: typeOf(addressee) }));
