import type { Account } from '../../models/account';
import type { Group } from '../../models/group';
import type { List } from '../../models/list';
import type { Meeting } from '../../models/meeting';

/** Whom somebody has chosen, in the order of choice. Ids of different kinds may be equal. */
export interface Choice {
  accounts: Account[];
  groups: Group[];
  lists: List[];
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
