/*
 * Checks how a selection of accounts grows and shrinks, by single taps and by toggling everybody
 * found at once. Accounts are told apart by id, and toggling all counts only those with plain
 * messaging.
 */
import { ben, cleo, dan } from '../../../models/examples';
import { areAllSelected, toggleAll, updateSelectedAccounts } from './selection';

const chat = { hasMessaging: true, hasSecureMessaging: false };
const [Ben, Cleo, Dan] = [ben, cleo, dan].map((account) => account.merge(chat)) as [typeof ben, typeof ben, typeof ben];
const withoutMessaging = Dan.set('hasMessaging', false);
/**
 * Same id as Cleo but no longer selectable: with nobody left to select, areAllSelected must be
 * false, where a bare every on an empty list would give true.
 */
const moved = Cleo.set('hasSecureMessaging', true);

test('a tap adds somebody while there is room, and takes them away again', () => {
  expect(updateSelectedAccounts(Cleo, [Ben], 2)).toEqual([Ben, Cleo]);
  expect(updateSelectedAccounts(Dan, [Ben, Cleo], 2)).toEqual([Ben, Cleo]);
  expect(updateSelectedAccounts(Ben, [Ben, Cleo], 2)).toEqual([Cleo]);
});

test('all who were found and can be written to are selected together, others who were chosen before stay', () => {
  expect(toggleAll([Cleo, withoutMessaging], [Ben])).toEqual([Ben, Cleo]);
  expect(areAllSelected([Cleo, withoutMessaging], [Ben, Cleo])).toBe(true);
  expect(toggleAll([Cleo, withoutMessaging], [Ben, Cleo])).toEqual([Ben]);
  expect(areAllSelected([moved, withoutMessaging], [Ben])).toBe(false);
});
