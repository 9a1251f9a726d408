import type { Institution, Person, TimeZone } from './people';

export type GroupKind = 'association' | 'centre' | 'clinic' | 'community' | 'department' | 'hospital';

export type GroupPermission =
  'edit_assignments' | 'post_as_group' | 'initiate_convocations' | 'access_phone_registry' | 'manage_phone_registry';

/** How a group is named inside shifts, meetings, notifications and messages. */
export interface ShortGroup {
  id: number;
  acronym: string;
  name: string;
  code: string;
  kind: GroupKind;
  /** What the asker may do there. */
  permissions: GroupPermission[];
  territory: { countryCode: string };
}

export interface Group extends ShortGroup {
  products: string[];
  is_schedule: boolean;
  isConsole: boolean;
  hasMessaging: boolean;
  hasSecureMessaging: boolean;
  membersCount: number;
  /** Inside a distribution list: the members whom the list reaches. */
  selectedAccountsCount?: number;
  healthInstitution: Institution;
  unpaid: boolean;
  recurringBillingType: 'billing_disabled' | 'paid_by_one' | 'paid_by_all';
  timeZone: TimeZone;
}

export interface DistributionList {
  id: number;
  name: string;
  accountsCount: number;
  groupsCount: number;
  allHasMessaging: boolean;
  hasSecureMessaging: boolean;
  replyAllEnabled: boolean;
  owner: Person;
}

/** What a distribution list reaches. */
export interface ListMembers {
  list: Pick<DistributionList, 'id' | 'name' | 'allHasMessaging'>;
  accounts: Person[];
  groups: Group[];
  /** Distinct people. */
  total: number;
}
