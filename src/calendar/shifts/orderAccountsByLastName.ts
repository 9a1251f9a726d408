import type { Account } from '../../models/account';

/** In the order of the characters' codes: capitals first, accents last. */
export const orderAccountsByLastName = (accounts: readonly Account[]) =>
  [...accounts].sort(({ lastName: a = '' }, { lastName: b = '' }) => (a < b ? -1 : a > b ? 1 : 0));
