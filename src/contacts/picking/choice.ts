import { Account } from '../../models/account';
import { Group } from '../../models/group';
import { List } from '../../models/list';
import type { Meeting } from '../../models/meeting';

/** Whom one can invite or write to. */
export type Recipient = Account | Group | List;

/** Whom somebody has chosen, each kind in the order of choice. */
export interface Choice {
  accounts: Account[];
  groups: Group[];
  lists: List[];
}

export const byKind = (recipients: Recipient[]): Choice => ({
  accounts: recipients.filter((recipient) => recipient instanceof Account),
  groups: recipients.filter((recipient) => recipient instanceof Group),
  lists: recipients.filter((recipient) => recipient instanceof List),
});

/** Tells recipients apart: a person, a group and a list may have the same id. */
export const keyOf = (recipient: Recipient) =>
  `${recipient instanceof Account ? 'account' : recipient instanceof Group ? 'group' : 'list'} ${recipient.id}`;

/** A group is called by its short name. */
export const nameOf = (recipient: Recipient) =>
  (recipient instanceof Account
    ? recipient.displayName()
    : recipient instanceof Group
      ? recipient.acronym
      : recipient.name) ?? '';

/** Those of whom the others hold none. */
export function without(recipients: Recipient[], others: Recipient[]) {
  const keys = new Set(others.map(keyOf));
  return recipients.filter((recipient) => !keys.has(keyOf(recipient)));
}

declare module '../../main/navigation/routes' {
  interface RouteParams {
    peoplePicker: {
      title: string;
      /** The choice at first. */
      contacts?: Account[];
      groups?: Group[];
      lists?: List[];
      /** Of the header; green without one. */
      color?: string;
      /** Those who were invited before: their chips look otherwise. */
      initialGuests?: Account[];
      /** Who organises this meeting, or may soon do so, can't be taken away. */
      event?: Meeting;
      /** Searches for guests of a meeting, not for recipients of a secure message. */
      useEventAPI?: boolean;
      /** Lists can't be called up. */
      isConvocation?: boolean;
      /** A list with somebody who has no messaging can't be chosen. */
      messagingContext?: boolean;
    };
  }
  interface RouteAnswers {
    peoplePicker: Choice;
  }
}
