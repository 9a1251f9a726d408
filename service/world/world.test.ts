/*
 * Builds the whole sample world at a fixed moment and checks what screens and other tests can
 * count on: group sizes, equal results from equal moments, the number of notices and offers, and
 * shifts that don't overlap. The last test empties the notices and tries out telling and
 * withdrawing by itself.
 */
import { shiftsHeldBy } from '../calendar/shifts/shifts';
import { marketOffers } from '../calendar/shifts/trades';
import { Clock } from '../frame/clock';
import { noticesOf, notify, withdrawNotices } from '../notifications/notifications';
import { type Host, Store } from '../store';
import { buildWorld } from './build';

const send = jest.fn();
const host: Host = {
  channels: { send, remove: jest.fn(), hears: () => false, closeSession: jest.fn(), close: jest.fn() },
  address: () => 'http://localhost',
  startAgain: jest.fn(),
};
/**
 * Months count from 0 in `Date.UTC`, so this is 1 June 2026.
 */
const build = () => buildWorld(new Store(new Clock(Date.UTC(2026, 5, 1)), host), 'secret');

test('the groups are as large as the screens need them', () => {
  const sizes = build().groups.map((group) => [group.id, group.memberIds.size]);
  expect(Object.fromEntries(sizes)).toMatchObject({
    11: 45,
    12: 13,
    13: 20,
    14: 12,
    15: 10,
    18: 130,
    19: 0,
    31: 190,
    32: 40,
  });
});

test('the same moment gives the same people and the same calendars', () => {
  // On a busy machine building takes longer than the second that some facts are told by.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.UTC(2026, 5, 1));
  const world = () => {
    const { accounts, shifts, trades, absences } = build();
    // The values are spread into arrays because `JSON.stringify` turns a map into an empty object,
    // and two different worlds would then look equal.
    return JSON.stringify([accounts, shifts, trades, absences].map((facts) => [...facts.values()]));
  };
  expect(world()).toBe(world());
  now.mockRestore();
});

test('the main user has two pages of actions, a full marketplace, and nobody is in two places at once', () => {
  const store = build();
  expect([noticesOf(store, 101, false).length, noticesOf(store, 101, true).length]).toEqual([25, 6]);
  expect(marketOffers(store, 101).length).toBe(25);
  for (const id of store.accounts.keys()) {
    const shifts = shiftsHeldBy(store, id);
    // Compares each shift with the one before it, which relies on their order by start. A shift
    // may begin at the very moment the last one ends.
    expect(shifts.filter((shift, index) => shift.start < (shifts[index - 1]?.end ?? 0))).toEqual([]);
  }
});

test('a settled matter leaves the actions required, of one account or of all, and stays among the activities', () => {
  const store = build();
  store.notices = [];
  // Drops the calls made while the world was built, so that only those below are counted.
  send.mockClear();
  const tell = (accountId: number, log: boolean, about = 'trade 1') =>
    notify(store, { accountId, log, about, initiatedById: 1, content: jest.fn() });
  for (const accountId of [101, 102]) tell(accountId, false);
  tell(101, false, 'trade 2');
  tell(101, true);
  // Four notices but three calls: the one for the log isn't sent.
  expect(send).toHaveBeenCalledTimes(3);

  const counts = () => [101, 102].map((id) => [noticesOf(store, id, false).length, noticesOf(store, id, true).length]);
  // Account 101 loses its action for trade 1 and keeps the one for trade 2 and the log entry; 102
  // is untouched until the call without an account.
  withdrawNotices(store, 'trade 1', 101);
  expect(counts()).toEqual([
    [1, 1],
    [1, 0],
  ]);
  withdrawNotices(store, 'trade 1');
  expect(counts()).toEqual([
    [1, 1],
    [0, 0],
  ]);
});
