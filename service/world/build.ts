/*
 * The steps run one after another on a single store. Groups come first, since `addAccount` enters
 * people in groups that must exist by then. The account counts of the institutions come last, when
 * the people are there to be counted.
 */
import type { Store } from '../store';
import { addCalendars } from './calendars';
import { addChat } from './chat';
import { addColleagues } from './colleagues';
import { addConsoles } from './consoles';
import { addDocuments } from './documents';
import { addGroups, addLists } from './groups';
import { addLogins } from './logins';
import { addMail } from './mail';
import { addTickets } from './tickets';

/** Fills an empty store with Quillmere Hospital as it is on the day of its clock, which stands still meanwhile. */
export function buildWorld(store: Store, password: string): Store {
  // Times that the steps reckon back from now share this one starting point.
  store.clock.at(store.clock.now(), () => fill(store, password));
  return store;
}

function fill(store: Store, password: string): void {
  addGroups(store);
  addLogins(store, password);
  addColleagues(store, password);
  addLists(store);
  addCalendars(store);
  addConsoles(store);
  addChat(store);
  addMail(store);
  addDocuments(store);
  addTickets(store);
  // Somebody with two institutions counts in both.
  for (const institution of store.institutions) {
    institution.accountsCount = [...store.accounts.values()].filter(({ institutionIds }) =>
      institutionIds.includes(institution.id),
    ).length;
  }
}
