import { byKind, keyOf, type Recipient } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { Account } from '../../../models/account';
import { Group } from '../../../models/group';
import { List } from '../../../models/list';
import type { Attendee } from '../../personal/attendee';

/** Groups and lists invite their members. */
export type Guest = Recipient;

export const isSameGuest = (a: Guest, b: Guest) => keyOf(a) === keyOf(b);

/** Whether all of them are invited, and nobody else. Of a group or a list only its members are known by then. */
export function areInvited(guests: Guest[], attendees: Attendee[]) {
  const { accounts, groups, lists } = byKind(guests);
  const hasMembers = groups.length + lists.length > 0;
  return (
    accounts.every(({ id }) => attendees.some(({ account }) => account?.id === id)) &&
    (hasMembers ? attendees.length > accounts.length : attendees.length === accounts.length)
  );
}

/** Nobody tells how many people a list stands for. */
export const countParticipants = (guests: Guest[]) =>
  guests.reduce((count, guest) => {
    if (guest instanceof Account) return count + 1;
    return guest instanceof Group ? count + (guest.membersCount ?? 0) : count;
  }, 0);

/** "2 guests, 1 group and 3 lists"; a group or a list alone is told by its members. */
export function describeGuests(guests: Guest[]): string {
  const [only] = guests;
  if (guests.length === 1 && only instanceof Group) return t('event.guestCount', { count: only.membersCount ?? 0 });
  if (guests.length === 1 && only instanceof List) return t('event.guestCount', { count: only.accountsCount ?? 0 });

  const { accounts, groups, lists } = byKind(guests);
  const counts = [
    accounts.length > 0 && t('event.guestCount', { count: accounts.length }),
    groups.length > 0 && t('event.groupCount', { count: groups.length }),
    lists.length > 0 && t('event.listCount', { count: lists.length }),
  ].filter((text) => text !== false);
  const last = counts.pop() ?? t('event.guestCount', { count: 0 });
  return counts.length > 0 ? `${counts.join(', ')} ${t('event.and')} ${last}` : last;
}
