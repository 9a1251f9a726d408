import type { Account } from '../../../models/account';
import type { Group } from '../../../models/group';
import type { List } from '../../../models/list';

/** Groups and lists invite their members. */
export type Guest = Account | Group | List;

/** An account, a group and a list may share an id. */
export const isSameGuest = (a: Guest, b: Guest) => a.id === b.id && a.constructor === b.constructor;
