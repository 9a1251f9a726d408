import type { Store } from '../store';
import { accountRows, addAccount } from './accounts';
import { addGroups } from './groups';

/** Fills an empty store with Quillmere Hospital as it is on the day of its clock. */
export function buildWorld(store: Store, password: string): Store {
  addGroups(store);
  for (const row of accountRows) addAccount(store, row, password);
  return store;
}
