import { createReducer } from '@reduxjs/toolkit';
import { Contacts } from '../models/list';

export interface ContactsState {
  /** The first page, or a whole distribution list, is being loaded. */
  fetching: boolean;
  /** The name of the drawer entry chosen; absent until one was chosen. */
  title?: string;
  contacts: Contacts;
  /** The groups that the contacts are narrowed to; absent for all. */
  groupIds?: number[];
  /** The contacts come page by page from a search; those of a distribution list come at once. */
  relatedContacts: boolean;
  /** Everybody of the distribution list has messaging; absent when the contacts aren't those of a list. */
  allHasMessaging?: boolean;
  /** The last page loaded. */
  page: number;
  itemPerPage: number;
  /** How many contacts there are in all, as the service counts them. */
  total: number;
  loadingMore: boolean;
  hasReachedEnd: boolean;
  /** The id of what was chosen in the drawer plus its `category`, since ids of different kinds may be equal. */
  selectedId: number;
  /** Empty until an entry was chosen. */
  selectedMenuType: '' | 'general' | 'schedule' | 'console' | 'list' | 'association';
  /** The user's distribution lists. */
  lists: { id: number; name: string }[];
  category: number;
}

export const defaultContactsState: ContactsState = {
  fetching: false,
  title: undefined,
  contacts: new Contacts(),
  groupIds: undefined,
  relatedContacts: false,
  allHasMessaging: undefined,
  page: 1,
  itemPerPage: 20,
  total: 0,
  loadingMore: false,
  hasReachedEnd: false,
  selectedId: 0,
  selectedMenuType: '',
  lists: [],
  category: 0,
};

export const contactsReducer = createReducer(defaultContactsState, () => {});
