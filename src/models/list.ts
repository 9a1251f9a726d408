import { withoutAccents } from '../i18n/accents';
import type { Account } from './account';
import { type Json, recordOf } from './record';

interface ListFields {
  id?: number;
  accountsCount?: number;
  groupsCount?: number;
  allHasMessaging?: boolean;
  name?: string;
  owner?: Json;
  /** Whoever gets a message that was sent to the list may answer all of them. */
  replyAllEnabled?: boolean;
  hasSecureMessaging?: boolean;
}

/** A distribution list: people and groups who can be addressed at once. */
export class List extends recordOf<ListFields>({
  id: undefined,
  accountsCount: undefined,
  groupsCount: undefined,
  allHasMessaging: undefined,
  name: undefined,
  owner: undefined,
  replyAllEnabled: undefined,
  hasSecureMessaging: undefined,
}) {
  canReplyToAll() {
    return !!this.replyAllEnabled;
  }

  static parse(json: Json) {
    return new List(json);
  }
}

/** People in an order, as the contact screens show them. */
export class Contacts extends recordOf<{ contacts: Account[] }>({ contacts: [] }) {
  getAll() {
    return this.contacts;
  }

  addContacts(accounts: Account[]) {
    return this.set('contacts', [...this.contacts, ...accounts]);
  }

  /** The people by last name, then first name, whatever their accents and capitals. */
  sortByLastName() {
    return this.contacts
      .map((account) => ({
        account,
        key: withoutAccents(`${account.lastName ?? ''} ${account.firstName ?? ''}`).toLowerCase(),
      }))
      .sort((a, b) => a.key.localeCompare(b.key))
      .map(({ account }) => account);
  }

  static parse(json: Json) {
    return new Contacts(json);
  }
}
