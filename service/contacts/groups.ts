import type { DistributionList, Group, GroupKind, GroupPermission, ShortGroup } from '../entities/groups';
import { notFound } from '../frame/failure';
import { timeZones } from '../profile/references';
import type { Store, Viewer } from '../store';
import { institution, person } from './people';

export interface GroupFacts {
  id: number;
  acronym: string;
  name: string;
  kind: GroupKind;
  institutionId: number;
  products: string[];
  memberIds: Set<number>;
  /** What single members may do beyond reading, by account. */
  permissions: Map<number, GroupPermission[]>;
  /** Who may open the group's hospital console; only consoles have it. */
  consoleUserIds?: Set<number>;
  /** The service's own key of the zone. */
  timeZone: string;
  /** In which the group's items are drawn in a personal calendar; only groups with a schedule have it. */
  calendarColour?: string;
  /** Whatever members agree on, or ask for, waits for an administrator. */
  approvesTrades?: boolean;
  unpaid: boolean;
  billing: Group['recurringBillingType'];
}

/** A distribution list reaches single accounts and some members of groups. */
export interface ListFacts {
  id: number;
  name: string;
  ownerId: number;
  accountIds: number[];
  groups: { groupId: number; accountIds: number[] }[];
}

export function listOf(store: Store, id: number): ListFacts {
  const list = store.lists.find((candidate) => candidate.id === id);
  if (!list) throw notFound();
  return list;
}

/** Everybody whom a list reaches, each once. */
export function listMemberIds(list: ListFacts): Set<number> {
  return new Set([...list.accountIds, ...list.groups.flatMap((group) => group.accountIds)]);
}

/** The groups an account belongs to. Hospital consoles stand apart. */
export function groupsOf(store: Store, accountId: number): GroupFacts[] {
  return store.groups.filter((group) => !group.consoleUserIds && group.memberIds.has(accountId));
}

export function consolesOf(store: Store, accountId: number): GroupFacts[] {
  return store.groups.filter((group) => group.consoleUserIds?.has(accountId));
}

/** Everybody who shares a group with the account. */
export function colleagueIds(store: Store, accountId: number): Set<number> {
  const ids = new Set(groupsOf(store, accountId).flatMap((group) => [...group.memberIds]));
  ids.delete(accountId);
  return ids;
}

/** Whom somebody may look up: those who share a group or a hospital's console with them, and themselves. */
export function maySee(store: Store, accountId: number, otherId: number): boolean {
  const ids = [accountId, otherId];
  return accountId === otherId || store.groups.some(({ memberIds }) => ids.every((id) => memberIds.has(id)));
}

/** The lists that somebody may write to: their own and those of their colleagues. */
export function listsOf(store: Store, accountId: number): ListFacts[] {
  const owners = colleagueIds(store, accountId).add(accountId);
  return store.lists.filter(({ ownerId }) => owners.has(ownerId));
}

export function mayInGroup(group: GroupFacts, accountId: number, permission: GroupPermission): boolean {
  return group.permissions.get(accountId)?.includes(permission) ?? false;
}

export function shortGroup({ me }: Viewer, group: GroupFacts): ShortGroup {
  return {
    id: group.id,
    acronym: group.acronym,
    name: group.name,
    code: group.acronym.toLowerCase(),
    kind: group.kind,
    permissions: group.permissions.get(me.id) ?? [],
    territory: { countryCode: 'CA' },
  };
}

export function fullGroup(viewer: Viewer, group: GroupFacts): Group {
  const { store } = viewer;
  const timeZone = timeZones(store.clock, viewer.me.language).find((zone) => zone.mnemonic === group.timeZone);
  if (!timeZone) throw new Error(`No time zone ${group.timeZone}`);
  return {
    ...shortGroup(viewer, group),
    products: group.products,
    is_schedule: group.calendarColour !== undefined,
    isConsole: group.consoleUserIds !== undefined,
    hasMessaging: true,
    hasSecureMessaging: false,
    membersCount: group.memberIds.size,
    healthInstitution: institution(store, group.institutionId),
    unpaid: group.unpaid,
    recurringBillingType: group.billing,
    timeZone,
  };
}

export function distributionList(viewer: Viewer, list: ListFacts): DistributionList {
  const { store } = viewer;
  const members = [...listMemberIds(list)].map((id) => store.account(id));
  return {
    id: list.id,
    name: list.name,
    accountsCount: members.length,
    groupsCount: list.groups.length,
    allHasMessaging: members.every((account) => account.hasMessaging),
    hasSecureMessaging: false,
    replyAllEnabled: true,
    owner: person(viewer, store.account(list.ownerId)),
  };
}
